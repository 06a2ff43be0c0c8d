import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

import { OpcoesAvisoSair, OpcoesDialogo, ResultadoNotificacao } from './dialogo';

export interface OpcoesAlertaRapido {
  /** Text of the button that closes it; without one it only goes by itself. */
  botao?: string;
  fecharAoMudarPagina?: boolean;
  /** Milliseconds; as long as the text takes to read, when not given. */
  duracao?: number;
  /** In the middle of a desktop and at the bottom of a phone, when not given. */
  posicao?: 'middle' | 'bottom';
}

/**
 * Shows toasts and dialogs, and carries the events of editing a declaration between pages that do not know each other.
 * Events reach who is subscribed at that moment and are not repeated. This class shows the browser's own boxes; the client
 * registers `NotificacaoTelaService` in its place.
 */
@Injectable({ providedIn: 'root' })
export class NotificacaoService {
  /** The save button was pressed: the open form adds or saves its item. */
  readonly eventoItemClicouConfirmacao = new Subject<void>();
  readonly eventoItemIniciouSalvamento = new Subject<void>();
  /** True on success. */
  readonly eventoItemFinalizouSalvamento = new Subject<boolean>();
  /** The new taxation option. */
  readonly eventoItemAlterouTributacao = new Subject<'S' | 'C'>();
  /** Name of the dashboard's menu entry to open; a list may be narrowed to what the caller speaks of. */
  readonly abrirPagina = new Subject<string | { nome: string; filtro: string }>();
  /** Asks the dashboard to close the declaration. */
  readonly eventoFecharDeclaracao = new Subject<void>();
  /** The back end's answer to the delivery. */
  readonly eventoFecharDeclaracaoTransmitida = new Subject<unknown>();
  /** Why the delivery failed. */
  readonly eventoErroTransmissao = new Subject<string>();
  /** A delivery is on its way that can't have worked yet: should the session turn out to have ended, the taxpayer reads so. */
  entregando = false;
  /** The outcome of a delivery is being read. What quick notices say of anything else waits: it would be taken for a part of it. */
  lendoEntrega?: Promise<void>;
  /** There while nobody knows whether a delivery has worked: looks at the statement, and says what became of it. */
  conferirEntrega?: () => void;

  /** Words for who listens to the page instead of seeing it. */
  readonly falado = new Subject<string>();
  readonly horaSalvamento$ = new Subject<Date | null>();
  private horarioFormSalvo: Date | null = null;

  /** When the declaration was last saved. */
  get horaSalvamento(): Date | null {
    return this.horarioFormSalvo;
  }

  set horaSalvamento(hora: Date | null) {
    this.horarioFormSalvo = hora;
    this.horaSalvamento$.next(hora);
  }

  /** A toast with plain text. */
  exibirAlertaRapido(mensagem: string, _opcoes?: OpcoesAlertaRapido): ResultadoNotificacao {
    window.alert(mensagem);
    return { conteudo: { mensagem }, onDescartado: Promise.resolve(undefined) };
  }

  /** A dialog with one "OK". The message may hold simple markup, as in `OpcoesDialogo`. */
  exibirMensagem(mensagem: string, titulo = '', _cssClass?: string): ResultadoNotificacao {
    window.alert(titulo ? `${mensagem}\n${titulo}` : mensagem);
    return { conteudo: { mensagem, titulo }, onDescartado: Promise.resolve(undefined) };
  }

  exibirCaixaMensagem(_dialogo: OpcoesDialogo): ResultadoNotificacao {
    return { conteudo: { mensagem: '', titulo: '' }, onDescartado: Promise.resolve(undefined) };
  }

  /** A dialog that asks; gives the answer chosen, and none when the dialog is left without one. */
  perguntar(dialogo: (sim: () => void, nao: () => void) => OpcoesDialogo): Promise<boolean | undefined> {
    return new Promise((responder) => {
      const pergunta = dialogo(
        () => responder(true),
        () => responder(false),
      );
      void this.exibirCaixaMensagem(pergunta).onDescartado.then(() => responder(undefined));
    });
  }

  /** The first call warns that another press leaves the app; a second one while the warning is up runs `acaoVoltar`. */
  exibirAvisoSair(_aviso: OpcoesAvisoSair): Promise<unknown> {
    return Promise.resolve(null);
  }

  /** Takes the exit warning off the screen; resolves when it has gone. */
  dispensarAvisoSair(): Promise<void> {
    return Promise.resolve();
  }
}
