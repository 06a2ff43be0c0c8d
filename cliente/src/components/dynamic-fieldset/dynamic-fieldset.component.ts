import { Component, ComponentRef, DoCheck, inject, Injector, Input, OnDestroy, ViewContainerRef } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';
import { DynamicFieldsetConfig } from '@services/formulario/dynamic-fieldset-config';
import { FieldsetBaseComponent } from '@services/formulario/fieldset-base.component';
import { provideSubForm } from '@services/formulario/ficha.providers';
import { ZefoFormService } from '@services/formulario/zefo-form.service';

import { validarDepois } from '../campo/validacao-adiada';

/** The place of an item page where the block of fields stands that the chosen kind of record asks for. */
@Component({ selector: 'zefo-dynamic-fieldset', template: '', host: { '[style.display]': "'none'" } })
export class DynamicFieldsetComponent implements DoCheck, OnDestroy {
  private readonly lugar = inject(ViewContainerRef);
  private readonly formService = inject(ZefoFormService);
  private atual?: ComponentRef<FieldsetBaseComponent>;
  private conferido = false;

  /** The page computes it at every check: as long as it names the same block, the block and what was typed in it stay. */
  @Input({ required: true }) fieldsetConfig: DynamicFieldsetConfig | null = null;

  ngDoCheck(): void {
    const { fieldsetConfig } = this;
    // Also while the block stays: it has its values already.
    const valores = fieldsetConfig && this.formService.retirarValoresBloco(fieldsetConfig.subForm.nomeCampo);
    if (fieldsetConfig?.component !== this.atual?.componentType) {
      if (!valores) {
        // Else it holds them already, though they are meant for the next one.
        this.guardar();
      }
      this.lugar.clear();
      this.atual = fieldsetConfig ? this.carregar(fieldsetConfig, valores || undefined) : undefined;
      if (this.conferido) {
        validarDepois(this.formService);
      }
    }
    this.conferido = true;
  }

  ngOnDestroy(): void {
    this.guardar();
  }

  private guardar(): void {
    if (this.atual) {
      const { subFormService, form } = this.atual.instance;
      this.formService.blocosAnteriores.set(subFormService.nome, form.getRawValue());
    }
  }

  private carregar(config: DynamicFieldsetConfig, dados?: Registro): ComponentRef<FieldsetBaseComponent> {
    const { component, subForm, formItemPage, herdados = {} } = config;
    const valores = dados ?? this.formService.blocosAnteriores.get(subForm.schema) ?? herdados;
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
