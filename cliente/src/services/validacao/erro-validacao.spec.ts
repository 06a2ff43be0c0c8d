/*
 * Sends raw schema errors through the two steps that place them: `caminhosDoErro` settles the path
 * and the rule, then `ErroValidacao` splits them into record, item and field. The rows vary where
 * the rule stands, because the record is named after the rule if possible and after the data path
 * otherwise.
 */
import { caminhosDoErro } from './caminho-erro';
import { ErroValidacao } from './erro-validacao';
import { ErroEsquema } from './esquema';

type Caso = [erro: Partial<ErroEsquema>, chave: string, lugar: Partial<ErroValidacao>];

/**
 * Here `data` overrides both paths, yet the list and the index, `bens` and 3, are still read from
 * the error's own `dataPath`.
 */
const bancaria: Partial<ErroEsquema> = {
  keyword: 'requerido',
  dataPath: '.bens[3].dadosComplementares',
  data: {
    customDataPath: '.bens[3].dadosComplementares.operacao',
    schemaPath: 'bemContaBancaria-2020/operacao',
  },
};
/**
 * A list inside a record gives the data path two indices: the first, 2, is the record's place and
 * the last, 1, the row within it.
 */
const pensao = 'rendimentoRRA-2020/properties/pensaoAlimenticia/items';

// In the `switch` row the field is the sixth part of the rule's path, `codigo`; a rule starting
// with `#` names no record, so `terceiros` stands in.
describe('place and key of an error', () => {
  it.each<Caso>([
    [
      { keyword: 'format', dataPath: '.terceiros[0].cpf', schemaPath: 'dependente-2022/properties/cpf/format' },
      'dependente.cpf.formato',
      { ficha: 'dependente', nome: 'cpf', colecao: 'terceiros', indiceItem: 0 },
    ],
    [
      { keyword: 'format', dataPath: '.terceiros[0].cpf', schemaPath: '#/properties/cpf/format' },
      'terceiros.cpf.formato',
      { ficha: 'terceiros', nome: 'cpf', colecao: 'terceiros', indiceItem: 0 },
    ],
    [
      {
        keyword: 'required',
        dataPath: '.terceiros[12]',
        schemaPath: 'dependente-2022/required',
        params: { missingProperty: 'nome' },
      },
      'dependente.nome.obrigatorio',
      { ficha: 'dependente', nome: 'nome', indiceItem: 12 },
    ],
    [
      {
        keyword: 'required',
        dataPath: ".identificacao['enderecoBrasil']",
        schemaPath: 'enderecoBrasil-2018/required',
        params: { missingProperty: 'cep' },
      },
      'identificacao.enderecoBrasil.cep.obrigatorio',
      { ficha: 'identificacao', subFicha: 'enderecoBrasil', nome: 'cep', indiceItem: undefined },
    ],
    [
      { keyword: 'enum', dataPath: '.pagamentos[1].codigo', schemaPath: 'pagamento-2020/switch/3/then/properties/codigo/enum' },
      'pagamento.codigo.valorInvalido',
      { ficha: 'pagamento', nome: 'codigo', indiceItem: 1 },
    ],
    [
      bancaria,
      'bemContaBancaria.operacao.obrigatorio',
      { ficha: 'bemContaBancaria', nome: 'operacao', colecao: 'bens', indiceItem: 3 },
    ],
    [
      {
        keyword: 'required',
        dataPath: '.rendimentos[2].pensaoAlimenticia[1]',
        schemaPath: `${pensao}/required`,
        params: { missingProperty: 'valor' },
      },
      'rendimentoRRA.pensaoAlimenticia.valor.obrigatorio',
      { ficha: 'rendimentoRRA', subFicha: 'pensaoAlimenticia', subFichaIndiceItem: 1, nome: 'valor', indiceItem: 2 },
    ],
  ])('%o → %s', (parcial, chave, lugar) => {
    const esquema = { schemaPath: '', ...parcial } as ErroEsquema;
    const caminhos = caminhosDoErro(esquema);
    // The third argument matters for `bancaria`: its own `schemaPath` is empty here, and the
    // record would be called `bens` instead of `bemContaBancaria`.
    const erro = new ErroValidacao(caminhos.dados, esquema, caminhos.esquema);
    expect(erro.chaveErroComPrefixo).toBe(chave);
    expect(erro).toMatchObject(lugar);
  });
});
