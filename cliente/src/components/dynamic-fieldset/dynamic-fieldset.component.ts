import { Component, ComponentRef, DoCheck, inject, Injector, Input, ViewContainerRef } from '@angular/core';

import { DynamicFieldsetConfig } from '@services/formulario/dynamic-fieldset-config';
import { provideSubForm } from '@services/formulario/ficha.providers';
import { FieldsetBaseComponent } from '@services/formulario/fieldset-base.component';
import { ZefoFormService } from '@services/formulario/zefo-form.service';

import { validarDepois } from '../campo/validacao-adiada';

/** The place of an item page where the block of fields stands that the chosen kind of record asks for. */
@Component({ selector: 'zefo-dynamic-fieldset', template: '', host: { '[style.display]': "'none'" } })
export class DynamicFieldsetComponent implements DoCheck {
  private readonly lugar = inject(ViewContainerRef);
  private readonly formService = inject(ZefoFormService);
  private atual?: ComponentRef<FieldsetBaseComponent>;
  private conferido = false;

  /** The page computes it at every check: as long as it names the same block, the block and what was typed in it stay. */
  @Input({ required: true }) fieldsetConfig: DynamicFieldsetConfig | null = null;

  ngDoCheck(): void {
    const { fieldsetConfig } = this;
    if (fieldsetConfig?.component !== this.atual?.componentType) {
      this.lugar.clear();
      this.atual = fieldsetConfig ? this.carregar(fieldsetConfig) : undefined;
      if (this.conferido) {
        validarDepois(this.formService);
      }
    }
    this.conferido = true;
  }

  private carregar({
    component,
    subForm,
    formItemPage,
    herdados = {},
  }: DynamicFieldsetConfig): ComponentRef<FieldsetBaseComponent> {
    // What is stored was typed in the block that the record opens with.
    const valores = this.formService.blocos.size ? herdados : undefined;
    const injector = Injector.create({
      parent: this.lugar.injector,
      providers: provideSubForm(subForm.schema, subForm.nomeCampo, valores),
    });
    const bloco = this.lugar.createComponent(component, { injector });
    bloco.instance.formItemPage = formItemPage;
    bloco.setInput('createControl', true);
    return bloco;
  }
}
