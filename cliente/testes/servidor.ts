/** Kinds of record, as the development back end takes and prints them. */
export { conferirTipo } from '../../servidor/src/declaracao/fichas';
export { type Lista, TIPOS_REGISTRO as TIPOS_DO_SERVIDOR } from '../../servidor/src/declaracao/tipos-registro';
/** The domain tables and messages as the development back end serves them. */
export { obterDominio } from '../../servidor/src/sistema/dominios/dominios';
export { mensagensGerais } from '../../servidor/src/sistema/mensagens/gerais';
export { mensagensDo } from '../../servidor/src/sistema/mensagens/por-exercicio';
export { classesDosBens } from '../../servidor/testes/classes-bens';
