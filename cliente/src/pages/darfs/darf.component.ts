/*
 * Shows one payment form and runs the ways to pay it: copying the barcode's line, copying the QR
 * code, and opening a PDF. The line is requested as soon as the component starts and kept in a
 * signal, so that a later copy can usually do without a request. What a button starts goes through
 * comEspera, which shows the loading indicator, and both copies end in copiar, which tells the
 * taxpayer how it went.
 */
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

import { Plataforma } from '@services/ambiente/plataforma';
import { Relogio } from '@services/ambiente/relogio';
import { quantiaEmOrdem } from '@services/declaracao/valores-de-fora';
import { VisorDocumentosService } from '@services/declaracao/visor-documentos.service';
import { AreaTransferenciaService } from '@services/dispositivo/area-transferencia.service';
import { explicarFalha } from '@services/notificacao/explicar-falha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { escaparMarcacao } from '@services/texto/marcacao';

import { EmissaoDarfService } from './emissao-darf.service';
import { Formulario, venceu } from './formularios';

const SEM_COPIA = 'O navegador não deixou copiar. Selecione o número e copie-o:';

/** One payment form: what is to be paid until when, and the ways to pay it. */
@Component({
  selector: 'zefo-darf',
  imports: [IonIcon],
  templateUrl: './darf.component.html',
  styleUrl: './darf.component.css',
})
export class DarfComponent implements OnInit {
  private readonly emissao = inject(EmissaoDarfService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly areaTransferencia = inject(AreaTransferenciaService);
  private readonly visor = inject(VisorDocumentosService);
  private readonly relogio = inject(Relogio);

  protected readonly nativo = inject(Plataforma).is('nativo');
  protected readonly quantiaEmOrdem = quantiaEmOrdem;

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

  /**
   * The required input can't be read in the constructor yet, hence the request starts here. A form
   * without parametros has no barcode to ask for.
   */
  ngOnInit(): void {
    if (this.formulario().parametros) {
      void this.obterCodBarras();
    }
  }

  vencido(): boolean {
    // The due day itself still counts as in time: a form due on 31/05/2023 is overdue from 1 June.
    return venceu(this.formulario(), this.relogio.hoje());
  }

  async copiarCodigoBarras(): Promise<void> {
    // Both undefined (still being asked for) and an empty line (the request failed) lead to a new
    // request, so the button also serves as a retry.
    const linha = this.codBarras() || (await this.comEspera(this.obterCodBarras()));
    await this.copiar(linha, 'Código de barras copiado', 'Erro ao copiar código de barras, tente novamente');
  }

  /** Copies the QR code. */
  async obterDadosPDF(): Promise<void> {
    const texto = await this.comEspera(this.emissao.obterQRCode(this.formulario()));
    // With undefined the service has already told the taxpayer what went wrong. An empty text goes
    // on instead, and copiar reports that there is no QR code.
    if (texto === undefined) {
      return;
    }
    const copiado = 'QR code copiado para sua área de transferência!';
    await this.copiar(texto, copiado, 'QR code indisponível, utilize o código de barras');
  }

  async abrirPdf(): Promise<void> {
    // Needs no catch, unlike abrirPdfDarf: the service reports a failure itself and returns
    // undefined.
    await this.comEspera(this.emissao.obterPdfDarfPlumo(this.formulario()));
  }

  async abrirPdfDarf(url: string): Promise<void> {
    await this.comEspera(this.visor.abrir(url, this.formulario().titulo)).catch((falha) =>
      explicarFalha(this.notificacao, falha),
    );
  }

  /** What the browser doesn't copy can still be selected. */
  private async copiar(texto: string, copiado: string, semTexto: string): Promise<void> {
    // An empty text skips the clipboard and leaves the message empty, so semTexto is shown below.
    // If the copy is refused, the text itself is shown for selecting, escaped because the message
    // is markup.
    const mensagem =
      texto && ((await this.areaTransferencia.copiar(texto)) ? copiado : `${SEM_COPIA}<br><br>${escaparMarcacao(texto)}`);
    this.notificacao.exibirMensagem(mensagem || semTexto);
  }

  private async obterCodBarras(): Promise<string> {
    // A failed request comes back as an empty line and not as an error, which is why ngOnInit can
    // leave the promise alone.
    const linha = await this.emissao.obterCodBarrasDarfPlumo(this.formulario());
    // Of two requests the one that fails may be the last to end.
    this.codBarras.update((anterior) => linha || anterior || '');
    return linha;
  }

  private comEspera<T>(trabalho: Promise<T>): Promise<T> {
    // The argument is evaluated at once, which shows the indicator; the function it returns runs
    // when the work ends, whether it succeeded or failed.
    return trabalho.finally(this.carregando.showLoadingIndicator());
  }
}
