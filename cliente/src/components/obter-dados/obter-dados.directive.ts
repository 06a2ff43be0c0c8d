import { booleanAttribute, Directive, EventEmitter, inject, Input, OnDestroy, Output } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, Subscription } from 'rxjs';

import { finalizarConsultaCampo, iniciarConsultaCampo } from '@services/estado/acoes-estado';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

/** What the back end knows about a value; a field takes the members named like its related fields. */
export type RespostaConsulta = Record<string, unknown>;

/** Answers nothing where the value cannot be asked for. */
export type FnObterDado = (valor: string) => Observable<RespostaConsulta> | undefined;

export interface ValorDeixado {
  nomeCampo: string;
  valor: string;
  /** The user changed it, and nothing is known to be wrong with it. */
  consultavel: boolean;
}

/**
 * Asks the back end about the value of a field when the user leaves it, and keeps saving blocked from the moment that he enters
 * the field until the answer is there or not needed. Every field carries it; it acts where there is something to ask.
 */
@Directive()
export class ObterDadosDirective implements OnDestroy {
  private readonly notificacao = inject(NotificacaoService);
  private readonly estado = inject(Store);

  @Input() fnObterDado?: FnObterDado;
  /** The last answer serves again while the value is the same. */
  @Input({ transform: booleanAttribute }) retornarUltimoValor = true;
  @Input({ transform: booleanAttribute }) consultaHabilitada = true;

  @Output() readonly inicioObtencaoDado = new EventEmitter<string>();
  @Output() readonly dadoObtido = new EventEmitter<RespostaConsulta>();
  @Output() readonly erroObtencaoDado = new EventEmitter<unknown>();
  /** There was nothing to ask. */
  @Output() readonly consultaDispensada = new EventEmitter<void>();

  private ultimo?: { valor: string; resposta: RespostaConsulta };
  private campoEmEdicao?: string;
  private espera?: ReturnType<typeof setTimeout>;
  private consulta?: Subscription;

  bloquearBotaoSalvar(nomeCampo: string): void {
    if (this.consultaHabilitada) {
      this.campoEmEdicao = nomeCampo;
      this.notificacao.editandoConsultaDadosDiretiva.next();
    }
  }

  /** Runs once the cursor has arrived in the next field. */
  executarObtencao(deixado: ValorDeixado): void {
    if (this.consultaHabilitada) {
      this.campoEmEdicao = deixado.nomeCampo;
      this.espera = setTimeout(() => this.consultar(deixado));
    }
  }

  private consultar({ valor, consultavel }: ValorDeixado): void {
    if (this.retornarUltimoValor && consultavel && valor && valor === this.ultimo?.valor) {
      this.inicioObtencaoDado.emit(valor);
      this.terminar(this.notificacao.retornoDadosDiretiva);
      this.dadoObtido.emit(this.ultimo.resposta);
      return;
    }
    const pedido = consultavel && valor ? this.fnObterDado?.(valor) : undefined;
    if (!pedido) {
      this.terminar(this.notificacao.consultaCanceladaDiretiva);
      this.consultaDispensada.emit();
      return;
    }
    this.estado.dispatch(iniciarConsultaCampo({ nomeCampo: this.campoEmEdicao! }));
    this.notificacao.consultandoDadosDiretiva.next();
    this.inicioObtencaoDado.emit(valor);
    this.consulta?.unsubscribe();
    this.consulta = pedido.subscribe({
      next: (resposta) => {
        this.terminar(this.notificacao.retornoDadosDiretiva);
        this.ultimo = { valor, resposta };
        this.dadoObtido.emit(resposta);
      },
      error: (falha: unknown) => {
        this.terminar(this.notificacao.retornoDadosDiretiva);
        this.erroObtencaoDado.emit(falha);
      },
    });
  }

  /** A page that closes in the middle of a look-up must not leave saving blocked. */
  ngOnDestroy(): void {
    clearTimeout(this.espera);
    this.consulta?.unsubscribe();
    if (this.campoEmEdicao) {
      this.terminar(this.notificacao.consultaCanceladaDiretiva);
    }
  }

  private terminar(aviso: { next(): void }): void {
    const nomeCampo = this.campoEmEdicao!;
    this.campoEmEdicao = undefined;
    aviso.next();
    this.estado.dispatch(finalizarConsultaCampo({ nomeCampo }));
  }
}
