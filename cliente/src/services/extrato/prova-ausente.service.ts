import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { DeclaracaoExtrato, emPreenchimento, momentoDaEntrega } from '@services/declaracao/declaracao-extrato';
import { TokenTransmissaoService } from '@services/dispositivo/token-transmissao.service';
import { APagar } from '@services/informacoes-bancarias/a-pagar';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { semPendencias } from './aparencia-situacao';
import { AvisosExercicio } from './avisos-exercicio.service';

/**
 * Why a weak login can't see the papers of a delivered declaration. Nobody knows where it was delivered: the proof may have been lost
 * here, with the answer to the delivery or with what the browser kept.
 */
@Injectable({ providedIn: 'root' })
export class ProvaAusente {
  private readonly avisos = inject(AvisosExercicio);
  private readonly tokens = inject(TokenTransmissaoService);
  private readonly autenticacao = inject(AutenticacaoService);

  /** `saida`: what can't be done without the proof, and with which account it can. `servido`: the agency's own words where all is well. */
  async explicar(declaracao: DeclaracaoExtrato, saida: string, servido?: string): Promise<string> {
    const envio = this.explicarEnvio(declaracao);
    const aPagar = await this.aPagar(declaracao);
    if (!envio && semPendencias(declaracao, aPagar)) {
      return servido || `Está tudo certo com sua declaração, mas o comprovante da entrega não está neste aparelho.${saida}`;
    }
    const onde = envio ?? 'Sua declaração foi entregue, mas o comprovante da entrega não está neste aparelho.';
    const retificadora = emPreenchimento(declaracao) ? ['A retificadora que começou ainda não foi entregue.'] : [];
    return [`${onde}${saida}`, ...retificadora, ...aPagar.map(({ texto }) => texto)].join(' ');
  }

  async tudoBem(declaracao: DeclaracaoExtrato): Promise<boolean> {
    return semPendencias(declaracao, await this.aPagar(declaracao));
  }

  /** Only for who has sent one from here, and had no answer: it may be this one, or he has sent another from elsewhere. */
  private explicarEnvio(declaracao: DeclaracaoExtrato): string | undefined {
    const { sub } = this.autenticacao.tokenSessao!;
    const momento = momentoDaEntrega(declaracao);
    return momento && this.tokens.foiEnviada(sub, declaracao.exercicio)
      ? `Sua declaração foi recebida em ${momento}, mas o comprovante da entrega não está neste aparelho.`
      : undefined;
  }

  private aPagar(declaracao: DeclaracaoExtrato): Promise<APagar[]> {
    return firstValueFrom(this.avisos.obter(declaracao));
  }
}
