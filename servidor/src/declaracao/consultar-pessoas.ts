import type { CadastroPessoas } from '../cadastros/cadastro-pessoas';
import { foraDoAr } from '../cadastros/casos-especiais';
import { soDigitos } from '../cadastros/digitos';
import { Recusa } from '../recusa';
import { Declaracao, MAIOR_NOME, Registro } from './declaracao';
import { sem } from './sem-campos';

/** Members in which a record keeps what the registry answered. */
const RESPOSTAS = [
  'situacaoCadastral',
  'anoObito',
  'isMia',
  'isValidTrasnmitido',
  'hashDataNascimento',
  'dataNascimentoDigitadaHash',
];
const COM_NASCIMENTO = ['Dependente', 'Alimentando'];
/** More than any family has. A file may name as many as it likes, and the registry is asked about each. */
const MAXIMO_PESSOAS = 50;

async function consultar(
  pessoa: Registro,
  { cpf: contribuinte, exercicio }: Declaracao,
  cadastro: CadastroPessoas,
): Promise<Registro> {
  const cpf = soDigitos(pessoa['cpf']);
  if (!cpf || foraDoAr.has(cpf)) {
    return pessoa;
  }
  const dados = sem(pessoa, ...RESPOSTAS);
  const resposta = cadastro.consultar(cpf);
  if ('mia' in resposta) {
    return { ...dados, isMia: resposta.mia };
  }
  const { nome, situacaoCadastral, anoObito, hashDataNascimento } = resposta;
  const { tipo, dataNascimento, nomeRecuperadoBase } = pessoa;
  const comNascimento = hashDataNascimento !== undefined && COM_NASCIMENTO.includes(String(tipo));
  const digitada =
    comNascimento && dataNascimento !== undefined && cadastro.resumirData(String(dataNascimento), soDigitos(contribuinte));
  return {
    ...dados,
    situacaoCadastral,
    // People marry; a name that came from the registry can't be typed.
    ...(nomeRecuperadoBase === true && Boolean(pessoa['nome']) && nome && { nome: nome.slice(0, MAIOR_NOME) }),
    ...(anoObito && { anoObito }),
    ...(comNascimento && { hashDataNascimento, ...(digitada && { dataNascimentoDigitadaHash: digitada }) }),
    ...(tipo === 'Dependente' && { isValidTrasnmitido: await cadastro.entregou(cpf, exercicio) }),
  };
}

/**
 * Asks the registry about every person: since the answers that the records hold, somebody may have died or delivered a declaration of
 * his own. While it is out of reach they stay as they are.
 */
export async function consultarPessoas(declaracao: Declaracao, cadastro: CadastroPessoas): Promise<Declaracao> {
  const { terceiros } = declaracao;
  if (terceiros.length > MAXIMO_PESSOAS) {
    throw new Recusa(422, `A declaração tem mais de ${MAXIMO_PESSOAS} familiares e não pode ser recebida.`);
  }
  return { ...declaracao, terceiros: await Promise.all(terceiros.map((pessoa) => consultar(pessoa, declaracao, cadastro))) };
}
