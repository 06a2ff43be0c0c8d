import { chaveLivre } from '@services/declaracao/rendimentos-dos-bens';

import type { Declaracao, Registro } from './declaracao';
import { novoId } from './identificador';

/*
 * From 2022 an asset may bring its own incomes (`dadosRendimentos`). They also stand in `rendimentos`, and both places show the
 * same: `chaveBem`, a key that the asset shares with its incomes, ties them.
 */

const doBem = (bem: Registro) => (registro: Registro) =>
  registro['chaveBem'] !== undefined && registro['chaveBem'] === bem['chaveBem'];

/**
 * Gives these assets, new or changed, the next free key where they have none, or one that another has: two devices may have given theirs
 * to two new assets, and their incomes would mix.
 */
export function garantirChaves(
  { exercicio, bens, rendimentos }: Pick<Declaracao, 'exercicio' | 'bens' | 'rendimentos'>,
  novos: Registro[],
): void {
  if (exercicio < 2022) {
    return;
  }
  const ids = new Set(novos.map(({ id }) => id));
  const outros = bens.filter(({ id }) => !ids.has(id));
  for (const bem of novos.filter(({ tipo }) => tipo === 'BemDireito')) {
    // What bears the key of an asset that isn't stored yet belongs to another one, or to none any more.
    const alheios = bens.some(({ id }) => id === bem.id) ? outros : [...outros, ...rendimentos];
    if (!bem['chaveBem'] || alheios.some(doBem(bem))) {
      bem['chaveBem'] = chaveLivre(...bens, ...novos, ...rendimentos);
    }
    outros.push(bem);
  }
}

export function espelharBemNosRendimentos(declaracao: Declaracao, bem: Registro): void {
  if (!bem['chaveBem']) {
    return;
  }
  const dados = bem['dadosRendimentos'] as Registro[] | undefined;
  // Other programs may have tied them by their `id` alone.
  const listados = new Set(dados?.flatMap(({ id }) => id ?? []));
  const dele = (registro: Registro) => doBem(bem)(registro) || listados.has(registro.id!);
  const anteriores = new Set(declaracao.rendimentos.filter(dele).map(({ id }) => id));
  const pessoa = bem['bemDireitoDe'] ? { rendimentoDe: bem['bemDireitoDe'], idTerceiro: bem['idTerceiro'] } : {};
  const rendimentos = (dados ?? []).map((rendimento) =>
    semAusentes({
      ...(!rendimento['rendimentoDe'] && pessoa),
      ...rendimento,
      id: anteriores.has(rendimento.id) ? rendimento.id : novoId(),
      chaveBem: bem['chaveBem'],
    }),
  );
  if (dados) {
    bem['dadosRendimentos'] = rendimentos;
  }
  declaracao.rendimentos = [...declaracao.rendimentos.filter((registro) => !dele(registro)), ...rendimentos];
}

export function espelharRendimentoNoBem(declaracao: Declaracao, rendimento: Registro): void {
  for (const bem of declaracao.bens.filter(doBem(rendimento))) {
    bem['dadosRendimentos'] = ((bem['dadosRendimentos'] as Registro[] | undefined) ?? []).map((outro) =>
      outro.id === rendimento.id ? rendimento : outro,
    );
  }
}

export function excluirRendimentosDosBens(declaracao: Declaracao, bens: Registro[]): void {
  const chaves = new Set(bens.map(({ chaveBem }) => chaveBem).filter(Boolean));
  declaracao.rendimentos = declaracao.rendimentos.filter(({ chaveBem }) => !chaves.has(chaveBem));
}

export function tirarRendimentosDosBens(declaracao: Declaracao, rendimentos: Registro[]): void {
  const ids = new Set(rendimentos.filter(({ chaveBem }) => chaveBem).map(({ id }) => id));
  for (const bem of ids.size ? declaracao.bens : []) {
    const dados = bem['dadosRendimentos'] as Registro[] | undefined;
    if (dados?.some(({ id }) => ids.has(id))) {
      bem['dadosRendimentos'] = dados.filter(({ id }) => !ids.has(id));
    }
  }
}

const semAusentes = (registro: Registro): Registro =>
  Object.fromEntries(Object.entries(registro).filter(([, valor]) => valor !== undefined));
