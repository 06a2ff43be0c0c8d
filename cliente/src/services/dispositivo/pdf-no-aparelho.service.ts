import { inject, Injectable } from '@angular/core';

import { FileOpenerPlugin } from '@nativo/file-opener-plugin';
import { FilePlugin } from '@nativo/file-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { CompartilharArquivoService } from './compartilhar-arquivo.service';
import { base64ParaBytes } from './conteudo-arquivo';

const PDF = 'application/pdf';
const NAO_ABERTO = 'O documento foi gerado, mas não pôde ser aberto neste aparelho. Deseja compartilhar o arquivo?';

/** Shows a PDF with an app of the phone. Without one, or without room to keep it, another app may take it. */
@Injectable({ providedIn: 'root' })
export class PdfNoAparelho {
  private readonly plataforma = inject(Plataforma);
  private readonly file = inject(FilePlugin);
  private readonly fileOpener = inject(FileOpenerPlugin);
  private readonly arquivos = inject(CompartilharArquivoService);
  private readonly notificacao = inject(NotificacaoService);

  async abrir(nome: string, base64: string): Promise<void> {
    const pasta = this.plataforma.is('ios') ? this.file.dataDirectory : this.file.cacheDirectory;
    try {
      const { nativeURL } = await this.file.writeFile(pasta, nome, base64);
      await this.fileOpener.open(nativeURL, PDF);
    } catch {
      void this.oferecer(nome, base64ParaBytes(base64));
    }
  }

  private async oferecer(nome: string, pdf: Uint8Array<ArrayBuffer>): Promise<void> {
    const compartilha = await this.notificacao.perguntar((sim, nao) =>
      AlertFactory.confirmacao('Aviso', NAO_ABERTO, sim, nao, 'Compartilhar', 'Cancelar'),
    );
    if (compartilha) {
      await this.arquivos.compartilhar(nome, pdf, PDF).catch(() => {
        const mensagem = 'O aparelho não conseguiu gravar o documento. Libere espaço e tente novamente.';
        this.notificacao.exibirAlertaRapido(mensagem, { botao: 'OK', duracao: 6000, posicao: 'bottom' });
      });
    }
  }
}
