import { tabelasDominio } from '@services/dominio/tabelas-dominio';

import { paises } from '../../servidor/src/cadastros/enderecos';
import { obterDominio } from '../../servidor/src/sistema/dominios/dominios';

/** Kinds of record, as the development back end takes and prints them. */
export { conferirTipo } from '../../servidor/src/declaracao/fichas';
export { type Lista, TIPOS_REGISTRO as TIPOS_DO_SERVIDOR } from '../../servidor/src/declaracao/tipos-registro';
/** The domain tables and messages as the development back end serves them. */
export { obterDominio };
export { mensagensGerais } from '../../servidor/src/sistema/mensagens/gerais';
export { mensagensDo } from '../../servidor/src/sistema/mensagens/por-exercicio';
export { classesDosBens } from '../../servidor/testes/classes-bens';

export function tabelasDo(exercicio: number): Record<string, unknown> {
  const dominios = tabelasDominio(exercicio).map((tabela) => [tabela, obterDominio(tabela, exercicio)]);
  return { ...Object.fromEntries(dominios), paises };
}
