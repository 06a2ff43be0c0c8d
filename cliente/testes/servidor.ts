/** The domain tables and messages as the development back end serves them. */
export { obterDominio } from '../../servidor/src/sistema/dominios/dominios';
export { mensagensGerais } from '../../servidor/src/sistema/mensagens/gerais';
export { mensagensDo } from '../../servidor/src/sistema/mensagens/por-exercicio';
