import type { Content } from 'pdfmake/interfaces';

import type { Entrega } from '../armazem/documento-exercicio';
import type { Declaracao, Registro } from '../declaracao/declaracao';
import type { Lista } from '../declaracao/fichas';
import { escreverDataHora } from '../relogio';
import { dados, gerarPdf, tabela } from './pdf';

/** Record kinds in the order of the paper, each with its columns: heading and member. */
const FICHAS: { titulo: string; lista: Lista; tipo: string; colunas: Record<string, string> }[] = [
  { titulo: 'Dependentes', lista: 'terceiros', tipo: 'Dependente', colunas: pessoa() },
  { titulo: 'Alimentandos', lista: 'terceiros', tipo: 'Alimentando', colunas: pessoa() },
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
    colunas: { Mês: 'mes', Ocorrência: 'codigoOcorrencia', Valor: 'valor' },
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
  { titulo: 'Rendimentos isentos e não tributáveis', lista: 'rendimentos', tipo: 'RendimentoIsento', colunas: comCodigo() },
  {
    titulo: 'Rendimentos sujeitos à tributação exclusiva',
    lista: 'rendimentos',
    tipo: 'RendimentoTribExclusiva',
    colunas: comCodigo(),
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
  ...Object.entries({
    Pagamento: 'Pagamentos efetuados',
    Doacao: 'Doações efetuadas',
    DoacaoECA: 'Doações na declaração: criança e adolescente',
    DoacaoIdoso: 'Doações na declaração: pessoa idosa',
    DoacaoEleitoral: 'Doações eleitorais',
  }).map(([tipo, titulo]) => ({
    titulo,
    lista: 'pagamentos' as const,
    tipo,
    colunas: { Beneficiário: 'nomeBeneficiario', Código: 'codigo', 'Valor pago': 'valorPago' },
  })),
  { titulo: 'Bens e direitos', lista: 'bens', tipo: 'BemDireito', colunas: situacoes() },
  { titulo: 'Dívidas e ônus reais', lista: 'bens', tipo: 'DividaOnus', colunas: situacoes() },
  {
    titulo: 'Renda variável',
    lista: 'rendaVariavel',
    tipo: 'RendaVariavel',
    colunas: { Mês: 'mes', 'Imposto a pagar': 'impostoPagar', 'Imposto pago': 'impostoPago' },
  },
];

function pessoa() {
  return { Nome: 'nome', CPF: 'cpf', Nascimento: 'dataNascimento' };
}

function comCodigo() {
  return { 'Fonte pagadora': 'nomeFontePagadora', Código: 'codigo', Valor: 'valor' };
}

function situacoes() {
  return {
    Discriminação: 'discriminacao',
    'Ano anterior': 'situacaoAnoCalendarioAnterior',
    'Ano-calendário': 'situacaoAnoCalendario',
  };
}

function resumo({ resumo, opcaoTributacao }: Declaracao): Content[] {
  const opcao = opcaoTributacao === 'S' ? resumo?.simplificada : resumo?.completa;
  const imposto = opcao?.calculoImposto.impostoDevido ?? {};
  return tabela(
    `Resumo: ${opcaoTributacao === 'S' ? 'desconto simplificado' : 'deduções legais'}`,
    ['', 'Valor'],
    [
      ['Rendimentos tributáveis', resumo?.rendimentosTributaveis['totalRendimentosTributaveis'] ?? ''],
      ['Base de cálculo', imposto['baseCalculo'] ?? ''],
      ['Imposto devido', imposto['totalImpostoDevido'] ?? ''],
      ['Imposto pago', resumo?.impostoPago['totalImpostoPago'] ?? ''],
      ['Imposto a restituir', opcao?.impostoRestituir ?? ''],
      ['Saldo de imposto a pagar', opcao?.impostoPagar ?? ''],
    ],
  );
}

const celula = (registro: Registro, campo: string) => String(registro[campo] ?? '');

export function imprimirDeclaracao({ declaracao, recibo, dataHora }: Entrega): Promise<Buffer> {
  const fichas = FICHAS.map((ficha) => ({
    ...ficha,
    registros: (declaracao[ficha.lista] ?? []).filter(({ tipo }) => tipo === ficha.tipo),
  })).filter(({ registros }) => registros.length);
  return gerarPdf(`Declaração de ajuste anual ${declaracao.exercicio}`, [
    dados([
      ['Nome', declaracao.identificacao['nome']],
      ['CPF', declaracao.cpf],
      ['Tipo', declaracao.tipo === 'R' ? 'Retificadora' : 'Original'],
      ['Recibo', recibo],
      ['Entrega', escreverDataHora(dataHora)],
    ]),
    ...fichas.flatMap(({ titulo, colunas, registros }) =>
      tabela(
        titulo,
        Object.keys(colunas),
        registros.map((registro) => Object.values(colunas).map((campo) => celula(registro, campo))),
      ),
    ),
    ...resumo(declaracao),
  ]);
}
