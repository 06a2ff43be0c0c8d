import { inject, Injectable } from '@angular/core';
import { defer, Observable, switchMap } from 'rxjs';

import { ambienteDesenvolvimento } from '@services/ambiente/ambiente';
import { Plataforma } from '@services/ambiente/plataforma';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { BrowserFileSaver } from '@services/dispositivo/browser-file-saver';
import { CloudService } from '@services/dispositivo/cloud.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { TokenTransmissaoService } from '@services/dispositivo/token-transmissao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { NivelAcesso } from '@services/sessao/niveis';
import { TokenSessao } from '@services/sessao/token-sessao';

import { DeclaracaoCorrenteService } from './declaracao-corrente.service';
import { nomeArquivoDeclaracao } from './nome-arquivo';
import { OpcoesTransmissao, ParametrosTransmissao, RetornoTransmissao } from './transmissao';
import { TransmissaoRestService } from './transmissao-rest.service';

/** Delivers the declaration. Once the back end has taken it, nothing that happens here may look like a failed delivery. */
@Injectable({ providedIn: 'root' })
export class TransmissaoDeclaracaoService {
  private readonly corrente = inject(DeclaracaoCorrenteService);
  private readonly rest = inject(TransmissaoRestService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly tokens = inject(TokenTransmissaoService);
  private readonly cloud = inject(CloudService);
  private readonly plataforma = inject(Plataforma);
  private readonly analytics = inject(AnalyticsService);
  private readonly fileSaver = inject(BrowserFileSaver);

  transmitir(exercicio: number, opcoes: OpcoesTransmissao = {}): Observable<RetornoTransmissao> {
    return defer(async () => {
      const sessao = this.autenticacao.tokenSessao;
      const nomeArquivo = nomeArquivoDeclaracao(this.corrente.declaracao, exercicio);
      return { sessao, nomeArquivo, parametros: { ...(await this.identificarOrigem(sessao)), ...opcoes } };
    }).pipe(
      switchMap(({ sessao, nomeArquivo, parametros }) =>
        this.rest.transmitir(exercicio, parametros).pipe(
          switchMap(async (retorno) => {
            if (!retorno.recibo && !opcoes.baixarDEC) {
              throw new SyntaxError('no receipt in the answer');
            }
            if (retorno.dec && ambienteDesenvolvimento()) {
              this.fileSaver.salvar({ nomeArquivo, conteudo: retorno.dec });
            }
            if (!opcoes.baixarDEC) {
              retorno.tokenGravado = await this.guardarToken(sessao, retorno.tokenTransmissao);
              this.analytics.logEvent(TipoAcaoAnalytics.ENTREGA_DE_DECLARACAO, exercicio);
            }
            return retorno;
          }),
        ),
      ),
    );
  }

  /** The session that delivered: it may have ended before the answer came. */
  private async guardarToken(sessao: TokenSessao | null, token?: string): Promise<boolean> {
    return !!sessao && !!token && this.tokens.guardar(sessao.sub, sessao.exercicio, token);
  }

  private async identificarOrigem(sessao: TokenSessao | null): Promise<ParametrosTransmissao> {
    if (!this.plataforma.is('mobile')) {
      const comCodigo = sessao?.nivelAcesso === NivelAcesso.CODIGO_ACESSO;
      // Left out of the body where a declaration doesn't say whether it is under review.
      return { transmitidaRestricaoMalha: comCodigo ? this.corrente.declaracao?.indicadorMalha : false };
    }
    const [idNuvem, uuid] = await Promise.all([
      // Only news go astray without it.
      this.cloud.getTokenPushFCM().catch(() => ''),
      this.autenticacao.getFirebaseInstanceID(),
    ]);
    const inDispositivo = this.plataforma.is('android') ? 'A' : this.plataforma.is('ios') ? 'I' : '';
    return { idNuvem: idNuvem ?? '', inDispositivo, uuid: uuid ?? '' };
  }
}
