import { Directive, EventEmitter, inject, Input, OnDestroy, Output } from '@angular/core';
import { Store } from '@ngrx/store';
import { EMPTY, finalize, Observable, Subscription, switchMap, take, timer } from 'rxjs';

import { finalizarConsultaCampo, iniciarConsultaCampo } from '@services/estado/acoes-estado';
import { ConsultasEmAndamento } from '@services/formulario/consultas-em-andamento';

/** What the back end knows about a value; a field takes the members named like its related fields. */
export type RespostaConsulta = Record<string, unknown>;

/** Answers nothing where the value cannot be asked for. */
export type FnObterDado = (valor: string) => Observable<RespostaConsulta> | undefined;

interface ValorDeixado {
  nomeCampo: string;
  valor: string;
  /** Its answer is not there yet, and nothing is known to be wrong with it. */
  consultavel: boolean;
}

/** Asks the back end about the value of a field: one question at a time. Every field carries it; it acts where there is something to ask. */
@Directive()
export class ObterDadosDirective implements OnDestroy {
  private readonly estado = inject(Store);
  private readonly consultas = inject(ConsultasEmAndamento);

  @Input() fnObterDado?: FnObterDado;

  @Output() readonly inicioObtencaoDado = new EventEmitter<string>();
  @Output() readonly dadoObtido = new EventEmitter<RespostaConsulta>();
  @Output() readonly erroObtencaoDado = new EventEmitter<unknown>();
  /** There was nothing to ask. */
  @Output() readonly consultaDispensada = new EventEmitter<void>();

  private consulta?: Subscription;

  /** Runs once the cursor has arrived in the next field; saving waits for it from now on. */
  executarObtencao(deixado: ValorDeixado): void {
    this.cancelar();
    this.consulta = timer(0)
      .pipe(
        switchMap(() => this.perguntar(deixado)),
        this.consultas.durante(),
      )
      .subscribe({
        next: (resposta) => this.dadoObtido.emit(resposta),
        error: (falha: unknown) => this.erroObtencaoDado.emit(falha),
      });
  }

  cancelar(): void {
    this.consulta?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.cancelar();
  }

  private perguntar({ nomeCampo, valor, consultavel }: ValorDeixado): Observable<RespostaConsulta> {
    const pedido = consultavel && valor ? this.fnObterDado?.(valor) : undefined;
    if (!pedido) {
      this.consultaDispensada.emit();
      return EMPTY;
    }
    this.estado.dispatch(iniciarConsultaCampo({ nomeCampo }));
    this.inicioObtencaoDado.emit(valor);
    return pedido.pipe(
      take(1),
      finalize(() => this.estado.dispatch(finalizarConsultaCampo({ nomeCampo }))),
    );
  }
}
