import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, distinctUntilChanged, EMPTY, map, Observable, skip, startWith, switchMap, tap, timer } from 'rxjs';

import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoRestService } from '@services/declaracao/declaracao-rest.service';
import { valorEmOrdem } from '@services/declaracao/valores-de-fora';
import { Campo } from '@services/formulario/campo';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { falhaAvisada } from '@services/rest/texto-falha';
import { ControleCampo } from '@services/validacao/controles';

/** What the tax follows from. */
const CAMPOS = [
  'valor',
  'contribuicaoPrevidenciaria',
  'impostoRetido',
  'parcelaIsenta',
  'mes',
  'numeroMeses',
  'opcaoTributacao',
  'totalPensaoAlimenticia',
];

/** The number of months as the rules take it: "12,0", above zero. */
const MESES = /^(?!0+,0$)\d{1,3},\d$/;

/** While an amount is being typed, nobody asks. */
const PAUSA = 400;
const SEM_IMPOSTO =
  'Não foi possível calcular o imposto devido. Mude um dos valores ou abra o rendimento de novo para tentar outra vez.';

/**
 * Keeps the tax of an income taxed at its source in step with the record, by asking the back end. Old tax never stands beside new
 * values: it goes with the first change, and only the answer to the latest question comes in.
 */
@Injectable()
export class ImpostoRra {
  private readonly rest = inject(DeclaracaoRestService);
  private readonly formService = inject(ZefoFormService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly destruicao = inject(DestroyRef);

  /** Stored tax belongs to the stored values. */
  acompanhar(campo: Campo): void {
    const imposto = campo.control as ControleCampo;
    this.formService.form.valueChanges
      .pipe(
        startWith(null),
        // A field that the choice of an option brings back is in the record once the page is drawn.
        switchMap(() => timer(0).pipe(startWith(null))),
        map(() => this.pergunta()),
        distinctUntilChanged(),
        skip(imposto.value ? 1 : 0),
        tap(() => imposto.setValue('')),
        switchMap((pergunta) => (pergunta ? campo.loadingObservable(this.perguntar(pergunta)) : EMPTY)),
        takeUntilDestroyed(this.destruicao),
      )
      .subscribe(({ impostoDevidoRRA }) => imposto.setValue(valorEmOrdem(impostoDevidoRRA ?? '', imposto.jsonSchemaProperty)));
  }

  /** Nothing while there is nothing to compute. */
  private pergunta(): string | undefined {
    const { registro } = this.formService;
    const { opcaoTributacao, valor, parcelaIsenta, numeroMeses } = registro;
    const campos = CAMPOS.filter((nome) => nome in registro).map((nome) => [nome, registro[nome]]);
    return opcaoTributacao === 'E' && (valor || parcelaIsenta) && MESES.test(String(numeroMeses))
      ? JSON.stringify(Object.fromEntries(campos))
      : undefined;
  }

  private perguntar(pergunta: string): Observable<{ impostoDevidoRRA?: string }> {
    const { exercicio } = this.formService.declaracaoCorrente!;
    return timer(PAUSA).pipe(
      switchMap(() => this.rest.obterImpostoRra<{ impostoDevidoRRA?: string }>(JSON.parse(pergunta) as Registro, exercicio)),
      catchError((falha) => {
        if (!falhaAvisada(falha)) {
          this.notificacao.exibirAlertaRapido(SEM_IMPOSTO);
        }
        return EMPTY;
      }),
    );
  }
}
