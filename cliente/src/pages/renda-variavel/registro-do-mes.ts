import { Declarante } from '@components/periodos/declarantes';
import { Declaracao, RendaVariavelMes } from '@services/declaracao/declaracao';

export type TipoOcorrencia = NonNullable<RendaVariavelMes['tipoOcorrencia']>;

/** The record of a person, month and kind of operation. */
export const registroDoMes = (
  declaracao: Declaracao | null,
  { id }: Declarante,
  mes: string,
  ocorrencia: TipoOcorrencia,
): RendaVariavelMes | undefined =>
  declaracao?.rendaVariavel?.find(
    ({ mes: doMes, tipoOcorrencia, rendaVariavelDe, idTerceiro }) =>
      doMes === mes &&
      tipoOcorrencia === ocorrencia &&
      (id ? rendaVariavelDe === 'D' && idTerceiro === id : rendaVariavelDe === 'T'),
  );
