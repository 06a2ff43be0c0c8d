/*
 * Reuses the form for incomes with a code, template included, and adds only the ficha of
 * rendimentoTribExclusiva in the list of rendimentos, a title and the muitosCodigos setting.
 */
import { Component } from '@angular/core';

import { provideFicha } from '@services/formulario/ficha.providers';

import { IMPORTS_COM_CODIGO, RendimentoComCodigoPage } from './rendimento-com-codigo.page';

/** Income whose tax was settled at its source. */
@Component({
  selector: 'page-rendimento-trib-exclusiva',
  imports: IMPORTS_COM_CODIGO,
  providers: [provideFicha('rendimentoTribExclusiva', 'rendimentos')],
  templateUrl: './rendimento-com-codigo.page.html',
  host: { class: 'ion-page' },
})
export class RendimentoTribExclusivaPage extends RendimentoComCodigoPage {
  readonly title = 'Tributação Exclusiva';
  protected override readonly muitosCodigos = false;
}
