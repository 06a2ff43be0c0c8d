import { NgTemplateOutlet } from '@angular/common';
import { Component, Input } from '@angular/core';

import type { CampoComponent } from '../campo.component';

/** A value that is shown and not edited. */
@Component({
  selector: 'zefo-leitura',
  imports: [NgTemplateOutlet],
  template: `
    <span class="label"><ng-container [ngTemplateOutlet]="campo.rotulo" />:</span>
    <span class="value">{{ campo.control?.value }}</span>
  `,
  host: { style: 'display: contents' },
})
export class LeituraComponent {
  @Input({ required: true }) campo!: CampoComponent;
}
