import { Directive } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { DA_FONTE_PAGADORA } from '@components/cpf-cnpj/fonte-pagadora';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { Documento, NOMES_DOCUMENTO } from '@services/formulario/mascaras';
import { OpcoesFecharTela } from '@services/formulario/zefo-list-form-base.component';

import { documentoDoPagador, RENDIMENTOS_POR_CODIGO } from './codigos-rendimento';

export const IMPORTS_COM_CODIGO = [IonContent, CampoComponent, CpfCnpjComponent, RendimentoDeComponent];

const ALTERADO_NO_BEM = 'Rendimento alterado com sucesso. As atualizações também podem ser visualizadas em Bens e Direitos.';

/**
 * An income whose code decides what else is asked, exempt or taxed at its source. It may be the yield of an asset, which settles
 * all but the amount.
 */
@Directive()
export abstract class RendimentoComCodigoPage extends FormItemBasePage {
  protected readonly daFonte = DA_FONTE_PAGADORA;
  protected readonly muitosCodigos: boolean = true;
  private readonly regras = RENDIMENTOS_POR_CODIGO[this.formService.nome];
  private readonly avisoDoBem = textoInformativo(this.regras.topico, 'texto-informativo-vinculo-rendimento-bem');
  protected readonly opcoes = opcoesDominio(`tipos-${this.regras.topico}`, () => ({
    idTerceiro: this.parametros.get<string>('idTerceiro'),
    codigo: this.getDadoItem()?.codigo,
  }));
  protected readonly doBem = this.entregar !== undefined || Boolean(this.getDadoItem()?.['chaveBem']);
  /** An asset that keeps no incomes opened the page: it settles the code, and waits below. */
  protected readonly codigoDado = this.parametros.get<string>('codigoRendimento') !== undefined;

  protected get codigo(): string {
    return this.form.value['codigo'];
  }

  /** An asset gives the payer's name, too, unless no look-up gave it one. */
  protected get nomeDado(): boolean {
    return this.doBem && this.form.value['nomeRecuperadoBase'] !== false;
  }

  protected get documento(): Documento {
    return documentoDoPagador(this.codigo, this.regras);
  }

  protected get descrito(): boolean {
    return this.regras.descritos.includes(this.codigo);
  }

  protected get nomePagador(): string {
    return `${NOMES_DOCUMENTO[this.documento]} da fonte pagadora`;
  }

  protected get nomeValor(): string {
    return 'Valor';
  }

  protected get aviso(): string {
    return (this.doBem && this.avisoDoBem()) || '';
  }

  protected get nota(): string | undefined {
    // The code of an asset's income follows from the asset.
    return this.doBem ? undefined : this.regras.notas?.[this.codigo];
  }

  /** Something else was received, but by the same person. */
  protected aoEscolherCodigo(): void {
    this.limparCampos(this.form, ['id', 'tipo', 'codigo', 'rendimentoDe', 'idTerceiro']);
  }

  override fecharTela(opcoes: OpcoesFecharTela = {}): Promise<boolean> {
    if (this.codigoDado) {
      return this.pilha.pop();
    }
    if (opcoes.redirecionar && this.doBem) {
      this.notificacaoService.exibirAlertaRapido(ALTERADO_NO_BEM, { botao: 'OK', duracao: 6000, posicao: 'bottom' });
    }
    return super.fecharTela(opcoes);
  }
}
