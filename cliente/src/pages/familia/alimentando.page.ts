/*
 * Edits an alimony recipient on top of the shared family page, adding three things to it. Entry to
 * a new record depends on consent to the conditions, the residence gets a default where the field
 * is closed, and a save that touches linked alimony calls for a question. The template places the
 * residence field before or after the personal data, depending on interests abroad.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { PENSOES } from '@services/declaracao/pensoes';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideFicha } from '@services/formulario/ficha.providers';
import { AlertFactory } from '@services/notificacao/alert-factory';

import { FamiliarBasePage } from './familiar-base.page';
import { PessoaComponent } from './pessoa.component';

/**
 * Compared with the declaration's exercicio: 2020 enters without the question, 2021 is the first
 * to get it.
 */
const CONDICOES_DESDE = 2021;

/** Somebody to whom the taxpayer pays alimony or, since 2022, one of his dependants. */
@Component({
  selector: 'page-alimentando',
  imports: [NgTemplateOutlet, IonContent, CampoComponent, PessoaComponent, RendimentoDeComponent],
  providers: [provideFicha('alimentando', 'terceiros')],
  template: `
    <ion-content>
      <div class="fields column">
        <!-- Who lives abroad may have no CPF, and his name can be typed. -->
        @if (interesseExterior) {
          <ng-container [ngTemplateOutlet]="residente" />
        }
        <familiar-pessoa />
        @if (form.controls['alimentandoDo']) {
          <rendimento-de nomeCampo="alimentandoDo" label="Alimentando do" alteravel [formService]="formService" />
        }
        @if (!interesseExterior) {
          <ng-container [ngTemplateOutlet]="residente" />
        }
      </div>
    </ion-content>
    <ng-template #residente>
      <zefo-campo
        tipo="radio"
        nomeCampo="residenteBrasil"
        label="Residente:"
        [desabilitado]="!interesseExterior && 'Muda com o Interesse no Exterior, em Configurações.'"
      />
    </ng-template>
  `,
  host: { class: 'ion-page' },
})
export class AlimentandoPage extends FamiliarBasePage {
  readonly title = 'Alimentando';
  private readonly condicoes = textoInformativo('alimentando', 'texto-informativo-alimentandos');

  /** Who adds a recipient first agrees to what makes one. */
  override async podeEntrar(): Promise<boolean> {
    // A record that already exists opens without the question, as its conditions were a matter of
    // adding it.
    if (!this.inAditionMode || this.declaracaoCorrente!.exercicio < CONDICOES_DESDE) {
      return true;
    }
    // The text may not have arrived yet; the question is then asked without it rather than held
    // back.
    const concorda = await this.notificacaoService.perguntar((sim, nao) =>
      AlertFactory.confirmacaoAlimentando('Condições para Alimentando', this.condicoes() ?? '', sim, nao),
    );
    // A question closed without an answer yields undefined, which counts as a refusal just like
    // false.
    return concorda === true;
  }

  /**
   * The base has to fill the form first, because the default depends on what the record holds. An
   * answer already stored, false included, is left alone.
   */
  override preencherDados(): void {
    super.preencherDados();
    // Without interests abroad nobody can answer it: the field is closed.
    if (!this.interesseExterior && this.form.value['residenteBrasil'] === '') {
      this.setValue('residenteBrasil', true);
    }
  }

  /** Alimony is only deductible for the person to whom it was granted, so every change is asked about. */
  protected override perguntarVinculos() {
    // Returns undefined when there is nothing to ask. Two kinds of link count: payments to this
    // person with a code in PENSOES, and income that names him in its nested pensaoAlimenticia
    // list.
    const id = this.getDadoItem()?.id;
    const { pagamentos = [], rendimentos = [] } = this.declaracaoCorrente!;
    const pagos = pagamentos.filter(({ idTerceiro }) => idTerceiro === id);
    // Narrower than pagos on purpose of the condition below: one payment with another code raises
    // no question, but beside an alimony payment it makes part of what the question covers.
    const pensao = pagos.some(({ codigo }) => PENSOES.includes(codigo!));
    const recebidos = rendimentos.some(({ pensaoAlimenticia }) => pensaoAlimenticia?.some(({ idTerceiro }) => idTerceiro === id));
    // "Excluir" takes all of his payments, not the alimony alone.
    return this.form.dirty && (pensao || recebidos)
      ? this.notificacaoService.perguntar((manter, excluir) =>
          AlertFactory.confirmacaoAtualizacaoAlimentando(manter, excluir, pagos.length > 0, recebidos),
        )
      : undefined;
  }
}
