import { Component, input } from '@angular/core';

import { Declarante } from './declarantes';

/** The person whose months are on the page; what stands inside goes to the other end of the line. */
@Component({
  selector: 'renda-variavel-declarante',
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
