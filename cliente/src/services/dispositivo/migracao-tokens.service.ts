import { inject, Injectable } from '@angular/core';

import { EntradaArquivo, FilePlugin } from '@nativo/file-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { LoggerFactory } from '@services/registro/logger-factory';

import { base64ParaBytes, bytesParaTexto } from './conteudo-arquivo';
import { SecureLocalStorageService } from './secure-local-storage.service';
import { chaveTokenTransmissao } from './token-transmissao.service';

const NOME_ANTIGO = /^ZEFO_COMP_TRANSMISSAO_(\d{11})_(\d{4})\.dat$/i;

/** Earlier generations of the app kept transmission tokens in files; each start moves what is left of them into the secure storage. */
@Injectable({ providedIn: 'root' })
export class MigracaoTokensService {
  private readonly file = inject(FilePlugin);
  private readonly plataforma = inject(Plataforma);
  private readonly secureLocalStorage = inject(SecureLocalStorageService);
  private readonly log = LoggerFactory('MigracaoTokensService');

  /** Nobody waits for it, and it never fails. */
  async migrar(): Promise<void> {
    const android = this.plataforma.is('android');
    const raiz = android ? this.file.externalRootDirectory : this.file.documentsDirectory;
    try {
      const arquivos = await this.file.listDir(raiz, 'Quadrante');
      await Promise.all(arquivos.filter(({ isFile }) => isFile).map((arquivo) => this.mover(arquivo)));
    } catch {
      if (android) {
        this.log('Android com SDK >= 30', 'error');
      }
    }
  }

  private async mover({ name, fullPath }: EntradaArquivo): Promise<void> {
    const [, cpf, exercicio] = NOME_ANTIGO.exec(name) ?? [];
    if (!cpf) {
      return;
    }
    const conteudo = await this.file.readFile(fullPath, '.').catch(() => null);
    if (conteudo === null) {
      return;
    }
    try {
      await this.secureLocalStorage.setItem(chaveTokenTransmissao(cpf, exercicio), bytesParaTexto(base64ParaBytes(conteudo)));
    } catch (falha) {
      // The file stays for the next start.
      this.log(`erro ao gravar no 'secure local storage': ${falha}`, 'error');
      return;
    }
    await this.file.removeFile(fullPath, '.').catch(() => undefined);
  }
}
