/*
 * Talks to the back end about the captcha, the login by CPF and date of birth, and the permission
 * for single actions. Calls that open a session read the token from the `Authorization` header of
 * the answer and hand it to the caller; nothing is stored here. Failures pass through one
 * translation, which makes them an `AppError` with a readable text, except for some 401 answers
 * that go on untouched.
 */
import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, OperatorFunction, pipe, throwError } from 'rxjs';

import { idVersaoFrontend } from '@services/ambiente/ambiente';
import { AppError } from '@services/rest/app-error';
import { corpoFalha, statusDe } from '@services/rest/erro-rest';
import { RestBaseService } from '@services/rest/rest-base.service';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { SolicitacaoAutorizacao } from './solicitacao-autorizacao';
import { TipoAcao } from './tipo-acao';
import { decodificarToken, TokenSessao } from './token-sessao';

export interface Captcha {
  token: string;
  /** JPEG. */
  imageBase64: string;
  /** The letters to choose from. */
  letras: string[];
  desabilitado: boolean;
}

/**
 * Last resort, for an answer that names no error or one that `ERROS` does not list.
 */
const PADRAO = 'erros.autenticacao.naoIdentificadoTenteNovamente';

/** What the back end found wrong → key of its text. */
const ERROS: Record<string, string> = {
  'versao.desatualizada': 'erros.autenticacao.versaoDesatualizada',
  'captcha.incorreto': 'erros.autenticacao.captchaIncorreto',
  'cpf.cancelado': 'erros.autenticacao.cpfCanceladoOuNulo',
  'cpf.inexistente': 'erros.autenticacao.cpfInexistente',
  'cpf.mia': 'erros.autenticacao.cpfMia',
  'dataNascimentoTitular.divergente': 'erros.autenticacao.dataNascimentoDivergente',
  'palavraChave.incorreta': 'erros.autenticacao.palavraChaveIncorreta',
  'palavraChaveAtual.incorreta': 'erros.autenticacao.palavraChaveAtualIncorreta',
  'resposta.incorreta': 'erros.autenticacao.respostaIncorreta',
  'geral.dadosCPFNaoRecuperados': 'erros.autenticacao.dadosCPFNaoRecuperados',
};

/** Client of the captcha, of the login behind it and of the authorisation of actions. Its failures carry a text for the user. */
@Injectable({ providedIn: 'root' })
export class AutenticacaoRestService extends RestBaseService {
  private readonly tradutor = inject(TradutorMensagensService);

  constructor() {
    super('api/autenticacao');
  }

  obterCaptcha(): Observable<Captcha> {
    // The time keeps caches from answering with an old captcha.
    return this.get<Captcha>(`/captcha?ts=${Date.now()}`).pipe(this.comTexto());
  }

  validarCaptcha(respostaCaptcha: string, tokenCaptcha: string): Observable<HttpResponse<unknown>> {
    return this.post('/validar-captcha', { respostaCaptcha, tokenCaptcha, proximoHandle: false }).pipe(this.comTexto());
  }

  validarAutorizacao(pedido: SolicitacaoAutorizacao, acao: TipoAcao): Observable<TokenSessao> {
    const { exercicio, tipo } = pedido.declaracaoExtrato;
    const credenciais = {
      tokenTransmissao: pedido.tokenTransmissao,
      tokenAtivacaoIVEX: pedido.tokenAtivacaoIVEX,
      uuid: pedido.uuid,
      conteudoArquivoDec: pedido.conteudoArqDEC,
    };
    // Credentials that are empty or absent stay out of the body: with just a `uuid`, it holds
    // `cpf`, `exercicio`, `tipo`, `acao` and `uuid`.
    const informadas = Object.fromEntries(Object.entries(credenciais).filter(([, valor]) => valor));
    const corpo = { cpf: pedido.cpf, exercicio, tipo, acao, ...informadas };
    return this.post(`/permissoes/declaracao-acao/${exercicio}`, corpo).pipe(this.comSessao());
  }

  autenticarCpfDataNascimento(
    cpf: string,
    dataNascimento: string,
    respostaCaptcha: string,
    tokenCaptcha: string,
    categoria?: string,
  ): Observable<TokenSessao> {
    const versaoFrontend = idVersaoFrontend;
    const corpo = { cpf, dataNascimento, respostaCaptcha, tokenCaptcha, versaoFrontend, categoria, proximoHandle: true };
    return this.post('/passo1', corpo).pipe(this.comSessao());
  }

  /**
   * The order matters: `lerSessao` throws an `AppError` whose message is still a text key, and
   * only a `comTexto` placed after it can turn that into text.
   */
  private comSessao(): OperatorFunction<HttpResponse<unknown>, TokenSessao> {
    return pipe(map(lerSessao), this.comTexto<TokenSessao>());
  }

  private comTexto<T>(): OperatorFunction<T, T> {
    return catchError((falha) => throwError(() => this.traduzir(falha)));
  }

  /**
   * Returns what is to be thrown. A 400 in JSON with the `errorKey` 'captcha.incorreto' becomes an
   * `AppError` with the text of that key in `ERROS` and 'captcha' as its second argument.
   */
  private traduzir(falha: unknown): unknown {
    const status = statusDe(falha);
    const texto = (chave: string) => this.tradutor.obterTexto(chave, { statusCode: status });
    const resposta = falha instanceof HttpErrorResponse ? falha : undefined;
    // Failures that are no HTTP response end up in this branch too, since `resposta` is undefined
    // for them.
    if (!resposta?.headers.get('content-type')?.includes('json')) {
      if (falha instanceof AppError) {
        return new AppError(texto(falha.message), '', falha.response);
      }
      // Left as it came, a 401 is recognised as an expired session.
      return status === 401 ? falha : new AppError(texto(PADRAO), '', falha);
    }
    const corpo = corpoFalha(resposta)!;
    try {
      const { mensagem, errorKey } = JSON.parse(corpo) as { mensagem?: string; errorKey?: string };
      // With a 422 the back end's own sentence goes to the user, and `errorKey` is not looked at.
      if (status === 422 && mensagem) {
        return new AppError(mensagem, '', falha);
      }
      // `hasOwn` keeps a key such as 'toString' from finding an inherited member of the object.
      const chave = errorKey && Object.hasOwn(ERROS, errorKey) ? ERROS[errorKey] : PADRAO;
      // 'palavraChave.incorreta' gives 'palavraChave'. A key that is not listed still gives its
      // first part, a missing one gives null.
      return new AppError(texto(chave), errorKey?.split('.')[0] ?? null, falha);
    } catch {
      // Reached when the body cannot be parsed despite its JSON header, which includes an empty
      // one.
      if (status === 401 && !corpo) {
        return falha;
      }
      // Needed only for an empty body; any other text that failed to parse is shown as it came.
      const semCorpo = status === 404 ? 'Registro desta declaração indisponível nesta plataforma!' : texto(PADRAO);
      return new AppError(corpo || semCorpo, '', falha);
    }
  }
}

/**
 * The session comes from the header, not from the body. An answer without a token that can be
 * decoded is a failure, even if its status says success.
 */
function lerSessao(resposta: HttpResponse<unknown>): TokenSessao {
  const token = decodificarToken(resposta.headers.get('Authorization') ?? '');
  if (!token) {
    throw new AppError('erros.autenticacao.token_nao_retornado', '', resposta);
  }
  const { token_transmissao: tokenTransmissao } = (resposta.body ?? {}) as { token_transmissao?: string };
  // Only a 201 adds the transmission token. A 200 with the same body gives the token just as it
  // was decoded.
  return resposta.status === 201 && tokenTransmissao ? { ...token, tokenTransmissao } : token;
}
