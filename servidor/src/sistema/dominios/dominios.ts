/*
 * Finds a reference table by name and gives its content for one exercise. obterDominio checks the
 * name, then the first exercise, then calls the content if it is a function, and last narrows an
 * array to the entries of that exercise. Adding a table takes one entry in `tabelas`, which also
 * puts its name into nomesDominios.
 */
import { bancos, bancosBensDireitos } from './bancos';
import { grupoBens, tiposBensDireitos, tiposDividasOnus } from './bens';
import { fundosCriancaAdolescente, fundosIdoso, tiposFundo } from './fundos';
import { tiposDoacoes, tiposPagamento } from './pagamentos';
import { naturezasOcupacao, ocupacoesPrincipais, tiposDependencia } from './pessoas';
import { codigosOcorrenciaPF, tiposRendimentoExclusivo, tiposRendimentoIsento } from './rendimentos';
import { doExercicio } from './tabela';

/** Every table with the first exercise that has it, and its content, or what gives the content of an exercise. */
const tabelas: Record<string, [desde: number, conteudo: object | ((exercicio: number) => object)]> = {
  bancos: [2018, bancos],
  'bancos-bens-direitos': [2020, bancosBensDireitos],
  'tipos-bens-direitos': [2018, tiposBensDireitos],
  'grupo-bens': [2022, grupoBens],
  'ocupacoes-principais': [2018, ocupacoesPrincipais],
  'naturezas-ocupacao': [2018, naturezasOcupacao],
  'tipos-dependencia': [2018, tiposDependencia],
  'tipos-pagamento': [2018, tiposPagamento],
  'tipos-doacoes': [2018, tiposDoacoes],
  'tipos-dividas-onus': [2018, tiposDividasOnus],
  'tipos-rendimento-trib-exclusiva': [2018, tiposRendimentoExclusivo],
  'tipos-rendimento-isento': [2018, tiposRendimentoIsento],
  'codigos-ocorrencia-rendimento-pf': [2018, codigosOcorrenciaPF],
  'tipos-doacoes-eca': [2018, tiposFundo],
  'uf-municipios-eca': [2018, fundosCriancaAdolescente],
  'tipos-doacoes-idoso': [2020, tiposFundo],
  'uf-municipios-idoso': [2020, fundosIdoso],
};

/**
 * Lists names whatever the exercise, so a name from here can still give undefined: 'grupo-bens'
 * does for 2021.
 */
export const nomesDominios = Object.keys(tabelas);

export function obterDominio(nome: string, exercicio: number): object | undefined {
  // Object.hasOwn keeps inherited names such as 'toString' from passing for tables. An unknown
  // name starts at Infinity, so it ends in the same undefined as an exercise that comes too early.
  const [desde, conteudo] = Object.hasOwn(tabelas, nome) ? tabelas[nome] : [Infinity, []];
  if (exercicio < desde) {
    return undefined;
  }
  const itens = typeof conteudo === 'function' ? conteudo(exercicio) : conteudo;
  return Array.isArray(itens) ? doExercicio(itens, exercicio) : itens;
}
