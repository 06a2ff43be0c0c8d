import { nomesDosFundos } from '../sistema/dominios/fundos';
import { casosCnpj, cnpjNaoEncontrado } from './casos-especiais';
import { cnpjValido } from './digitos';

const conhecidas: Record<string, string> = {
  '11222333000181': 'TECELAGEM SERRA AZUL LTDA',
  '11444777000161': 'CLINICA VALE DO SOL LTDA',
  '10203040000194': 'PLANO DE SAUDE BOA HORA',
  '60708090000100': 'BANCO IPE S.A.',
  '70809010000158': 'COLEGIO PEDRA DO SINO LTDA',
};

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
  const inventado = `${nomes[Number(cnpj[1])]} ${ramos[Number(cnpj[3])]} LTDA`;
  return conhecidas[cnpj] ?? nomesDosFundos.get(cnpj) ?? casosCnpj[cnpj]?.nome ?? inventado;
}
