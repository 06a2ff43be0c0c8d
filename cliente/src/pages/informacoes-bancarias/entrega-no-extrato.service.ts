import { inject, Injectable, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { sessaoEncerrada } from '@services/declaracao/declaracao-corrente.service';
import { DeclaracaoExtrato, momentoDaEntrega } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { EntregaSemResposta } from '@services/informacoes-bancarias/entrega-sem-resposta';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

/** What the statement tells of this declaration: which one it amends, and whether it has been delivered since the page opened. */
@Injectable()
export class EntregaNoExtrato {
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly semResposta = inject(EntregaSemResposta);
  private readonly declaracao = inject(DeclaracaoService).declaracaoCorrente!;
  private readonly dono = this.autenticacao.tokenSessao?.sub;
  /** What this declaration amends, once the statement has told. */
  readonly retificada = signal<DeclaracaoExtrato | undefined>(undefined);
  /** When that was delivered: any other delivery is new. */
  private anterior = this.lerAnterior();

  constructor() {
    // Whoever delivers asks again, and hears of it.
    this.anterior.catch(() => undefined);
  }

  /** Before a delivery: without it none could be told from the one before. */
  async conhecerAnterior(): Promise<void> {
    await this.anterior.catch(() => (this.anterior = this.lerAnterior()));
  }

  /** The statement's entry, once it tells of a delivery that it didn't know when the page opened. */
  async procurar(): Promise<DeclaracaoExtrato | undefined> {
    const atual = await this.entrada();
    return momentoDaEntrega(atual) === (await this.anterior) ? undefined : atual;
  }

  private async lerAnterior(): Promise<string | undefined> {
    if (!this.semResposta.existe) {
      this.semResposta.retificada = this.declaracao.tipo === 'R' ? await this.entrada() : undefined;
    }
    const { retificada } = this.semResposta;
    this.retificada.set(retificada);
    return retificada && momentoDaEntrega(retificada);
  }

  private async entrada(): Promise<DeclaracaoExtrato> {
    const { tokenSessao } = this.autenticacao;
    // The page waits below the login, where anybody may come: his statement tells nothing of this declaration.
    if (!tokenSessao || tokenSessao.sub !== this.dono) {
      throw sessaoEncerrada();
    }
    return firstValueFrom(this.extrato.obterPorExercicio(tokenSessao, this.declaracao.exercicio, { conferida: true }));
  }
}
