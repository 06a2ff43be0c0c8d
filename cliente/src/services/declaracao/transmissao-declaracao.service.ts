/*
 * Sends the declaration and keeps the local traces of the delivery in step with the answer.
 * Everything the answer will need, such as session, version and file name, is gathered before the
 * request, because session and current declaration may change meanwhile. A delivery is marked as
 * sent before the request leaves; a refusal puts the earlier mark back, and a stored token clears
 * it. With `baixarDEC` the same request runs without version, mark, receipt check or record of a
 * delivery.
 */
import { inject, Injectable } from '@angular/core';
import { defer, Observable, switchMap, tap } from 'rxjs';

import { ambienteDesenvolvimento } from '@services/ambiente/ambiente';
import { Plataforma } from '@services/ambiente/plataforma';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { BrowserFileSaver } from '@services/dispositivo/browser-file-saver';
import { CloudService } from '@services/dispositivo/cloud.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { TokenTransmissaoService } from '@services/dispositivo/token-transmissao.service';
import { foiRecusado } from '@services/rest/erro-rest';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { NivelAcesso } from '@services/sessao/niveis';
import { TokenSessao } from '@services/sessao/token-sessao';

import { DeclaracaoCorrenteService } from './declaracao-corrente.service';
import { EntregasRecebidas } from './entregas-recebidas.service';
import { nomeArquivoDeclaracao } from './nome-arquivo';
import { OpcoesTransmissao, ParametrosTransmissao, RetornoTransmissao } from './transmissao';
import { TransmissaoRestService } from './transmissao-rest.service';

/** Delivers the declaration. Once the back end has taken it, nothing that happens here may look like a failed delivery. */
@Injectable({ providedIn: 'root' })
export class TransmissaoDeclaracaoService {
  private readonly corrente = inject(DeclaracaoCorrenteService);
  private readonly rest = inject(TransmissaoRestService);
  private readonly autenticacao = inject(AutenticacaoService);
  /**
   * Keeps two things by taxpayer and exercise: the mark that a delivery was sent, and the token
   * that came back for it.
   */
  private readonly tokens = inject(TokenTransmissaoService);
  private readonly cloud = inject(CloudService);
  private readonly plataforma = inject(Plataforma);
  private readonly analytics = inject(AnalyticsService);
  private readonly fileSaver = inject(BrowserFileSaver);
  private readonly recebidas = inject(EntregasRecebidas);

  transmitir(exercicio: number, opcoes: OpcoesTransmissao = {}): Observable<RetornoTransmissao> {
    // Nothing happens until somebody subscribes, and each subscription starts over with the
    // session and declaration of that moment.
    return defer(async () => {
      const sessao = this.autenticacao.tokenSessao;
      const { declaracao } = this.corrente;
      // Before anything is waited for: the next load may bring what nobody has agreed to.
      const versao = declaracao && !opcoes.baixarDEC ? this.corrente.versaoDe(declaracao) : undefined;
      const nomeArquivo = nomeArquivoDeclaracao(declaracao, exercicio);
      // Whatever isn't 'R' counts as 'O', also when no declaration is loaded.
      const tipo: 'O' | 'R' = declaracao?.tipo === 'R' ? 'R' : 'O';
      // `opcoes` comes last and so overrides members of the same name. This wait ends before
      // `marcarEnviada` is called below: if identifying the device fails, nothing was sent and no
      // mark is left.
      const parametros = { ...(await this.identificarOrigem(sessao)), ...opcoes };
      return {
        sessao,
        nomeArquivo,
        enviada: { tipo, opcaoTributacao: declaracao?.opcaoTributacao ?? 'C' },
        parametros,
        versao,
        desmarcar: opcoes.baixarDEC ? () => undefined : this.marcarEnviada(sessao),
      };
    }).pipe(
      switchMap(({ sessao, nomeArquivo, enviada, parametros, versao, desmarcar }) =>
        this.rest.transmitir(exercicio, parametros, versao).pipe(
          tap({ error: (falha) => foiRecusado(falha) && desmarcar() }),
          switchMap(async (retorno) => {
            // Thrown after the `tap` above, which therefore doesn't see it: the mark stays, as an
            // answer without a receipt doesn't prove that the delivery was refused.
            if (!retorno.recibo && !opcoes.baixarDEC) {
              throw new SyntaxError('no receipt in the answer');
            }
            if (retorno.dec && ambienteDesenvolvimento()) {
              this.fileSaver.salvar({ nomeArquivo, conteudo: retorno.dec });
            }
            if (!opcoes.baixarDEC) {
              // Recorded before the token is waited for. `enviada` was taken before the request,
              // so it tells what was sent even if another declaration has been loaded since.
              this.recebidas.incluir(sessao!.sub, exercicio, { ...enviada, dataHoraTransmissao: retorno.dataHoraTransmissao });
              // Added to the answer itself, so the subscriber learns whether the token was stored;
              // with `baixarDEC` it isn't set here.
              retorno.tokenGravado = await this.guardarToken(sessao, retorno.tokenTransmissao);
              this.analytics.logEvent(TipoAcaoAnalytics.ENTREGA_DE_DECLARACAO, exercicio);
            }
            return retorno;
          }),
        ),
      ),
    );
  }

  /** Gives what a refusal has to do: an earlier delivery without an answer may still have worked. */
  private marcarEnviada(sessao: TokenSessao | null): () => void {
    const { sub, exercicio } = sessao!;
    // Read before it is overwritten. If an earlier delivery got no answer, this is true and a
    // refusal of the new one leaves the mark at true; on a first delivery it is false and the
    // refusal clears the mark.
    const antes = this.tokens.foiEnviada(sub, exercicio);
    this.tokens.marcarEnviada(sub, exercicio, true);
    return () => this.tokens.marcarEnviada(sub, exercicio, antes);
  }

  /** The session that delivered: it may have ended before the answer came. */
  private async guardarToken(sessao: TokenSessao | null, token?: string): Promise<boolean> {
    // Without a session or a token this is false and storage isn't touched.
    const guardado = !!sessao && !!token && (await this.tokens.guardar(sessao.sub, sessao.exercicio, token));
    // Only a stored token clears the mark. Where storing didn't work it remains, although the
    // delivery was accepted.
    if (guardado) {
      this.tokens.marcarEnviada(sessao.sub, sessao.exercicio, false);
    }
    return guardado;
  }

  private async identificarOrigem(sessao: TokenSessao | null): Promise<ParametrosTransmissao> {
    if (!this.plataforma.is('mobile')) {
      // Only a session opened with an access code passes on the indicator of the declaration;
      // other levels send false.
      const comCodigo = sessao?.nivelAcesso === NivelAcesso.CODIGO_ACESSO;
      // Left out of the body where a declaration doesn't say whether it is under review.
      return { transmitidaRestricaoMalha: comCodigo ? this.corrente.declaracao?.indicadorMalha : false };
    }
    // Both are asked for at once. The push token may fail and becomes empty, but a failure of the
    // instance ID stops the delivery before it is sent.
    const [idNuvem, uuid] = await Promise.all([
      // Only news go astray without it.
      this.cloud.getTokenPushFCM().catch(() => ''),
      this.autenticacao.getFirebaseInstanceID(),
    ]);
    // A mobile platform that is neither of the two sends an empty text.
    const inDispositivo = this.plataforma.is('android') ? 'A' : this.plataforma.is('ios') ? 'I' : '';
    return { idNuvem: idNuvem ?? '', inDispositivo, uuid: uuid ?? '' };
  }
}
