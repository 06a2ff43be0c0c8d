/*
 * Asks for the number of the asset's counterpart and shows the name that belongs to it, read-only.
 * The kind of number and its label follow the asset's type, while the base class repeats an
 * unanswered look-up and can put a former payer back.
 */
import { Component } from '@angular/core';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { Documento } from '@services/formulario/mascaras';

import { FontePagadoraComponent } from './fonte-pagadora.component';

const ROTULOS: Partial<Record<Documento, string>> = { cnpj: 'CNPJ', cnpjFundo: 'CNPJ do Fundo', cpfCnpj: 'CPF/CNPJ' };

/** Who owes, issues or runs the asset. */
@Component({
  selector: 'zefo-fieldset-bens-direitos-cpf-cnpj',
  imports: [CampoComponent, CpfCnpjComponent],
  template: `
    <cpf-cnpj
      nomeCampo="cpfCnpj"
      class="third"
      [label]="rotulo"
      [documento]="tipoBem.documento"
      [camposRelacionados]="['nome', ...doCadastro]"
    />
    <zefo-campo nomeCampo="nome" label="Nome" class="two-thirds" readonly />
    @for (dado of doCadastro; track dado) {
      <zefo-campo tipo="hidden" [nomeCampo]="dado" [removed]="!noBrasil" />
    }
  `,
  host: { class: 'fields' },
})
export class FieldsetBensDireitosCpfCnpjComponent extends FontePagadoraComponent {
  /**
   * The base class reads and writes the form under this name and finds the number's field by it,
   * so it must equal nomeCampo in the template.
   */
  protected override readonly nomeNumero = 'cpfCnpj';
  protected readonly doCadastro = ['isMia', 'cnpjInexistente', 'nomeRecuperadoBase'];

  protected get rotulo(): string {
    // Group 07 with code 01 asks for cnpjFundo and shows "CNPJ do Fundo"; a type without a
    // document gets an empty label.
    return ROTULOS[this.tipoBem.documento!] ?? '';
  }
}
