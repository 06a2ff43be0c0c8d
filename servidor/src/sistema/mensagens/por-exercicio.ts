import { Conjunto, mensagens } from './mensagem';
import { mensagensObrigatorios } from './obrigatorios';

const somaGrande = (de: string, ano: string) =>
  mensagens('pendencia', 2, {
    maxLength: `A soma ${de} em 31/12/{{ ${ano} }} é grande demais: confira os valores informados.`,
  });

const somas = {
  bensDireitosAnoCalendario: somaGrande('dos bens', 'anoCalendario'),
  bensDireitosAnoCalendarioAnterior: somaGrande('dos bens', 'anoCalendarioAnterior'),
  dividasOnusAnoCalendario: somaGrande('das dívidas', 'anoCalendario'),
  dividasOnusAnoCalendarioAnterior: somaGrande('das dívidas', 'anoCalendarioAnterior'),
};

/** From 2021 these open a dialog that offers to correct the amount; before, they bring a text of their own. */
const limitesParcelaIsenta = {
  valorMonetarioMaiorQueLimiteAnual: 'A parcela isenta passa do limite do ano.',
  validarParcelaIsentaRRARendimentoIsento: 'Somada à ficha de rendimentos isentos, a parcela isenta passa do limite do ano.',
  validarValorMensalParcelaIsenta65: 'A parcela isenta passa do limite dos meses informados.',
  validarValorMensalDependenteParcelaIsenta65Anos: 'A parcela isenta do dependente passa do limite dos meses informados.',
};

/** What one exercise says in its own way; a record named here replaces the general set's. */
export const mensagensDo = (exercicio: number) => ({
  resumo: { ...somas, outrasInformacoes: somas },
  rendimentoRRA: {
    ...(mensagensObrigatorios['rendimentoRRA'] as Conjunto),
    parcelaIsenta: {
      ...mensagens('aviso', 5, {
        avisoParcelaIsenta: 'Informe só a parte isenta: quem tem 65 anos ou mais tem um limite por mês.',
      }),
      ...(exercicio >= 2021 && mensagens('alert', 3, limitesParcelaIsenta)),
    },
  },
});
