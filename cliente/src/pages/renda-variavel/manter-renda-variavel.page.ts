/*
 * Fills the form for one month, one person and one kind of operation, which the opening page
 * passes in as `valoresIniciais` and `declarante`. A new record first gets the amounts carried
 * over from earlier months, then the base class does its own filling, and the tax rates go in
 * last. The parameters and the current declaration are read while the page is being constructed,
 * so they must be there before it is created.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { DeclaranteComponent } from '@components/periodos/declarante.component';
import { Declarante } from '@components/periodos/declarantes';
import { Registro } from '@services/declaracao/declaracao';
import { mesDoAno } from '@services/declaracao/meses';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';

import { registroDoMes, temValores, TipoOcorrencia, valoresNovos } from './registro-do-mes';
import { GanhoPerdaComponent } from './ganho-perda.component';

/**
 * Keyed by the kind of operation: a kind added to `TipoOcorrencia` doesn't compile until it has a
 * title and rates here.
 */
const OPERACOES: Record<TipoOcorrencia, { titulo: string; aliquotas: object }> = {
  ComumDayTrade: { titulo: 'Ações Comuns/Day Trade', aliquotas: { aliquotaImposto15: '15', aliquotaImposto20: '20' } },
  Imobiliario: { titulo: 'Fundos Imobiliários', aliquotas: { aliquotaImposto20: '20' } },
};

/** One month of one person: his operations with shares, or those with real-estate funds. */
@Component({
  selector: 'manter-renda-variavel',
  imports: [NgTemplateOutlet, IonContent, CampoComponent, DeclaranteComponent, GanhoPerdaComponent],
  providers: [provideFicha('rendaVariavelMes', 'rendaVariavel')],
  templateUrl: './manter-renda-variavel.page.html',
  host: { class: 'ion-page' },
})
export class ManterRendaVariavelPage extends FormItemBasePage {
  /**
   * The fields below are set from top to bottom and lean on each other: `desabilitarCampo` calls
   * `doMes`, which needs `declarante` and `ocorrencia`. Moving them changes what it finds.
   */
  private readonly novo = this.parametros.get<Registro>('valoresIniciais')!;
  private readonly mes = this.novo['mes'] as string;

  protected readonly declarante = this.parametros.get<Declarante>('declarante')!;
  protected readonly ocorrencia = this.novo['tipoOcorrencia'] as TipoOcorrencia;
  /**
   * The months on this page belong to the year before `exercicio`, and the loss to the year before
   * that: with 2025 the months are those of 2024 and the loss is what was left of 2023.
   */
  private readonly restoDe = `O prejuízo que restou de ${this.declaracaoCorrente!.exercicio - 2}`;
  /** Later months take their losses from the month before. Who had no operation in January has never seen where they begin. */
  protected readonly desabilitarCampo =
    this.mes !== 'JAN' &&
    ['Calculado a partir do mês anterior.', ...(this.doMes('JAN') ? [] : [`${this.restoDe} é informado em Janeiro.`])].join(' ');
  /** Nothing brings it over: who doesn't type it pays for gains that it would lower. */
  protected readonly prejuizoDeAntes = `${this.restoDe} não vem da declaração anterior. Informe-o em "Resultado negativo até o mês anterior": é o último "Prejuízo a compensar" dela.`;
  protected readonly mesDoAno = mesDoAno(this.mes, this.declaracaoCorrente!.exercicio);
  readonly title = OPERACOES[this.ocorrencia].titulo;

  override preencherDados(): void {
    // A record that exists has amounts of its own, which the carried ones must not replace.
    if (this.inAditionMode) {
      this.preencherFormulario(valoresNovos(this.declaracaoCorrente, this.declarante, this.mes, this.ocorrencia));
    }
    // The rates follow this call, so nothing that the base class fills in comes after them.
    super.preencherDados();
    this.preencherFormulario(OPERACOES[this.ocorrencia].aliquotas);
  }

  /**
   * Looks by month, person and kind, the same key by which the year page finds its records.
   */
  protected override jaIncluido(): Registro | undefined {
    return this.doMes(this.mes);
  }

  private doMes(mes: string): Registro | undefined {
    return registroDoMes(this.declaracaoCorrente, this.declarante, mes, this.ocorrencia);
  }

  override atualizarDados(registro: Registro): void {
    // This only tells the taxpayer; the record stays as it is. Outside January a carried loss is
    // no value: a March record with nothing but 90,00 from February brings up the message too.
    if (!temValores(registro)) {
      this.notificacaoService.exibirAlertaRapido('Nenhum valor foi informado');
    }
  }

  /** Back to the year. */
  override fecharTela(): Promise<boolean> {
    return this.pilha.pop();
  }
}
