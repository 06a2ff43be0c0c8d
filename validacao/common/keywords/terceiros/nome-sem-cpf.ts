import type { Palavra } from '../../tipos';
import { partesDoNome } from '../geral/nome';
import { seInformado } from '../se-informado';

/** Names that no registry has confirmed: the rules hold only while the person has no CPF. */
const semCpf =
  (passa: (partes: string[]) => boolean): Palavra =>
  () =>
    seInformado((nome, { currentObject }) => Boolean(currentObject['cpf']) || passa(partesDoNome(nome)));

export const validarNomeComMais15PartesSemInformarCPF = semCpf((partes) => partes.length < 15);
export const validarNomeComMais20CaracteresSemInformarCPF = semCpf((partes) => partes.every((parte) => parte.length <= 20));
export const validarNomeComNumerosSemInformarCPF = semCpf((partes) => !partes.some((parte) => /[0-9]/.test(parte)));
