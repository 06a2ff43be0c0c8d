import { Conjunto, juntar, Mensagem, mensagens } from './mensagem';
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

/** The page of an exempt part offers to tax what passes the limits. Whoever only reads the text must not delete income. */
const aoSalvar = (destino: string) => `Abra este rendimento e salve-o como está: o que passa vai para "${destino}".`;
const AO_SALVAR = aoSalvar('Recebidos de Pessoas Jurídicas');
const limitesPensao: Conjunto = {
  valor: mensagens('alert', 3, {
    valorMonetarioMaiorQueLimiteAnual: `${limitesParcelaIsenta.valorMonetarioMaiorQueLimiteAnual} ${AO_SALVAR}`,
    validarParcelaIsentaRRARendimentoIsento: `Somada aos rendimentos acumulados, a parcela isenta passa do limite do ano. ${AO_SALVAR}`,
    peloMenosUmValorMonetarioMaiorQueZero: 'Informe a parcela isenta ou o 13º salário.',
  }),
  decimoTerceiroSalario: mensagens('alert', 3, {
    decimoTerceiroIsentoMaiorQueLimite: `O 13º salário passa do limite de isenção. ${AO_SALVAR}`,
  }),
};

const limitesAcumulado = Object.fromEntries(
  Object.entries(limitesParcelaIsenta).map(([regra, texto]) => [regra, `${texto} ${aoSalvar('Rendimentos recebidos')}`]),
);

/** What one exercise says in its own way; a record named here replaces the general set's. */
export const mensagensDo = (exercicio: number) => ({
  resumo: { ...somas, outrasInformacoes: somas },
  ...(exercicio >= 2021 && {
    rendimentoIsento: juntar(mensagensObrigatorios['rendimentoIsento'] as Conjunto, limitesPensao) as Record<
      string,
      Record<string, Mensagem>
    >,
  }),
  rendimentoRRA: {
    ...(mensagensObrigatorios['rendimentoRRA'] as Conjunto),
    parcelaIsenta: {
      // The page gives it only under taxation at the source.
      ...mensagens('aviso', 5, {
        avisoParcelaIsenta:
          'Com a tributação exclusiva na fonte esta parcela não fica isenta: ela é somada aos rendimentos recebidos e tributada com eles.',
      }),
      ...(exercicio >= 2021 && mensagens('alert', 3, limitesAcumulado)),
    },
  },
});
