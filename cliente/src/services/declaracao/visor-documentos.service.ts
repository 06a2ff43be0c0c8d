import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { filter, firstValueFrom, fromEvent, merge, take, takeUntil } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { abertoPorPortal } from '@services/ambiente/portal';
import { bytesParaBase64 } from '@services/dispositivo/conteudo-arquivo';
import { PdfNoAparelho } from '@services/dispositivo/pdf-no-aparelho.service';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { RestErrorHandler } from '@services/rest/rest-error-handler';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

/** Shows the documents that the back end links to. */
@Injectable({ providedIn: 'root' })
export class VisorDocumentosService {
  private readonly http = inject(HttpClient);
  private readonly nativo = inject(Plataforma).is('nativo');
  private readonly janelas = inject(WindowOpennerService);
  private readonly pdfs = inject(PdfNoAparelho);
  private readonly falhas = inject(RestErrorHandler);
  private readonly storage = inject(AutenticacaoStorage);

  /**
   * An address that holds the session is fetched, and never opened: the browser's history, or who is sent a link, would have the document,
   * and the session. What was opened closes with the session, which outside of portals a reload ends, too; that of a portal goes on
   * there. Browsers that show a file's name also save it under this one.
   */
  async abrir(link: string, nome: string): Promise<void> {
    if (!new URL(link).searchParams.has('token')) {
      this.janelas.abrirJanelaNavegador(link);
      return;
    }
    const { sessao } = this.storage;
    const documento = await this.buscar(link);
    if (sessao !== this.storage.sessao) {
      return;
    }
    if (this.nativo) {
      await this.pdfs.abrir(`${nome}.pdf`, bytesParaBase64(new Uint8Array(await documento.arrayBuffer())));
    } else {
      const fechar = this.janelas.abrirDocumento(new File([documento], `${nome}.pdf`, { type: documento.type }));
      if (!abertoPorPortal()) {
        const fim = merge(this.storage.fim, fromEvent(window, 'pagehide')).pipe(take(1));
        fim.subscribe(fechar);
        // Whoever closes the client's tab may still be reading it.
        fromEvent(window, 'beforeunload')
          .pipe(
            takeUntil(fim),
            filter(() => this.janelas.temDocumentos()),
          )
          .subscribe((saida) => saida.preventDefault());
      }
    }
  }

  private async buscar(link: string): Promise<Blob> {
    try {
      return await firstValueFrom(this.http.get(link, { responseType: 'blob' }));
    } catch (falha) {
      const legivel = await comTexto(falha);
      this.falhas.handle(legivel);
      throw legivel;
    }
  }
}

/** The reason of a refusal comes in the form that was asked for. */
async function comTexto(falha: unknown): Promise<unknown> {
  if (!(falha instanceof HttpErrorResponse && falha.error instanceof Blob)) {
    return falha;
  }
  const { headers, status, statusText } = falha;
  return new HttpErrorResponse({ error: await falha.error.text(), headers, status, statusText });
}
