import { Type } from '@angular/core';

import type { Registro } from '@services/declaracao/declaracao';

import type { FieldsetBaseComponent } from './fieldset-base.component';
import type { FormItemBasePage } from './form-item-base.page';

/** The block of fields that an item page shows now. */
export interface DynamicFieldsetConfig {
  component: Type<FieldsetBaseComponent>;
  /** Its schema, and the member of the record that holds it. */
  subForm: { schema: string; nomeCampo: string };
  formItemPage: FormItemBasePage;
  /** What the block takes over from another one, unless it has stood there before. */
  herdados?: Registro;
}
