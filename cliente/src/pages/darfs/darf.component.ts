import { Component, inject, input, OnInit, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import {
  barcodeOutline,
  cashOutline,
  chevronForwardOutline,
  documentTextOutline,
  downloadOutline,
  qrCodeOutline,
  warning,
} from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { Relogio } from '@services/ambiente/relogio';
import { RetornoDarf } from '@services/declaracao/darf';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { AreaTransferenciaService } from '@services/dispositivo/area-transferencia.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { LoggerFactory } from '@services/registro/logger-factory';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { formatarDinheiro } from '@services/texto/dinheiro';

import { Formulario, venceu } from './formularios';

/** One payment form: what is to be paid until when, and the ways to pay it. */
@Component({
  selector: 'zefo-darf',
  imports: [IonIcon],
  templateUrl: './darf.component.html',
  styleUrl: './darf.component.css',
})
export class DarfComponent implements OnInit {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly areaTransferencia = inject(AreaTransferenciaService);
  private readonly janelas = inject(WindowOpennerService);
  private readonly relogio = inject(Relogio);
  private readonly log = LoggerFactory('DarfComponent');

  protected readonly nativo = inject(Plataforma).is('nativo');
  protected readonly formatarDinheiro = formatarDinheiro;

  readonly formulario = input.required<Formulario>();
  /** The barcode's line; empty when it could not be had, nothing while it is asked for. */
  readonly codBarras = signal<string | undefined>(undefined);

  constructor() {
    addIcons({
      barcodeOutline,
      cashOutline,
      chevronForwardOutline,
      documentTextOutline,
      downloadOutline,
      qrCodeOutline,
      warning,
    });
  }

  ngOnInit(): void {
    if (this.formulario().parametros) {
      void this.obterCodBarrasDarfPlumo();
    }
  }

  vencido(): boolean {
    return venceu(this.formulario(), this.relogio.agora());
  }

  async copiarCodigoBarras(): Promise<void> {
    const linha = this.codBarras() || (await this.comEspera(() => this.obterCodBarrasDarfPlumo()));
    const copiada = linha && (await this.areaTransferencia.copiar(linha));
    this.notificacao.exibirMensagem(copiada ? 'Código de barras copiado' : 'Erro ao copiar código de barras, tente novamente');
  }

  async baixarPdf(): Promise<void> {
    await this.comEspera(() => this.obterPdfDarfPlumo());
  }

  /** The form is fetched and its first page read without being shown. */
  async obterDadosPDF(): Promise<void> {
    const texto = await this.comEspera(async () => {
      const pdf = await this.obterPdfDarfPlumo(true);
      return pdf && this.lerQRCode(pdf as Uint8Array);
    });
    if (texto === undefined) {
      return;
    }
    const copiado = texto && (await this.areaTransferencia.copiar(texto));
    this.notificacao.exibirMensagem(
      copiado ? 'QR code copiado para sua área de transferência!' : 'QR code indisponível, utilize o código de barras',
    );
  }

  abrirPdfDarf(url: string): void {
    this.janelas.abrirJanelaNavegador(url);
  }

  private async obterCodBarrasDarfPlumo(): Promise<string> {
    this.codBarras.set(undefined);
    const linha = await firstValueFrom(this.declaracaoService.obterDarfPlumo(this.formulario().parametros!, true)).then(
      (darf) => {
        const { codBarraCampo1, codBarraCampo2, codBarraCampo3, codBarraCampo4 } = darf as RetornoDarf;
        return codBarraCampo1 ? [codBarraCampo1, codBarraCampo2, codBarraCampo3, codBarraCampo4].join(' ') : '';
      },
      (falha) => {
        this.log(`Não há código de barras: ${(falha as Error).name}`, 'error');
        return '';
      },
    );
    this.codBarras.set(linha);
    return linha;
  }

  /** Nothing when there is no document, and the taxpayer knows why. */
  private async obterPdfDarfPlumo(retornarBytes = false): Promise<Uint8Array | true | undefined> {
    const parametros = this.formulario().parametros!;
    if (parametros.tipoDarf === 'maed' && this.vencido()) {
      this.notificacao.exibirMensagem(this.textos.texto('darfs', 'data-limite-maed') ?? 'Mensagem não cadastrada');
      return undefined;
    }
    try {
      const resposta = await firstValueFrom(this.declaracaoService.obterDarfPlumo(parametros, false, retornarBytes));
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

  /** Empty without a code; nothing when the document can't be read, and the taxpayer knows it. */
  private async lerQRCode(pdf: Uint8Array): Promise<string | undefined> {
    try {
      const { lerQRCode } = await import('./qr-code');
      return await lerQRCode(pdf);
    } catch (falha) {
      this.log(`O DARF não foi lido: ${(falha as Error).name}`, 'error');
      this.avisar('Erro ao obter dados do DARF');
      return undefined;
    }
  }

  private avisar(mensagem: string): void {
    this.notificacao.exibirAlertaRapido(mensagem, true, 'OK', false, 6000, undefined, 'bottom');
  }

  private async comEspera<T>(parte: () => Promise<T>): Promise<T> {
    const fechar = this.carregando.showLoadingIndicator();
    try {
      return await parte();
    } finally {
      fechar();
    }
  }
}
