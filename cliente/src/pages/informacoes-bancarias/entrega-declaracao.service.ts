import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { StatusPreenchimento } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { OpcoesTransmissao, RetornoTransmissao } from '@services/declaracao/transmissao';
import { AppError } from '@services/rest/app-error';
import { statusDe } from '@services/rest/erro-rest';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

const SEM_CERTEZA =
  'Não houve resposta, e sua declaração pode ter sido entregue. Consulte a situação dela no extrato antes de tentar novamente.';

/** The back end has understood the delivery and said no. */
const recusada = (status = 0) => status >= 400 && status < 500;

/**
 * Delivers the declaration, once. A delivery without an answer may have worked, now or in a moment: the statement tells, right away and
 * again before the next attempt.
 */
@Injectable()
export class EntregaDeclaracao {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly autenticacao = inject(AutenticacaoService);
  /** Stays true after a delivery: the page closes. */
  emTransmissao = false;
  private emDuvida = false;
  /** When the declaration that this one amends was delivered. */
  private anterior?: string;

  async entregar(salvar: () => Promise<void>, opcoes?: OpcoesTransmissao): Promise<RetornoTransmissao> {
    const { exercicio, tipo } = this.declaracaoService.declaracaoCorrente!;
    const feita = this.emDuvida && (await this.conferir(exercicio));
    if (feita) {
      return feita;
    }
    if (tipo !== 'O' && !this.emDuvida) {
      this.anterior = (await this.extrato(exercicio)).declaracaoTransmitida?.dataHoraTransmissao;
    }
    await salvar();
    try {
      return await firstValueFrom(this.declaracaoService.transmitir(exercicio, opcoes));
    } catch (falha) {
      const status = statusDe(falha);
      this.emDuvida ||= !recusada(status);
      const entregue = this.emDuvida && status !== 401 && (await this.conferir(exercicio));
      if (entregue) {
        return entregue;
      }
      throw falha;
    }
  }

  /** Only saves the file of the declaration, which stays as it is. */
  async baixarArquivo(salvar: () => Promise<void>, opcoes: OpcoesTransmissao): Promise<void> {
    await salvar();
    await firstValueFrom(this.declaracaoService.transmitir(this.declaracaoService.declaracaoCorrente!.exercicio, opcoes));
  }

  private conferir(exercicio: number): Promise<RetornoTransmissao | undefined> {
    return this.entregaFeita(exercicio).catch(() => {
      throw new AppError(SEM_CERTEZA);
    });
  }

  /** What the statement knows of this delivery: its receipt number has got lost with the answer. */
  private async entregaFeita(exercicio: number): Promise<RetornoTransmissao | undefined> {
    const { statusPreenchimento, declaracaoTransmitida } = await this.extrato(exercicio);
    const { dataHoraTransmissao } = declaracaoTransmitida ?? {};
    const entregue = statusPreenchimento.codigo === StatusPreenchimento.TRANSMITIDA && dataHoraTransmissao !== this.anterior;
    return entregue ? { dataHoraTransmissao: dataHoraTransmissao!, tokenGravado: false } : undefined;
  }

  private extrato(exercicio: number) {
    return firstValueFrom(this.declaracaoService.obterDeclaracaoExtratoPorExercicio(this.autenticacao.tokenSessao!, exercicio));
  }
}
