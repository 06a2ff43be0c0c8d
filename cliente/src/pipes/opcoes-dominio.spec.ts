/*
 * Checks which codes OpcoesDominio offers for a given person, code and interest abroad. Each row
 * runs the service on a prepared declaration, with only the table request replaced. The two lists
 * in a row are samples: the first must be among the offered codes, and none of the second may be.
 */
import { TestBed } from '@angular/core/testing';

import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { TabelaDominio } from '@services/dominio/tabelas-dominio';

import { prepararCenario } from '../../testes/declaracao';
import { obterDominio } from '../../testes/servidor';
import { EscolhaOpcao, OpcoesDominio } from './opcoes-dominio';

/**
 * Only an id: the service looks the member up in the declaration, and a type other than
 * "Alimentando" counts as "D".
 */
const DEPENDENTE = { idTerceiro: 'a' };

it.each<[string, TabelaDominio, boolean | undefined, EscolhaOpcao, string[], string[]]>([
  ['a payment of anybody', 'tipos-pagamento', undefined, {}, ['01', '02', '30', '99'], []],
  ['a payment for a dependant', 'tipos-pagamento', true, DEPENDENTE, ['01', '02', '36', '99'], ['30', '70']],
  ['a payment for an alimony recipient', 'tipos-pagamento', true, { quem: 'A' }, ['01', '30'], ['36']],
  ['a payment without interests abroad', 'tipos-pagamento', false, {}, ['01', '99'], ['02', '15', '34']],
  ['the code that a payment abroad has already', 'tipos-pagamento', false, { codigo: '15' }, ['15'], ['02']],
  ['an exempt income', 'tipos-rendimento-isento', undefined, {}, ['08', '12'], ['22', '27']],
  ['an exempt income of a dependant', 'tipos-rendimento-isento', undefined, DEPENDENTE, ['12'], ['08', '22']],
  ['an exclusive income', 'tipos-rendimento-trib-exclusiva', undefined, {}, ['06'], ['01', '05', '07', '08', '09']],
])('offers for %s what can be chosen', (_, tabela, opcaoInteresseExterior, escolha, oferecidos, fora) => {
  const obter = () => obterDominio(tabela, 2023);
  const { declaracao } = prepararCenario({}, [{ provide: DominioRestService, useValue: { obter } }]);
  // With undefined the declaration keeps the configuration that the scenario gave it, a case of
  // its own beside true and false.
  if (opcaoInteresseExterior !== undefined) {
    declaracao.declaracaoCorrente!.configuracao = { interesseExterior: { opcaoInteresseExterior } };
  }
  const codigos = TestBed.inject(OpcoesDominio)
    .obter(tabela, escolha)
    .map(({ value }) => value);
  expect(codigos).toEqual(expect.arrayContaining(oferecidos));
  // Filtered this way, a failure shows just the codes that should have stayed out.
  expect(codigos.filter((codigo) => fora.includes(codigo as string))).toEqual([]);
});
