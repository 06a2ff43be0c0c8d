/*
 * Swaps the incomes a declaration holds for the taxpayer or one dependant for those found in the
 * informes. Session level, ownership of the cpf and existence of informes are checked in that
 * order, and the declaration stays untouched unless all three pass. The new list is then built
 * aside and assigned in one step, and the returned counts cover only what was put in.
 */
import { soDigitos } from '../cadastros/digitos';
import type { Sessao } from '../sessao/sessao';
import type { Declaracao, Registro } from './declaracao';
import { novoId } from './identificador';
import { carneLeao, temInformes } from './informes';

/** What the import page reads; `message` and `mensagem` name texts of the page. */
interface ResultadoImportacao {
  codigo: string | null;
  message?: string;
  mensagem?: string;
  rendimentosPF: number;
  rendimentosPJ: number;
  possuiRendimentoPJNaoImportado: boolean;
  ocupacaoPrincipal?: string;
  registroProfissional?: string;
}

const recusar = (message: string): ResultadoImportacao => ({
  codigo: 'ER01',
  message,
  rendimentosPF: 0,
  rendimentosPJ: 0,
  possuiRendimentoPJNaoImportado: false,
});

/** Last year's data bring a payer's name alone. */
const comValor = (registro: Registro): boolean =>
  Object.values(registro).some((valor) => /^[\d.]+,\d\d$/.test(String(valor)) && valor !== '0,00');

/** Puts a person's self-employment records in place of those that the declaration has of him. */
export function importarCarneLeao(declaracao: Declaracao, sessao: Sessao, pedido: Registro): ResultadoImportacao {
  const { cpfContribuinte: cpf, dataAtualizacao } = pedido;
  if (sessao.nivelAcesso !== 'certificado') {
    return recusar('sem-autorizacao-importacao');
  }
  const dependente = declaracao.terceiros.find((pessoa) => pessoa.tipo === 'Dependente' && soDigitos(pessoa['cpf']) === cpf);
  if (cpf !== sessao.sub && !dependente) {
    return recusar('familiar-nao-encontado');
  }
  if (!temInformes(String(cpf))) {
    return { codigo: null, rendimentosPF: 0, rendimentosPJ: 0, possuiRendimentoPJNaoImportado: false };
  }
  const { rendimentosPF, rendimentosPJ, ...ocupacao } = carneLeao(String(cpf));
  const pessoa = dependente ? { rendimentoDe: 'D', idTerceiro: dependente.id } : { rendimentoDe: 'T' };
  // For the taxpayer `dependente` is undefined, so only records without an `idTerceiro` match.
  const dele = (registro: Registro) =>
    registro['rendimentoDe'] === pessoa.rendimentoDe && registro['idTerceiro'] === dependente?.id;
  const daqui = declaracao.rendimentos.filter((registro) => registro.tipo === 'RendimentoPJ' && dele(registro));
  // A payer counts as filled in once one of this person's records from it has an amount other than
  // "0,00". If payers A and B come in and A already has "1.500,00", only B is imported: 1 < 2 sets
  // the flag, and A's record stays.
  const preenchidos = new Set(daqui.filter(comValor).map(({ cpfCnpjFontePagadora }) => cpfCnpjFontePagadora));
  const novosPJ = rendimentosPJ.filter(({ cpfCnpjFontePagadora }) => !preenchidos.has(cpfCnpjFontePagadora));
  const possuiRendimentoPJNaoImportado = novosPJ.length < rendimentosPJ.length;
  const vindos = new Set(novosPJ.map(({ cpfCnpjFontePagadora }) => cpfCnpjFontePagadora));
  // Holds the record objects themselves, matched by identity below. Every RendimentoPF of the
  // person goes, but a RendimentoPJ goes only if its payer is coming in again.
  const substituidos = new Set([
    ...declaracao.rendimentos.filter((registro) => registro.tipo === 'RendimentoPF' && dele(registro)),
    ...daqui.filter(({ cpfCnpjFontePagadora }) => vindos.has(cpfCnpjFontePagadora)),
  ]);
  // Spread order matters: person, date and fresh id override what the imported record brings.
  declaracao.rendimentos = [
    ...declaracao.rendimentos.filter((registro) => !substituidos.has(registro)),
    ...[...rendimentosPF, ...novosPJ].map((registro) => ({ ...registro, ...pessoa, dataAtualizacao, id: novoId() })),
  ];
  return {
    codigo: null,
    rendimentosPF: rendimentosPF.length,
    rendimentosPJ: novosPJ.length,
    possuiRendimentoPJNaoImportado,
    ...(possuiRendimentoPJNaoImportado && { mensagem: 'rendimentos-pj' }),
    ...(!dependente && ocupacao),
  };
}
