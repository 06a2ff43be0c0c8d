/*
 * Checks the reference data through real requests to one test server that all the cases share. It
 * is opened before the first case and closed after the last, and the cases only read, so their
 * order doesn't matter.
 */
import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import { ServidorDeTeste } from '../../testes/servidor-de-teste';
import { exercicioAtual } from '../sessao/exercicios';

let servidor: ServidorDeTeste;

beforeAll(async () => {
  servidor = await ServidorDeTeste.abrir();
});
afterAll(() => servidor.fechar());

/**
 * Gives back the body alone; cases that care about the status call `servidor.pedir` directly.
 */
const obter = async (caminho: string) => (await servidor.pedir('GET', `sistema/${caminho}`)).corpo;
const codigos = (tabela: { codigo: string }[]) => tabela.map(({ codigo }) => codigo);

const ate2019 =
  'bancos tipos-bens-direitos ocupacoes-principais naturezas-ocupacao tipos-dependencia tipos-pagamento tipos-doacoes ' +
  'tipos-dividas-onus tipos-rendimento-trib-exclusiva tipos-rendimento-isento codigos-ocorrencia-rendimento-pf ' +
  'tipos-doacoes-eca uf-municipios-eca';
/**
 * Builds on the 2019 list, so a name added there is also expected in 2021 and, through the third
 * row below, in 2023.
 */
const ate2021 = `${ate2019} bancos-bens-direitos tipos-doacoes-idoso uf-municipios-idoso`;

describe('domain tables', () => {
  it.each([
    [2018, ate2019],
    [2021, ate2021],
    [2023, `${ate2021} grupo-bens`],
  ])('of %i are there before a login, none empty', async (exercicio, nomes) => {
    for (const nome of nomes.split(' ')) {
      const tabela = await obter(`dominios/${nome}/${exercicio}`);
      // `Object.keys` suits both shapes of table: a list, and an object keyed by group, as
      // `tipos-bens-direitos` is in 2022. The name is passed along so that a failure tells which
      // table was empty.
      expect(Object.keys(tabela), nome).not.toHaveLength(0);
    }
  });

  it('follow the codes that each exercise knows', async () => {
    const isentos = async (exercicio: number) => codigos(await obter(`dominios/tipos-rendimento-isento/${exercicio}`));
    expect(await isentos(2020)).toEqual(expect.arrayContaining(['26']));
    // With a single code, `not` and `arrayContaining` mean that this code is absent.
    expect(await isentos(2020)).not.toEqual(expect.arrayContaining(['99']));
    expect(await isentos(2021)).not.toEqual(expect.arrayContaining(['27']));
    // The back end itself makes such records.
    expect(await isentos(2022)).toEqual(expect.arrayContaining(['27']));
    expect(await isentos(2023)).toEqual(expect.arrayContaining(['28', '99']));
    expect(codigos(await obter('dominios/tipos-bens-direitos/2019'))).not.toContain('81');
    expect(codigos((await obter('dominios/tipos-bens-direitos/2022'))['07'])).toContain('11');
    expect((await servidor.pedir('GET', 'sistema/dominios/grupo-bens/2021')).status).toBe(404);
    // One year past the current exercise is the nearest that must be refused, and it moves along
    // with `exercicioAtual`.
    expect((await servidor.pedir('GET', `sistema/dominios/bancos/${exercicioAtual + 1}`)).status).toBe(404);
  });
});

describe('message sets', () => {
  it('let a declaration with warnings be delivered, and none with open fields', async () => {
    const { gerais } = await obter('mensagens/gerais');
    const tipos = (chaves: string[]) => chaves.map((chave) => gerais[chave].tipo);
    // Comparing sets demands that all the listed keys share one type: a single 'aviso' among them
    // would add a second member and fail.
    expect(new Set(tipos(['obrigatorio', 'formato', 'valorInvalido', 'invalido', 'validarCPF']))).toEqual(new Set(['pendencia']));
    expect(new Set(tipos(['avisoPortadorDoencaGrave', 'avisoNaturezaOcupacao', 'avisoNaturezaOcupacaoEspolio']))).toEqual(
      new Set(['aviso']),
    );
    expect(new Set(tipos(['if', 'anyOf', 'oneOf']))).toEqual(new Set(['falha']));
    // Their errors bring a text with the amount, which a served one would hide.
    expect(gerais).not.toHaveProperty('validarValorMensalParcelaIsenta65');
  });

  it('open the dialog on the monthly limit from 2021', async () => {
    // The `?.` lets a missing message give `undefined` instead of an error, which is the result
    // expected for 2020.
    const limite = async (exercicio: number) =>
      (await obter(`mensagens/${exercicio}`)).rendimentoRRA.parcelaIsenta.validarValorMensalParcelaIsenta65?.tipo;
    // 2020 and 2021 are the two sides of the change, so a shift by one year in either direction
    // fails.
    expect([await limite(2020), await limite(2021)]).toEqual([undefined, 'alert']);
  });
});

it('gives the dates of each delivery period', async () => {
  for (const [exercicio, dataLimitePrimeiraQuota, ultimoDia] of [
    [2018, '31/03/', '30/04/'],
    [2019, '31/03/', '30/04/'],
    [2020, '10/06/', '30/06/'],
    [2021, '10/05/', '31/05/'],
    [2022, '10/05/', '31/05/'],
    [2023, '10/05/', '31/05/'],
  ] as const) {
    const datas = { dataLimitePrimeiraQuota, dataLimiteParcelamentoQuota: ultimoDia, dataHoraLimiteTransmissao: ultimoDia };
    // `toMatchObject` compares these three dates and ignores the other fields of the answer.
    expect(await obter(`processamento/datas/${exercicio}`)).toMatchObject(datas);
  }
  expect(await obter('exercicio-atual')).toBe(exercicioAtual);
});

it('leads nowhere but to pages that open', async () => {
  const servidos = JSON.stringify([await obter('processamento/links/2023'), await obter('processamento/mensagens')]);
  // Searching the serialized text finds a `url` at any depth, so links in new groups are covered
  // too.
  const enderecos = [...servidos.matchAll(/"url":"([^"]+)"/g)].map(([, endereco]) => endereco);
  // Without this minimum, a pattern that matched nothing would leave the loop empty and the case
  // would pass.
  expect(enderecos.length).toBeGreaterThan(10);
  for (const endereco of enderecos) {
    // The address is compared along with the status so that a failure names the page.
    expect([endereco, (await fetch(`${endereco}/?token=x`)).status]).toEqual([endereco, 200]);
  }
});
