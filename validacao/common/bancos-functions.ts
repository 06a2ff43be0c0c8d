/*
 * Decides whether the check digit of a bank account fits its number. The factories `modulo11` and
 * `modulo10` fix widths and weights when the module loads and return a rule that takes the
 * account; banks with other formats or arithmetic have functions of their own. Both tables are
 * keyed by bank code, and a code without a rule yields undefined, so callers must check before
 * they call.
 */
import { agenciasBanese, agenciasNordeste } from './bancos-agencias';
import { Modulo11Caso, calcularModulo11, pesosPadrao, validarModulo10, validarModulo11 } from './modulo-functions';

interface Conta {
  conta: string;
  dvConta: string;
  agencia: string;
  operacao?: string;
  tipoContaCaixa?: string;
}

type RegraBanco = (conta: Conta) => boolean;

const { CASO_UM, CASO_DOIS, CASO_TRES, CASO_QUATRO, CASO_CINCO, CASO_SEIS, CASO_SETE } = Modulo11Caso;

const preencher = (texto: string, tamanho: number) => texto.padStart(tamanho, '0');

interface Digitos {
  conta: number;
  agencia?: number;
  /** Branches that count under another number. */
  traducao?: Record<string, string>;
}

/** The digits that a rule reads: the branch, when it takes part, and the account, each filled to its width. */
function digitos({ conta, agencia }: Conta, larguras: Digitos): string {
  // The branch is filled before the lookup, so `traducao` needs keys of full width: 16 is sought
  // as 016. `padStart` never cuts, so an account longer than its width keeps all its digits.
  const numero = larguras.agencia ? preencher(agencia, larguras.agencia) : '';
  return (larguras.traducao?.[numero] ?? numero) + preencher(conta, larguras.conta);
}

const modulo11 =
  (larguras: Digitos, caso: Modulo11Caso, pesos: readonly number[] = pesosPadrao, multiplicador?: number): RegraBanco =>
  (conta) =>
    validarModulo11(digitos(conta, larguras), conta.dvConta, caso, multiplicador, pesos);

const modulo10 =
  (larguras: Digitos): RegraBanco =>
  (conta) =>
    validarModulo10(digitos(conta, larguras), conta.dvConta);

const pesosCaixa = [...pesosPadrao.slice(0, 15)];

const validarDvCaixaEconomicaFederal: RegraBanco = (conta) => {
  const { agencia, operacao } = conta;
  // With an operation code the account fills 8 places instead of 11, so a code of three digits
  // gives 15 digits either way: 1234, 001 and 12345678 read 123400112345678.
  const numero = operacao
    ? preencher(agencia, 4) + operacao + preencher(conta.conta, 8)
    : digitos(conta, { agencia: 4, conta: 11 });
  return validarModulo11(numero, conta.dvConta, CASO_TRES, 10, pesosCaixa);
};

/** From 2021 the bank has accounts without operation code, and rules of their own for them. */
const validarDvCaixa2021: RegraBanco = (conta) => {
  switch (conta.tipoContaCaixa) {
    case '0':
      return validarDvCaixaEconomicaFederal(conta);
    case '1':
      return modulo11({ conta: 9 }, CASO_TRES, pesosPadrao.slice(0, 9), 10)(conta);
    default:
      // Also reached when `tipoContaCaixa` is missing; the branch takes no part.
      return modulo11({ conta: 11 }, CASO_TRES, pesosCaixa, 10)(conta);
  }
};

const validarDvBradesco: RegraBanco = (conta) => {
  const dv = calcularModulo11(preencher(conta.conta, 7), CASO_SEIS, undefined, [2, 3, 4, 5, 6, 7, 2]);
  // An empty result is refused first, or an empty `dvConta` would match it. Where the result is P,
  // 0 passes too: account 6 takes 0, P and p.
  return dv !== '' && (dv === conta.dvConta.toUpperCase() || (dv === 'P' && conta.dvConta === '0'));
};

const pesosSantander = [9, 7, 3, 1, 0, 0, 0, 9, 7, 1, 3, 1, 9, 7, 3];

const validarDvSantander: RegraBanco = (conta) => {
  const numero = digitos(conta, { agencia: 4, conta: 11 });
  // Only the last digit of each product counts, and the zero weights skip the first three places
  // of the filled account. Branch 1234 with account 98765432198 sums to 66, so the digit is 4.
  const soma = pesosSantander.reduce((total, peso, indice) => total + ((Number(numero[indice]) * peso) % 10), 0);
  // The outer remainder turns 10 into 0.
  return conta.dvConta === String((10 - (soma % 10)) % 10);
};

/** The banks whose check digits we know, by code. Accounts at other banks pass. */
export const bancos: Record<string, RegraBanco> = {
  '001': modulo11({ conta: 11 }, CASO_SETE),
  '003': modulo11({ agencia: 3, conta: 6 }, CASO_DOIS),
  '004': modulo11({ agencia: 3, conta: 5, traducao: agenciasNordeste }, CASO_DOIS),
  '021': modulo10({ conta: 9 }),
  '033': validarDvSantander,
  '037': modulo11({ conta: 9 }, CASO_DOIS),
  '041': modulo11({ conta: 9 }, CASO_CINCO, [2, 3, 4, 5, 6, 7, 4, 2, 3]),
  '047': modulo11({ agencia: 3, conta: 8, traducao: agenciasBanese }, CASO_DOIS),
  '070': modulo11({ conta: 9 }, CASO_DOIS),
  '104': validarDvCaixaEconomicaFederal,
  '237': validarDvBradesco,
  '341': modulo10({ agencia: 4, conta: 5 }),
  '389': modulo10({ agencia: 4, conta: 8 }),
  '399': modulo11({ agencia: 4, conta: 6 }, CASO_QUATRO, [9, 8, 7, 6, 5, 4, 3, 2, 9, 8]),
  '422': modulo11({ agencia: 3, conta: 6 }, CASO_UM),
  '745': modulo11({ conta: 7 }, CASO_QUATRO, [2, 3, 4, 5, 6, 7, 8], 10),
  '756': modulo11({ conta: 9 }, CASO_DOIS, [2, 3, 4, 5, 6, 7, 8, 9, 10, 2]),
};

/**
 * A copy with one entry replaced, so `bancos` keeps its own rule for 104.
 */
export const bancos2021: Record<string, RegraBanco> = { ...bancos, '104': validarDvCaixa2021 };
