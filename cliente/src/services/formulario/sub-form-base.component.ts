import { DestroyRef, Directive, inject, Input, OnChanges, SimpleChanges } from '@angular/core';
import { AbstractControl } from '@angular/forms';

import { Declaracao } from '@services/declaracao/declaracao';
import { GrupoFicha } from '@services/validacao/controles';

import { Campo } from './campo';
import { ausente } from './campo-ausente';
import { RegistroCampos } from './registro-campos';
import { ZefoSubFormService } from './zefo-sub-form.service';

/**
 * Base of a block of fields with a schema of its own, such as an address. Its element provides the name of the schema and a
 * `ZefoSubFormService`.
 */
@Directive()
export abstract class SubFormBaseComponent implements OnChanges {
  readonly subFormService = inject(ZefoSubFormService);

  /**
   * The record holds this block now. Of two alternative blocks one has it; what was typed in the other stays there, and comes
   * back with it.
   */
  @Input() createControl = false;

  /** Its fields can be read, not changed. */
  @Input()
  set fechado(fechado: boolean) {
    this.subFormService.fechado = fechado;
  }

  constructor() {
    const { subForms } = this.subFormService.formService;
    subForms.add(this);
    inject(DestroyRef).onDestroy(() => {
      subForms.delete(this);
      this.subFormService.incluirNoRegistro(false);
    });
  }

  ngOnChanges({ createControl }: SimpleChanges): void {
    if (createControl) {
      this.subFormService.incluirNoRegistro(this.createControl);
    }
    if (createControl?.firstChange === false) {
      queueMicrotask(() => this.validar());
    }
  }

  get form(): GrupoFicha {
    return this.subFormService.form;
  }

  get declaracaoCorrente(): Declaracao | null {
    return this.subFormService.declaracaoCorrente;
  }

  getNomeForm(): string {
    return this.subFormService.nome;
  }

  validar(): void {
    this.subFormService.processarValidacao();
  }

  formControl(nome: string): AbstractControl {
    return (this.form.get(nome) ?? ausente(nome, true))!;
  }

  campoComponent(nome: string): Campo;
  campoComponent(nome: string, estrito: false): Campo | null;
  campoComponent(nome: string, estrito = true): Campo | null {
    return this.campos.doControle(this.form.get(nome)) ?? ausente(nome, estrito);
  }

  preencherFormulario(valores: object, validar = false): void {
    this.form.patchValue(valores as Record<string, unknown>, { emitEvent: validar });
  }

  private get campos(): RegistroCampos {
    return this.subFormService.formService.itemComponents;
  }
}
