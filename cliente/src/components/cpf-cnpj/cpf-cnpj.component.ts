import { NgComponentOutlet } from '@angular/common';
import { Component, forwardRef, Input, OnChanges, SimpleChanges } from '@angular/core';
import { IonIcon, IonSpinner } from '@ionic/angular';

import { alterarEsquema, Documento, esquemaDoDocumento } from '@services/formulario/mascaras';

import { CampoBaseComponent } from '../campo/campo-base.component';
import { CampoComponent } from '../campo/campo.component';
import { FieldErrorComponent } from '../field-error/field-error.component';
import { FnObterDado } from '../obter-dados/obter-dados.directive';

/** Adds to a look-up, or replaces it. */
export type ComplementoConsulta = (
  consulta: ReturnType<FnObterDado>,
  digitos: string,
  campo: CpfCnpjComponent,
) => ReturnType<FnObterDado>;

/** The number of a counterpart that is a person or a company: leaving the field fills in the name and what else is known. */
@Component({
  selector: 'cpf-cnpj',
  imports: [NgComponentOutlet, IonIcon, IonSpinner, FieldErrorComponent],
  providers: [
    { provide: CampoBaseComponent, useExisting: forwardRef(() => CpfCnpjComponent) },
    { provide: CampoComponent, useExisting: forwardRef(() => CpfCnpjComponent) },
  ],
  templateUrl: '../campo/campo.component.html',
})
export class CpfCnpjComponent extends CampoComponent implements OnChanges {
  @Input() sucesso?: ComplementoConsulta;
  /** Where a code of the record decides whose number it is. Else the schema does. */
  @Input() documento?: Documento;

  constructor() {
    super();
    this.tipo = 'tel';
  }

  ngOnChanges({ documento }: SimpleChanges): void {
    if (documento) {
      alterarEsquema(this.control!, esquemaDoDocumento(this.documento));
      this.consulta.prepararNomes();
      // The same code may bring the name's field, which isn't there yet.
      queueMicrotask(() => this.consulta.prepararNomes());
    }
  }

  protected override fnConsulta(): FnObterDado {
    return this.obterValor();
  }

  /** The look-up of a number. */
  obterValor(): FnObterDado {
    return (texto) => {
      const digitos = texto.replace(/\D/g, '');
      const consulta = this.consultas.pessoa(digitos) ?? this.consultas.empresa(digitos);
      return this.sucesso ? this.sucesso(consulta, digitos, this) : consulta;
    };
  }
}
