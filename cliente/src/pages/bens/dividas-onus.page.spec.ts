/*
 * Checks which debt codes the page offers, with a table cut down to 15 and 16. The answer false
 * about interests abroad drops 15 unless the debt already has it; without an answer both stay.
 */
import { TestBed } from '@angular/core/testing';

import { DominioRestService } from '@services/dominio/dominio-rest.service';

import { prepararCenario } from '../../../testes/declaracao';
import { DividasOnusPage } from './dividas-onus.page';

it.each([
  [false, '15', ['15', '16']],
  [false, '16', ['16']],
  [undefined, '16', ['15', '16']],
])(
  'offers loans taken abroad until the taxpayer has no interests there (%s), and keeps a stored %s',
  (interesse, codigo, codigos) => {
    const tabela = ['15', '16'].map((codigo) => ({ codigo, descricao: codigo }));
    const { declaracao } = prepararCenario({ item: { id: 'd' } }, [
      { provide: DominioRestService, useValue: { obter: () => tabela } },
    ]);
    // Filled in before the page is created, because its field initialisers already read the
    // current declaration. The id matches the item being opened.
    Object.assign(declaracao.declaracaoCorrente!, {
      bens: [{ id: 'd', tipo: 'DividaOnus', codigo }],
      configuracao: interesse === undefined ? {} : { interesseExterior: { opcaoInteresseExterior: interesse } },
    });
    const fixture = TestBed.createComponent(DividasOnusPage);
    fixture.detectChanges(false);
    const pagina = fixture.componentInstance;
    expect(pagina['codigos']().map(({ value }) => value)).toEqual(codigos);
    expect(pagina.form.value['codigo']).toBe(codigo);
  },
);
