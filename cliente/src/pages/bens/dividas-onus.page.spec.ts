import { TestBed } from '@angular/core/testing';

import { DominioRestService } from '@services/dominio/dominio-rest.service';

import { prepararCenario } from '../../../testes/declaracao';
import { DividasOnusPage } from './dividas-onus.page';

it.each([
  [true, ['15', '16'], '15'],
  [false, ['16'], ''],
  [undefined, ['16'], ''],
])('offers and keeps loans taken abroad only for who has interests there (%s)', (opcaoInteresseExterior, codigos, codigo) => {
  const tabela = ['15', '16'].map((codigo) => ({ codigo, descricao: codigo }));
  const { declaracao } = prepararCenario({ item: { id: 'd' } }, [
    { provide: DominioRestService, useValue: { obter: () => tabela } },
  ]);
  Object.assign(declaracao.declaracaoCorrente!, {
    bens: [{ id: 'd', tipo: 'DividaOnus', codigo: '15' }],
    configuracao: opcaoInteresseExterior === undefined ? {} : { interesseExterior: { opcaoInteresseExterior } },
  });
  const fixture = TestBed.createComponent(DividasOnusPage);
  fixture.detectChanges(false);
  const pagina = fixture.componentInstance;
  expect(pagina['codigos']().map(({ value }) => value)).toEqual(codigos);
  expect(pagina.form.value['codigo']).toBe(codigo);
});
