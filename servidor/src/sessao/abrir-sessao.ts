import { obterPessoa } from '../cadastros/pessoas';
import { exercicioAtual } from './exercicios';
import type { Sessao } from './sessao';

export type ModoAcesso = Sessao['modoAcesso'];
/** Account levels of the identity provider; "codigo-acesso" is a way in without an account. */
export const niveis = ['ouro', 'prata', 'bronze', 'codigo-acesso'] as const;
export type Nivel = (typeof niveis)[number];

/** The claims of a new session, or nothing when the CPF is nobody's. */
export function abrirSessao(cpf: string, nivel: Nivel, modoAcesso: ModoAcesso, state: string): Sessao | undefined {
  const pessoa = obterPessoa(cpf);
  return (
    pessoa && {
      sub: cpf,
      exercicio: exercicioAtual,
      nome: pessoa.nome,
      dataNascimento: pessoa.dataNascimento,
      tipo: 'O',
      ...(nivel === 'codigo-acesso'
        ? { nivelAcesso: nivel }
        : { nivelAcesso: nivel === 'bronze' ? 'palavra-chave' : 'certificado', nivelAcessoGov: nivel }),
      modoAcesso,
      permissions: [],
      state,
    }
  );
}
