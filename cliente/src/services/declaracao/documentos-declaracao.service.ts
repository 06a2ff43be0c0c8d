/*
 * Gets the documents of a delivered declaration from the back end and hands them to the taxpayer.
 * Printing and downloading share one path: `buscar` gathers the credentials and asks for the
 * document, then `entregar` opens a link in the viewer or, without one, keeps the text as a file.
 * The two differ in what they add to the link and in where a phone keeps the file. The address of
 * an agency page takes a path of its own, which picks its credentials by the session's access
 * level and mode.
 */
import { inject, Injectable } from '@angular/core';
import { defer, from, map, Observable, switchMap, tap } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { BrowserFileSaver } from '@services/dispositivo/browser-file-saver';
import { FileFactory } from '@services/dispositivo/file-factory';
import { SecureLocalStorageService } from '@services/dispositivo/secure-local-storage.service';
import { EventoAnalytics, TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { ModoAcesso, NivelAcesso } from '@services/sessao/niveis';
import { semBearer } from '@services/sessao/token-sessao';

import { DeclaracaoRestService } from './declaracao-rest.service';
import { DocumentoArquivo, DocumentoImpressao, ServicoZefo } from './documentos';
import { completarLink } from './link-documento';
import { nomeSemPasta } from './nome-arquivo';
import { VisorDocumentosService } from './visor-documentos.service';

/** What the printed ones are called, with the year and whose they are: many print those of their whole family. */
const IMPRESSOS: Record<DocumentoImpressao, string> = { declaracao: 'Declaração', recibo: 'Recibo' };

/**
 * Typed as a `Record` over `ServicoZefo`, so a service added there without its event fails to
 * compile.
 */
const EVENTOS: Record<ServicoZefo, EventoAnalytics> = {
  'extrato-zefo': TipoAcaoAnalytics.ACESSO_EXTRATO_ZEFO,
  'debitos-zefo': TipoAcaoAnalytics.ACESSO_EXTRATO_DEBITOS,
};

interface ArquivoComConteudo {
  nomeArquivo: string;
  conteudo: string;
}

/** Prints a delivered declaration and its receipt, and fetches their files. */
@Injectable({ providedIn: 'root' })
export class DocumentosDeclaracaoService {
  private readonly rest = inject(DeclaracaoRestService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly analytics = inject(AnalyticsService);
  private readonly plataforma = inject(Plataforma);
  private readonly fileService = inject(FileFactory).get();
  private readonly fileSaver = inject(BrowserFileSaver);
  private readonly secureLocalStorage = inject(SecureLocalStorageService);
  private readonly visor = inject(VisorDocumentosService);

  /** Opens the document, or saves it where the back end sends its text. */
  imprimir(cpf: string, exercicio: number, documento: DocumentoImpressao): Observable<true> {
    return this.buscar(cpf, exercicio, documento).pipe(
      switchMap(({ url, arquivo, tokenTransmissao, uuid }) => {
        // Read when the answer arrives, so the link carries the token of the session at that
        // moment.
        const token = semBearer(this.autenticacao.tokenSessao?.raw ?? '');
        // An absent `url` stays absent, and that is what sends `entregar` down the file branch.
        const link = url && completarLink(url, { token, tokenTransmissao, uuid });
        const guardar = ({ nomeArquivo, conteudo }: ArquivoComConteudo) => this.fileService?.add(nomeArquivo, conteudo);
        return this.entregar(link, arquivo, guardar, `${IMPRESSOS[documento]} ${exercicio} ${cpf}`);
      }),
    );
  }

  /** On a phone the file is kept beside the one fetched before it: together they are what the taxpayer shares. */
  baixarArquivo(cpf: string, exercicio: number, documento: DocumentoArquivo): Observable<true> {
    return this.buscar(cpf, exercicio, documento).pipe(
      switchMap(({ url, arquivo }) =>
        this.entregar(url && completarLink(url), arquivo, async (novo) => {
          // The first entry stays and the second gives way: with [dec, a.REC] stored, b.REC leaves
          // [dec, b.REC]. The list never grows beyond two.
          const guardados = (await this.secureLocalStorage.getItem<ArquivoComConteudo[]>(cpf)) ?? [];
          await this.secureLocalStorage.setItem(cpf, [...guardados.slice(0, 1), novo]);
        }),
      ),
    );
  }

  /** The address of one of the agency's own pages about the delivered declaration. */
  obterUrlZefo(cpf: string, exercicio: number, servico: ServicoZefo): Observable<{ url: string }> {
    const { CODIGO_ACESSO, PALAVRA_CHAVE } = NivelAcesso;
    // The session is read on subscription, not on the call, and there has to be one by then.
    return defer(() => {
      const sessao = this.autenticacao.tokenSessao!;
      const { nivelAcesso, modoAcesso } = sessao;
      // Fetched side by side, and null where the session doesn't call for one. With PALAVRA_CHAVE
      // outside the app the result is [token, null, uuid]; with CODIGO_ACESSO there, only the
      // first is filled. If one fails, no address is asked for.
      return Promise.all([
        nivelAcesso === CODIGO_ACESSO || nivelAcesso === PALAVRA_CHAVE
          ? this.autenticacao.getTokenTransmissao(cpf, exercicio)
          : null,
        modoAcesso === ModoAcesso.APP ? this.autenticacao.getTokenAtivacaoIVEX(sessao) : null,
        nivelAcesso === PALAVRA_CHAVE ? this.autenticacao.getFirebaseInstanceID() : null,
      ]);
    }).pipe(
      switchMap(([tokenTransmissao, tokenAtivacaoIVEX, uuid]) =>
        this.rest.obterUrlZefo(servico, cpf, exercicio, { tokenTransmissao, tokenAtivacaoIVEX, uuid }),
      ),
      tap(() => this.analytics.logEvent(EVENTOS[servico], exercicio)),
    );
  }

  /**
   * Splits the answer into `url` and the rest, and passes the credentials on because `imprimir`
   * needs them again for its link.
   */
  private buscar(cpf: string, exercicio: number, documento: DocumentoImpressao | DocumentoArquivo) {
    return defer(() =>
      Promise.all([this.autenticacao.getTokenTransmissao(cpf, exercicio), this.autenticacao.getFirebaseInstanceID()]),
    ).pipe(
      switchMap(([tokenTransmissao, uuid]) =>
        this.rest
          .baixarArquivoDeclaracao(cpf, exercicio, documento, tokenTransmissao, uuid)
          .pipe(map(({ url, ...arquivo }) => ({ url, arquivo, tokenTransmissao, uuid }))),
      ),
    );
  }

  /**
   * `guardarNoAparelho` is called only for a file in the native app; `nome` serves only a link.
   */
  private entregar(
    link: string | undefined,
    { nomeArquivo = '', conteudo = '' }: Partial<ArquivoComConteudo>,
    guardarNoAparelho: (arquivo: ArquivoComConteudo) => Promise<unknown> | undefined,
    nome = '',
  ): Observable<true> {
    // Being async, it turns anything thrown inside, such as a refused file name, into an error of
    // the Observable.
    const entrega = async () => {
      if (link) {
        await this.visor.abrir(link, nome);
      } else {
        // The name comes from the back end: "../../x.DEC" must end up as "x.DEC", outside no
        // folder.
        const arquivo = { nomeArquivo: nomeSemPasta(nomeArquivo), conteudo };
        // A phone's browser isn't "nativo", so it takes the browser's download.
        await (this.plataforma.is('nativo') ? guardarNoAparelho(arquivo) : this.fileSaver.salvar(arquivo));
      }
      return true as const;
    };
    // The work starts with the call itself; both callers make it inside `switchMap`, so nothing
    // runs before the answer is there.
    return from(entrega());
  }
}
