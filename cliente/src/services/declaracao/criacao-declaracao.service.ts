import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, Observable, throwError } from 'rxjs';

import { statusDe } from '@services/rest/erro-rest';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { TokenSessao } from '@services/sessao/token-sessao';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { DadosCriacao, DestinoConteudo } from './dados-criacao';
import { DeclaracaoRestService } from './declaracao-rest.service';
import { falhaAoAtualizar, falhaAoCriar } from './falhas-declaracao';

/** Creates a declaration or replaces its content. Failures carry a text for the user. */
@Injectable({ providedIn: 'root' })
export class CriacaoDeclaracaoService {
  private readonly storage = inject(AutenticacaoStorage);
  private readonly rest = inject(DeclaracaoRestService);
  private readonly tradutor = inject(TradutorMensagensService);

  criarDeclaracao({ exercicio, ...dados }: DadosCriacao & { exercicio?: number }): Observable<TokenSessao> {
    const sessao = this.storage.getTokenSessao()!;
    return this.rest
      .postDeclaracao(sessao.sub, sessao.dataNascimento, exercicio ?? sessao.exercicio, dados)
      .pipe(catchError((falha) => throwError(() => falhaAoCriar(falha, this.tradutorDe(falha)))));
  }

  /** Replaces the content by that of last year's file or by what the agency already knows. */
  atualizarConteudoDeclaracao(
    cpf: string,
    exercicio: number,
    destino: DestinoConteudo,
    arquivo?: unknown,
  ): Observable<HttpResponse<unknown>> {
    return this.rest
      .putConteudoDeclaracao(cpf, exercicio, this.storage.getTokenSessao()!.tipo, arquivo, destino)
      .pipe(catchError((falha) => throwError(() => falhaAoAtualizar(falha, this.tradutorDe(falha)))));
  }

  private tradutorDe(falha: unknown): (chave: string) => string {
    return (chave) => this.tradutor.obterTexto(chave, { statusCode: statusDe(falha) });
  }
}
