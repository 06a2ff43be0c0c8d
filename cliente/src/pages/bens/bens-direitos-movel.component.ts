/*
 * Shows one of two fields in the block for movable goods: the register number when the asset is in
 * Brazil and its `especie` is `terrestre`, otherwise a notice. Both take `comRenavam` with
 * opposite signs, so one of them is removed whenever the other is present.
 */
import { Component } from '@angular/core';

import { CampoComponent } from '@components/campo/campo.component';
import { textoInformativo } from '@services/dominio/texto-informativo';

import { BlocoBemComponent } from './bloco-bem.component';

const AVISOS_DESDE = 2022;

/** A vehicle, an aircraft or a boat. Only vehicles on land in Brazil have a number of the national register. */
@Component({
  selector: 'zefo-bens-direitos-movel',
  imports: [CampoComponent],
  template: `
    <zefo-campo tipo="tel" nomeCampo="renavam" label="RENAVAM" class="half" [removed]="!comRenavam" />
    <zefo-campo
      tipo="aviso"
      nomeCampo="registroVeiculo"
      label="Registro"
      class="half"
      [removed]="comRenavam"
      [mensagemAviso]="aviso"
    />
  `,
  host: { class: 'fields' },
})
export class BensDireitosMovelComponent extends BlocoBemComponent {
  private readonly aeronave = textoInformativo('bens', 'texto-informativo-aeronave');
  private readonly embarcacao = textoInformativo('bens', 'texto-informativo-embarcacao');

  protected get comRenavam(): boolean {
    return this.noBrasil && this.tipoBem.especie === 'terrestre';
  }

  /**
   * Empty when there is nothing to say: abroad, before 2022, or for a kind without a text. A
   * missing `especie` looks up a key that the record lacks and ends there too.
   */
  protected get aviso(): string {
    const avisos: Record<string, string | undefined> = { aeronave: this.aeronave(), embarcacao: this.embarcacao() };
    const comAviso = this.noBrasil && this.declaracaoCorrente!.exercicio >= AVISOS_DESDE;
    return (comAviso && avisos[this.tipoBem.especie ?? '']) || '';
  }
}
