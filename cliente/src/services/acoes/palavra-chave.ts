import { DadosCriacao } from '@services/declaracao/dados-criacao';

/** Each declaration carries a keyword, which the taxpayer neither chooses nor sees. */
export function palavraChave(exercicio: number): DadosCriacao {
  const palavra = `${PREFIXO_PALAVRA_CHAVE}${exercicio}`;
  return { palavraChave: palavra, confirmacaoPalavraChave: palavra, pergunta: palavra, resposta: palavra };
}
