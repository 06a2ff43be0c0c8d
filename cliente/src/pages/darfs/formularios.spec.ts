import { DadosDarfs } from '@services/declaracao/darf';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { quantiaEmOrdem } from '@services/declaracao/valores-de-fora';

import { Formulario, formulariosDa, mensagemDarf, outroDarf, ParametroExtrato, venceu } from './formularios';

const nomeContribuinte = 'CARLA';
const darfZEFO = { url: '', valorDarfZEFO: 10, nomeContribuinte };
const fundo = { url: '', valor: 1, nomeContribuinte, tipoFundo: 'ESTADUAL', numeroReferencia: '38.100.200/0001-99' };
const TODOS: DadosDarfs = {
  ehPeriodoEntregaDeclaracao: true,
  possuiDarfZEFO: true,
  darfZEFO,
  darfMAED: { url: '', urlNotificacao: '', valorDarfMAED: 20, nomeContribuinte, dataVencimento: '16/09/2023' },
  darfsECA: [fundo],
  darfsIdoso: [fundo],
  darfAuxilioEmergencial: [{ url: '' }],
};
/**
 * The due date comes without its year: '31/05/' and the exercicio 2023 make 31/05/2023.
 */
const listar = (dados: DadosDarfs, parametro?: ParametroExtrato) =>
  formulariosDa({ exercicio: 2023 } as DeclaracaoExtrato, dados, { dataVencimentoDarf: '31/05/' }, parametro);
/**
 * The emergency aid form carries no parametros, so it is named here by hand.
 */
const tipos = (formularios: Formulario[]) => formularios.map(({ parametros }) => parametros?.tipoDarf ?? 'auxilio');

describe('payment forms', () => {
  // The pattern /^$/ demands an empty text: when nothing particular was asked for, no other form
  // needs mentioning. Donations and aid are not taken for the other one: asking for the tax drops
  // just maed, asking for the fine drops cota and the aid.
  it.each([
    [undefined, ['cota', 'eca', 'idoso', 'maed', 'auxilio'], /^$/],
    ['mostraDarfZefo', ['cota', 'eca', 'idoso', 'auxilio'], /também tem multa/],
    ['mostraDarfMaed', ['eca', 'idoso', 'maed'], /também tem imposto/],
  ] as const)('are those that were asked for, with a word about the other one: %s', (parametro, esperados, outro) => {
    expect(tipos(listar(TODOS, parametro))).toEqual(esperados);
    expect(outroDarf(TODOS, parametro)).toMatch(outro);
  });

  // After the name come: within the delivery period, automatic debit, debit from the first quota
  // on, the expected message, and whether the tax form is offered. Only the first row hides it,
  // since the bank then pays every quota.
  it.each([
    ['the bank pays by itself', true, true, true, 'o Darf do imposto não será impresso', false],
    ['the bank pays from the second quota on', true, true, false, '', true],
    ['the bank did not pay in time', false, true, true, 'acréscimos legais', true],
  ])('offer the tax unless %s', (_caso, noPrazo, debitoAutomatico, primeira, mensagem, oferecido) => {
    const debito = { debitoAutomatico, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: primeira };
    const dados = { ...TODOS, ehPeriodoEntregaDeclaracao: noPrazo, darfZEFO: { ...darfZEFO, ...debito } };
    const formularios = listar(dados);
    expect(mensagemDarf(dados, formularios)).toContain(mensagem);
    // Needed for the second row: toContain('') passes for any text, so this is what proves that
    // there is no message.
    expect(!mensagemDarf(dados, formularios)).toBe(!mensagem);
    expect(tipos(formularios).includes('cota')).toBe(oferecido);
  });

  // A text with a comma is read the Brazilian way, one with just a point as a decimal number, so
  // both spellings give 2.418,75. A missing amount becomes 0,00.
  it('show amounts however the back end writes them', () =>
    expect([10, 2418.7, '2.418,75', '2418.75', undefined].map(quantiaEmOrdem)).toEqual([
      ...['10,00', '2.418,70', '2.418,75', '2.418,75', '0,00'],
    ]));

  it('say after an amendment that they may have been paid already', () => {
    const retificadora = { exercicio: 2023, declaracaoTransmitida: { tipo: 'R' } } as DeclaracaoExtrato;
    const formularios = formulariosDa(retificadora, TODOS, {});
    expect(formularios[0].depois).toContain('só do que falta');
    // The tax comes first and may be owed in part, so its advice is to pay the difference. The
    // four others are warned against paying twice.
    expect(formularios.map(({ antes }) => antes)).toEqual([
      expect.stringContaining('pague só o que falta'),
      ...Array(4).fill(expect.stringContaining('não pague de novo')),
    ]);
  });

  it('can be paid until the end of their last day, and without one as long as the back end issues them', () => {
    // The gap skips the eca form, so doacao is the idoso one, for which no due date was given.
    const [imposto, , doacao] = listar(TODOS);
    expect([imposto.vencimento, doacao.vencimento]).toEqual(['31/05/2023', 'data não cadastrada no processamento']);
    // Months count from zero in Date: 4 is May and 5 is June, so these two lines are the due day
    // and the day after.
    expect(venceu(imposto, new Date(2023, 4, 31))).toBe(false);
    expect(venceu(imposto, new Date(2023, 5, 1))).toBe(true);
    // A form whose date is just the placeholder text is never overdue, not even in 2099.
    expect(venceu(doacao, new Date(2099, 0, 1))).toBe(false);
  });
});
