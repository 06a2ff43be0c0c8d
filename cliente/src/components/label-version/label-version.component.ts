import { Component, input } from '@angular/core';

import { exibeVersao, isProducao, numeroCompilacao, versaoApp } from '@services/ambiente/ambiente';

/** Which build this is. */
@Component({
  selector: 'zefo-label-version',
  template: `
    @if (visivel) {
      <span class="label-version">{{ label() }}: {{ version }}</span>
    }
  `,
})
export class LabelVersionComponent {
  readonly label = input('Version');
  protected readonly visivel = exibeVersao();
  protected readonly version = isProducao() ? versaoApp : `${versaoApp} (${numeroCompilacao})`;
}
