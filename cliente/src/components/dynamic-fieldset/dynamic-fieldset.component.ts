import { Component, ComponentRef, inject, Injector, Input, OnChanges, SimpleChanges, ViewContainerRef } from '@angular/core';

import { DynamicFieldsetConfig } from '@services/formulario/dynamic-fieldset-config';
import { FieldsetBaseComponent } from '@services/formulario/fieldset-base.component';
import { provideSubForm } from '@services/formulario/ficha.providers';
import { ZefoFormService } from '@services/formulario/zefo-form.service';

/** The place of an item page where the block of fields stands that the chosen kind of record asks for. */
@Component({ selector: 'zefo-dynamic-fieldset', template: '' })
export class DynamicFieldsetComponent implements OnChanges {
  private readonly lugar = inject(ViewContainerRef);
  private readonly formService = inject(ZefoFormService);
  private atual?: ComponentRef<FieldsetBaseComponent>;
  private jaCarregou = false;

  /** The page computes it at every check: as long as it names the same block, the block and what was typed in it stay. */
  @Input({ required: true }) fieldsetConfig: DynamicFieldsetConfig | null = null;

  ngOnChanges({ fieldsetConfig }: SimpleChanges): void {
    if (this.fieldsetConfig?.component === this.atual?.componentType) {
      return;
    }
    this.lugar.clear();
    this.atual = this.fieldsetConfig ? this.carregar(this.fieldsetConfig) : undefined;
    if (!fieldsetConfig.firstChange) {
      // The choice has been checked, but with the block that stood here before.
      queueMicrotask(() => this.formService.processarValidacao());
    }
  }

  private carregar({ component, subForm, formItemPage }: DynamicFieldsetConfig): ComponentRef<FieldsetBaseComponent> {
    const injector = Injector.create({
      parent: this.lugar.injector,
      providers: provideSubForm(subForm.schema, subForm.nomeCampo, this.jaCarregou),
    });
    this.jaCarregou = true;
    const bloco = this.lugar.createComponent(component, { injector });
    bloco.instance.formItemPage = formItemPage;
    bloco.setInput('createControl', true);
    return bloco;
  }
}
