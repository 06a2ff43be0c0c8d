import { Directive, inject } from '@angular/core';

import { firstValueFrom } from 'rxjs';

import { Registro } from '@services/declaracao/declaracao';
import { LoggerFactory } from '@services/registro/logger-factory';
import { statusDe } from '@services/rest/erro-rest';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { ListController } from './list-controller';
import { ZefoFormBaseComponent } from './zefo-form-base.component';

/** Asks something before an edit is saved; a rejection saves nothing. */
export type PassoAnterior = () => Promise<unknown>;

export interface OpcoesFecharTela {
  /** Go to the list, rather than one page back. */
  redirecionar?: boolean;
  /** Of the record just added. */
  id?: string;
}

/** Saves the record of a page as one item of a list of the declaration. */
@Directive()
export abstract class ZefoListFormBaseComponent extends ZefoFormBaseComponent {
  readonly listController = inject(ListController);
  readonly tradutorMensagens = inject(TradutorMensagensService);
  private readonly log = LoggerFactory('ZefoListFormBaseComponent');

  /** Kind of record: "Dependente", "RendimentoPJ". */
  tipo = '';
  /** The user came from a shortcut of the type chooser. */
  adicionadoPorAtalho = false;
  private salvando = false;

  abstract fecharTela(opcoes?: OpcoesFecharTela): Promise<unknown>;

  /** The last chance to adjust the record before it is saved. */
  atualizarDados(_item: Registro): void {
    // For pages with something to adjust.
  }

  override adicionarItem(): void | Promise<void> {
    return this.inEditionMode ? this.editarItem() : this.incluirItem();
  }

  incluirItem(): void | Promise<void> {
    return this.validaForm() ? this.salvarItem(this.tipo) : this.focarCampoInvalido();
  }

  async editarItem(passoAnterior?: PassoAnterior): Promise<void> {
    if (!this.validaForm()) {
      return this.focarCampoInvalido();
    }
    try {
      await passoAnterior?.();
    } catch {
      const texto = this.tradutorMensagens.obterTexto(this.chaveErroPassoAnterior);
      this.notificacaoService.exibirAlertaRapido(texto, true);
      return;
    }
    await this.executarEdicao(this.tipo);
  }

  executarEdicao(tipo: string): Promise<void> {
    return this.salvarItem(tipo);
  }

  /** Shows every error of the record and gives whether there is none. */
  validaForm(): boolean {
    this.marcarTodosOsCamposComoAcessados();
    this.validar();
    return this.estaValido();
  }

  /** Key of the message for a step before an edit that failed. */
  protected get chaveErroPassoAnterior(): string {
    return `gerais.erroExcluirPagamentoPelo${this.tipo}`;
  }

  protected tipoDoItem(_item: Registro, tipo: string): string {
    return tipo;
  }

  protected getParametroFecharTelaInclusao(): OpcoesFecharTela {
    return {};
  }

  protected getParametroFecharTelaEdicao(): OpcoesFecharTela {
    return {};
  }

  private async salvarItem(tipo: string): Promise<void> {
    if (this.salvando) {
      return;
    }
    const inclusao = this.inAditionMode;
    const item: Registro = this.form.getRawValue();
    item.tipo = this.tipoDoItem(item, tipo);
    if (!inclusao) {
      this.listController.prepararEdicao(item);
    }
    this.atualizarDados(item);
    this.salvando = true;
    this.notificacaoService.eventoItemIniciouSalvamento.next();
    const id = await firstValueFrom(this.listController.confirmarItem(item, this.adicionadoPorAtalho)).catch((falha) => {
      this.log('O item não foi salvo', 'error', statusDe(falha));
      return null;
    });
    this.salvando = false;
    if (id === null) {
      return;
    }
    // Should the page stay open, its next save changes this record and adds no second one.
    this.form.get('id')?.setValue(id, { emitEvent: false });
    this.setEditionMode();
    this.form.markAsPristine();
    await this.fecharTela({
      redirecionar: true,
      ...(inclusao ? { id, ...this.getParametroFecharTelaInclusao() } : this.getParametroFecharTelaEdicao()),
    });
  }
}
