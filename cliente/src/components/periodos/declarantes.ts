import { Declaracao, Terceiro } from '@services/declaracao/declaracao';
import { TokenSessao } from '@services/sessao/token-sessao';
import { formatarCpf } from '@services/texto/cpf';

/** Whose figures these are: the taxpayer's, or those of the dependant with that `id`. */
export interface Declarante {
  id?: string;
  nome: string;
  cpf: string;
}

export const titular = ({ nome, sub }: TokenSessao): Declarante => ({ nome, cpf: formatarCpf(sub) });

/** Only these have figures of their own: a spouse who is also a dependant stands among the family twice. */
export const dependentes = (declaracao: Declaracao | null): Declarante[] =>
  (declaracao?.terceiros ?? [])
    .filter(({ tipo }) => tipo === 'Dependente')
    .map(({ id, nome = '', cpf = '' }: Terceiro) => ({ id, nome, cpf }));
