import { Component, computed, input } from '@angular/core';

import { sanearMarcacao } from '@services/texto/marcacao';

/** The line under a field that says what is to be done. Its text comes from the back end and may hold simple markup. */
@Component({
  selector: 'zefo-field-error',
  template: `<span [innerHTML]="texto()"></span>`,
})
export class FieldErrorComponent {
  readonly mensagem = input<string | undefined>('');
  protected readonly texto = computed(() => sanearMarcacao(this.mensagem()));
}
