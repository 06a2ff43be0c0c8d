/*
 * Checks how two sets of changes to one record are told apart and joined: those stored meanwhile
 * by another window and those typed on the open page. Each case makes its own MudancasDeFora, sets
 * the starting point with conferir, may note a save with enviar, and then asks comparar about a
 * later pair of records. The tables give that pair and the expected values by path; one of them
 * also feeds deFora to comValores, to see the joined record. The cases share nothing but constant
 * records, so their order doesn't matter.
 */
import { Registro } from '@services/declaracao/declaracao';

import { comValores, MudancasDeFora } from './mudancas-de-fora';

/**
 * Passes on the two sets of values alone. Cases that need mudouAqui or mudouLa call the class
 * themselves.
 */
const comparar = (guardado: Registro, mostrado: Registro, agora: Registro, naPagina: Registro) => {
  const mudancas = new MudancasDeFora();
  mudancas.conferir(guardado, mostrado);
  const { deFora, substituidos } = mudancas.comparar(agora, naPagina);
  return [deFora, substituidos];
};

describe('changes that other windows make in a record', () => {
  const guardado = { naturezaOcupacao: '11', enderecoBrasil: { numero: '10' } };
  // The page has empty texts where the stored record has no such field. Both compare as equal, so
  // titulo and complemento are no change until something is typed.
  const mostrado = { naturezaOcupacao: '11', titulo: '', enderecoBrasil: { numero: '10', complemento: '' } };

  // The columns are what is stored now, what the page has now, deFora, and substituidos, which is
  // empty where a row leaves it out. A value that is gone there comes back as an empty text, as
  // enderecoBrasil.numero does.
  it.each<[string, Registro, Registro, Registro, Registro?]>([
    ['nobody changed anything', guardado, mostrado, {}],
    ['changed here', guardado, { ...mostrado, naturezaOcupacao: '12' }, {}],
    ['changed there', { ...guardado, titulo: '1' }, mostrado, { titulo: '1' }],
    ['emptied there', { naturezaOcupacao: '11' }, mostrado, { 'enderecoBrasil.numero': '' }],
    ['another answer here and there', { ...guardado, titulo: '3' }, { ...mostrado, titulo: '2' }, {}, { titulo: '3' }],
    ['the same answer here and there', { ...guardado, titulo: '2' }, { ...mostrado, titulo: '2' }, {}],
    [
      'an address here, a move abroad there',
      { ...guardado, exterior: true },
      { ...mostrado, enderecoBrasil: { numero: '9' } },
      {},
      { exterior: true },
    ],
    [
      'a block that the page lacks',
      { ...guardado, enderecoExterior: { cidade: 'ROMA' } },
      mostrado,
      { 'enderecoExterior.cidade': 'ROMA' },
    ],
  ])('%s', (_, agora, naPagina, deFora, substituidos = {}) => {
    expect(comparar(guardado, mostrado, agora, naPagina)).toEqual([deFora, substituidos]);
  });

  it('takes a block that was left out of a save for gone, until it is typed again', () => {
    const mudancas = new MudancasDeFora();
    mudancas.conferir(guardado, mostrado);
    const semEndereco = { naturezaOcupacao: '11' };
    // Leaves mudouAqui out: it is true in both comparisons, as the page still has number 10 where
    // the stored one is empty.
    const semDeFora = { deFora: {}, substituidos: {}, mudouLa: false };
    mudancas.enviar(semEndereco);
    // The answer may have been lost.
    expect(mudancas.comparar(semEndereco, mostrado)).toMatchObject(semDeFora);
    // Paths known before are gone through too, so enderecoBrasil.numero is now known as empty on
    // both sides, and the 10 of the next comparison counts as typed here.
    mudancas.conferir(semEndereco, semEndereco);
    expect(mudancas.comparar(semEndereco, mostrado)).toMatchObject(semDeFora);
  });

  const registro = {
    dadosComplementares: { numero: '5', iptu: '1' },
    codigo: '10',
    nome: 'CLINICA',
    cpfCnpj: '1',
    valorPago: '10,00',
    valorTributavel: '10,00',
  };

  it.each<[string, Registro, Registro, Registro, Registro]>([
    [
      'a house and its flat',
      { dadosComplementares: { numero: '5', iptu: '1', complemento: 'AP 31' } },
      { dadosComplementares: { numero: '7', iptu: '1' } },
      { 'dadosComplementares.complemento': 'AP 31' },
      {},
    ],
    [
      'a flat, and a move to another town',
      { dadosComplementares: { numero: '5', iptu: '1', cep: '70000-000', siglaUF: 'DF' } },
      { dadosComplementares: { numero: '5', iptu: '1', complemento: 'AP 31' } },
      {},
      { 'dadosComplementares.cep': '70000-000', 'dadosComplementares.siglaUF': 'DF' },
    ],
    ['two amounts', { valorPago: '20,00' }, { parcela: '5,00' }, { valorPago: '20,00' }, {}],
    ['an amount and who was paid', { nome: 'LAR', cpfCnpj: '2' }, { valorPago: '9,00' }, { nome: 'LAR', cpfCnpj: '2' }, {}],
    ['a name and the number of somebody else', { cpfCnpj: '2' }, { nome: 'LAR' }, {}, { cpfCnpj: '2' }],
    [
      'an amount, and whose the record is',
      { rendimentoDe: 'D', idTerceiro: 'a' },
      { valorPago: '9,00' },
      { rendimentoDe: 'D', idTerceiro: 'a' },
      {},
    ],
    ['two people', { rendimentoDe: 'D', idTerceiro: 'a' }, { rendimentoDe: 'D', idTerceiro: 'b' }, {}, { idTerceiro: 'a' }],
    ['an amount that the new code may not have', { codigo: '11' }, { valorPago: '9,00' }, {}, { codigo: '11' }],
    ['a new code, and an amount of the former one', { valorPago: '20,00' }, { codigo: '11' }, {}, { valorPago: '20,00' }],
    [
      'the number of a house and its tax number, written in another order',
      { dadosComplementares: { iptu: '1', numero: '7' } },
      { dadosComplementares: { numero: '5', iptu: '2' } },
      { 'dadosComplementares.numero': '7' },
      {},
    ],
    ['what the page works out', { valorTributavel: '20,00' }, { valorTributavel: '30,00' }, {}, {}],
  ])('keeps no halves that contradict each other: %s', (_, la, aqui, deFora, substituidos) => {
    // Rows name just what differs from registro. The spread is shallow: a row with
    // dadosComplementares has to repeat numero and iptu, or they would count as emptied.
    const juntos = comparar(registro, registro, { ...registro, ...la }, { ...registro, ...aqui });
    expect(juntos).toEqual([deFora, substituidos]);
  });

  const contato = { cep: '1', numero: '5', celular: '1', email: 'a@b.c' };
  const identificacao = { mudouEndereco: true, exterior: false, enderecoBrasil: contato };
  // Each pair is one row, and its idTerceiro ends the path: 'l' gives "pensaoAlimenticia#l".
  const pensao = (...valores: [string, string][]) => ({
    pensaoAlimenticia: valores.map(([idTerceiro, valor]) => ({ idTerceiro, valor })),
  });
  const noBrasil = (partes: Registro) => ({ ...identificacao, enderecoBrasil: { ...contato, ...partes } });

  // The last column has paths, not values. With postcode 2 here and number 6 there, the postcode
  // decides over the number, so the page keeps its 5 and the 6 is listed as replaced. An account
  // that is merely empty there is kept from the page without being listed.
  it.each<[string, Registro, Registro, Registro, Registro, string[]?]>([
    [
      'a phone and an e-mail',
      identificacao,
      noBrasil({ celular: '2' }),
      noBrasil({ email: '' }),
      noBrasil({ celular: '2', email: '' }),
    ],
    [
      'a postcode and the number of another house',
      identificacao,
      noBrasil({ numero: '6' }),
      noBrasil({ cep: '2' }),
      noBrasil({ cep: '2' }),
      ['enderecoBrasil.numero'],
    ],
    [
      'a move abroad, and another title here',
      identificacao,
      { mudouEndereco: true, exterior: true, enderecoExterior: { cidade: 'ROMA' } },
      { ...identificacao, titulo: '1' },
      { mudouEndereco: true, exterior: true, enderecoBrasil: '', enderecoExterior: { cidade: 'ROMA' }, titulo: '1' },
    ],
    [
      'rows of two people',
      pensao(['l', '15,00'], ['x', '1,00']),
      pensao(['l', '10,00']),
      pensao(['l', '15,00'], ['x', '1,00'], ['c', '2,00']),
      pensao(['c', '2,00'], ['l', '10,00']),
    ],
    [
      'the row of one',
      pensao(['l', '15,00']),
      pensao(['l', '10,00'], ['c', '2,00']),
      pensao(['l', '9,00']),
      pensao(['l', '9,00'], ['c', '2,00']),
      ['pensaoAlimenticia#l'],
    ],
    [
      'a debit here, where the account went with a save that needed none',
      { debitoAutomatico: false, conta: '1' },
      { debitoAutomatico: false, quotas: '3' },
      { debitoAutomatico: true, conta: '1' },
      { debitoAutomatico: true, conta: '1', quotas: '3' },
    ],
  ])('joins them part by part: %s', (_, antes, la, aqui, juntos, substituidos = []) => {
    const [deFora, cedidos] = comparar(antes, antes, la, aqui);
    // A row taken from there is removed and put at the end, which is why 'l' comes after 'c' in
    // the rows of two people. A block becomes an empty text once its last part is emptied, as
    // enderecoBrasil does in the move abroad.
    expect(comValores(aqui, deFora)).toEqual(juntos);
    expect(Object.keys(cedidos)).toEqual(substituidos);
  });

  it('knows them still after a save that the page has outlived, and what was put back here since', () => {
    const mudancas = new MudancasDeFora();
    mudancas.conferir(guardado, mostrado);
    const deLa = { ...guardado, titulo: '1' };
    const daqui = { ...mostrado, naturezaOcupacao: '12' };
    const salvo = { ...deLa, naturezaOcupacao: '12' };
    // The filter leaves titulo with its former starting point, empty, so the stored 1 still counts
    // as a change from elsewhere. Without it the 1 would be taken for shown, and the next
    // comparison would not offer it.
    mudancas.conferir(salvo, daqui, (nome) => nome !== 'titulo');
    expect(mudancas.comparar(salvo, mostrado).deFora).toEqual({ titulo: '1' });
  });

  it('takes saves of this page that had no answer for no change of others', () => {
    const mudancas = new MudancasDeFora();
    mudancas.conferir(registro, registro);
    const enviado = { ...registro, valorPago: '20,00' };
    // Sending doesn't move the starting point: valorPago is still known as 10,00, and 20,00 is
    // noted beside it as possibly stored.
    mudancas.enviar(enviado);
    expect(mudancas.comparar(enviado, { ...registro, valorPago: '30,00' }).substituidos).toEqual({});
    // 7,00 was never sent from here, so it is somebody else's, and the page's 20,00 replaces it.
    expect(mudancas.comparar({ ...enviado, valorPago: '7,00' }, enviado).substituidos).toEqual({ valorPago: '7,00' });
    // A new record has got its id by then.
    const comId = { ...enviado, id: 'c' };
    expect(mudancas.comparar(comId, comId)).toMatchObject({ mudouLa: false });
    // Put right, and sent again without luck.
    mudancas.enviar(registro);
    // Both 20,00 and 10,00 have been sent by now, so a stored 20,00 is still this page's own. The
    // page is back at the 10,00 it first showed, yet mudouAqui holds because what is stored
    // differs from it.
    expect(mudancas.comparar(enviado, registro)).toMatchObject({ deFora: {}, mudouAqui: true, mudouLa: false });
  });
});
