import { Directive, inject } from '@angular/core';
import { switchMap } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { escaparMarcacao } from '@services/texto/marcacao';

import { ConsultasEmAndamento } from './consultas-em-andamento';
import { perguntarSaida } from './perguntar-saida';
import { ZefoFormBaseComponent } from './zefo-form-base.component';

/**
 * Base of the page of a single record, such as the identification. It has no save button: leaving the page saves it, and the page
 * that opens next already finds what was typed.
 */
@Directive()
export abstract class FichaUnicaBasePage extends ZefoFormBaseComponent {
  private readonly consultas = inject(ConsultasEmAndamento);
  protected readonly declaracaoService = inject(DeclaracaoService);
  private saida?: Promise<boolean>;

  constructor() {
    super();
    this.setEditionMode();
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    this.formService.conferirGuardado();
  }

  ionViewDidEnter(): void {
    this.validarTela();
  }

  adicionarItem(): void {
    // The record has always been there.
  }

  /** Stays open when the record could not be saved, unless the user gives his changes up. */
  override podeSair(): Promise<boolean> {
    this.saida ??= this.salvarAlteracoes().finally(() => (this.saida = undefined));
    return this.saida;
  }

  private async salvarAlteracoes(): Promise<boolean> {
    await this.consultas.terminadas();
    if (!this.isFormAlterado()) {
      return true;
    }
    this.form.markAsPristine();
    try {
      // The record is written whole: what another window has changed in it is to stay.
      await this.salvar(this.declaracaoService.atualizarDeclaracao().pipe(switchMap(() => this.formService.salvar())));
      return true;
    } catch (falha) {
      this.form.markAsDirty();
      if (statusDe(falha) === 401) {
        // Without a session there is nothing to decide: the new login comes first.
        return false;
      }
      const motivo = falhaAvisada(falha) ? '' : textoFalha(falha);
      if (await this.declaracaoService.encerrada()) {
        // Nothing can be saved any more: there is nothing to decide either.
        await this.notificacaoService.exibirMensagem(escaparMarcacao(motivo), 'Atenção!').onDescartado;
        return true;
      }
      return perguntarSaida(this.notificacaoService, 'Não foi possível salvar', motivo);
    }
  }
}
