import type { Declaracao, Registro } from './declaracao';

export const LISTAS = ['terceiros', 'rendimentos', 'pagamentos', 'bens', 'rendaVariavel'] as const;
export type Lista = (typeof LISTAS)[number];

/** A member of the record, or what it comes to. */
type Coluna = string | ((registro: Registro, declaracao: Declaracao) => unknown);

export interface TipoRegistro {
  titulo: string;
  lista: Lista;
  tipo: string;
  /** The first exercise that has it, where that is not the first of all. */
  desde?: number;
  /** Heading and content of each column. */
  colunas: Record<string, Coluna>;
  /** Table that tells what the records' codes mean. */
  dominio?: string;
}

const NOME_E_CPF = { Nome: 'nome', CPF: 'cpf' };
const PESSOA = { ...NOME_E_CPF, Nascimento: 'dataNascimento' };

/** Every kind of record that a declaration takes, in the order in which it is printed. */
export const TIPOS_REGISTRO: TipoRegistro[] = [
  { titulo: 'Dependentes', lista: 'terceiros', tipo: 'Dependente', colunas: PESSOA },
  { titulo: 'Alimentandos', lista: 'terceiros', tipo: 'Alimentando', colunas: PESSOA },
  { titulo: 'Cônjuge', lista: 'terceiros', tipo: 'Conjuge', colunas: NOME_E_CPF },
  { titulo: 'Inventariante', lista: 'terceiros', tipo: 'Inventariante', colunas: NOME_E_CPF },
  {
    titulo: 'Rendimentos recebidos de pessoa jurídica',
    lista: 'rendimentos',
    tipo: 'RendimentoPJ',
    colunas: {
      'Fonte pagadora': 'nomeFontePagadora',
      De: deQuem,
      Rendimentos: 'rendimentoRecebidoPJ',
      Previdência: 'contribuicaoPrevidenciaria',
      'Imposto retido': 'impostoRetido',
      '13º salário': 'decimoTerceiroSalario',
    },
  },
  {
    titulo: 'Rendimentos recebidos de pessoa física e do exterior',
    lista: 'rendimentos',
    tipo: 'RendimentoPF',
    colunas: { Ocorrência: 'codigoOcorrencia', De: deQuem, Mês: 'mes', Valor: 'valor' },
    dominio: 'codigos-ocorrencia-rendimento-pf',
  },
  {
    titulo: 'Rendimentos recebidos acumuladamente',
    lista: 'rendimentos',
    tipo: 'RendimentoRRA',
    colunas: {
      'Fonte pagadora': 'nomeFontePagadora',
      De: deQuem,
      Recebido: ({ mes, opcaoTributacao, numeroMeses }) =>
        opcaoTributacao === 'E' ? `${mes}, de ${numeroMeses} meses` : `${mes}, no ajuste anual`,
      Rendimentos: 'valor',
      Isentos: 'parcelaIsenta',
      Previdência: 'contribuicaoPrevidenciaria',
      Pensão: 'totalPensaoAlimenticia',
      'Imposto retido': 'impostoRetido',
      'Imposto devido': 'impostoDevidoRRA',
    },
  },
  {
    titulo: 'Rendimentos isentos e não tributáveis',
    lista: 'rendimentos',
    tipo: 'RendimentoIsento',
    // After a serious illness the tax is given back.
    colunas: {
      ...comCodigo(),
      Previdência: 'contribuicaoPrevidenciaria',
      'Imposto retido': 'impostoRetido',
      '13º salário': 'decimoTerceiroSalario',
    },
    dominio: 'tipos-rendimento-isento',
  },
  {
    titulo: 'Rendimentos sujeitos à tributação exclusiva',
    lista: 'rendimentos',
    tipo: 'RendimentoTribExclusiva',
    colunas: comCodigo(),
    dominio: 'tipos-rendimento-trib-exclusiva',
  },
  {
    titulo: 'Rendimentos com exigibilidade suspensa',
    lista: 'rendimentos',
    tipo: 'RendimentoPJExigibilidadeSuspensa',
    colunas: {
      'Fonte pagadora': 'nomeFontePagadora',
      De: deQuem,
      Rendimentos: 'rendimentoTributavelExigibilidadeSuspensa',
      'Depósitos judiciais': 'depositosJudiciais',
    },
  },
  pagamento('Pagamento', 'Pagamentos efetuados', 'tipos-pagamento'),
  pagamento('Doacao', 'Doações efetuadas', 'tipos-doacoes'),
  pagamento('DoacaoECA', 'Doações na declaração: criança e adolescente'),
  { ...pagamento('DoacaoIdoso', 'Doações na declaração: pessoa idosa'), desde: 2020 },
  pagamento('DoacaoEleitoral', 'Doações eleitorais'),
  {
    titulo: 'Imposto complementar pago',
    lista: 'pagamentos',
    tipo: 'ImpostoPagoRetido',
    colunas: { 'Valor pago': 'valorPago' },
  },
  { titulo: 'Bens e direitos', lista: 'bens', tipo: 'BemDireito', colunas: situacoes(), dominio: 'tipos-bens-direitos' },
  { titulo: 'Dívidas e ônus reais', lista: 'bens', tipo: 'DividaOnus', colunas: situacoes(), dominio: 'tipos-dividas-onus' },
  {
    titulo: 'Renda variável',
    lista: 'rendaVariavel',
    tipo: 'RendaVariavel',
    desde: 2021,
    colunas: {
      De: deQuem,
      Mês: 'mes',
      Operações: ({ tipoOcorrencia }) => (tipoOcorrencia === 'Imobiliario' ? 'Fundos imobiliários' : 'Comuns / day trade'),
      Resultado: juntos('ganhoPerdaComumAcoes', 'ganhoPerdaDayTradeAcoes', 'ganhoPerdaImobiliario'),
      // Next year's declaration asks for what December leaves.
      'Prejuízo a compensar': juntos('prejuizoCompensarComuns', 'prejuizoCompensarDayTrade', 'prejuizoCompensarImobiliario'),
      'Imposto a pagar': 'impostoPagar',
      'Imposto pago': 'impostoPago',
    },
  },
];

/** Whom the record concerns. What follows from the records of all dependants names none of them. */
function deQuem({ idTerceiro, ...registro }: Registro, { terceiros }: Declaracao) {
  const quem = registro['rendimentoDe'] ?? registro['despesaRealizadaCom'] ?? registro['rendaVariavelDe'];
  const pessoa = terceiros.find(({ id }) => id === idTerceiro);
  return pessoa ? pessoa['nome'] : { T: 'Titular', D: 'Dependentes' }[String(quem)];
}

/** Each kind of operation has a field of its own. One that was emptied isn't stored, and the other must not be taken for it. */
function juntos(comuns: string, dayTrade: string, imobiliario: string) {
  return (registro: Registro) =>
    (registro['tipoOcorrencia'] === 'Imobiliario' ? [imobiliario] : [comuns, dayTrade])
      .map((campo) => registro[campo] || '0,00')
      .join(' / ');
}

/** Funds and some persons are known by their number alone. */
function recebedor({ nomeBeneficiario, cpfCnpjBeneficiario, cnpjBeneficiario }: Registro) {
  return [nomeBeneficiario, cpfCnpjBeneficiario ?? cnpjBeneficiario].filter(Boolean).join(' ');
}

function comCodigo() {
  return { Tipo: 'codigo', 'Fonte pagadora': 'nomeFontePagadora', De: deQuem, Valor: 'valor' };
}

function pagamento(tipo: string, titulo: string, dominio?: string): TipoRegistro {
  const colunas = {
    ...(dominio && { Tipo: 'codigo' }),
    Beneficiário: recebedor,
    ...(tipo === 'Pagamento' && { 'Despesa de': deQuem }),
    'Valor pago': 'valorPago',
    ...(dominio && { 'Não dedutível': 'parcelaNaoDedutivel' }),
    ...(tipo === 'Pagamento' && { Patrocinador: 'valorEFPC' }),
  };
  return { titulo, lista: 'pagamentos', tipo, colunas, dominio };
}

function situacoes() {
  return {
    Discriminação: 'discriminacao',
    Tipo: 'codigo',
    'Ano anterior': 'situacaoAnoCalendarioAnterior',
    'Ano-calendário': 'situacaoAnoCalendario',
  };
}
