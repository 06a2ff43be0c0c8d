import { ListasDeclaracao, RendaVariavelMes, Terceiro } from '@services/declaracao/declaracao';
import { MESES } from '@services/declaracao/meses';

/** What one person gained or lost in a month; "0,00" where nothing was declared. */
export interface ResultadoMensal {
  mes: string;
  /** Of a family member. */
  nome?: string;
  ganhoPerdaComumAcoes: string;
  ganhoPerdaDayTradeAcoes: string;
  ganhoPerdaImobiliario: string;
}

interface RendaVariavelMensal {
  rendaVariavelTitular: ResultadoMensal[];
  /** Month by month, and in each the family members in the order of their list. */
  rendaVariavelDependente: ResultadoMensal[];
}

/** The months in which somebody gained or lost anything. */
export function processaRendaVariavel({ rendaVariavel = [], terceiros = [] }: ListasDeclaracao): RendaVariavelMensal {
  // Of two records for the same month the first one counts.
  const registros = new Map([...rendaVariavel].reverse().map((registro) => [chaveDe(registro), registro]));
  const meses = MESES.map(({ value }) => value);
  const resultado = (mes: string, pessoa?: Terceiro): ResultadoMensal[] => {
    const de = { mes, rendaVariavelDe: pessoa ? 'D' : 'T', idTerceiro: pessoa?.id };
    const acoes = registros.get(chaveDe({ ...de, tipoOcorrencia: 'ComumDayTrade' }));
    const fundos = registros.get(chaveDe({ ...de, tipoOcorrencia: 'Imobiliario' }));
    const valores = {
      ganhoPerdaComumAcoes: valorDe(acoes, 'ganhoPerdaComumAcoes'),
      ganhoPerdaDayTradeAcoes: valorDe(acoes, 'ganhoPerdaDayTradeAcoes'),
      ganhoPerdaImobiliario: valorDe(fundos, 'ganhoPerdaImobiliario'),
    };
    return Object.values(valores).some((valor) => valor !== '0,00') ? [{ mes, nome: pessoa?.nome, ...valores }] : [];
  };
  return {
    rendaVariavelTitular: meses.flatMap((mes) => resultado(mes)),
    rendaVariavelDependente: meses.flatMap((mes) => terceiros.flatMap((pessoa) => resultado(mes, pessoa))),
  };
}

const chaveDe = ({ mes, tipoOcorrencia, rendaVariavelDe, idTerceiro }: RendaVariavelMes): string =>
  [mes, tipoOcorrencia, rendaVariavelDe === 'T' ? 'T' : idTerceiro].join();

const valorDe = (registro: RendaVariavelMes | undefined, campo: string): string => (registro?.[campo] as string) || '0,00';
