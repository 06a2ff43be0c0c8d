/*
 * Shows one empty record with the fields that the journeys type into, under the names that
 * REGISTRO describes. The order in the template matters, since Tab and Enter follow it from one
 * field to the next. The names are static attributes, by which the tests find the fields in the
 * DOM. The form is shared through `ZefoFormService`, and a function on `window` reads it from
 * outside.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { ButtonTriggerComponent } from '@components/button-trigger/button-trigger.component';
import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { provideFicha } from '@services/formulario/ficha.providers';
import { ficarQuietaSobToque } from '@services/formulario/quieta-sob-toque';
import { ZefoFormService } from '@services/formulario/zefo-form.service';

import { OCUPACOES, SIM_NAO } from './amostras';

/** A new record to be typed. */
@Component({
  selector: 'teste-registro',
  imports: [IonContent, ButtonTriggerComponent, CampoComponent, CpfCnpjComponent],
  providers: [provideFicha('registro')],
  template: `
    <ion-content>
      <div class="fields column">
        <cpf-cnpj
          nomeCampo="cpfCnpj"
          label="CPF/CNPJ"
          class="third"
          [camposRelacionados]="['nomeBeneficiario', 'isMia', 'cnpjInexistente']"
        />
        <zefo-campo nomeCampo="nomeBeneficiario" label="Nome" class="two-thirds" />
        <zefo-campo tipo="list-select" nomeCampo="codigo" label="Natureza da Ocupação" class="half" [lista]="ocupacoes" />
        <zefo-campo
          tipo="dataNascimento"
          nomeCampo="dataNascimento"
          label="Data de nascimento"
          class="half"
          [camposRelacionados]="['dataNascimentoDigitadaHash']"
        />
        <zefo-campo tipo="tel" nomeCampo="valor" label="Valor" class="half" />
        <zefo-campo tipo="tel" nomeCampo="saldo" label="Saldo" class="half" />
        <zefo-campo tipo="radio" nomeCampo="possuiConjuge" label="Possui cônjuge ou companheiro (a)?" [opcoes]="simNao" />
        <zefo-campo nomeCampo="nomeConjuge" label="Nome do cônjuge" />
        <zefo-campo tipo="mes" nomeCampo="mes" label="Mês" class="half" />
        <zefo-button-trigger nomeCampo="totalPensaoAlimenticia" label="Pensão alimentícia" class="half" [data]="pensao" />
        <zefo-campo nomeCampo="observacao" label="Observação" multiLinhas="true" max="20" />
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class RegistroPage {
  /**
   * Templates see only members of their class, so the shared constants are handed on here. The
   * value '02' among them is also the one that switches the label of `cpfCnpj` in REGISTRO.
   */
  protected readonly ocupacoes = OCUPACOES;
  protected readonly simNao = SIM_NAO;
  protected readonly pensao = { tipoTerceiro: 'Alimentando', idTerceiro: 'd' };

  constructor() {
    ficarQuietaSobToque();
    const formService = inject(ZefoFormService);
    // Set in the constructor, and so before the template creates its first field.
    formService.validarEsquemaPadrao = false;
    // The journeys read here what the record would keep.
    Object.assign(window, { registro: () => formService.form.getRawValue() });
  }
}
