import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { Relogio } from '@services/ambiente/relogio';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { FichaBancaria } from './ficha-bancaria.service';
import { isForaDoPrazo, opcoesDebito, Prazos, prazosDo } from './prazos';
import { quotasDe } from './quotas';

/** The answers about quotas and automatic debit that are still open, by result and deadlines. */
@Injectable()
export class DebitoAutomatico {
  private readonly ficha = inject(FichaBancaria);
  private readonly relogio = inject(Relogio);
  private readonly prazos = signal<Prazos | undefined>(undefined);

  readonly quotas = computed(() => quotasDe(this.ficha.resultado().valor));
  readonly opcoes = computed(() => opcoesDebito(this.ficha.exercicio, this.prazos()));

  constructor() {
    const notificacao = inject(NotificacaoService);
    prazosDo(this.ficha.exercicio, inject(ProcessamentoComExercicioRestService))
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (prazos) => this.usarPrazos(prazos),
        error: () => notificacao.exibirAlertaRapido('Erro ao processar. Favor tente novamente'),
      });
  }

  /** The last day, "DD/MM/YYYY", if it has passed: a single quota has an earlier one. Until the deadlines are known nothing is decided. */
  get encerrado(): string | undefined {
    const prazo = this.ficha.dados.quotas === '1' ? 'primeiraQuota' : 'entrega';
    return this.passou(prazo) ? this.prazos()![prazo] + this.ficha.exercicio : undefined;
  }

  /** The start that deadline or number of quotas leave no choice about: true is the first quota, false the second. */
  get inicioFixo(): boolean | undefined {
    return this.passou('primeiraQuota') ? false : this.ficha.dados.quotas === '1' ? true : undefined;
  }

  /** Another result: what was said about a refund answers nothing about tax to pay, and the tax may allow fewer quotas. */
  acompanharResultado(): void {
    const { quotas, debitoAutomatico } = this.ficha.dados;
    if (this.ficha.pede('quotas') && !this.quotas().some(({ value }) => value === quotas)) {
      this.ficha.definir({ quotas: '', ...(!quotas && !debitoAutomatico && { debitoAutomatico: '' as never }) });
    }
    this.aplicarPrazos();
  }

  /** To be called after every answer. */
  aplicarPrazos(): void {
    if (this.ficha.pede('debitoAutomatico') && this.encerrado) {
      this.ficha.definir({ debitoAutomatico: false });
    }
    if (this.ficha.pede('debitoAutomaticoQuotaUnicaOuPrimeiraQuota') && this.inicioFixo !== undefined) {
      this.ficha.definir({ debitoAutomaticoQuotaUnicaOuPrimeiraQuota: this.inicioFixo });
    }
  }

  private usarPrazos(prazos: Prazos): void {
    this.prazos.set(prazos);
    if (this.ficha.existe('dataInicioCota')) {
      // The rules compare it with the day; nobody needs to save it for that.
      this.ficha.controle('dataInicioCota').setValue(prazos.primeiraQuota, { emitEvent: false });
    }
    this.aplicarPrazos();
    this.ficha.validar();
  }

  private passou(prazo: keyof Prazos): boolean {
    const prazos = this.prazos();
    return prazos !== undefined && isForaDoPrazo(this.ficha.exercicio, prazos[prazo], this.relogio.hoje());
  }
}
