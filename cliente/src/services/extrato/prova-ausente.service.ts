import { inject, Injectable } from '@angular/core';

import { DeclaracaoExtrato, momentoDaEntrega } from '@services/declaracao/declaracao-extrato';
import { TokenTransmissaoService } from '@services/dispositivo/token-transmissao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { semPendencias, temImposto } from './aparencia-situacao';

/**
 * Why a weak login can't see the papers of a delivered declaration. Nobody knows where it was delivered: the proof may have been lost
 * here, with the answer to the delivery or with what the browser kept.
 */
@Injectable({ providedIn: 'root' })
export class ProvaAusente {
  private readonly tokens = inject(TokenTransmissaoService);
  private readonly autenticacao = inject(AutenticacaoService);

  /** `saida`: what can't be done without the proof, and with which account it can. */
  explicar(declaracao: DeclaracaoExtrato, saida: string): string {
    const onde =
      this.explicarEnvio(declaracao) ??
      (semPendencias(declaracao)
        ? 'Está tudo certo com sua declaração, mas o comprovante da entrega não está neste aparelho.'
        : 'Sua declaração foi entregue, mas o comprovante da entrega não está neste aparelho.');
    const auxilio = declaracao.darf?.darfAuxilioEmergencial && 'Se ainda não devolveu o auxílio emergencial recebido, devolva-o.';
    const imposto =
      temImposto(declaracao) && 'Se ainda não pagou o imposto, e ele não está em débito automático, pague-o com o DARF.';
    return [`${onde}${saida}`, imposto, auxilio].filter(Boolean).join(' ');
  }

  /** Only for who has sent one from here, and had no answer: it may be this one, or he has sent another from elsewhere. */
  explicarEnvio(declaracao: DeclaracaoExtrato): string | undefined {
    const { sub } = this.autenticacao.tokenSessao!;
    const momento = momentoDaEntrega(declaracao);
    return momento && this.tokens.foiEnviada(sub, declaracao.exercicio)
      ? `Sua declaração foi recebida em ${momento}, mas o comprovante da entrega não está neste aparelho.`
      : undefined;
  }
}
