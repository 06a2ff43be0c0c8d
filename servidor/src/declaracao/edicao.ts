import { ehDoSistema } from '@services/validacao/registros-do-sistema';

import { recalcular } from '../calculo/recalcular';
import { Recusa } from '../recusa';
import type { Declaracao, Registro } from './declaracao';
import { conferirRegistro, conferirTipo, type FichaUnica } from './fichas';
import { novoId } from './identificador';
import type { Lista } from './tipos-registro';
import {
  espelharBemNosRendimentos,
  espelharRendimentoNoBem,
  excluirRendimentosDosBens,
  garantirChaves,
  tirarRendimentosDosBens,
} from './vinculos-bens';
import { conferirPessoa, excluirVinculosDePessoas, marcarDependentes } from './vinculos-pessoas';

/** As much as the records of incomes and payments hold of a name. */
const NOME = 60;
const NOMES = ['nomeFontePagadora', 'nomeBeneficiario'];

/** Registries, payers and other years know longer names, and nobody can shorten what a closed field shows. */
function caberNomes({ rendimentos, pagamentos }: Declaracao): void {
  for (const registro of [...rendimentos, ...pagamentos].filter(({ nomeRecuperadoBase }) => nomeRecuperadoBase === true)) {
    for (const nome of NOMES.filter((campo) => typeof registro[campo] === 'string')) {
      registro[nome] = (registro[nome] as string).slice(0, NOME).trimEnd();
    }
  }
}

/** What every change ends with, whoever made it. */
export function concluir(declaracao: Declaracao): Declaracao {
  caberNomes(declaracao);
  const calculada = recalcular(declaracao);
  // Also by what follows from their other records.
  marcarDependentes(calculada);
  return calculada;
}

function receber(declaracao: Declaracao, lista: Lista, corpo: unknown): Registro {
  const registro = conferirRegistro(corpo);
  if (lista === 'rendaVariavel') {
    registro.tipo ??= 'RendaVariavel';
  } else if (lista === 'rendimentos') {
    registro['dataAtualizacao'] ??= new Date().toISOString();
  }
  conferirTipo(registro, lista, declaracao.exercicio);
  if (ehDoSistema(registro)) {
    throw new Recusa(400, 'Este rendimento é calculado a partir das outras fichas e não pode ser informado');
  }
  return registro;
}

function encontrar(declaracao: Declaracao, lista: Lista, id: string): number {
  const indice = (declaracao[lista] ?? []).findIndex((registro) => registro.id === id);
  if (indice < 0) {
    throw new Recusa(404, 'O registro não existe mais na declaração.');
  }
  return indice;
}

const mesmoMes = (um: Registro) => (outro: Registro) =>
  ['mes', 'rendaVariavelDe', 'idTerceiro', 'tipoOcorrencia'].every((campo) => um[campo] === outro[campo]);

/** Adds a record and gives its new `id`. */
export function incluirRegistro(declaracao: Declaracao, lista: Lista, corpo: unknown): string {
  const registro = receber(declaracao, lista, corpo);
  // A month has one record of each kind: the screens would show one of two and the summary add both. Two devices may begin it.
  const existente = lista === 'rendaVariavel' && declaracao.rendaVariavel?.find(mesmoMes(registro));
  if (existente && existente.id) {
    // The screens send "0,00" wherever nothing was typed.
    const informados = Object.entries(registro).filter(([, valor]) => valor !== '0,00');
    substituirRegistro(declaracao, lista, existente.id, { ...existente, ...Object.fromEntries(informados) });
    return existente.id;
  }
  conferirPessoa(declaracao, registro);
  const id = novoId();
  const novo: Registro = { ...registro, id };
  delete novo['manterItensVinculados'];
  if (lista === 'rendimentos') {
    // Only an asset ties incomes to itself.
    delete novo['chaveBem'];
  }
  if (lista === 'bens') {
    garantirChaves(declaracao, [novo]);
    espelharBemNosRendimentos(declaracao, novo);
  }
  declaracao[lista] = [...(declaracao[lista] ?? []), novo];
  return id;
}

/** What stays of a stored record that another takes the place of. */
type Restante = (anterior?: Registro) => Registro;

/** Replaces the whole record: a member that the client left out is gone, unless it is among `restante`. */
export function substituirRegistro(
  declaracao: Declaracao,
  lista: Lista,
  id: string,
  corpo: unknown,
  restante: Restante = () => ({}),
): void {
  const { manterItensVinculados, ...registro } = receber(declaracao, lista, corpo);
  const indice = encontrar(declaracao, lista, id);
  conferirPessoa(declaracao, registro);
  const anterior = declaracao[lista]![indice];
  if (ehDoSistema(anterior)) {
    throw new Recusa(400, 'Este rendimento é calculado a partir das outras fichas e não pode ser alterado');
  }
  const novo: Registro = { ...restante(anterior), ...registro, id };
  declaracao[lista]![indice] = novo;
  if (lista === 'terceiros' && manterItensVinculados === false) {
    excluirVinculosDePessoas(declaracao, new Set([id]));
  }
  if (lista === 'bens') {
    if (anterior['chaveBem']) {
      novo['chaveBem'] = anterior['chaveBem'];
    }
    garantirChaves(declaracao, [novo]);
    espelharBemNosRendimentos(declaracao, novo);
  }
  if (lista === 'rendimentos') {
    delete novo['chaveBem'];
    if (anterior['chaveBem']) {
      novo['chaveBem'] = anterior['chaveBem'];
      espelharRendimentoNoBem(declaracao, novo);
    }
  }
}

/** Removes records with all that hangs on them. Those already gone don't matter as long as one is there. */
export function excluirRegistros(declaracao: Declaracao, lista: Lista, ids: string[]): void {
  const procurados = new Set<unknown>(ids);
  const excluidos = (declaracao[lista] ?? []).filter(({ id }) => procurados.has(id));
  if (!excluidos.length) {
    throw new Recusa(404, 'O registro não existe mais na declaração.');
  }
  if (excluidos.some(ehDoSistema)) {
    throw new Recusa(400, 'Este rendimento é calculado a partir das outras fichas e não pode ser excluído');
  }
  declaracao[lista] = declaracao[lista]!.filter(({ id }) => !procurados.has(id));
  if (lista === 'terceiros') {
    // Nothing is a spouse's or an administrator's, and nobody is asked about it.
    const comVinculos = excluidos.filter(({ tipo }) => tipo === 'Dependente' || tipo === 'Alimentando');
    excluirVinculosDePessoas(declaracao, new Set(comVinculos.map(({ id }) => id)));
  } else if (lista === 'bens') {
    excluirRendimentosDosBens(declaracao, excluidos);
  } else if (lista === 'rendimentos') {
    tirarRendimentosDosBens(declaracao, excluidos);
  }
}

export function substituirFicha(declaracao: Declaracao, nome: FichaUnica, corpo: unknown, restante: Restante): void {
  declaracao[nome] = { ...restante(declaracao[nome]), ...conferirRegistro(corpo) };
}
