/** Records, by list, of a declaration of 2023 that may be delivered: tax to pay in quotas, and a donation to each kind of fund. */
export const FICHAS = {
  identificacao: {
    nome: 'ANA BEATRIZ MOURA',
    portadorDoencaGrave: false,
    possuiConjuge: false,
    naturezaOcupacao: '01',
    ocupacaoPrincipal: '121',
    mudouEndereco: false,
    exterior: false,
    enderecoBrasil: {
      cep: '70000-000',
      tipoLogradouro: 'RUA',
      logradouro: 'DAS ACÁCIAS – BLOCO A',
      siglaUF: 'DF',
      codigoMunicipio: '9701',
    },
  },
  informacoesBancarias: { quotas: '8', debitoAutomatico: false },
};

/**
 * The keys are list names, and `tipo` tells the kinds of record apart inside a list. The salary
 * states no withheld tax, so the tax due stays to be paid, as the quotas in `FICHAS` need. Of the
 * two funds only the state one carries `siglaUF`. Both donations stay well below 3 % of the tax
 * due: of 17.067,68 that is 512,03 for each.
 */
export const REGISTROS = {
  rendimentos: [
    {
      tipo: 'RendimentoPJ',
      rendimentoDe: 'T',
      cpfCnpjFontePagadora: '11.222.333/0001-81',
      nomeFontePagadora: 'TECELAGEM SERRA AZUL LTDA',
      rendimentoRecebidoPJ: '100.000,00',
    },
  ],
  pagamentos: [
    {
      tipo: 'DoacaoECA',
      codigo: '91',
      tipoFundo: 'NACIONAL',
      cnpjBeneficiario: '11.444.777/0001-61',
      nomeBeneficiario: 'FUNDO DA CRIANÇA',
      valorPago: '100,00',
    },
    {
      tipo: 'DoacaoIdoso',
      codigo: '92',
      tipoFundo: 'ESTADUAL',
      siglaUF: 'SP',
      cnpjBeneficiario: '10.203.040/0001-94',
      nomeBeneficiario: 'FUNDO DO IDOSO',
      valorPago: '50,00',
    },
  ],
};
