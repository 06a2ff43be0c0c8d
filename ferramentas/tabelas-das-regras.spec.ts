/*
 * Holds together what the validation rules, the back end and the client's pages each state about
 * the same things. The rules' schemas are the measure: `esquemaDe` finds the one in force for an
 * exercise, and `admitidos` reads the codes it allows in a field. Tables, questions about assets,
 * deductions, amounts and numbers of quotas are then compared with them, mostly once for each
 * exercise. The few differences that are meant to exist stand in lists of their own, so a new code
 * in one place fails here until the others follow.
 */
import { Decimal } from 'decimal.js';
import { describe, expect, it } from 'vitest';

import { tipoDoBem } from '../cliente/src/pages/bens/tipos-bens';
import { quotasDe } from '../cliente/src/pages/informacoes-bancarias/quotas';
import { deducoes } from '../servidor/src/calculo/deducoes';
import { escrever, ler } from '../servidor/src/calculo/dinheiro';
import { Registros } from '../servidor/src/calculo/registros';
import { dividirEmQuotas } from '../servidor/src/calculo/resultado';
import { DOACOES, regrasDo } from '../servidor/src/calculo/tabelas';
import type { Declaracao } from '../servidor/src/declaracao/declaracao';
import { obterDominio } from '../servidor/src/sistema/dominios/dominios';
import type { ItemDominio } from '../servidor/src/sistema/dominios/tabela';
import { mensagensGerais } from '../servidor/src/sistema/mensagens/gerais';
import { mensagensDo } from '../servidor/src/sistema/mensagens/por-exercicio';
import { classesDosBens } from '../servidor/testes/classes-bens';
import type { Registro } from '../validacao/common/tipos';
import { exemplo, exercicios } from '../validacao/exemplos';
import { valoresPorExercicio } from '../validacao/exercicios';
import { codigosPorGrupo } from '../validacao/exercicios/2022/schemas/grupos-bens';
import { modulos } from '../validacao/modulos';
import { validate } from '../validacao/validate';

/**
 * The schemas of all modules in one object, by names such as `pagamento-2022`; of two with the
 * same name the later would win.
 */
const esquemas = Object.assign({}, ...modulos.map(({ schemas }) => schemas));

/** The rules of an exercise for a record. */
function esquemaDe(ficha: string, exercicio: number) {
  // A schema stays in force until a newer one replaces it: with versions for 2020 and 2022, the
  // exercise of 2021 gets that of 2020. This relies on `exercicios` being in ascending order.
  const ano = exercicios.findLast((ano) => ano <= exercicio && `${ficha}-${ano}` in esquemas);
  return esquemas[`${ficha}-${ano}`];
}

/** Codes that they admit in a field. */
const admitidos = (ficha: string, campo: string, exercicio: number): string[] =>
  esquemaDe(ficha, exercicio).properties[campo].enum;

/** Codes that the rules know and no table tells: nobody may choose them, and no list shows them. */
const semTexto: Record<string, string[]> = { 'tipos-rendimento-isento': ['88', '89', '98'] };
/** "Other" exempt income is 26 up to 2021 and 99 from 2022; the rules admit both. */
const outros = (exercicio: number) => (exercicio < 2022 ? '99' : '26');

/** Codes that are still offered where the rules have them no more: choosing one leads to what has taken its place. */
const levamAdiante: Record<string, string[]> = { 'codigos-ocorrencia-rendimento-pf': ['04'] };

// Each row names a table of the back end, then the record and the field whose codes it must
// explain.
describe.each([
  ['tipos-dependencia', 'dependente', 'codigo'],
  ['naturezas-ocupacao', 'identificacao', 'naturezaOcupacao'],
  ['tipos-rendimento-isento', 'rendimentoIsento', 'codigo'],
  ['tipos-rendimento-trib-exclusiva', 'rendimentoTribExclusiva', 'codigo'],
  ['codigos-ocorrencia-rendimento-pf', 'rendimentoPF', 'codigoOcorrencia'],
  ['tipos-pagamento', 'pagamento', 'codigo'],
  ['tipos-doacoes', 'doacao', 'codigo'],
  ['tipos-dividas-onus', 'dividaOnus', 'codigo'],
])('the table %s', (tabela, ficha, campo) => {
  it.each(exercicios)('has a text for each code that a record of %i may hold, and no other', (exercicio) => {
    // Only exempt incomes have a code for "other" that changes with the exercise, so one more code
    // is left out there: 26 for 2023, 99 for 2021.
    const mudos = [...(semTexto[tabela] ?? []), ...(ficha === 'rendimentoIsento' ? [outros(exercicio)] : [])];
    const servidos = (obterDominio(tabela, exercicio) as ItemDominio[]).map(({ codigo }) => codigo);
    const validos = admitidos(ficha, campo, exercicio).filter((codigo) => !mudos.includes(codigo));
    // The set keeps a code from being expected twice in exercises whose rules still admit one that
    // leads on to another. Both sides are sorted, as the order of a table isn't at stake.
    expect(servidos.sort()).toEqual([...new Set([...validos, ...(levamAdiante[tabela] ?? [])])].sort());
  });
});

it.each(exercicios)('a dependant may have the exempt incomes of %i that ask whose they are', (exercicio) => {
  const tabela = obterDominio('tipos-rendimento-isento', exercicio) as ItemDominio[];
  // The rules show the field for the person only with these codes, and the table must offer the
  // dependant, a "D" in `rendimentoDe`, with exactly the same ones.
  const perguntam: string[] = esquemaDe('rendimentoIsento', exercicio).properties.idTerceiro.showWhen.codigo;
  for (const { codigo, rendimentoDe } of tabela) {
    // The code stands on both sides so that a failure tells which one is wrong. An item without
    // `rendimentoDe` becomes the text "undefined", which has no capital D and counts as no.
    expect([codigo, String(rendimentoDe).includes('D')]).toEqual([codigo, perguntam.includes(codigo)]);
  }
});

describe('the tables of assets', () => {
  const codigos = (tabela: ItemDominio[]) => tabela.map(({ codigo }) => codigo);

  // Up to 2021 the assets have one flat list of codes; from 2022 the table is split by group, and
  // the next test takes over.
  it.each(exercicios.filter((ano) => ano < 2022))('have a text for each code of %i', (exercicio) => {
    const servidos = codigos(obterDominio('tipos-bens-direitos', exercicio) as ItemDominio[]);
    expect(servidos.sort()).toEqual(admitidos('bemDireito', 'codigo', exercicio).sort());
  });

  it.each(exercicios.filter((ano) => ano >= 2022))('have a text for each group of %i and its codes', (exercicio) => {
    const porGrupo = obterDominio('tipos-bens-direitos', exercicio) as unknown as Record<string, ItemDominio[]>;
    // Not sorted, unlike the other tables: within a group the codes must also come in the order of
    // the rules.
    expect(Object.fromEntries(Object.entries(porGrupo).map(([grupo, tabela]) => [grupo, codigos(tabela)]))).toEqual(
      codigosPorGrupo,
    );
    // The list of groups is a table of its own, and has to name the same groups as the table of
    // codes.
    expect(codigos(obterDominio('grupo-bens', exercicio) as ItemDominio[]).sort()).toEqual(Object.keys(codigosPorGrupo).sort());
  });

  it.each(exercicios)('ask on the page of %i for what the rules check', (exercicio) => {
    const classes = classesDosBens(exercicio);
    // The surplus member `sobra` provokes an error in the additional data, and the path of that
    // error tells which schema the rules apply to this class of asset.
    const registros = classes.map((classe) => ({ ...classe, tipo: 'BemDireito', dadosComplementares: { sobra: true } }));
    const erros = validate(`declaracao-${exercicio}`, { ...exemplo(exercicio), bens: registros })!;
    const regras = classes.map((classe, indice) => {
      // The closing bracket matters: without it the errors of `.bens[10]` would count for
      // `.bens[1]` too.
      const daqui = erros.filter(({ dataPath }) => dataPath.startsWith(`.bens[${indice}]`));
      // Takes the schema's name without its year: `abc-2022/additionalProperties` gives `abc`.
      // Without a match the name stays undefined, which stands for a class with no additional data
      // to check.
      const [, complemento] = /^(\w+)-\d+\/additional/.exec(daqui.map(({ schemaPath }) => schemaPath).join('\n')) ?? [];
      // The records don't say whose the asset is, so an error at `bemDireitoDe` shows that the
      // rules ask for it.
      const deDependente = daqui.some(({ data }) => data?.customDataPath?.endsWith('.bemDireitoDe'));
      return { ...classe, complemento, deDependente };
    });
    const pagina = classes.map((classe) => {
      const { complemento, deDependente = false } = tipoDoBem(classe);
      // Until 2021 nothing is checked of a plot of land.
      const livre = exercicio < 2022 && classe.codigo === '13';
      // Before 2020 the page's answer about the owner is set to false, as the rules are expected
      // not to ask for it then.
      return { ...classe, complemento: livre ? undefined : complemento, deDependente: deDependente && exercicio >= 2020 };
    });
    // Compared whole and in the same order, so a failure shows the class along with what differs.
    expect(pagina).toEqual(regras);
  });
});

/** They lower no income that is taxed: the first one lowers the tax itself, and the others are only told. */
const semDeducao = ['50', '60', '61', '62', '66', '70', '71', '72', '76', '99'];

describe('the back end', () => {
  it.each(exercicios)('deducts each payment of %i but those that never are', (exercicio) => {
    // The payment stands alone in an otherwise empty declaration, so a total above zero can only
    // come from its code.
    const deduzido = (codigo: string) => {
      const pagamentos = [{ tipo: 'Pagamento', codigo, despesaRealizadaCom: 'T', valorPago: '100,00' }];
      const declaracao = { terceiros: [], pagamentos, rendimentos: [], bens: [] } as unknown as Declaracao;
      return deducoes(new Registros(declaracao), exercicio, new Decimal(10000)).totalDeducoes.gt(0);
    };
    // What is left keeps the order of the schema, so `semDeducao` has to list its codes in that
    // order.
    expect(admitidos('pagamento', 'codigo', exercicio).filter((codigo) => !deduzido(codigo))).toEqual(semDeducao);
  });

  it.each(exercicios)('reckons in %i with the amounts of the rules, and tells them', (exercicio) => {
    const { deducaoMensalPorDependente, doacaoAcimaDe, doacaoPorEstatuto } = valoresPorExercicio[exercicio];
    // The rules give the amount for a month and the back end reckons with the year: 100,00 there
    // has to be 1200 here.
    expect(regrasDo(exercicio).porDependente).toEqual(ler(deducaoMensalPorDependente).times(12));
    expect(DOACOES.porEstatuto).toEqual(ler(doacaoPorEstatuto));
    const textos = { ...mensagensGerais, ...mensagensDo(exercicio) } as Registro;
    // The rules hold the limit that a donation must exceed, and the message tells the smallest
    // amount that does: a limit of 200,00 makes it 200,01.
    const menorDoacao = escrever(ler(doacaoAcimaDe).plus('0.01'));
    expect(textos['doacaoNaDeclaracao'].valorPago.valorMonetarioMaiorQue.texto).toContain(`R$ ${menorDoacao} `);
  });
});

// The amounts lie on both sides of the points where the number of quotas may change, a cent below
// and exactly on them.
it.each(['10,00', '99,99', '100,00', '149,99', '150,00', '399,99', '400,00', '9.000,00'])(
  'a tax of %s has as many quotas on the page as the rules and the back end take',
  (impostoPagar) => {
    const declaracao = exemplo(exercicios.at(-1)!);
    // Only the tax to pay is of interest, so the refund is set to zero to keep the summary from
    // holding both.
    Object.assign(declaracao['resumo'].completa, { impostoPagar, impostoRestituir: '0,00' });
    const numeros = Array.from({ length: 12 }, (_, indice) => String(indice + 1));
    // Tries 1 to 12 quotas and keeps those that the rules don't object to. Other errors of the
    // changed sample don't matter, and no errors at all count as agreement.
    const nasRegras = numeros.filter((quotas) => {
      const informacoesBancarias = { ...declaracao['informacoesBancarias'], quotas };
      const erros = validate(`declaracao-${declaracao['exercicio']}`, { ...declaracao, informacoesBancarias });
      return !erros?.some(({ keyword }) => keyword === 'validarNumeroQuotas');
    });
    // The back end accepts a number when it really divides the tax into that many quotas; a list
    // of another length means that it didn't follow the request.
    const noServidor = numeros.filter((quotas) => dividirEmQuotas(ler(impostoPagar), Number(quotas)).length === Number(quotas));
    const naPagina = quotasDe(ler(impostoPagar), valoresPorExercicio[exercicios.at(-1)!]).map(({ value }) => value);
    // Both lists in one comparison, so that a failure shows at once whether the rules, the back
    // end or both differ from the page.
    expect({ nasRegras, noServidor }).toEqual({ nasRegras: naPagina, noServidor: naPagina });
  },
);
