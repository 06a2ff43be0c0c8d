/*
 * Fetches the payment data of a declaration and the single forms, and brings the forms to the
 * user. Both public methods go through `comCredenciais`, which reads the taxpayer from the session
 * and waits for the transmission token before any request leaves. The data then passes through
 * `completarLinks`; a form is returned or shown, depending on the answer, the caller's wish and
 * the platform.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, Observable, switchMap, throwError } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { BrowserFileSaver } from '@services/dispositivo/browser-file-saver';
import { base64ParaBytes } from '@services/dispositivo/conteudo-arquivo';
import { PdfNoAparelho } from '@services/dispositivo/pdf-no-aparelho.service';
import { AppError } from '@services/rest/app-error';
import { ErroRest } from '@services/rest/erro-rest';
import { textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { semBearer } from '@services/sessao/token-sessao';

import { DadosDarfs, ParametrosDarf, RetornoDarf } from './darf';
import { DeclaracaoRestService } from './declaracao-rest.service';
import { completarLink } from './link-documento';
import { nomeSemPasta } from './nome-arquivo';

const PDF = 'application/pdf';

/** Payment forms of a delivered declaration. */
@Injectable({ providedIn: 'root' })
export class DarfsService {
  private readonly rest = inject(DeclaracaoRestService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly plataforma = inject(Plataforma);
  private readonly pdfs = inject(PdfNoAparelho);
  private readonly fileSaver = inject(BrowserFileSaver);

  /** The links come complete, with the credentials that open them. */
  obterDados(exercicio: number): Observable<DadosDarfs> {
    return this.comCredenciais((sub, _, tokenTransmissao) =>
      this.rest.obterDadosDarfDeclaracao(sub, exercicio, tokenTransmissao).pipe(
        map((dados) => {
          // Read when the answer arrives, so the links carry the session token in force at that
          // moment.
          const token = semBearer(this.autenticacao.tokenSessao?.raw ?? '');
          return completarLinks(dados, (url) => completarLink(url, { token, tokenTransmissao }));
        }),
      ),
    );
  }

  /** Delivers the barcode, or the PDF's bytes when they are wanted; otherwise opens the PDF on a phone and saves it in a browser. */
  obterDarf(
    parametros: ParametrosDarf,
    codigoBarras: boolean,
    retornarBytes = false,
  ): Observable<RetornoDarf | RetornoDarf<Uint8Array> | true> {
    return this.comCredenciais((sub, exercicio, token) =>
      this.rest.obterDarfPlumo(sub, exercicio, token, parametros, codigoBarras),
    ).pipe(
      switchMap(async (darf) => {
        // Decided by the answer, not by `codigoBarras`: whatever lacks a PDF or a file name goes
        // back as it came.
        if (!darf.pdf || !darf.nomeArquivo) {
          return darf;
        }
        if (retornarBytes) {
          return { ...darf, pdf: base64ParaBytes(darf.pdf) };
        }
        // Awaited inside the pipe: `true` follows only once the PDF has been handed over, and a
        // failure to open it still reaches `catchError`. Not being an `ErroRest`, it gets an empty
        // text there, with the cause attached.
        await this.mostrar(nomeSemPasta(darf.nomeArquivo), darf.pdf);
        return true as const;
      }),
      catchError((falha) => throwError(() => new AppError(falha instanceof ErroRest ? textoFalha(falha) : '', undefined, falha))),
    );
  }

  private async mostrar(nome: string, pdf: string): Promise<void> {
    // The phone's viewer takes the base64 text as it came; the browser's download needs it
    // decoded.
    if (this.plataforma.is('nativo')) {
      await this.pdfs.abrir(nome, pdf);
    } else {
      this.fileSaver.baixar(nome, base64ParaBytes(pdf), PDF);
    }
  }

  private comCredenciais<T>(pedido: (sub: string, exercicio: number, token: string | null) => Observable<T>): Observable<T> {
    // Runs at each subscription, so a retry asks for the token again. As the function is async, a
    // missing session surfaces as an error of the observable instead of an exception thrown at the
    // caller.
    return defer(async () => {
      const { sub, exercicio } = this.autenticacao.tokenSessao!;
      return { sub, exercicio, token: await this.autenticacao.getTokenTransmissao(sub, exercicio) };
    }).pipe(switchMap(({ sub, exercicio, token }) => pedido(sub, exercicio, token)));
  }
}

/**
 * Builds a copy and leaves `dados` untouched. A form that is absent stays absent, since spreading
 * `undefined` adds no member: with only `darfMAED` present, just its `url` and `urlNotificacao`
 * are completed. A new kind of form with links needs a line of its own here.
 */
function completarLinks(dados: DadosDarfs, completar: (url: string) => string): DadosDarfs {
  // Without a link there is nothing to complete, and `completar` isn't called.
  const seHouver = (url?: string) => url && completar(url);
  const comLink = <T extends { url?: string }>(darf: T): T => ({ ...darf, url: seHouver(darf.url) });
  const { darfZEFO, darfMAED, darfsECA, darfsIdoso, darfAuxilioEmergencial } = dados;
  return {
    ...dados,
    ...(darfZEFO && { darfZEFO: comLink(darfZEFO) }),
    ...(darfMAED && { darfMAED: { ...comLink(darfMAED), urlNotificacao: seHouver(darfMAED.urlNotificacao) } }),
    ...(darfsECA && { darfsECA: darfsECA.map(comLink) }),
    ...(darfsIdoso && { darfsIdoso: darfsIdoso.map(comLink) }),
    ...(darfAuxilioEmergencial && { darfAuxilioEmergencial: darfAuxilioEmergencial.map(comLink) }),
  };
}
