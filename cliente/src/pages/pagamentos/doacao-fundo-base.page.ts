import { Directive, DoCheck } from '@angular/core';

import { FormItemBasePage } from '@services/formulario/form-item-base.page';

import { disponivel } from './limites-doacao';

/** Base of the pages of donations made in the declaration itself, which lower the tax only with the legal deductions. */
@Directive()
export abstract class DoacaoFundoBasePage extends FormItemBasePage implements DoCheck {
  /** Which funds the dialogs speak of. */
  protected abstract readonly fundos: string;
  /** The taxation option that allows the donation, and where the page has it. */
  protected abstract readonly opcaoPermitida: string;

  podeEntrar(): boolean {
    if (this.declaracaoCorrente!.opcaoTributacao !== 'S' || this.parametros.get('navegaPendencia')) {
      return true;
    }
    const acao = this.inEditionMode ? 'Exclua os registro(s) ou selecione' : 'Para cadastrar, selecione';
    this.notificacaoService.exibirMensagem(
      `Essa forma de tributação não permite doações ao ${this.fundos}. ${acao} a forma de tributação${this.opcaoPermitida}.`,
      'Atenção!',
    );
    return false;
  }

  /** The amounts follow the summary and the other donations, whatever changes them. */
  ngDoCheck(): void {
    const { total, doEstatuto } = disponivel(this.declaracaoCorrente!, this.form.getRawValue());
    this.mostrar('valorDisponivel', total);
    this.mostrar('valorDisponivelDoacaoNaDeclaracao', doEstatuto);
  }

  private mostrar(nome: string, valor: string): void {
    const controle = this.formControl(nome, false);
    if (controle && controle.value !== valor) {
      controle.setValue(valor, { emitEvent: false });
    }
  }
}
