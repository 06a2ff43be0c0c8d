import { DestroyRef, Directive, inject } from '@angular/core';

import type { FormItemBasePage } from './form-item-base.page';
import { SubFormBaseComponent } from './sub-form-base.component';

/** Base of a block that an item page swaps for another as the user chooses, such as the data of a vehicle or of a house. */
@Directive()
export abstract class FieldsetBaseComponent extends SubFormBaseComponent {
  /** The page that shows the block. */
  formItemPage!: FormItemBasePage;

  constructor() {
    super();
    this.subFormService.escutarErros(inject(DestroyRef));
  }
}
