/*
 * Prepares a large declaration and leaves the opening and closing of a record to the caller, so
 * that nothing but these steps is measured.
 */
import { Component, inject } from '@angular/core';

import { Declaracao } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { Pilha } from '@services/navegacao/pilha';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { declaracaoCom } from '../../validacao/exemplos/declaracao-com';
import { schemaValidator, validate } from '../../validacao/validate';
import { DependentePage } from './dependente.page';

/** A declaration of 1,000 records under the real rules. Measurements open and close a record of it through `window`. */
@Component({ selector: 'teste-grande-declaracao', template: '', host: { class: 'ion-page' } })
export class GrandeDeclaracaoPage {
  constructor() {
    const pilha = inject(Pilha);
    const declaracao = declaracaoCom(1000) as unknown as Declaracao;
    // Changes the shared configuration in place, before `abrir` can create a page that validates.
    Object.assign(inject(VigiloValidator).config, { schemaValidator, validationFn: validate });
    inject(DeclaracaoService).declaracaoCorrente = declaracao;
    const indiceItem = declaracao.terceiros!.findIndex(({ tipo }) => tipo === 'Dependente');
    Object.assign(window, {
      // Each call opens the same record, the first dependant, so repeated measurements are
      // comparable. `fechar` leaves without the question about unsaved changes.
      abrir: () => pilha.push(DependentePage, { item: declaracao.terceiros![indiceItem], indiceItem }),
      fechar: () => pilha.pop({ semPerguntar: true }),
    });
  }
}
