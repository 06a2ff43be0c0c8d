import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { Relogio } from '@services/ambiente/relogio';
import { bloqueada, DeclaracaoExtrato, SituacaoProcessamento } from '@services/declaracao/declaracao-extrato';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { entregueAte } from '@services/informacoes-bancarias/a-pagar';
import { APagar } from '@services/informacoes-bancarias/circunstancias';
import { depoisDaEntrega } from '@services/informacoes-bancarias/depois-da-entrega';
import { prazosDo, SEM_PRAZOS } from '@services/informacoes-bancarias/prazos';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { NivelAcesso } from '@services/sessao/niveis';

const { COMO_DEPENDENTE, CANCELADA, RETIFICADA } = SituacaoProcessamento;
/** Nothing is to be delivered or paid: an amendment asks for what it replaces. */
const SEM_PRAZO = [COMO_DEPENDENTE, CANCELADA, RETIFICADA];

/** What an entry of the statement may still ask for: the delivery, or after it what may have to be paid. */
@Injectable({ providedIn: 'root' })
export class AvisosExercicio {
  private readonly datas = inject(ProcessamentoComExercicioRestService);
  private readonly relogio = inject(Relogio);
  private readonly autenticacao = inject(AutenticacaoService);

  obter(declaracao: DeclaracaoExtrato): Observable<APagar[]> {
    if (SEM_PRAZO.includes(declaracao.situacaoProcessamento.codigo)) {
      return of([]);
    }
    return prazosDo(declaracao.exercicio, this.datas).pipe(
      catchError(() => of(SEM_PRAZOS)),
      map((prazos) => {
        const hoje = this.relogio.hoje();
        // Who can use no action finds his debits only with a stronger account, as with an access code.
        const nivelAcesso = bloqueada(declaracao) ? NivelAcesso.CODIGO_ACESSO : this.autenticacao.tokenSessao?.nivelAcesso;
        return declaracao.declaracaoTransmitida
          ? depoisDaEntrega(declaracao, { prazos, hoje, nivelAcesso })
          : [entregueAte(declaracao.exercicio, prazos, hoje)].filter((um) => um !== undefined);
      }),
    );
  }
}
