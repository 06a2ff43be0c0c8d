import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, firstValueFrom, from, Observable, switchMap } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { refazer } from '@services/declaracao/refazer';
import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { semResposta, statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { escaparMarcacao } from '@services/texto/marcacao';

import { ConsultasEmAndamento } from './consultas-em-andamento';
import { perguntarSaida, SEM_CERTEZA } from './perguntar-saida';
import { ZefoFormBaseComponent } from './zefo-form-base.component';

/**
 * Base of the page of a single record, such as the identification. It has no save button: leaving the page saves it, and the page
 * that opens next already finds what was typed.
 */
@Directive()
export abstract class FichaUnicaBasePage extends ZefoFormBaseComponent {
  private readonly consultas = inject(ConsultasEmAndamento);
  protected readonly declaracaoService = inject(DeclaracaoService);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly dona = this.declaracaoAberta;
  private saida?: Promise<boolean>;
  private saindo = false;
  /** The save out of sight that is on its way, and what the last one has stored. */
  private guarda?: Promise<void>;
  private guardado?: string;

  constructor() {
    super();
    this.setEditionMode();
    inject(ForaDaTela)
      .saida.pipe(takeUntilDestroyed())
      .subscribe(() => (this.guarda = (this.guarda ?? Promise.resolve()).then(() => this.guardar())));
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

  /** What a look-up has filled in since the last save out of sight is to be saved, too. */
  override isFormAlterado(): boolean {
    return super.isFormAlterado() || this.saindo || (this.guardado !== undefined && this.guardado !== this.digitado);
  }

  override async salvar(pedido?: Observable<unknown>): Promise<void> {
    await this.guardada();
    this.form.markAsPristine();
    try {
      await super.salvar(pedido);
    } catch (falha) {
      this.form.markAsDirty();
      throw falha;
    }
    this.guardado = undefined;
  }

  /** A save out of sight comes first: a late one would bring back what it began with. */
  private async guardada(): Promise<void> {
    if (this.guarda) {
      await firstValueFrom(from(this.guarda).pipe(this.indicador.durante()));
    }
  }

  /** What was typed last is given up. */
  protected aoDesistir?(): void;

  /** Not while something else decides what becomes of the record. */
  protected podeGuardar(): boolean {
    // A page also waits below the login, where anybody may come.
    const mesma = !this.sessao.expirada && this.declaracaoAberta === this.dona;
    return mesma && !this.saida && this.isFormAlterado() && !this.formService.emTroca;
  }

  private get declaracaoAberta(): string {
    return `${this.sessao.getTokenSessao()?.sub} ${this.declaracaoCorrente?.exercicio}`;
  }

  /** The record is written whole: what another window has changed in it is to stay. */
  protected sobreAtual(gravar: () => Observable<unknown>): Observable<unknown> {
    return this.declaracaoService.atualizarDeclaracao().pipe(switchMap(gravar), refazer());
  }

  /** Saves what was typed so far, and after it what is still being looked up. */
  private async guardar(): Promise<void> {
    await this.guardarDigitado();
    if (this.consultas.pendentes) {
      await this.consultas.respondidas();
      await this.guardarDigitado();
    }
  }

  /** Without a word, and without a hand on the page: what fails or is typed meanwhile is left to the next save. */
  private async guardarDigitado(): Promise<void> {
    let enviado = '';
    let guardado = '';
    const gravar = () => {
      if (!this.podeGuardar()) {
        return EMPTY;
      }
      // By now the form may hold more than when the page was left, or half of something.
      enviado = this.digitado;
      guardado = JSON.stringify(this.formService.itemComponents.semRestos(this.formService.registro));
      return this.formService.salvar({ emCurso: true });
    };
    try {
      await firstValueFrom(this.podeGuardar() ? this.sobreAtual(gravar) : EMPTY);
    } catch {
      return;
    }
    if (this.digitado === enviado && guardado === enviado) {
      this.form.markAsPristine();
      this.guardado = enviado;
      this.notificacaoService.horaSalvamento = new Date();
    }
    // It waits for the taxpayer, and nothing waits for it.
    void this.avisarSubstituidos();
  }

  private get digitado(): string {
    return JSON.stringify(this.formService.registro);
  }

  private async salvarAlteracoes(): Promise<boolean> {
    await this.consultas.terminadas();
    await this.guardada();
    if (!this.isFormAlterado()) {
      return true;
    }
    // Until it is stored a phone may end the client.
    this.saindo = true;
    try {
      await this.salvar(this.sobreAtual(() => this.formService.salvar()));
      await this.avisarSubstituidos();
      return true;
    } catch (falha) {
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
      const pergunta = semResposta(falha) ? ([undefined, SEM_CERTEZA] as const) : (['Não foi possível salvar', motivo] as const);
      const desiste = await perguntarSaida(this.notificacaoService, ...pergunta);
      if (desiste) {
        this.aoDesistir?.();
      }
      return desiste;
    } finally {
      this.saindo = false;
    }
  }
}
