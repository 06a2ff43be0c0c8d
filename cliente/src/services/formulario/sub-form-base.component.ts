import { DestroyRef, Directive, ElementRef, inject, Input, OnChanges } from '@angular/core';
import { AbstractControl } from '@angular/forms';

import { Declaracao } from '@services/declaracao/declaracao';

import { Campo, OpcoesFoco, ResultadoFoco } from './campo';
import { ausente } from './campo-ausente';
import { ZefoSubFormService } from './zefo-sub-form.service';

/**
 * Base of a block of fields with a schema of its own, such as an address. Its element provides the name of the schema and a
 * `ZefoSubFormService`.
 */
@Directive()
export abstract class SubFormBaseComponent implements OnChanges {
  readonly subFormService = inject(ZefoSubFormService);
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * The record holds this block now. Of two alternative blocks one has it; what was typed in the other stays there, and comes
   * back with it.
   */
  @Input() createControl = false;

  containsFocused = false;
  lastHighlightedElement: HTMLElement | null = null;

  constructor() {
    const { subForms } = this.subFormService.formService;
    subForms.add(this);
    inject(DestroyRef).onDestroy(() => subForms.delete(this));
    this.subFormService.buildFormGroup();
  }

  ngOnChanges(): void {
    const pagina = this.subFormService.formService.form;
    if (this.createControl) {
      pagina.setControl(this.getNomeForm(), this.form, { emitEvent: false });
    } else if (pagina.get(this.getNomeForm()) === this.form) {
      pagina.removeControl(this.getNomeForm(), { emitEvent: false });
    }
  }

  get form() {
    return this.subFormService.form!;
  }

  /** Not on the screen. */
  get isHidden(): boolean {
    return this.elemento.offsetParent === null;
  }

  get opcaoSimOuNaoDefault() {
    return this.subFormService.opcaoSimOuNaoDefault;
  }

  get declaracaoCorrente(): Declaracao | null {
    return this.subFormService.declaracaoCorrente;
  }

  getNomeForm(): string {
    return this.subFormService.nome;
  }

  getItemsChild(): Campo[] {
    return [...this.subFormService.itemComponents.values()];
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
    return this.subFormService.itemComponents.get(nome) ?? ausente(nome, estrito);
  }

  preencherFormulario(valores: object, validar = false): void {
    this.form.patchValue(valores as Record<string, unknown>, { emitEvent: validar, onlySelf: !validar });
  }

  async focus(campo: Campo | null | undefined, opcoes: OpcoesFoco = {}): Promise<ResultadoFoco> {
    if (!campo) {
      return { root: null };
    }
    const resultado = await campo.focus(opcoes.delay ?? 150, opcoes.highlight ?? false);
    this.containsFocused = true;
    if (resultado.className && this.lastHighlightedElement !== resultado.highlighted) {
      this.lastHighlightedElement?.classList.remove(resultado.className);
    }
    this.lastHighlightedElement = resultado.highlighted ?? null;
    return resultado;
  }
}
