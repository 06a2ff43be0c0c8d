import { inject, Injectable, InjectionToken } from '@angular/core';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { GrupoFicha } from '@services/validacao/controles';
import { VigiloFormBuilder } from '@services/validacao/vigilo-form-builder';

import { Campo } from './campo';
import { ZefoFormService } from './zefo-form.service';

/** Name of the schema of a sub-form: `enderecoBrasil`. */
export const ZEFO_NOME_SUBFORM = new InjectionToken<string>('ZEFO_NOME_SUBFORM');

/** The form of a block inside a record page that has a schema of its own. Validation and saving stay with the page. */
@Injectable()
export class ZefoSubFormService {
  readonly formService = inject(ZefoFormService);
  private readonly vigiloFormBuilder = inject(VigiloFormBuilder);

  nomeSubForm = inject(ZEFO_NOME_SUBFORM);
  /** Absent until built. */
  form?: GrupoFicha;
  /** The fields of the block; the page knows them too. */
  readonly itemComponents = new Map<string, Campo>();

  get nome(): string {
    return this.nomeSubForm;
  }

  get declaracaoCorrente(): Declaracao | null {
    return this.formService.declaracaoCorrente;
  }

  get opcaoSimOuNaoDefault() {
    return this.formService.opcaoSimOuNaoDefault;
  }

  /** Starts with what the record holds under the name of the block, unless it is given values. */
  buildFormGroup(valores = this.formService.registroInicial?.[this.nome] as Registro | undefined): GrupoFicha {
    return (this.form = this.vigiloFormBuilder.build(this.formService.resolveSchemaName(this.nomeSubForm), valores));
  }

  setItemComponents(campos: Campo[]): void {
    campos.forEach((campo) => this.itemComponents.set(campo.nomeCampo, campo));
    this.formService.setItemComponents(campos);
  }

  clearItemComponents(campos: Campo[]): void {
    campos.forEach((campo) => this.itemComponents.delete(campo.nomeCampo));
    this.formService.clearItemComponents(campos);
  }

  processarValidacao(): void {
    this.formService.processarValidacao();
  }
}
