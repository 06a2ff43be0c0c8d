/*
 * Runs aConferir on one saved record at a time and checks which warning comes out, or that none
 * does. The rows spread a few shared fixtures and override the members that tip a rule over or
 * hold it back. One test body then gives out ids, builds a declaration around the record and looks
 * for a fragment of the warning.
 */
import { aConferir } from './a-conferir';
import { Declaracao, Registro } from './declaracao';

/**
 * The rule on missing tax starts above twice this amount, 49.503,48, which the 60.000,00 of
 * semImposto exceeds. An exempt part that reaches the limit itself silences the warning about two
 * kinds of income.
 */
const valores = { limiteAnualParcelaIsenta: '24.751,74' } as Parameters<typeof aConferir>[0]['valores'];
const filha = { id: 'f', tipo: 'Dependente', cpf: '529.982.247-25' };
const escola = { tipo: 'Pagamento', codigo: '01', despesaRealizadaCom: 'T', cpfCnpjBeneficiario: '1', valorPago: '3.000,00' };
const plano = { ...escola, codigo: '26' };
const medico = { ...escola, codigo: '10' };
const caixa = {
  tipo: 'RendimentoPF',
  tipoOcorrencia: 'Deducao',
  codigoOcorrencia: '08',
  mes: '1',
  rendimentoDe: 'T',
  valor: '900,00',
};
/**
 * Has the 900,00 and the month of the cash book. A consultation of 900,00 just covers either, as
 * the rule warns only above the income; for this tax the month must agree, too.
 */
const darf = { ...caixa, tipoOcorrencia: 'CarneLeao', codigoOcorrencia: '09' };
const consulta = { ...caixa, tipoOcorrencia: 'Rendimento', codigoOcorrencia: '01' };
const poupanca = { tipo: 'RendimentoIsento', codigo: '12', cpfCnpjFontePagadora: '2', valor: '80,00', rendimentoDe: 'T' };
/**
 * The tax is plausible: 27,5% of 90.000,00 is 24.750,00. Raised to 80.000,00 it passes that bound
 * but not the income, so the warning about the rate is reached and not the one before it.
 */
const pensao = { tipo: 'RendimentoPJ', rendimentoDe: 'T', rendimentoRecebidoPJ: '90.000,00', impostoRetido: '8.000,00' };
const semImposto = { ...pensao, rendimentoRecebidoPJ: '60.000,00', impostoRetido: '' };
/**
 * Without an amount it works by its presence alone: beside it, two salaries that differ are no
 * longer taken for one paper entered twice.
 */
const parcela = { tipo: 'RendimentoIsento', codigo: '10', rendimentoDe: 'T' };
const banco = { tipo: 'BemDireito', chaveBem: 'k' };
/**
 * Bought in 2014, before 2022, the year that the rule derives from exercise 2023. It warns only if
 * the earlier value is zero, so 9,00 is enough to silence it.
 */
const casa = {
  tipo: 'BemDireito',
  dadosComplementares: { dataAquisicao: '05/06/2014' },
  situacaoAnoCalendario: '300.000,00',
};

// The first warning that holds wins, so a row must get past the earlier ones to reach its own.
// Salaries of 90.000,00 and 9,00 with the same tax of 8.000,00 give the text on similar incomes;
// with an exempt part beside them, the one on the repeated tax.
it.each<[string, Registro, Registro[], string]>([
  ['a second school under the taxpayer', escola, [{ ...escola, valorPago: '1,00' }], 'outro pagamento'],
  ['the second school under its child', { ...escola, despesaRealizadaCom: 'D', idTerceiro: 'f' }, [escola], ''],
  ['one receipt twice', medico, [medico], 'outro pagamento'],
  ['one bill under two codes', medico, [{ ...medico, codigo: '21' }], 'outro pagamento'],
  ['another bill of one doctor', medico, [{ ...medico, valorPago: '1,00' }], ''],
  ['one health plan on two papers', plano, [{ ...plano, valorPago: '1,00' }], 'outro pagamento'],
  [
    'one alimony under two children',
    { ...escola, codigo: '30', idTerceiro: 'a' },
    [{ ...escola, codigo: '30' }],
    'outro pagamento',
  ],
  ['the cash book of who has no work', caixa, [{ ...consulta, rendimentoDe: 'D', idTerceiro: 'f' }], 'faltam rendimentos'],
  ['a cash book beside rents', caixa, [{ ...consulta, codigoOcorrencia: '02' }], 'faltam rendimentos'],
  ['a cash book of who is paid by companies', caixa, [pensao], ''],
  ['a cash book below the work of the year', caixa, [{ ...consulta, mes: '2' }], ''],
  ['tax of another month', darf, [{ ...consulta, mes: '2' }], 'faltam rendimentos'],
  ['the pre-filled salary and its paper', pensao, [{ ...pensao, rendimentoRecebidoPJ: '9,00' }], 'rendimentos parecidos'],
  [
    'an exempt pension among the salaries, too',
    { ...pensao, cpfCnpjFontePagadora: '2', rendimentoRecebidoPJ: '80,00', impostoRetido: '' },
    [{ ...poupanca, codigo: '10' }],
    'em outro tipo',
  ],
  [
    'the second of two pensions that fill the limit',
    { ...pensao, cpfCnpjFontePagadora: '2', rendimentoRecebidoPJ: '24.751,74', impostoRetido: '' },
    [{ ...parcela, cpfCnpjFontePagadora: '2', valor: '24.751,74' }],
    '',
  ],
  ['the taxed part of a pension', pensao, [parcela, { ...pensao, rendimentoRecebidoPJ: '9,00', impostoRetido: '' }], ''],
  ['one tax in both parts', pensao, [parcela, { ...pensao, rendimentoRecebidoPJ: '9,00' }], 'O mesmo IR na fonte'],
  [
    'one tax before and after an illness',
    { ...parcela, codigo: '11', valor: '50.000,00', impostoRetido: '8.000,00' },
    [pensao],
    'O mesmo IR na fonte',
  ],
  ['a tax with a zero too many', { ...pensao, impostoRetido: '80.000,00' }, [], 'mais de 27,5%'],
  ['a 13th salary below its tax', { ...pensao, irrfSobreDecimoTerceiroSalario: '1,00' }, [], 'o imposto na fonte é maior'],
  [
    'years paid as one month',
    { tipo: 'RendimentoRRA', rendimentoDe: 'T', valor: '60.000,00', opcaoTributacao: 'E', numeroMeses: '1,0' },
    [],
    'número de meses',
  ],
  ['a salary without tax', semImposto, [], 'sem IR na fonte'],
  ['a part whose tax stands with the other', semImposto, [pensao, parcela], ''],
  ['an income entered with its asset, too', banco, [poupanca, { ...poupanca, chaveBem: 'k' }], 'rendimentos parecidos'],
  [
    'a house bought years ago, and worth nothing then',
    { ...casa, situacaoAnoCalendarioAnterior: '0,00' },
    [],
    'A data de aquisição',
  ],
  ['a house whose value has grown', { ...casa, situacaoAnoCalendarioAnterior: '9,00' }, [], ''],
  [
    'the equal incomes of two other assets',
    banco,
    [
      { ...poupanca, chaveBem: 'a' },
      { ...poupanca, chaveBem: 'b' },
    ],
    '',
  ],
])('looks again at %s', (_, salvo, outros, texto) => {
  const registro = { id: 'r', ...salvo };
  // The rules tell a record from its twins by id alone: without different ids, an exact copy such
  // as the second receipt would be taken for the record itself.
  const todos = [registro, ...outros.map((outro, indice) => ({ id: `o${indice}`, ...outro }))];
  // One list serves as incomes and payments, since no row mixes the two. An asset lands among the
  // incomes as well, but has no amount there and so resembles none.
  const declaracao = { exercicio: 2023, terceiros: [filha], rendimentos: todos, pagamentos: todos } as unknown as Declaracao;
  // An empty text stays an empty string and demands that there be no warning at all; containing an
  // empty fragment would be true of any warning.
  expect(aConferir({ registro, declaracao, valores })).toEqual(texto && expect.stringContaining(texto));
});
