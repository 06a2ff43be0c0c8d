import { Declaracao, RendaVariavelMes, Terceiro } from '@services/declaracao/declaracao';
import { TokenSessao } from '@services/sessao/token-sessao';
import { formatarCpf } from '@services/texto/cpf';

/** Whose months these are: the taxpayer's, or those of the dependant with that `id`. */
export interface Declarante {
  id?: string;
  nome: string;
  cpf: string;
}

export const titular = ({ nome, sub }: TokenSessao): Declarante => ({ nome, cpf: formatarCpf(sub) });

/** Only these have months of their own: a spouse who is also a dependant stands among the family twice. */
export const dependentes = (declaracao: Declaracao | null): Declarante[] =>
  (declaracao?.terceiros ?? [])
    .filter(({ tipo }) => tipo === 'Dependente')
    .map(({ id, nome = '', cpf = '' }: Terceiro) => ({ id, nome, cpf }));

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
