/*
 * Loads the statement, whole or for one exercise, and adds the deliveries that it doesn't know of
 * yet. Both public methods take the same path: `provas` gathers the parameters, the request goes
 * out, `exigir` turns away an unreadable answer, `emOrdem` evens out the entries and
 * `EntregasRecebidas` completes them. Whatever fails on the way ends in `falhar`, so a subscriber
 * finds a `mensagem` in the error.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, Observable, switchMap, tap, throwError } from 'rxjs';

import { Relogio } from '@services/ambiente/relogio';
import { corpoJson, ErroRest, statusDe } from '@services/rest/erro-rest';
import { OpcoesRest } from '@services/rest/monitored-http';
import { textoRecusa } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { ModoAcesso, NivelAcessoGov } from '@services/sessao/niveis';
import { TokenSessao } from '@services/sessao/token-sessao';

import { DeclaracaoExtrato } from './declaracao-extrato';
import { DeclaracaoRestService } from './declaracao-rest.service';
import { EntregasRecebidas } from './entregas-recebidas.service';

/** The statement has six exercises. From January on, until the new one begins, the oldest of them is that of six years ago. */
const ANOS_ANTERIORES = 6;

/** Loads the statement. An account of the lowest level also shows what proves that it delivered its declarations here. */
@Injectable({ providedIn: 'root' })
export class ExtratoDeclaracoesService {
  private readonly rest = inject(DeclaracaoRestService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly relogio = inject(Relogio);
  private readonly recebidas = inject(EntregasRecebidas);

  obterTodas(sessao: TokenSessao, { conferida }: Pick<OpcoesRest, 'conferida'> = {}): Observable<DeclaracaoExtrato[]> {
    // `defer` asks for the proofs at each subscription and not before, so subscribing again reads
    // the tokens anew. A rejected promise also becomes an error of the stream and gets its text in
    // `falhar`.
    return defer(() => this.provas(sessao, 'tokensTransmissao', () => this.tokensDosUltimosAnos(sessao.sub))).pipe(
      switchMap((opcoes) => this.rest.getDeclaracoesExtrato(sessao, { ...opcoes, conferida })),
      tap((declaracoes) => exigir(Array.isArray(declaracoes))),
      map((declaracoes) => declaracoes.map((declaracao) => this.recebidas.completar(sessao.sub, emOrdem(declaracao)))),
      catchError((falha) => this.falhar(sessao, falha)),
    );
  }

  obterPorExercicio(
    sessao: TokenSessao,
    exercicio: number,
    { conferida }: Pick<OpcoesRest, 'conferida'> = {},
  ): Observable<DeclaracaoExtrato> {
    // Here the proof is the token of this one exercise, under a parameter name in the singular and
    // without the year in front.
    return defer(() =>
      this.provas(sessao, 'tokenTransmissao', () => this.autenticacao.getTokenTransmissao(sessao.sub, exercicio)),
    ).pipe(
      switchMap((opcoes) =>
        this.rest.getDeclaracoesExtratoPorExercicio(sessao, exercicio, { ...comPortal(sessao, opcoes), conferida }),
      ),
      tap((declaracao) => exigir(declaracao?.exercicio)),
      map((declaracao) => this.recebidas.completar(sessao.sub, emOrdem(declaracao))),
      catchError((falha) => this.falhar(sessao, falha)),
    );
  }

  /** Puts the text for the user into the failure. */
  private falhar({ sub }: TokenSessao, falha: ErroRest): Observable<never> {
    const status = statusDe(falha);
    let mensagem = 'Não foi possível obter as declarações. Tente novamente mais tarde!';
    if (status === 401) {
      mensagem = textoRecusa(falha) || 'Sessão expirada';
    } else if (status === 404) {
      mensagem = `Declarações não encontradas para o CPF ${sub}.`;
    } else if (status === 403 && corpoJson(falha)?.['cause'] === 'IVEX_UNAUTHORIZED') {
      mensagem = 'Não autorizado para acessar o Ivex';
    }
    // The text is written into the same error object, so its class and its other fields stay
    // readable for the caller. An error that matches none of the cases above keeps the general
    // text.
    return throwError(() => Object.assign(falha, { mensagem }));
  }

  private async provas(
    { nivelAcessoGov }: TokenSessao,
    nomeToken: string,
    obterToken: () => Promise<string | null>,
  ): Promise<OpcoesRest | undefined> {
    // Spreading `undefined` adds nothing, so the callers need no special case for the other
    // levels.
    if (nivelAcessoGov !== NivelAcessoGov.BRONZE) {
      return undefined;
    }
    const [uuid, token] = await Promise.all([this.autenticacao.getFirebaseInstanceID(), obterToken()]);
    // A value that is missing or empty is left out instead of being sent blank; the request goes
    // out even with neither of them.
    return { params: { ...(uuid && { uuid }), ...(token && { [nomeToken]: token }) } };
  }

  private async tokensDosUltimosAnos(cpf: string): Promise<string> {
    const primeiro = this.relogio.hoje().getFullYear() - ANOS_ANTERIORES;
    // Both ends count, which makes seven years: in 2024 they run from 2018 to 2024.
    const anos = Array.from({ length: ANOS_ANTERIORES + 1 }, (_, indice) => primeiro + indice);
    const tokens = await Promise.all(anos.map((ano) => this.autenticacao.getTokenTransmissao(cpf, ano)));
    // `Promise.all` keeps the order of `anos`, so the index pairs each token with its year. Years
    // without a token drop out: with tokens for 2018 and 2024 only, the result is "2018|a,2024|b",
    // and with none it is empty.
    return anos
      .map((ano, indice) => tokens[indice] && `${ano}|${tokens[indice]}`)
      .filter(Boolean)
      .join(',');
  }
}

/** Requests from inside the agency's portal say so. */
const comPortal = ({ modoAcesso }: TokenSessao, opcoes?: OpcoesRest): OpcoesRest | undefined =>
  modoAcesso === ModoAcesso.IVEX ? { ...opcoes, headers: { COOKIEIVX: 'ivex' } } : opcoes;

/**
 * The defaults step in for what is undefined, the whole object as well as its fields: no status
 * becomes code 0 with an empty text, and "4" becomes 4.
 */
const comCodigo = ({ codigo = 0, descricao = '' } = {}) => ({ codigo: Number(codigo), descricao });

/** Some entries come without a status or a situation, or with numbers as text. */
const emOrdem = (declaracao: DeclaracaoExtrato): DeclaracaoExtrato => ({
  ...declaracao,
  exercicio: Number(declaracao.exercicio),
  statusPreenchimento: comCodigo(declaracao.statusPreenchimento),
  situacaoProcessamento: comCodigo(declaracao.situacaoProcessamento),
});

/**
 * Called inside `tap`, where a throw becomes an error of the stream and passes on to `catchError`.
 * An empty list is a valid answer, since `Array.isArray` is what gets tested, not the length.
 */
function exigir(legivel: unknown): void {
  if (!legivel) {
    throw new TypeError('the answer is no statement');
  }
}
