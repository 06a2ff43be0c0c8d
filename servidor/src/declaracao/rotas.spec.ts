/*
 * Tests the declaration routes over HTTP against one server that is opened for the whole run.
 * Before each test a new session deletes the 2023 declaration and starts a blank one, so tests
 * share the server and its folder but not the records of that year. Some first write into the
 * folder with an `Armazem` of their own, to set up what another program might have stored. Whoever
 * stores data of this taxpayer for 2021 or 2022 removes them at the end, since `beforeEach`
 * doesn't touch those years.
 */
import { rmSync, writeFileSync } from 'node:fs';

import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';

import { CPF, type Resposta, ServidorDeTeste } from '../../testes/servidor-de-teste';
import { Armazem } from '../armazem/armazem';
import { escreverArquivoDeclaracao } from '../entrega/arquivo-declaracao';
import { declaracaoEmBranco } from './em-branco';

/**
 * By default the path of the declaration that `beforeEach` makes anew.
 */
const R = (exercicio = 2023, cpf = CPF) => `api/contribuintes/${cpf}/declaracoes/${exercicio}`;

let servidor: ServidorDeTeste;
let pedir: Awaited<ReturnType<ServidorDeTeste['entrar']>>;

beforeAll(async () => {
  servidor = await ServidorDeTeste.abrir();
});
afterAll(() => servidor.fechar());
beforeEach(async () => {
  pedir = await servidor.entrar();
  // The answer isn't checked: before the first test there is nothing to delete.
  await pedir('DELETE', R());
  // Operation 1 starts without records. If it failed, the tests would go on with a missing
  // declaration, so it is checked here.
  expect(await pedir('POST', R(), { operacao: 1 })).toMatchObject({ status: 200 });
});

/**
 * Reads the declaration again, so that tests check what was saved and not what a change has
 * answered.
 */
const ler = async () => (await pedir('GET', R())).corpo;
/**
 * Gives back the id that the server chose. A refused record fails here, and not later through an
 * undefined id in some path.
 */
const incluir = async (lista: string, registro: object): Promise<string> => {
  const resposta = await pedir('POST', `${R()}/conteudo/${lista}`, registro);
  expect(resposta).toMatchObject({ status: 201 });
  return resposta.corpo.id;
};
const dependente = { tipo: 'Dependente', codigo: '21', nome: 'LIA', cpf: '529.982.247-25', dataNascimento: '01/02/2010' };
/**
 * The empty payer's name is there to be dropped: `conferirRegistro` keeps no empty texts. The tax
 * figures in the tests below follow from the 100.000,00.
 */
const salario = { tipo: 'RendimentoPJ', rendimentoDe: 'T', rendimentoRecebidoPJ: '100.000,00', nomeFontePagadora: '' };

/** Deep enough to break whoever follows it down. */
const aninhado = '[{"a":'.repeat(40_000) + '[]' + '}]'.repeat(40_000);

describe('records', () => {
  it('creates, replaces and deletes, with the summary computed each time', async () => {
    // Neither the `id` nor the null sent here may be stored: the server gives an id of its own and
    // leaves nulls out.
    const id = await incluir('rendimentos', {
      ...salario,
      id: 'meu',
      impostoRetido: null,
      dataAtualizacao: 'Thu Dec 22 2022 10:15:00 GMT-0300',
    });
    // The third group opens with the version, 1. The fourth begins with 8, 9, a or b, because
    // `sequencia` has its two highest bits set to 10.
    expect(id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-1[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
    let declaracao = await ler();
    // 10:15 at GMT-0300 is 13:15 in UTC. The empty name is taken out of the expected record, as it
    // is out of the stored one.
    const { nomeFontePagadora: _, ...guardado } = { ...salario, id, dataAtualizacao: '2022-12-22T13:15:00.000Z' };
    expect(declaracao.rendimentos).toEqual([guardado]);
    expect(declaracao.resumo.simplificada.impostoPagar).toBe('12.460,24');

    // A PUT replaces the whole record. The income isn't sent again and so is gone; no tax is due
    // on what is left, and the 50,00 withheld come back in full.
    await pedir('PUT', `${R()}/conteudo/rendimentos/${id}`, { tipo: 'RendimentoPJ', rendimentoDe: 'T', impostoRetido: '50,00' });
    declaracao = await ler();
    expect(declaracao.rendimentos[0]).not.toHaveProperty('rendimentoRecebidoPJ');
    expect(declaracao.resumo.completa.impostoRestituir).toBe('50,00');

    expect(await pedir('DELETE', `${R()}/conteudo/rendimentos/${id}`)).toMatchObject({ status: 200, corpo: { rendimentos: [] } });
    // Once deleted, the id is unknown: a second DELETE finds nothing, and a PUT doesn't create the
    // record anew.
    expect(await pedir('DELETE', `${R()}/conteudo/rendimentos/${id}`)).toMatchObject({ status: 404 });
    expect(await pedir('PUT', `${R()}/conteudo/rendimentos/${id}`, salario)).toMatchObject({ status: 404 });
  });

  it.each([
    ['a list as record', 'POST', 'rendimentos', [salario]],
    ['a kind that the list does not hold', 'POST', 'bens', salario],
    ['an amount that no list could show', 'POST', 'rendimentos', { ...salario, impostoRetido: '1234,56' }],
    ['a record without end', 'POST', 'bens', { tipo: 'BemDireito', discriminacao: 'x'.repeat(200_000) }],
    ['a record without bottom', 'POST', 'bens', `{"tipo":"BemDireito","dadosRendimentos":${aninhado}}`],
    ['a bank that no list has', 'POST', 'bens', { tipo: 'BemDireito', dadosComplementares: { banco: '__proto__' } }],
    ['a number for a text', 'POST', 'bens', { tipo: 'BemDireito', discriminacao: 5 }],
    ['a text for a list', 'POST', 'bens', { tipo: 'BemDireito', dadosRendimentos: 'x' }],
    ['an income that is computed', 'POST', 'rendimentos', { tipo: 'RendimentoTribExclusiva', codigo: '01', valor: '1,00' }],
  ] as const)('refuses %s and says why', async (_, metodo, lista, registro) => {
    const resposta = await pedir(metodo, `${R()}/conteudo/${lista}`, registro);
    expect(resposta).toMatchObject({ status: 400, corpo: { message: expect.any(String) } });
    // The refusal alone isn't enough: a record saved before the error was noticed would show up
    // here.
    expect((await ler())[lista]).toEqual([]);
  });

  it('refuses a huge record by its size, before it looks at the members', async () => {
    // 500.000 characters are above `LIMITE_REGISTRO`, 4 × 100.000 bytes. The 200.000 in the table
    // above get through that limit and are refused by their length as JSON, with 400. The number
    // in `discriminacao` would bring a 400 here, too, if the members were looked at first.
    const enorme = { tipo: 'BemDireito', discriminacao: 5, mais: 'x'.repeat(500_000) };
    expect(await pedir('POST', `${R()}/conteudo/bens`, enorme)).toMatchObject({ status: 413 });
  });

  it('takes no record that was made from an older declaration, unless it is there already', async () => {
    const rendimento = `rendimentos/${await incluir('rendimentos', salario)}`;
    const versao = async () => (await pedir('GET', R())).cabecalhos['versao-declaracao'];
    // Names the version that the record was made from only when `de` is given.
    const gravar = async (ficha: string, registro: object, de?: string) =>
      (await pedir('PUT', `${R()}/conteudo/${ficha}`, registro, de ? { 'versao-declaracao': de } : {})).status;
    // The fixed `dataAtualizacao` makes two records with the same tax equal in every member, as
    // the repeated save below needs.
    const comImposto = (impostoRetido: string) => ({ ...salario, impostoRetido, dataAtualizacao: '2023-04-10T12:00:00.000Z' });
    const antes = await versao();
    // The calls run one after the other, and their order matters. The first save makes `antes`
    // old. The second sends the same record again, which is there already, and is answered as
    // done. The third and the fourth would write over newer data. The fifth names an id that
    // doesn't exist, and hears of that rather than of its version.
    expect([
      await gravar(rendimento, comImposto('1,00'), antes),
      await gravar(rendimento, comImposto('1,00'), antes),
      await gravar(rendimento, comImposto('2,00'), antes),
      await gravar('identificacao', { exterior: true }, antes),
      await gravar('rendimentos/outro', salario, antes),
    ]).toEqual([200, 200, 412, 412, 404]);
    expect(await ler()).toMatchObject({ rendimentos: [{ impostoRetido: '1,00' }], identificacao: { nome: expect.any(String) } });
    expect((await ler()).identificacao).not.toHaveProperty('exterior');
    // A save goes through with the current version, and also when it names none.
    expect([await gravar(rendimento, comImposto('2,00'), await versao()), await gravar(rendimento, salario)]).toEqual([200, 200]);
  });

  it('carries nothing out late, over what has been saved since', async () => {
    const versao = async () => (await pedir('GET', R())).cabecalhos['versao-declaracao'];
    const antes = { 'versao-declaracao': await versao() };
    // This save makes the version in `antes` an old one.
    const id = await incluir('rendimentos', salario);
    const { corpo: declaracoes } = await pedir('GET', `listar/contribuintes/${CPF}/declaracoes`);
    const extrato = declaracoes.find(({ exercicio }: { exercicio: number }) => exercicio === 2023);
    // The list of declarations gives the same version as the header of a GET, so a client can
    // start from either.
    expect(extrato.versao).toBe(await versao());
    // None of these changes may be made from the old version. Starting over is refused in spite of
    // `substituir`, which gives leave to replace a declaration but not to overlook a newer one.
    for (const [metodo, caminho, corpo] of [
      ['POST', '/conteudo/rendimentos', salario],
      ['DELETE', `/conteudo/rendimentos/${id}`],
      ['POST', '', { operacao: 1, substituir: true }],
      ['PUT', '/atualiza-conteudo', { destino: 'TipoPrePreenchida' }],
      ['DELETE', ''],
    ] as const) {
      expect(await pedir(metodo, R() + caminho, corpo, antes)).toMatchObject({ status: 412 });
    }
    // Exactly one record with the first id: nothing was added, deleted or started over.
    expect((await ler()).rendimentos).toMatchObject([{ id }]);
    expect(await pedir('DELETE', R(), undefined, { 'versao-declaracao': extrato.versao })).toMatchObject({ status: 204 });
  });

  it('knows no other lists', async () => {
    // `resumo` is in the declaration but is no list, and ordinary objects inherit the next two
    // names. `conferirLista` looks a name up among the known lists and not among an object's
    // members, so it finds none of them.
    for (const nome of ['resumo', '__proto__', 'constructor', '..%2f..%2fx']) {
      expect(await pedir('POST', `${R()}/conteudo/${nome}`, salario)).toMatchObject({ status: 404 });
    }
  });

  it('keeps one record for a month of variable income', async () => {
    const mes = { mes: 'JAN', rendaVariavelDe: 'T', tipoOcorrencia: 'ComumDayTrade', ganhoPerdaComumAcoes: '100,00' };
    // The next record is for the same month, person and kind, so it goes into this one and gets
    // the same id back. Its gain of 200,00 replaces the 100,00, but the 1,00 already paid stays,
    // though 0,00 is sent.
    const id = await incluir('rendaVariavel', { ...mes, impostoPago: '1,00' });
    expect(await incluir('rendaVariavel', { ...mes, ganhoPerdaComumAcoes: '200,00', impostoPago: '0,00' })).toBe(id);
    expect((await ler()).rendaVariavel).toMatchObject([{ ganhoPerdaComumAcoes: '200,00', impostoPago: '1,00' }]);
    // The id stands in the body here, as the path has none. The 9,99 sent as tax is not believed:
    // the server computes 45,00, which is 15% of the gain of 300,00.
    await pedir('PUT', `${R()}/conteudo/rendaVariavel`, { ...mes, id, ganhoPerdaComumAcoes: '300,00', impostoPagar: '9,99' });
    expect((await ler()).rendaVariavel).toMatchObject([{ id, ganhoPerdaComumAcoes: '300,00', impostoPagar: '45,00' }]);
    // Another kind of occurrence in the same month is a record of its own.
    expect(await incluir('rendaVariavel', { ...mes, tipoOcorrencia: 'Imobiliario' })).not.toBe(id);
  });
});

describe('lists in step', () => {
  it('takes no record for a person who was deleted while it was typed', async () => {
    const idTerceiro = await incluir('terceiros', dependente);
    await pedir('DELETE', `${R()}/conteudo/terceiros/${idTerceiro}`);
    // This record names the person only inside its alimony list, while the other one in the loop
    // does so as the owner of the income. Both places have to be checked.
    const pensao = { tipo: 'RendimentoRRA', totalPensaoAlimenticia: '1,00', pensaoAlimenticia: [{ idTerceiro, valor: '1,00' }] };
    for (const registro of [{ ...salario, rendimentoDe: 'D', idTerceiro }, pensao]) {
      expect(await pedir('POST', `${R()}/conteudo/rendimentos`, registro)).toMatchObject({ status: 409 });
    }
    expect((await ler()).rendimentos).toEqual([]);
  });

  it('takes away all that hangs on a deleted person', async () => {
    const idTerceiro = await incluir('terceiros', dependente);
    // This person hangs on the dependent by `idTerceiro` and must go with him. `outro` hangs on
    // nobody and `irmao` is a dependent himself, so these two must stay.
    const alimentando = await incluir('terceiros', { tipo: 'Alimentando', nome: 'RUI', idTerceiro });
    await incluir('rendimentos', { ...salario, rendimentoDe: 'D', idTerceiro });
    const outro = await incluir('terceiros', { tipo: 'Alimentando', nome: 'EVA' });
    const irmao = await incluir('terceiros', { ...dependente, nome: 'LEO', cpf: '390.533.447-05' });
    const mes = { mes: 'JAN', rendaVariavelDe: 'D', tipoOcorrencia: 'ComumDayTrade', ganhoPerdaComumAcoes: '-100,00' };
    await incluir('rendaVariavel', { ...mes, idTerceiro });
    await incluir('rendaVariavel', { ...mes, idTerceiro: irmao });
    const pensao = (valor: string, id: string) => ({ idTerceiro: id, valor });
    // The alimony is split between a person who will go, 10,00, and one who will stay, 20,00.
    await incluir('rendimentos', {
      tipo: 'RendimentoRRA',
      opcaoTributacao: 'A',
      rendimentoDe: 'T',
      totalPensaoAlimenticia: '30,00',
      pensaoAlimenticia: [pensao('10,00', alimentando), pensao('20,00', outro)],
    });
    await incluir('pagamentos', { tipo: 'Pagamento', codigo: '01', despesaRealizadaCom: 'D', idTerceiro, valorPago: '10,00' });
    // Nobody sent the two flags: the server derives them from the income and the payment that name
    // the dependent.
    expect(await ler()).toMatchObject({
      terceiros: [{ temRendimentosPJ: true, temPagamentosEfetuados: true }, {}, {}, {}],
      rendaVariavel: [{ idTerceiro }, { idTerceiro: irmao }],
    });

    // One id is sent, and two people go.
    await pedir('POST', `${R()}/conteudo/terceiros/solicitacao-exclusao`, [idTerceiro]);
    const declaracao = await ler();
    expect(declaracao).toMatchObject({ terceiros: [{ id: outro }, { id: irmao }], pagamentos: [] });
    expect(declaracao.rendaVariavel).toMatchObject([{ idTerceiro: irmao }]);
    // The dependent's salary is gone. The taxpayer's own record stays, without the part of the
    // deleted person, and its total falls from 30,00 to 20,00.
    expect(declaracao.rendimentos).toMatchObject([
      { totalPensaoAlimenticia: '20,00', pensaoAlimenticia: [{ idTerceiro: outro }] },
    ]);
  });

  it('drops the records of a changed person only when told to, and forgets the command', async () => {
    const idTerceiro = await incluir('terceiros', dependente);
    await incluir('rendimentos', { ...salario, rendimentoDe: 'D', idTerceiro });
    // Only an explicit `false` drops the incomes; null is left out like an empty text and so
    // counts as not said. That case comes last because the same person and income serve all three.
    for (const [manterItensVinculados, restantes] of [
      [true, 1],
      [null, 1],
      [false, 0],
    ] as const) {
      await pedir('PUT', `${R()}/conteudo/terceiros/${idTerceiro}`, { ...dependente, manterItensVinculados });
      const declaracao = await ler();
      expect(declaracao.rendimentos).toHaveLength(restantes);
      // `manterItensVinculados` tells the server what to do and says nothing of the person, so it
      // must not be stored.
      expect(declaracao.terceiros[0]).not.toHaveProperty('manterItensVinculados');
    }
  });

  it('deletes nothing with a spouse: nobody was asked about it', async () => {
    const idTerceiro = await incluir('terceiros', { tipo: 'Conjuge', nome: 'LUI', cpf: '529.982.247-25' });
    await incluir('rendimentos', { ...salario, rendimentoDe: 'D', idTerceiro });
    await pedir('DELETE', `${R()}/conteudo/terceiros/${idTerceiro}`);
    // The income stays here, whereas the one of a deleted dependent goes with him.
    expect((await ler()).rendimentos).toHaveLength(1);
  });

  it('shows the same income in an asset and among the incomes', async () => {
    const isento = { tipo: 'RendimentoIsento', codigo: '12', rendimentoDe: 'T', valor: '10,00' };
    const bem = { tipo: 'BemDireito', grupoBem: '04', codigo: '01', chaveBem: '00001', dadosRendimentos: [isento] };
    // The income is sent only inside the asset; the server has to put it among the incomes and
    // give it an id.
    const id = await incluir('bens', bem);
    // A second device gave its new asset the same key.
    await incluir('bens', { ...bem, dadosRendimentos: [{ ...isento, valor: '77,00' }] });
    let { bens, rendimentos } = await ler();
    // Equal in every member and in the order of the assets: two views of the same incomes.
    expect(rendimentos).toEqual([...bens[0].dadosRendimentos, ...bens[1].dadosRendimentos]);

    const [rendimento, outro] = rendimentos;
    // A change made among the incomes must reach the asset that holds the income.
    await pedir('PUT', `${R()}/conteudo/rendimentos/${rendimento.id}`, { ...rendimento, valor: '11,00' });
    expect((await ler()).bens[0].dadosRendimentos).toMatchObject([{ id: rendimento.id, valor: '11,00' }]);
    // Both assets have the key 00001, so this shows that the income is taken out of the right one.
    await pedir('DELETE', `${R()}/conteudo/rendimentos/${outro.id}`);
    expect((await ler()).bens[1].dadosRendimentos).toEqual([]);

    // Now the other way round, from the asset to the list. The income keeps its id, so it is
    // replaced there and not added a second time.
    await pedir('PUT', `${R()}/conteudo/bens/${id}`, { ...bem, dadosRendimentos: [{ ...rendimento, valor: '12,00' }] });
    expect((await ler()).rendimentos).toMatchObject([{ id: rendimento.id, valor: '12,00', chaveBem: '00001' }]);
    await pedir('DELETE', `${R()}/conteudo/bens/${id}`);
    ({ bens, rendimentos } = await ler());
    // The asset that is left has the same key as the deleted one, so deleting by the key would
    // have taken both.
    expect([bens.length, rendimentos.length]).toEqual([1, 0]);
  });
});

describe('the whole declaration', () => {
  it('keeps options and settings, and believes no summary but its own', async () => {
    await incluir('rendimentos', salario);
    // A false summary and a bank account are sent along with the option; only the option may be
    // stored.
    const resumo = { completa: { impostoPagar: '0,00' } };
    await pedir('PUT', `${R()}/opcao-tributacao`, { opcaoTributacao: 'C', resumo, informacoesBancarias: { banco: '001' } });
    const valor = { opcaoInteresseExterior: true };
    await pedir('PUT', `${R()}/configuracao`, { nomeConfiguracao: 'interesseExterior', valor });
    const declaracao = await ler();
    expect(declaracao).toMatchObject({ opcaoTributacao: 'C', configuracao: { interesseExterior: valor } });
    // The server's own figure for the 100.000,00. The first test gets 12.460,24 from the same
    // income with the simplified option.
    expect(declaracao.resumo.completa.impostoPagar).toBe('17.067,68');
    expect(declaracao).not.toHaveProperty('informacoesBancarias');
    // Assigning to a member of this name would set an object's prototype instead of storing a
    // setting, so the name is refused.
    const estranha = { nomeConfiguracao: '__proto__', valor };
    expect(await pedir('PUT', `${R()}/configuracao`, estranha)).toMatchObject({ status: 400 });
  });

  it('starts pre-filled, says when there is nothing to start from, and replaces what another device has begun only when told to', async () => {
    await pedir('DELETE', R());
    // Operation 2 starts from last year's declaration, and none is stored for 2022.
    const anterior = await pedir('POST', R(), { operacao: 2 });
    expect(anterior).toMatchObject({ status: 404, corpo: { errorKey: 'dec.anoAnterior.naoEncontrada' } });
    // Operation 3 starts from the payers' records. Its answer has an empty body and brings a new
    // token in the header.
    const { corpo, cabecalhos } = await pedir('POST', R(), { operacao: 3 });
    expect([corpo, cabecalhos['authorization']]).toEqual([{}, expect.stringMatching(/^Bearer /)]);
    // A declaration is there now, so without `substituir` none of these may start another,
    // whatever the operation.
    for (const operacao of [1, 2, 3, 7]) {
      expect(await pedir('POST', R(), { operacao })).toMatchObject({ status: 403 });
    }
    // What it was to begin with is not there.
    expect(await pedir('POST', R(), { operacao: 2, substituir: true })).toMatchObject({ status: 404 });
    // Its payee has a longer name than the record holds.
    expect((await ler()).pagamentos[0].nomeBeneficiario).toBe('PLANO DE SAUDE BOA HORA COOPERATIVA DE ASSISTENCIA MEDICA E');
    // The failed replacement before this has left the pre-filled declaration in place; this one
    // replaces it with a blank one.
    expect(await pedir('POST', R(), { operacao: 1, substituir: true })).toMatchObject({ status: 200 });
    expect((await ler()).rendimentos).toEqual([]);
  });

  it("begins with what the registry says of last year's family now", async () => {
    // Old findings about a person, different from what the registry says now. They must not be
    // carried over into the new year.
    const antigas = { situacaoCadastral: '0', isMia: false, hashDataNascimento: 'antigo', dataNascimentoDigitadaHash: 'outro' };
    const terceiros = [
      { ...dependente, id: 'a', cpf: '707.808.909-06', ...antigas },
      { ...dependente, id: 'b', cpf: '303.404.505-09', dataNascimento: '14/06/2012', ...antigas },
      { tipo: 'Conjuge', id: 'c', cpf: '777.666.555-00', situacaoCadastral: '8' },
    ];
    // Stored as a delivered declaration, since operation 2 looks for last year's among the
    // deliveries.
    await new Armazem(servidor.pasta).alterarExercicio(CPF, 2022, (documento) => {
      const declaracao = { ...declaracaoEmBranco({ cpf: CPF, exercicio: 2022, tipo: 'O' }), terceiros };
      documento.entregas = [{ declaracao } as never];
    });
    await pedir('DELETE', R());
    expect(await pedir('POST', R(), { operacao: 2 })).toMatchObject({ status: 200 });
    const [falecido, filha, conjuge] = (await ler()).terceiros;
    // The status goes from 0 to 3 and a year of death appears, while `isMia` is removed and not
    // just left at its old value.
    expect(falecido).toMatchObject({ situacaoCadastral: '3', anoObito: '2015', isValidTrasnmitido: false });
    expect(falecido).not.toHaveProperty('isMia');
    expect(filha.hashDataNascimento).toMatch(/^[0-9a-f]{64}$/);
    // The typed birth date is the registered one, so the two hashes agree. Last year's differed
    // from each other.
    expect(filha.dataNascimentoDigitadaHash).toBe(filha.hashDataNascimento);
    // That registry is out of reach.
    expect(conjuge).toMatchObject({ situacaoCadastral: '8' });
    // `beforeEach` resets only 2023, so a delivery left in 2022 would be found by later tests.
    await new Armazem(servidor.pasta).alterarExercicio(CPF, 2022, (documento) => void (documento.entregas = []));
  });

  it("begins with last year's declaration as another program has stored it", async () => {
    // Three forms of an amount that the client doesn't use: a decimal point, an empty text and a
    // plain number.
    const bens = ['0.00', '', 612400].map((situacaoAnoCalendario) => ({
      tipo: 'BemDireito',
      codigo: '01',
      situacaoAnoCalendario,
    }));
    await new Armazem(servidor.pasta).alterarExercicio(CPF, 2022, (documento) => {
      // A text in place of a boolean and a number in place of a text; the declaration below also
      // has null for a list.
      const identificacao = { portadorDoencaGrave: 'false', naturezaOcupacao: 11 };
      documento.entregas = [{ declaracao: { cpf: CPF, identificacao, bens, pagamentos: null } } as never];
    });
    await pedir('DELETE', R());
    expect(await pedir('POST', R(), { operacao: 2 })).toMatchObject({ status: 200 });
    // Last year's closing value becomes the opening value of the new year, written as the client
    // does: 612400 turns into "612.400,00". Three assets go in and two come out, as
    // `toMatchObject` also compares the length of a list.
    expect(await ler()).toMatchObject({
      identificacao: { portadorDoencaGrave: false, naturezaOcupacao: '11' },
      bens: [{ situacaoAnoCalendarioAnterior: '0,00' }, { situacaoAnoCalendarioAnterior: '612.400,00' }],
    });
    await new Armazem(servidor.pasta).alterarExercicio(CPF, 2022, (documento) => void (documento.entregas = []));
  });

  it("begins without last year's data where they are damaged, and says so to who wants them", async () => {
    const arquivo = `${servidor.pasta}/declaracoes/${CPF}-2022.json`;
    // Writes the text straight into the file, because `alterarExercicio` could not leave broken
    // JSON there. Gives the error's key if there is one, otherwise the status.
    const iniciar = async (guardado: string, operacao: number) => {
      writeFileSync(arquivo, guardado);
      await pedir('DELETE', R());
      const { status, corpo } = await pedir('POST', R(), { operacao });
      return corpo.errorKey ?? status;
    };
    const semEntregas = JSON.stringify({ cpf: CPF, exercicio: 2022, emPreenchimento: {} });
    // A blank start doesn't need last year and works in both cases. A start from last year tells a
    // file that can't be read from one that can but holds no delivery.
    expect([
      await iniciar('', 1),
      await iniciar('{"cpf', 2),
      await iniciar(semEntregas, 1),
      await iniciar(semEntregas, 2),
    ]).toEqual([200, 'dec.anoAnterior.corrompido', 200, 'dec.anoAnterior.naoEncontrada']);
    rmSync(arquivo);
  });

  it('keeps what another program has in a record for itself when the rest of it is replaced', async () => {
    // `notas` is unknown to the client, whereas `valorPago` is a field of its own.
    const deFora = { notas: ['a', 5], valorPago: '1,00' };
    await new Armazem(servidor.pasta).alterarExercicio(CPF, 2023, ({ emPreenchimento }) => {
      Object.assign(emPreenchimento!, { pagamentos: [{ id: 'p', tipo: 'Pagamento', ...deFora }], identificacao: { notas: 'b' } });
    });
    await pedir('PUT', `${R()}/conteudo/pagamentos/p`, { tipo: 'Pagamento', codigo: '26' });
    await pedir('PUT', `${R()}/conteudo/identificacao`, { exterior: false });
    const { pagamentos, identificacao } = await ler();
    // `valorPago` is gone because the client knows it and didn't send it again. `notas` stays: the
    // client could not have meant to delete it.
    expect(pagamentos).toEqual([{ id: 'p', tipo: 'Pagamento', codigo: '26', notas: deFora.notas }]);
    expect(identificacao).toMatchObject({ notas: 'b', exterior: false });
  });

  it('reads the option of taxation and the kinds of assets as another program meant them', async () => {
    const sessao = await servidor.entrar({ exercicio: 2021 });
    const conta = { tipo: 'BemDireito', grupoBem: '06', codigo: '01', chaveGrupoCodigo: '0601' };
    // Nothing here says that somebody chose the option. `manterOpcao` infers it, because 'C' is
    // not what `recalcular` would take by itself. The assets have groups and codes, which
    // `porEmOrdem` turns into the older codes for years before 2022.
    const deFora = { opcaoTributacao: 'C', rendimentos: [salario], bens: [conta, { ...conta, codigo: '08' }] };
    const armazem = new Armazem(servidor.pasta);
    await armazem.alterarExercicio(CPF, 2021, (documento) => void (documento.emPreenchimento = deFora as never));
    const { opcaoTributacao, resumo, bens } = (await sessao('GET', R(2021))).corpo;
    // The chosen option stays, though the other one is better for the taxpayer.
    expect([opcaoTributacao, resumo.opcaoTributacaoMaisVantajosa]).toEqual(['C', 'S']);
    // What the year didn't have is asked for.
    expect(bens.map(({ codigo, chaveGrupoCodigo }: Record<string, string>) => [codigo, chaveGrupoCodigo])).toEqual([
      ['61', '0061'],
      [undefined, undefined],
    ]);
    await armazem.alterarExercicio(CPF, 2021, (documento) => void delete documento.emPreenchimento);
  });

  it('tells records apart that another program has stored without a proper id', async () => {
    // An id that is a number, two records without one, and one id used twice. `distinguir` lets
    // the first record with "1" keep it and numbers the second anew.
    const pagamentos = [{ id: 5 }, {}, { id: '1' }, { id: '1' }, {}].map((registro) => ({ tipo: 'Pagamento', ...registro }));
    await new Armazem(servidor.pasta).alterarExercicio(CPF, 2023, ({ emPreenchimento }) => {
      Object.assign(emPreenchimento!, { pagamentos });
    });
    // Reading stores no ids, so the changes below work only if the ids given come out the same at
    // the next reading.
    const ids: string[] = (await ler()).pagamentos.map(({ id }: { id: string }) => id);
    for (const [indice, id] of ids.entries()) {
      // The amount is the record's place in the list, so a change that hit another record would
      // show in the last comparison.
      const pagamento = { tipo: 'Pagamento', valorPago: `${indice},00` };
      expect(await pedir('PUT', `${R()}/conteudo/pagamentos/${id}`, pagamento)).toMatchObject({ status: 200 });
    }
    expect((await ler()).pagamentos).toMatchObject(ids.map((id, indice) => ({ id, valorPago: `${indice},00` })));
  });

  it('finds out nobody’s birth date by a file that tries them', async () => {
    const cpf = '10120230364';
    const curioso = await servidor.entrar({ sub: cpf });
    /** Begins with a file that names one person so many times, each time born on another day. */
    const tentar = async (ano: number, vezes: number) => {
      const terceiros = Array.from({ length: vezes }, (_, indice) => {
        // Indices 0 to 27 give the days 01/06 to 28/06, and from 28 on it begins again with 01/07.
        // Fifty people thus have 28 + 22 different birth dates.
        const dataNascimento = `${String((indice % 28) + 1).padStart(2, '0')}/${indice < 28 ? '06' : '07'}/${ano}`;
        return { tipo: 'Alimentando', id: String(indice), nome: 'LIA', cpf: '303.404.505-09', dataNascimento };
      });
      const declaracao = { ...declaracaoEmBranco({ cpf, exercicio: 2022, tipo: 'O' }), terceiros };
      const arquivo = Buffer.from(escreverArquivoDeclaracao(declaracao), 'latin1').toString('base64');
      const { status } = await curioso('POST', R(2023, cpf), { operacao: 2, arquivo, substituir: true });
      // Only a person whose birth date was checked has this member, so counting it counts the
      // checks.
      const conferidas = ((await curioso('GET', R(2023, cpf))).corpo.terceiros ?? []).filter(
        (pessoa: object) => 'dataNascimentoDigitadaHash' in pessoa,
      );
      return [status, conferidas.length];
    };
    // The order matters. A file with 51 people is refused as a whole and uses up no checks. The
    // next one has its 50 checked. After that a file of 50 is still accepted, but nobody in it is
    // checked.
    expect([await tentar(2012, 51), await tentar(2011, 50), await tentar(2012, 50)]).toEqual([
      [422, 0],
      [200, 50],
      [200, 0],
    ]);
  });

  it("bears its taxpayer's name, whatever it is told", async () => {
    await pedir('PUT', `${R()}/conteudo/identificacao`, { nome: 'OUTRA PESSOA', exterior: false });
    // The rest of the form is saved; only the name is put back to the taxpayer's.
    expect((await ler()).identificacao).toEqual({ nome: 'ANA BEATRIZ MOURA', exterior: false });
  });

  it("imports a person's self-employment records in place of those he has", async () => {
    const importar = (cpfContribuinte: string, sessao = pedir) =>
      sessao('PUT', `${R()}/atualiza-conteudo`, { destino: 'TipoCarneLeao', arquivo: { cpfContribuinte } });
    // Last year's data have brought the payer's name.
    await incluir('rendimentos', { tipo: 'RendimentoPJ', rendimentoDe: 'T', cpfCnpjFontePagadora: '11.444.777/0001-61' });
    // The income put in before has the payer but no amount, and it doesn't keep the payer's income
    // from being imported.
    const primeira = await importar(CPF);
    expect(primeira.corpo).toMatchObject({ codigo: null, rendimentosPF: 9, rendimentosPJ: 1 });
    // The nine monthly records are taken again, but the payer's income is there by now and is not
    // imported twice.
    expect((await importar(CPF)).corpo).toMatchObject({ rendimentosPF: 9, rendimentosPJ: 0, mensagem: 'rendimentos-pj' });
    // Nobody in the declaration has this cpf yet. The loop below adds the person, and then the
    // same import works.
    expect((await importar('52998224725')).corpo).toMatchObject({ codigo: 'ER01', message: 'familiar-nao-encontado' });
    for (const cpf of ['529.982.247-25', '390.533.447-05']) {
      await incluir('terceiros', { ...dependente, cpf });
      expect((await importar(cpf.replace(/\D/g, ''))).corpo).toMatchObject({ rendimentosPF: 9, rendimentosPJ: 1 });
    }
    // Three people with nine monthly records and one income from a company each make 30. The
    // repeated import has added nothing, nor does the income from the start count as an extra one.
    expect((await ler()).rendimentos).toHaveLength(30);
    const fraca = await servidor.entrar({ nivelAcesso: 'codigo-acesso' });
    expect((await importar(CPF, fraca)).corpo).toMatchObject({ message: 'sem-autorizacao-importacao' });
    const relatorio = await pedir('GET', `${R()}/relatorios/consolidacao-rendimento-pf`);
    // These are the figures of one person's import: what was imported for the family is not mixed
    // into them.
    expect(relatorio.corpo[0].itens[0]).toMatchObject({
      periodo: 'A',
      rendimentos: { total: '18.000,00' },
      impostoPago: '1.797,42',
    });
  });

  it('is open to its own session alone', async () => {
    const semDireito = await servidor.entrar({ permissions: ['listar-declaracoes'] });
    // Another year than the session's, another person, and a session that may only list
    // declarations, tried for reading and for deleting.
    const respostas: Resposta[] = [
      await pedir('GET', R(2022)),
      await pedir('GET', R(2023, '98765432100')),
      await semDireito('GET', R()),
      await semDireito('DELETE', R()),
    ];
    expect(respostas.map(({ status }) => status)).toEqual([403, 403, 403, 403]);
    // The refused deletion has left the declaration there, so its owner can still delete it.
    expect(await pedir('DELETE', R())).toMatchObject({ status: 204 });
    expect(await pedir('GET', R())).toMatchObject({ status: 404 });
  });

  it('loses nothing to writers at the same time', async () => {
    const outro = await servidor.entrar();
    // The requests start without waiting for each other and alternate between two sessions of the
    // same person.
    const escritas = Array.from({ length: 40 }, (_, indice) =>
      (indice % 2 ? pedir : outro)('POST', `${R()}/conteudo/rendimentos`, salario),
    );
    const ids = (await Promise.all(escritas)).map(({ corpo }) => corpo.id);
    const declaracao = await ler();
    // Sorted on both sides, since the order in which the records arrive isn't fixed.
    expect(declaracao.rendimentos.map(({ id }: { id: string }) => id).sort()).toEqual(ids.sort());
    // 40 × 100.000,00: the summary counts every record, so no change was computed from a
    // declaration that lacked another's.
    expect(declaracao.resumo.rendimentosTributaveis.totalRendimentosTributaveis).toBe('4.000.000,00');
  });
});
