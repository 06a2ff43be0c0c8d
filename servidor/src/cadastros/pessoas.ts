import { contribuintes } from '../amostra/contribuintes';
import { citados } from './citados';
import { cpfValido } from './digitos';

interface Pessoa {
  cpf: string;
  nome: string;
  /** "DD/MM/YYYY" */
  dataNascimento: string;
}

/** Relatives for the sample taxpayers to declare; the registry knows their birth dates. */
export const familiares: Pessoa[] = [
  { cpf: '30340450509', nome: 'LIA MOURA TAVARES', dataNascimento: '14/06/2012' },
  { cpf: '40450560686', nome: 'OTTO MOURA TAVARES', dataNascimento: '29/02/2004' },
  { cpf: '50560670753', nome: 'DALVA MOURA', dataNascimento: '03/10/1947' },
];

const conhecidas = new Map<string, Pessoa>([...contribuintes, ...familiares].map((pessoa) => [pessoa.cpf, pessoa]));

const prenomes = ['ALICE', 'BENTO', 'CECILIA', 'DAVI', 'ESTELA', 'FELIPE', 'GABRIELA', 'HUGO', 'ISABEL', 'JORGE'];
const sobrenomes = ['AZEVEDO', 'BARROS', 'CARDOSO', 'DINIZ', 'ESTEVES', 'FARIAS', 'GUERRA', 'HORTA', 'ILHA', 'JARDIM'];

/** Whether the registry has a birth date that a form can be held against; an invented one nobody could type. */
export const temNascimentoRegistrado = (cpf: string) => conhecidas.has(cpf) || citados.get(cpf)?.dataNascimento !== undefined;

/** The registry knows everyone: who is not in the sample gets a name and a birth date that follow from the number. */
export function obterPessoa(cpf: string): Pessoa | undefined {
  if (!cpfValido(cpf)) {
    return undefined;
  }
  const [a, b, c, d, e, f] = [...cpf].map(Number);
  const data = [a + b + 1, ((c + d) % 12) + 1, 1950 + e * 5 + (f % 5)].map((parte) => String(parte).padStart(2, '0')).join('/');
  const { nome = `${prenomes[a]} ${sobrenomes[b]} ${sobrenomes[c]}`, dataNascimento = data } = citados.get(cpf) ?? {};
  return conhecidas.get(cpf) ?? { cpf, nome, dataNascimento };
}
