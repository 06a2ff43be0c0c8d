import { contribuintes } from '../amostra/contribuintes';
import { cpfValido } from './digitos';

export interface Pessoa {
  cpf: string;
  nome: string;
  /** "DD/MM/YYYY" */
  dataNascimento: string;
}

const prenomes = ['ALICE', 'BENTO', 'CECÍLIA', 'DAVI', 'ESTELA', 'FELIPE', 'GABRIELA', 'HUGO', 'ISABEL', 'JORGE'];
const sobrenomes = ['AZEVEDO', 'BARROS', 'CARDOSO', 'DINIZ', 'ESTEVES', 'FARIAS', 'GUERRA', 'HORTA', 'ILHA', 'JARDIM'];
const deAmostra = new Map(contribuintes.map((contribuinte) => [contribuinte.cpf, contribuinte]));

/** The registry knows everyone: who is not in the sample gets a name and a birth date that follow from the number. */
export function obterPessoa(cpf: string): Pessoa | undefined {
  if (!cpfValido(cpf)) {
    return undefined;
  }
  const [a, b, c, d, e, f] = [...cpf].map(Number);
  const data = [a + b + 1, ((c + d) % 12) + 1, 1950 + e * 5 + (f % 5)].map((parte) => String(parte).padStart(2, '0')).join('/');
  return deAmostra.get(cpf) ?? { cpf, nome: `${prenomes[a]} ${sobrenomes[b]} ${sobrenomes[c]}`, dataNascimento: data };
}
