export type Lista = 'terceiros' | 'rendimentos' | 'pagamentos' | 'bens' | 'rendaVariavel';

export interface TipoRegistro {
  titulo: string;
  lista: Lista;
  tipo: string;
  /** The first exercise that has it, where that is not the first of all. */
  desde?: number;
  /** Heading and member of each column. */
  colunas: Record<string, string>;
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
    colunas: { Ocorrência: 'codigoOcorrencia', Mês: 'mes', Valor: 'valor' },
    dominio: 'codigos-ocorrencia-rendimento-pf',
  },
  {
    titulo: 'Rendimentos recebidos acumuladamente',
    lista: 'rendimentos',
    tipo: 'RendimentoRRA',
    colunas: {
      'Fonte pagadora': 'nomeFontePagadora',
      Mês: 'mes',
      Rendimentos: 'valor',
      'Imposto retido': 'impostoRetido',
      'Imposto devido': 'impostoDevidoRRA',
    },
  },
  {
    titulo: 'Rendimentos isentos e não tributáveis',
    lista: 'rendimentos',
    tipo: 'RendimentoIsento',
    colunas: comCodigo(),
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
    colunas: { Mês: 'mes', 'Imposto a pagar': 'impostoPagar', 'Imposto pago': 'impostoPago' },
  },
];

function comCodigo() {
  return { Tipo: 'codigo', 'Fonte pagadora': 'nomeFontePagadora', Valor: 'valor' };
}

function pagamento(tipo: string, titulo: string, dominio?: string): TipoRegistro {
  const colunas = { ...(dominio && { Tipo: 'codigo' }), Beneficiário: 'nomeBeneficiario', 'Valor pago': 'valorPago' };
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
