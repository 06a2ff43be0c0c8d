import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { CAMPOS_DO_CEP, consultaCep } from '@components/endereco/consulta-cep';
import { Registro } from '@services/declaracao/declaracao';
import { ControleCampo } from '@services/validacao/controles';

import { BlocoBemComponent } from './bloco-bem.component';

const IMPORTA_ENDERECO_DESDE = 2019;

/** A property: where it lies, how large it is, and where it is registered. */
@Component({
  selector: 'zefo-bens-direitos-imovel',
  imports: [IonButton, CampoComponent],
  templateUrl: './bens-direitos-imovel.component.html',
  // Its fields stand in the grid of the page, the first button beside the country.
  host: { class: 'fields', '[style.display]': "'contents'" },
})
export class BensDireitosImovelComponent extends BlocoBemComponent {
  protected readonly doCep = CAMPOS_DO_CEP;
  protected readonly consultarCep = consultaCep(true);

  protected get construcao(): boolean {
    return this.tipoBem.especie === 'construcao';
  }

  protected get rural(): boolean {
    return this.tipoBem.especie === 'rural';
  }

  /** Neither a construction nor an improvement is registered or acquired. */
  protected get registravel(): boolean {
    return !this.construcao && this.tipoBem.especie !== 'benfeitoria';
  }

  protected get registrado(): unknown {
    return this.registravel && this.noBrasil ? this.form.value['registradoCartorio'] : '';
  }

  /** Where the taxpayer lives, if that may be where the property is. */
  protected get enderecoIdentificacao(): Registro | undefined {
    const { exercicio, identificacao: { exterior, enderecoBrasil } = {} } = this.declaracaoCorrente!;
    const possivel = exterior === false && this.noBrasil && exercicio >= IMPORTA_ENDERECO_DESDE;
    return possivel && (enderecoBrasil?.['cep'] || enderecoBrasil?.['logradouro']) ? enderecoBrasil : undefined;
  }

  protected importarEndereco(endereco: Registro): void {
    const campos = ['cep', 'numero', 'complemento', ...CAMPOS_DO_CEP];
    for (const campo of campos) {
      const controle = this.formControl(campo) as ControleCampo;
      controle.setValue(controle.caber(endereco[campo] ?? ''), { emitEvent: false });
    }
    this.form.markAsDirty();
    this.campoComponent('cep').aposPreenchimento();
    this.validar();
  }
}
