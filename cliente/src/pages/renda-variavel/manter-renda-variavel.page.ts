import { NgTemplateOutlet } from '@angular/common';
import { Component, viewChildren } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { DeclaranteComponent } from '@components/periodos/declarante.component';
import { Declarante } from '@components/periodos/declarantes';
import { Registro } from '@services/declaracao/declaracao';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';

import { TipoOcorrencia } from './registro-do-mes';
import { GanhoPerdaComponent } from './ganho-perda.component';

interface Operacoes {
  titulo: string;
  /** What the taxpayer fills in; the back end computes the rest. */
  campos: string[];
  aliquotas: object;
}

const OPERACOES: Record<TipoOcorrencia, Operacoes> = {
  ComumDayTrade: {
    titulo: 'Ações Comuns/Day Trade',
    campos: [
      'ganhoPerdaComumAcoes',
      'ganhoPerdaDayTradeAcoes',
      'resultadoNegativoMesAnteriorComum',
      'resultadoNegativoMesAnteriorDayTrade',
      'impostoRetidoLeiMes',
      'impostoRetidoDayTradeMes',
      'impostoPago',
    ],
    aliquotas: { aliquotaImposto15: '15', aliquotaImposto20: '20' },
  },
  Imobiliario: {
    titulo: 'Fundos Imobiliários',
    campos: ['ganhoPerdaImobiliario', 'resultadoNegativoMesAnteriorImobiliario', 'impostoRetidoImobiliarioMes', 'impostoPago'],
    aliquotas: { aliquotaImposto20: '20' },
  },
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
  private readonly mes = this.parametros.get<Registro>('valoresIniciais')!;
  private readonly ganhos = viewChildren(GanhoPerdaComponent);

  protected readonly declarante = this.parametros.get<Declarante>('declarante')!;
  protected readonly ocorrencia = this.mes['tipoOcorrencia'] as TipoOcorrencia;
  /** Later months take their losses from the month before. */
  protected readonly desabilitarCampo = this.mes['mes'] !== 'JAN';
  readonly title = OPERACOES[this.ocorrencia].titulo;

  override preencherDados(): void {
    const { campos, aliquotas } = OPERACOES[this.ocorrencia];
    if (this.inAditionMode) {
      this.preencherFormulario(Object.fromEntries(campos.map((campo) => [campo, '0,00'])));
    }
    super.preencherDados();
    this.preencherFormulario(aliquotas);
    this.ganhos().forEach((ganho) => ganho.setSimbolo());
  }

  override atualizarDados(registro: Registro): void {
    const { campos } = OPERACOES[this.ocorrencia];
    if (campos.every((campo) => !registro[campo] || registro[campo] === '0,00')) {
      this.notificacaoService.exibirAlertaRapido('Nenhum valor foi informado');
    }
  }

  /** Back to the year. */
  override fecharTela(): Promise<boolean> {
    return this.pilha.pop();
  }
}
