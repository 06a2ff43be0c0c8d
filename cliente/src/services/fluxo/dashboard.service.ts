import { DestroyRef, inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable, ReplaySubject } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { NivelAcesso } from '@services/sessao/niveis';

const BENS_OCULTOS =
  'A visualização de bens e dívidas somente é permitida com autenticação por certificado digital ou com conta Selon com nível ouro ou prata.';

/** What the dashboard and the pages in it share: the title, and whether the counter of pendências follows the validations. */
@Injectable({ providedIn: 'root' })
export class DashboardService {
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly notificacao = inject(NotificacaoService);
  private titulo = new ReplaySubject<string>(1);
  private readonly formularios = new Set<DestroyRef>();
  private readonly contador = new BehaviorSubject(true);

  constructor() {
    this.titulo.next('Início');
  }

  get title$(): Observable<string> {
    return this.titulo.asObservable();
  }

  setTitle(titulo: string | undefined): void {
    if (titulo) {
      this.titulo.next(titulo);
    }
  }

  /** Until that record form has gone the counter keeps its last count: the form's own faults are none of the declaration yet. */
  desligarContadorPendencias(formulario: DestroyRef): void {
    if (!this.formularios.has(formulario)) {
      this.formularios.add(formulario);
      this.contador.next(false);
      formulario.onDestroy(() => {
        this.formularios.delete(formulario);
        this.contador.next(this.formularios.size === 0);
      });
    }
  }

  statusContadorPendencias(): Observable<boolean> {
    return this.contador.asObservable();
  }

  /** Says why assets stay closed, where they do. */
  recusaFichaBens(): boolean {
    const recusa = this.ocultaFichaBens();
    if (recusa) {
      this.notificacao.exibirMensagem(BENS_OCULTOS, 'Informação');
    }
    return recusa;
  }

  /** Assets of a declaration under review are shown to no one who came with an access code. */
  ocultaFichaBens(): boolean {
    return (
      this.sessao.getTokenSessao()?.nivelAcesso === NivelAcesso.CODIGO_ACESSO &&
      Boolean(this.declaracaoService.declaracaoCorrente?.indicadorMalha)
    );
  }

  /** The declaration was closed: the next one starts without title. */
  limpar(): void {
    this.titulo = new ReplaySubject(1);
  }
}
