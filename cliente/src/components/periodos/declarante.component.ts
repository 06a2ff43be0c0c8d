import { Component, input } from '@angular/core';

import { Declarante } from './declarantes';

/** Whose figures are on the page; what stands inside goes to the other end of the line. */
@Component({
  selector: 'zefo-declarante',
  template: `
    <div class="grow">
      <h2>{{ pessoa().nome }}</h2>
      <p class="quiet">{{ pessoa().cpf }}</p>
    </div>
    <ng-content />
  `,
  host: { class: 'declarant' },
})
export class DeclaranteComponent {
  readonly pessoa = input.required<Declarante>();
}
