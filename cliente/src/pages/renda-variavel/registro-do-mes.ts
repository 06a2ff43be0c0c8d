import { Declarante, dependentes } from '@components/periodos/declarantes';
import { Declaracao, Registro, RendaVariavelMes } from '@services/declaracao/declaracao';
import { getNomeMes, MESES } from '@services/declaracao/meses';

export type TipoOcorrencia = NonNullable<RendaVariavelMes['tipoOcorrencia']>;

interface Campos {
  /** What the taxpayer fills in; the back end computes the rest. */
  doMes: string[];
  /** Losses of earlier months, typed in January only, each with the field of the month before that it comes from. */
  perdas: Record<string, string>;
  /** Withheld tax that earlier months did not use up, in the same way. */
  retidos: Record<string, string>;
}

const CAMPOS: Record<TipoOcorrencia, Campos> = {
  ComumDayTrade: {
    doMes: ['ganhoPerdaComumAcoes', 'ganhoPerdaDayTradeAcoes', 'impostoRetidoLeiMes', 'impostoRetidoDayTradeMes', 'impostoPago'],
    perdas: {
      resultadoNegativoMesAnteriorComum: 'prejuizoCompensarComuns',
      resultadoNegativoMesAnteriorDayTrade: 'prejuizoCompensarDayTrade',
    },
    retidos: {
      impostoRetidoLeiMesesAnteriores: 'impostoRetidoLeiCompensar',
      impostoRetidoDayTradeMesesAnteriores: 'impostoRetidoDayTradeCompensar',
    },
  },
  Imobiliario: {
    doMes: ['ganhoPerdaImobiliario', 'impostoRetidoImobiliarioMes', 'impostoPago'],
    perdas: { resultadoNegativoMesAnteriorImobiliario: 'prejuizoCompensarImobiliario' },
    retidos: { impostoRetidoImobiliarioMesesAnteriores: 'impostoRetidoImobiliarioCompensar' },
  },
};

export type MesDaPessoa = [declaracao: Declaracao | null, pessoa: Declarante, mes: string, ocorrencia: TipoOcorrencia];

/** The record of a person, month and kind of operation. */
export const registroDoMes = (...[declaracao, { id }, mes, ocorrencia]: MesDaPessoa): RendaVariavelMes | undefined =>
  declaracao?.rendaVariavel?.find(
    ({ mes: doMes, tipoOcorrencia, rendaVariavelDe, idTerceiro }) =>
      doMes === mes &&
      tipoOcorrencia === ocorrencia &&
      (id ? rendaVariavelDe === 'D' && idTerceiro === id : rendaVariavelDe === 'T'),
  );

/** Other programs have stored them, and no month shows them: a second one of a month, one without a kind, or of somebody who has gone. */
export const semLugar = (declaracao: Declaracao | null): RendaVariavelMes[] =>
  (declaracao?.rendaVariavel ?? []).filter((registro) => {
    const { mes = '', tipoOcorrencia, rendaVariavelDe, idTerceiro } = registro;
    const pessoas: Partial<Declarante>[] = rendaVariavelDe === 'D' ? dependentes(declaracao) : [{ id: undefined }];
    const pessoa = pessoas.find(({ id }) => !id || id === idTerceiro);
    const cabe = pessoa && tipoOcorrencia && tipoOcorrencia in CAMPOS && getNomeMes(mes);
    return !cabe || registroDoMes(declaracao, pessoa as Declarante, mes, tipoOcorrencia) !== registro;
  });

/** A stored record may lack amounts, or hold only what earlier months left. */
export function temValores(registro?: Registro): boolean {
  const { doMes, perdas } = CAMPOS[registro?.['tipoOcorrencia'] as TipoOcorrencia] ?? { doMes: [], perdas: {} };
  const campos = registro?.['mes'] === 'JAN' ? [...doMes, ...Object.keys(perdas)] : doMes;
  return campos.some((campo) => registro![campo] && registro![campo] !== '0,00');
}

/** What a month without a record takes over from those before it, and hands on as it is. */
export function saldoAnterior(...[declaracao, pessoa, mes, ocorrencia]: MesDaPessoa): Registro {
  const meses = MESES.map(({ value }) => value);
  const ultimo = meses
    .slice(0, meses.indexOf(mes))
    .map((anterior) => registroDoMes(declaracao, pessoa, anterior, ocorrencia))
    .findLast(Boolean);
  const { perdas, retidos } = CAMPOS[ocorrencia];
  return Object.fromEntries(
    Object.entries({ ...perdas, ...retidos }).flatMap(([campo, origem]) =>
      [campo, origem].map((destino) => [destino, ultimo?.[origem]]),
    ),
  );
}

/** The amounts with which a month begins. */
export function valoresNovos(...mes: MesDaPessoa): Registro {
  const { doMes, perdas } = CAMPOS[mes[3]];
  const saldo = saldoAnterior(...mes);
  return Object.fromEntries([...doMes, ...Object.keys(perdas)].map((campo) => [campo, saldo[campo] || '0,00']));
}
