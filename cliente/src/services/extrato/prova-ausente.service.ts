import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import {
  DeclaracaoExtrato,
  emPreenchimento,
  entregue,
  momentoDaEntrega,
  SituacaoProcessamento,
} from '@services/declaracao/declaracao-extrato';
import { TokenTransmissaoService } from '@services/dispositivo/token-transmissao.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { APagar } from '@services/informacoes-bancarias/circunstancias';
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
  private readonly textos = inject(ProcessamentoSemExercicioRestService);

  /** Where none of its actions can be used: first why, then what may be left to pay. */
  async explicarBloqueio(declaracao: DeclaracaoExtrato): Promise<string[]> {
    if (!entregue(declaracao) && !momentoDaEntrega(declaracao)) {
      return ['Esta declaração não foi entregue, e não pode ser preenchida aqui.'];
    }
    const aPagar = await this.aPagar(declaracao);
    const saida = ` Para abrir o recibo${aPagar.length ? ' e o DARF' : ''}, entre com uma conta Selon de nível prata ou ouro.`;
    return this.compor(declaracao, aPagar, saida, this.textos.texto('servicos-zefo', 'nivel-bronze-sem-token'));
  }

  /** `saida`: what can't be done without the proof, and with which account it can. */
  async explicar(declaracao: DeclaracaoExtrato, saida: string): Promise<string> {
    return this.compor(declaracao, await this.aPagar(declaracao), saida).join(' ');
  }

  async tudoBem(declaracao: DeclaracaoExtrato): Promise<boolean> {
    return semPendencias(declaracao, await this.aPagar(declaracao));
  }

  /** `servido`: the agency's own words where all is well. */
  private compor(declaracao: DeclaracaoExtrato, aPagar: APagar[], saida: string, servido?: string): string[] {
    const recebida = this.recebidaDaqui(declaracao);
    if (!recebida && semPendencias(declaracao, aPagar)) {
      return [
        servido ||
          `Está tudo certo com sua declaração, mas o comprovante da entrega não está neste aplicativo ou navegador.${saida}`,
      ];
    }
    const cancelada = declaracao.situacaoProcessamento.codigo === SituacaoProcessamento.CANCELADA;
    const estado = cancelada ? 'cancelada, e' : `${recebida ?? 'entregue'}, mas`;
    const retificadora = emPreenchimento(declaracao) ? ' A retificadora que começou ainda não foi entregue.' : '';
    return [
      `Sua declaração foi ${estado} o comprovante da entrega não está neste aplicativo ou navegador.${saida}${retificadora}`,
      ...aPagar.map(({ texto }) => texto),
    ];
  }

  /** Only for who has sent one from here, and had no answer: it may be this one, or he has sent another from elsewhere. */
  private recebidaDaqui(declaracao: DeclaracaoExtrato): string | undefined {
    const { sub } = this.autenticacao.tokenSessao!;
    const momento = momentoDaEntrega(declaracao);
    return momento && this.tokens.foiEnviada(sub, declaracao.exercicio) ? `recebida em ${momento}` : undefined;
  }

  private aPagar(declaracao: DeclaracaoExtrato): Promise<APagar[]> {
    return firstValueFrom(this.avisos.obter(declaracao));
  }
}
