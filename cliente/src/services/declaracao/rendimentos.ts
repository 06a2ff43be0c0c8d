import { formatarDinheiro, somarDinheiro } from '@services/texto/dinheiro';
import { PELO_PROGRAMA } from '@services/texto/pelo-programa';

import { Declaracao, Registro } from './declaracao';

/** What a record of "Recebidos de Pessoas Físicas" is about. */
export const TRABALHO = '01';
export const LIVRO_CAIXA = '08';
export const CARNE_LEAO = '09';

const MOTORISTA = '780';
const AUTONOMO = '11';
const MEI = '13';

/** Papers name all that was paid for the work, also where a part of it is exempt. */
const SO_TRIBUTAVEL =
  'Motorista autônomo, e não MEI: informe aqui só a parte tributável. A isenta, de até 40% no transporte de passageiros e 90% no de carga, vai em Isentos e Não Tributáveis.';
const AVISOS_TRABALHO = {
  dePessoas: {
    mei: 'O que seu MEI recebeu de clientes não vai aqui: veja o código 13 em Isentos e Não Tributáveis.',
    motorista: SO_TRIBUTAVEL,
    outro: `Informe o valor bruto. Motoristas informam aqui só a parte tributável, e a isenta em Isentos e Não Tributáveis. O que um MEI recebeu de clientes não vai aqui: veja lá o código 13. Se você recebeu do exterior, ${PELO_PROGRAMA}`,
  },
  deEmpresas: {
    mei: 'Do que seu MEI recebeu de clientes vai aqui só o lucro tributável: veja o código 13 em Isentos e Não Tributáveis.',
    motorista: SO_TRIBUTAVEL,
    outro: 'Motoristas autônomos e MEIs informam aqui só a parte tributável. A isenta vai em Isentos e Não Tributáveis.',
  },
};

/** The occupation may be given last, and a family member has none. Employees need no such word on what companies pay. */
export function avisoTrabalho(
  { identificacao }: Declaracao,
  { rendimentoDe }: Registro,
  pagador: keyof typeof AVISOS_TRABALHO,
): string {
  const { naturezaOcupacao: natureza, ocupacaoPrincipal } = (rendimentoDe !== 'D' && identificacao) || {};
  const trabalho = natureza === MEI ? 'mei' : ocupacaoPrincipal === MOTORISTA ? 'motorista' : 'outro';
  const empregado = natureza && natureza !== AUTONOMO && natureza !== MEI;
  return pagador === 'deEmpresas' && empregado ? '' : AVISOS_TRABALHO[pagador][trabalho];
}

/** Exempt incomes that the back end makes of shares of other records: each of those is shown by itself. */
const DERIVADOS = ['88', '89'];
/** Pensions whose thirteenth salary stands in a field of its own. */
const COM_DECIMO_TERCEIRO = ['10', '11'];

export const ehDerivado = ({ tipo, codigo = '' }: Registro): boolean => tipo === 'RendimentoIsento' && DERIVADOS.includes(codigo);

/** What was received in all. */
export const valorTotal = ({ codigo = '', valor, decimoTerceiroSalario }: Registro): unknown =>
  COM_DECIMO_TERCEIRO.includes(codigo) && decimoTerceiroSalario
    ? formatarDinheiro(somarDinheiro([valor as string, decimoTerceiroSalario as string]))
    : valor;
