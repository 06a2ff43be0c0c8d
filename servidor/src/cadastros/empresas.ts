/*
 * Finds a company's name by trying sources in a fixed order, the invented name last, so that real
 * entries win over it.
 */
import { nomesDosFundos } from '../sistema/dominios/fundos';
import { casosCnpj, cnpjNaoEncontrado } from './casos-especiais';
import { citados } from './citados';
import { cnpjValido } from './digitos';

const ramos = [
  'COMERCIO',
  'INDUSTRIA',
  'TRANSPORTES',
  'ALIMENTOS',
  'TECNOLOGIA',
  'ENGENHARIA',
  'MODAS',
  'GRAFICA',
  'MOVEIS',
  'SERVICOS',
];
const nomes = ['AURORA', 'BURITI', 'CANOA', 'DUNA', 'ENSEADA', 'FAROL', 'GARAPA', 'HORIZONTE', 'IGARAPE', 'JANGADA'];

/** Registered name of a company; any valid number has one, unless it stands for "not found". */
export function obterEmpresa(cnpj: string): string | undefined {
  if (!cnpjValido(cnpj) || cnpj === cnpjNaoEncontrado) {
    return undefined;
  }
  // The second and fourth digits pick the words: a number beginning 1122 becomes BURITI
  // TRANSPORTES LTDA.
  const inventado = `${nomes[Number(cnpj[1])]} ${ramos[Number(cnpj[3])]} LTDA`;
  // An empty name counts as found, since `??` passes over only null and undefined.
  return citados.get(cnpj)?.nome ?? nomesDosFundos.get(cnpj) ?? casosCnpj[cnpj]?.nome ?? inventado;
}
