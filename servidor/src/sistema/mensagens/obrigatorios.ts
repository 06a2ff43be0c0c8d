/*
 * Turns a nested table of plain texts into messages for empty fields. `textos` gives one text for
 * each field, grouped by record, and `comTipo` walks it and wraps each text as a "pendencia" under
 * the id `obrigatorio`. The result keeps the nesting, so that `juntar` can merge it with the other
 * texts of the same records in `gerais` and `por-exercicio`. The constants before the table are
 * groups of fields that several records spread into their own.
 */
import { Conjunto, mensagens } from './mensagem';

/**
 * A string is the text of a field; an object is a record or a part of one, such as an address or
 * the rows of a list. `comTipo` tells them apart by nothing else.
 */
interface Textos {
  /**
   * The key must be spelled as the field is in the data, because a missing property is looked up
   * by its own name.
   */
  [campo: string]: string | Textos;
}

/**
 * The spouse and the `inventariante` share it. Each gets messages of its own from `comTipo`, so
 * what `gerais` adds to one doesn't show in the other.
 */
const pessoa = { cpf: 'Informe o CPF.', nome: 'Informe o nome.' };
/**
 * Here `idTerceiro` is a dependant. The rows of `pensaoAlimenticia` use the same name for an
 * alimentando, and only the nesting keeps the two texts apart.
 */
const titular = { rendimentoDe: 'Diga de quem é o rendimento.', idTerceiro: 'Escolha o dependente.' };
const fonte = {
  cpfCnpjFontePagadora: 'Informe o CPF ou CNPJ da fonte pagadora.',
  nomeFontePagadora: 'Informe o nome da fonte pagadora.',
};
/**
 * Spread first in the income records, so that a record can replace a text by naming the field
 * again. A text for a field that some record lacks is harmless: it is read only when an error
 * names that field.
 */
const rendimento = { ...titular, ...fonte, codigo: 'Escolha o tipo de rendimento.', valor: 'Informe o valor.' };
/**
 * Both sets of bank fields spread it, the account among the assets and the one for refund or
 * debit.
 */
const contaCaixa = { tipoContaCaixa: 'Diga se a conta da Caixa é antiga ou nova.', operacao: 'Informe a operação.' };
/**
 * `doacaoNaDeclaracao` adds a `codigo` to these. For both fund donations `gerais` merges the
 * minimum amount into `valorPago`.
 */
const doacaoFundo = {
  tipoFundo: 'Escolha o fundo.',
  cnpjBeneficiario: 'Escolha quem administra o fundo.',
  siglaUF: 'Informe o estado do fundo.',
  nomeMunicipio: 'Informe o município do fundo.',
  valorPago: 'Informe o valor da doação.',
};
/**
 * Two record names need it, since the lookup goes by the exact name.
 */
const rendaVariavel = {
  mes: 'Informe o mês.',
  rendaVariavelDe: 'Diga de quem são as operações.',
  tipoOcorrencia: 'Escolha o tipo das operações.',
  idTerceiro: 'Escolha o dependente.',
};

/**
 * The first level has the names with which schema paths begin, up to the first hyphen or slash.
 * Addresses belong under `identificacao`: a name not found at the first level is sought there, so
 * an `enderecoBrasil` at the first level would be found instead and hide these texts.
 */
const textos: Textos = {
  identificacao: {
    portadorDoencaGrave: 'Diga se um dos declarantes tem doença grave ou deficiência.',
    possuiConjuge: 'Diga se você tem cônjuge ou companheiro(a).',
    naturezaOcupacao: 'Informe a natureza da ocupação.',
    processoDigital: 'Informe o número do processo digital. Sem ele, escolha a natureza 61.',
    mudouEndereco: 'Diga se houve mudança nas informações de contato.',
    exterior: 'Diga se você mora no Brasil ou no exterior.',
    enderecoBrasil: {
      cep: 'Informe o CEP.',
      tipoLogradouro: 'Escolha o tipo de logradouro.',
      logradouro: 'Informe o logradouro.',
    },
    enderecoExterior: {
      logradouro: 'Informe o logradouro.',
      pais: 'Escolha o país.',
      codExt: 'Escolha a representação no exterior.',
      cidade: 'Informe a cidade.',
    },
  },
  dependente: {
    codigo: 'Escolha o tipo de dependente.',
    nome: 'Informe o nome do dependente.',
    cpf: 'Informe o CPF do dependente.',
    dataNascimento: 'Informe a data de nascimento do dependente.',
  },
  alimentando: {
    nome: 'Informe o nome do alimentando.',
    cpf: 'Informe o CPF do alimentando.',
    dataNascimento: 'Informe a data de nascimento do alimentando.',
    residenteBrasil: 'Diga se o alimentando mora no Brasil ou no exterior.',
    idTerceiro: 'Escolha de qual dependente é o alimentando.',
  },
  conjuge: pessoa,
  inventariante: pessoa,
  rendimentoPJ: rendimento,
  rendimentoPJExigibilidadeSuspensa: rendimento,
  rendimentoIsento: { ...rendimento, descricao: 'Descreva o rendimento.' },
  rendimentoTribExclusiva: { ...rendimento, descricao: 'Descreva o rendimento.' },
  rendimentoRRA: {
    ...rendimento,
    opcaoTributacao: 'Escolha a forma de tributação.',
    mes: 'Informe o mês do recebimento.',
    numeroMeses: 'Informe o número de meses.',
    pensaoAlimenticia: { idTerceiro: 'Escolha o alimentando que recebeu a pensão.', valor: 'Informe o valor da pensão.' },
  },
  rendimentoPF: {
    ...rendimento,
    tipoOcorrencia: 'Escolha o tipo de rendimento.',
    codigoOcorrencia: 'Escolha a ocorrência.',
    mes: 'Informe o mês.',
    cpfTitularPagamento: 'Informe o CPF de quem pagou.',
    cpfBeneficiarioServico: 'Informe o CPF de quem usou o serviço.',
    qtdDependentes: 'Informe o número de dependentes.',
  },
  pagamento: {
    codigo: 'Escolha o tipo de pagamento.',
    valorPago: 'Informe o valor pago.',
    despesaRealizadaCom: 'Diga para quem a despesa foi feita.',
    nomeBeneficiario: 'Informe o nome de quem recebeu.',
    nitEmpregadoDomestico: 'Informe o NIT do empregado doméstico.',
  },
  impostoPagoRetido: { valorPago: 'Informe o valor pago.' },
  doacao: {
    codigo: 'Escolha o tipo de doação.',
    nomeBeneficiario: 'Informe o nome de quem recebeu.',
    cpfCnpjBeneficiario: 'Identifique quem recebeu a doação.',
    valorPago: 'Informe o valor da doação.',
  },
  doacaoEleitoral: {
    nomeBeneficiario: 'Informe o nome de quem recebeu.',
    cnpjBeneficiario: 'Informe o CNPJ de quem recebeu.',
    valorPago: 'Informe o valor da doação.',
  },
  doacaoECA: doacaoFundo,
  doacaoNaDeclaracao: { ...doacaoFundo, codigo: 'Escolha a quem é a doação.' },
  rendaVariavel,
  rendaVariavelMes: rendaVariavel,
  bemDireito: {
    grupoBem: 'Escolha o grupo do bem.',
    codigo: 'Escolha o tipo do bem.',
    bemDireitoDe: 'Diga de quem é o bem.',
    idTerceiro: 'Escolha de qual dependente é o bem.',
    paisLocalizacao: 'Escolha o país em que o bem está.',
    discriminacao: 'Descreva o bem.',
  },
  bemMovel: { renavam: 'Informe o RENAVAM do veículo.' },
  bemContaBancaria: {
    banco: 'Escolha o banco da conta.',
    cnpj: 'Informe o CNPJ do banco da conta.',
    agencia: 'Informe a agência da conta.',
    conta: 'Informe o número da conta.',
    dvConta: 'Informe o dígito da conta.',
    ...contaCaixa,
  },
  dividaOnus: { codigo: 'Escolha o tipo da dívida.', discriminacao: 'Descreva a dívida.' },
  informacoesBancarias: {
    quotas: 'Escolha o número de quotas.',
    debitoAutomatico: 'Diga se quer débito automático.',
    debitoAutomaticoQuotaUnicaOuPrimeiraQuota: 'Diga se quer débito automático já na primeira quota.',
    tipoConta: 'Escolha o tipo de conta.',
    banco: 'Escolha o banco.',
    agencia: 'Informe a agência.',
    conta: 'Informe o número da conta.',
    dvConta: 'Informe o dígito da conta.',
    ...contaCaixa,
  },
};

/** Pages offer the codes of their year only: another one came with last year's data. */
const OUTRO_ANO = 'O código informado não existe neste exercício: escolha outro.';

/**
 * A `codigo` gets a second message, as a value outside the list is an error too: in
 * `rendimentoIsento` an unknown code reads `OUTRO_ANO` and an empty one "Escolha o tipo de
 * rendimento." For other fields the spread of `false` adds nothing, and a wrong value falls back
 * on the general text. Objects go through the same function again, to whatever depth.
 */
const comTipo = (ficha: Textos): Conjunto =>
  Object.fromEntries(
    Object.entries(ficha).map(([campo, texto]) => [
      campo,
      typeof texto === 'string'
        ? mensagens('pendencia', 6, { obrigatorio: texto, ...(campo === 'codigo' && { valorInvalido: OUTRO_ANO }) })
        : comTipo(texto),
    ]),
  );

/** What to do about an empty field, in words that also stand alone in the list of pendências. */
export const mensagensObrigatorios = comTipo(textos);
