/*
 * Shows a label, then the version of the app, to which the build number is added in brackets
 * except in production.
 */
import { Component, input } from '@angular/core';

import { isProducao, numeroCompilacao, versaoApp } from '@services/ambiente/ambiente';

/** Which build this is. */
@Component({
  selector: 'zefo-label-version',
  template: `<span class="label-version">{{ label() }}: {{ version }}</span>`,
})
export class LabelVersionComponent {
  readonly label = input('Version');
  protected readonly version = isProducao() ? versaoApp : `${versaoApp} (${numeroCompilacao})`;
}
