/*
 * Collects what a request needs from the session, the device and the caller, and passes it to
 * `DeclaracaoRestService`, which does the sending. Creating and amending both end in
 * `postDeclaracao` and deliver the token decoded from its answer, while replacing content delivers
 * the response itself. A session must exist by the time its claims are read.
 */
import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, Observable, switchMap, tap, throwError } from 'rxjs';

import { statusDe } from '@services/rest/erro-rest';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TokenSessao } from '@services/sessao/token-sessao';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { ArquivosLocaisService } from './arquivos-locais.service';
import { DadosCriacao, DestinoConteudo } from './dados-criacao';
import { DeclaracaoRestService } from './declaracao-rest.service';
import { falhaAoAtualizar, falhaAoCriar } from './falhas-declaracao';

/** Creates a declaration or replaces its content. Failures carry a text for the user. */
@Injectable({ providedIn: 'root' })
export class CriacaoDeclaracaoService {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly arquivos = inject(ArquivosLocaisService);
  private readonly rest = inject(DeclaracaoRestService);
  private readonly tradutor = inject(TradutorMensagensService);

  /**
   * A given `exercicio` wins over that of the session: with 2023 passed and 2024 in the token, the
   * declaration of 2023 is created.
   */
  criarDeclaracao({ exercicio, ...dados }: DadosCriacao & { exercicio?: number }): Observable<TokenSessao> {
    const sessao = this.autenticacao.tokenSessao!;
    return this.rest
      .postDeclaracao(sessao.sub, sessao.dataNascimento, exercicio ?? sessao.exercicio, dados)
      .pipe(catchError((falha) => throwError(() => falhaAoCriar(falha, this.tradutorDe(falha)))));
  }

  /** Amends the delivered declaration, or the one of an uploaded file. Its failures come as they are. */
  iniciarRetificadora(cpf: string, exercicio: number, dados: DadosCriacao): Observable<TokenSessao> {
    // The three lookups run side by side, anew for each subscription, and one rejection fails the
    // whole. A receipt number that can't be read doesn't: `obterNumeroRecibo` catches its own
    // errors.
    return defer(() =>
      Promise.all([
        this.autenticacao.getTokenTransmissao(cpf, exercicio),
        dados.arquivo ? this.arquivos.obterNumeroRecibo(cpf, exercicio) : undefined,
        this.autenticacao.getFirebaseInstanceID(),
      ]),
    ).pipe(
      switchMap(([tokenTransmissao, numeroRecibo, uuid]) => {
        const { dataNascimento } = this.autenticacao.tokenSessao!;
        const provas = { numeroRecibo, tokenTransmissao, uuid: uuid ?? '' };
        // `dados` is spread last, so a proof that the caller supplies replaces the one looked up
        // here.
        return this.rest.postDeclaracao(cpf, dataNascimento, exercicio, { ...provas, ...dados });
      }),
    );
  }

  /** Replaces the content by that of last year's file or by what the agency already knows. */
  atualizarConteudoDeclaracao(
    cpf: string,
    exercicio: number,
    destino: DestinoConteudo,
    arquivo?: unknown,
    versao?: string,
  ): Observable<HttpResponse<unknown>> {
    // Unlike `postDeclaracao`, this request leaves the draft alone, so it is dropped here, and
    // only after success: a failed replacement keeps what was being typed.
    return this.rest.putConteudoDeclaracao(cpf, exercicio, this.autenticacao.tokenSessao!.tipo, arquivo, destino, versao).pipe(
      tap(() => this.rest.esquecerRascunho(cpf, exercicio)),
      catchError((falha) => throwError(() => falhaAoAtualizar(falha, this.tradutorDe(falha)))),
    );
  }

  private tradutorDe(falha: unknown): (chave: string) => string {
    return (chave) => this.tradutor.obterTexto(chave, { statusCode: statusDe(falha) });
  }
}
