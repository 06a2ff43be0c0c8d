import type { CadastroPessoas } from '../cadastros/cadastro-pessoas';
import { foraDoAr } from '../cadastros/casos-especiais';
import { soDigitos } from '../cadastros/digitos';
import type { Declaracao, Registro } from './declaracao';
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

async function consultar(pessoa: Registro, exercicio: number, cadastro: CadastroPessoas): Promise<Registro> {
  const cpf = soDigitos(pessoa['cpf']);
  if (!cpf || foraDoAr.has(cpf)) {
    return pessoa;
  }
  const dados = sem(pessoa, ...RESPOSTAS);
  const resposta = cadastro.consultar(cpf);
  if ('mia' in resposta) {
    return { ...dados, isMia: resposta.mia };
  }
  const { situacaoCadastral, anoObito, hashDataNascimento } = resposta;
  const { tipo, dataNascimento } = pessoa;
  return {
    ...dados,
    situacaoCadastral,
    ...(anoObito && { anoObito }),
    ...(hashDataNascimento &&
      COM_NASCIMENTO.includes(String(tipo)) && {
        hashDataNascimento,
        ...(dataNascimento !== undefined && { dataNascimentoDigitadaHash: cadastro.resumirData(String(dataNascimento)) }),
      }),
    ...(tipo === 'Dependente' && { isValidTrasnmitido: await cadastro.entregou(cpf, exercicio) }),
  };
}

/**
 * Asks the registry about every person: since the answers that the records hold, somebody may have died or delivered a declaration of
 * his own. While it is out of reach they stay as they are.
 */
export async function consultarPessoas(declaracao: Declaracao, cadastro: CadastroPessoas): Promise<Declaracao> {
  const { exercicio, terceiros } = declaracao;
  return { ...declaracao, terceiros: await Promise.all(terceiros.map((pessoa) => consultar(pessoa, exercicio, cadastro))) };
}
