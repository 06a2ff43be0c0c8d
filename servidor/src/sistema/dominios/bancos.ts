import { tabela } from './tabela';

/** Banks that take tax only by form, not by automatic debit. */
const semDebito = new Set(['260', '323', '336', '380']);
/** Offered for payment accounts, which have no branch. */
const contaPagamento = new Set(['260', '290', '323', '380']);

/** The numbers are those that the rules for branches and check digits name; the names are invented. */
const todos = tabela(`
  001 Banco da Lavoura S.A.
  003 Banco do Rio-Mar S.A.
  004 Banco do Sertão S.A.
  021 Banco Marlim S.A.
  033 Banco Atlântico Sul S.A.
  037 Banco do Açaí S.A.
  041 Banco do Pampa S.A.
  047 Banco do Cajueiro S.A.
  070 Banco do Planalto S.A.
  077 Banco Lume S.A.
  104 Caixa
  212 Banco Jequitibá S.A.
  237 Banco Progresso Paulista S.A.
  260 Vaga-Lume Pagamentos S.A.
  290 Pombo Correio Pagamentos S.A.
  323 Feira Livre Pagamentos Ltda.
  336 Banco Grafite S.A.
  341 Banco Ipê S.A.
  380 Cofrinho Pagamentos S.A.
  389 Banco das Gerais S.A.
  422 Banco Cedro S.A.
  745 Banco Cidadela S.A.
  748 Banco Cooperativo do Campo S.A.
  756 Banco Cooperativo Mutirão S.A.
`);

export const bancos = todos.map((banco) => ({
  ...banco,
  IAP: !semDebito.has(banco.codigo),
  contaPagamento: contaPagamento.has(banco.codigo),
}));

export const bancosBensDireitos = todos;
