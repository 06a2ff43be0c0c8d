/** The domain tables as the development back end serves them. */
export { obterDominio } from '../../servidor/src/sistema/dominios/dominios';
