import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { Relogio } from '@services/ambiente/relogio';
import { RetornoDarf } from '@services/declaracao/darf';
import { DarfsService } from '@services/declaracao/darfs.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { LoggerFactory } from '@services/registro/logger-factory';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';

import { Formulario, venceu } from './formularios';

/** Has the back end issue what a form is paid with. Where there is nothing to give, the taxpayer has been told why. */
@Injectable({ providedIn: 'root' })
export class EmissaoDarfService {
  private readonly darfs = inject(DarfsService);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly relogio = inject(Relogio);
  private readonly log = LoggerFactory('EmissaoDarfService');

  /** The barcode's line; empty when it can't be had, without a word. */
  async obterCodBarrasDarfPlumo({ parametros }: Formulario): Promise<string> {
    try {
      const darf = (await firstValueFrom(this.darfs.obterDarf(parametros!, true))) as RetornoDarf;
      const { codBarraCampo1, codBarraCampo2, codBarraCampo3, codBarraCampo4 } = darf;
      return codBarraCampo1 ? [codBarraCampo1, codBarraCampo2, codBarraCampo3, codBarraCampo4].join(' ') : '';
    } catch (falha) {
      this.log(`Não há código de barras: ${(falha as Error).name}`, 'error');
      return '';
    }
  }

  /** Saves or opens the PDF, or hands its bytes over. */
  async obterPdfDarfPlumo(formulario: Formulario, retornarBytes = false): Promise<Uint8Array | true | undefined> {
    const parametros = formulario.parametros!;
    if (parametros.tipoDarf === 'maed' && venceu(formulario, this.relogio.hoje())) {
      this.notificacao.exibirMensagem(this.textos.texto('darfs', 'data-limite-maed') ?? 'Mensagem não cadastrada');
      return undefined;
    }
    try {
      const resposta = await firstValueFrom(this.darfs.obterDarf(parametros, false, retornarBytes));
      const pdf = resposta === true || (resposta as RetornoDarf<Uint8Array>).pdf;
      if (!pdf) {
        throw new Error();
      }
      return pdf;
    } catch (falha) {
      if (!falhaAvisada(falha)) {
        this.avisar(textoFalha(falha) || 'Não foi possível gerar o DARF. Tente novamente mais tarde!');
      }
      return undefined;
    }
  }

  /** The text of the QR code on the PDF, which is read without being shown; empty when it has none. */
  async obterQRCode(formulario: Formulario): Promise<string | undefined> {
    const pdf = await this.obterPdfDarfPlumo(formulario, true);
    if (!pdf) {
      return undefined;
    }
    try {
      const { lerQRCode } = await import('./qr-code');
      return await lerQRCode(pdf as Uint8Array);
    } catch (falha) {
      this.log(`O DARF não foi lido: ${(falha as Error).name}`, 'error');
      this.avisar('Erro ao obter dados do DARF');
      return undefined;
    }
  }

  private avisar(mensagem: string): void {
    this.notificacao.exibirAlertaRapido(mensagem, { botao: 'OK', duracao: 6000, posicao: 'bottom' });
  }
}
