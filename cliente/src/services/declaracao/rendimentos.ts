import { formatarDinheiro, somarDinheiro } from '@services/texto/dinheiro';

import { Declaracao, Registro } from './declaracao';

/** What a record of "Recebidos de Pessoas Físicas" is about. */
export const TRABALHO = '01';
export const LIVRO_CAIXA = '08';
export const CARNE_LEAO = '09';

const MOTORISTA = '780';
const PARTE_ISENTA =
  'Motorista autônomo, e não MEI: informe aqui só a parte tributável. A isenta, de até 40% no transporte de passageiros e 90% no de carga, vai em Isentos e Não Tributáveis.';

/** Papers of companies, too, name all that they have paid a driver. */
export const avisoMotorista = ({ identificacao }: Declaracao): string =>
  identificacao?.ocupacaoPrincipal === MOTORISTA ? PARTE_ISENTA : '';

const MEI = '13';
const DO_MEI = 'O que seu MEI recebeu de clientes não vai aqui: veja o código 13 em Isentos e Não Tributáveis.';

/** For the work without an employer. */
export const avisoTrabalho = (declaracao: Declaracao): string =>
  declaracao.identificacao?.naturezaOcupacao === MEI ? DO_MEI : avisoMotorista(declaracao);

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
