/*
 * Holds a single record of tax paid, and keeps a second one from being added. podeEntrar looks for
 * a payment of the same tipo: with none, or when editing, the page opens. Otherwise it stays
 * closed, and depending on the exercise the taxpayer is either just told so or offered the
 * existing record, which then opens in a page of its own.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { Registro } from '@services/declaracao/declaracao';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { escaparMarcacao } from '@services/texto/marcacao';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

/**
 * For exercises before this one the taxpayer only gets the message, without the offer to edit.
 */
const OFERECE_ALTERAR_DESDE = 2019;

/** The tax that the taxpayer paid by himself during the year: one sum for the whole declaration. */
@Component({
  selector: 'page-imposto-pago',
  imports: [IonContent, CampoComponent],
  providers: [provideFicha('impostoPagoRetido', 'pagamentos')],
  template: `
    <ion-content>
      <div class="column fields">
        <p>
          Informe a soma do campo 7 dos Darf correspondentes ao Imposto Complementar pago de 01/01/{{ anoCalendario }} a 31/12/{{
            anoCalendario
          }}
          (código 0246)
        </p>
        <!-- Who amends looks for a place for those that he has paid: as a refund they would be claimed twice. -->
        <p>Quotas do imposto de uma declaração não entram aqui, nem o carnê-leão.</p>
        <zefo-campo tipo="tel" nomeCampo="valorPago" label="Imposto Complementar" class="half" />
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class ImpostoPagoPage extends FormItemBasePage {
  readonly title = 'Imposto Complementar Pago';
  private readonly tradutor = inject(TradutorMensagensService);

  protected get anoCalendario(): number {
    // The tax was paid in the year before the exercise: 2023 asks for payments from 01/01/2022 to
    // 31/12/2022.
    return this.declaracaoCorrente!.exercicio - 1;
  }

  /** Whoever wants to add a second sum may mean to correct the first. */
  podeEntrar(): boolean | Promise<boolean> {
    // Editing has to be let through first, because the record being edited would itself be found
    // as the existing one.
    if (this.inEditionMode || !this.existente) {
      return true;
    }
    const texto = this.tradutor.obterTexto('impostoPagoRetido.tipo.tipoUnicoNaLista');
    if (this.declaracaoCorrente!.exercicio < OFERECE_ALTERAR_DESDE) {
      this.notificacaoService.exibirMensagem(texto, 'Informação');
      return false;
    }
    return this.oferecerExistente(texto);
  }

  private get existente(): { indiceItem: number; item: Registro } | undefined {
    const { pagamentos = [] } = this.declaracaoCorrente!;
    const indiceItem = pagamentos.findIndex(({ tipo }) => tipo === this.tipo);
    // The item is a shallow copy, so changing its top-level fields leaves the list of the
    // declaration as it is. The index tells which entry it came from.
    return indiceItem < 0 ? undefined : { indiceItem, item: { ...pagamentos[indiceItem] } };
  }

  private async oferecerExistente(texto: string): Promise<boolean> {
    // The text is placed inside markup, so its own special characters must be escaped.
    const pergunta = `<p>${escaparMarcacao(texto)}</p>Deseja alterá-lo?`;
    const alterar = await this.notificacaoService.perguntar((sim, nao) =>
      AlertFactory.confirmacao('Confirmação', pergunta, sim, nao),
    );
    if (alterar) {
      const { params, viewCtrl } = this.parametros.data;
      // In the place of this page, which does not open. Another device may have changed the list while the question stood.
      void this.pilha.push(ImpostoPagoPage, { params, viewCtrl, ...this.existente, tipo: this.tipo, isTelaCadastro: true });
    }
    // Whatever the answer, this page stays closed. After a yes, the pushed one takes over with the
    // same params and viewCtrl.
    return false;
  }
}
