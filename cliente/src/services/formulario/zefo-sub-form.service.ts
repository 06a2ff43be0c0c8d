import { DestroyRef, inject, Injectable, InjectionToken } from '@angular/core';

import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { GrupoFicha } from '@services/validacao/controles';
import { VigiloFormBuilder } from '@services/validacao/vigilo-form-builder';

import { FormErrorsHandler } from './form-errors-handler';
import { ZefoFormService } from './zefo-form.service';

interface NomeSubForm {
  schema: string;
  /** The member of the record that holds the block. */
  nomeCampo: string;
  /** What the block starts with, in place of what is stored. */
  valores?: Registro;
}

export const ZEFO_NOME_SUBFORM = new InjectionToken<NomeSubForm>('ZEFO_NOME_SUBFORM');

/** The form of a block inside a record page that has a schema of its own. Validation and saving stay with the page. */
@Injectable()
export class ZefoSubFormService {
  readonly formService = inject(ZefoFormService);

  private readonly nomeSubForm = inject(ZEFO_NOME_SUBFORM);
  readonly form: GrupoFicha;
  /** None of its fields can be changed now. */
  fechado = false;

  constructor() {
    const { schema, nomeCampo, valores } = this.nomeSubForm;
    const { blocos, registroInicial, retomado } = this.formService;
    const guardados = retomado?.blocos?.[schema] ?? valores ?? (registroInicial?.[nomeCampo] as Registro | undefined);
    this.form = blocos.get(schema) ?? inject(VigiloFormBuilder).build(this.formService.resolveSchemaName(schema), guardados);
    blocos.set(schema, this.form);
  }

  get nome(): string {
    return this.nomeSubForm.schema;
  }

  get declaracaoCorrente(): Declaracao | null {
    return this.formService.declaracaoCorrente;
  }

  /** Puts the block into the record, or takes it out with what was typed in it. */
  incluirNoRegistro(incluido: boolean): void {
    const { nomeCampo } = this.nomeSubForm;
    const registro = this.formService.form;
    if (incluido) {
      registro.setControl(nomeCampo, this.form, { emitEvent: false });
    } else if (registro.controls[nomeCampo] === this.form) {
      registro.removeControl(nomeCampo, { emitEvent: false });
      this.form.setParent(null);
    }
  }

  /** For blocks whose errors are published under their own name, not under that of the record. */
  escutarErros(destruicao: DestroyRef): void {
    const marcador = new FormErrorsHandler(this.nome, this.form, this.formService.itemComponents);
    this.formService
      .errosDoRegistro(this.nome)
      .pipe(takeUntilDestroyed(destruicao))
      .subscribe((erro) => marcador.setError(erro));
  }

  processarValidacao(): void {
    this.formService.processarValidacao();
  }
}
