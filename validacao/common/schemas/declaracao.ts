import type { Caso, Esquema } from '../tipos';
import { booleano, cpf, data, registro, texto } from './campos';

/** The registered name of a schema in an exercise: its latest variant up to that year. */
type Variante = (nome: string) => string;

const objeto: Esquema = { type: 'object' };

/** Record kinds of each list, with the base name of their schema where it differs from the kind's own. */
const fichas = (ano: number) => ({
  terceiros: { Alimentando: 'alimentando', Dependente: 'dependente', Conjuge: 'conjuge', Inventariante: 'inventariante' },
  pagamentos: {
    Pagamento: 'pagamento',
    Doacao: 'doacao',
    DoacaoEleitoral: 'doacaoEleitoral',
    ...(ano < 2020 ? { DoacaoECA: 'doacaoECA' } : { DoacaoECA: 'doacaoNaDeclaracao', DoacaoIdoso: 'doacaoNaDeclaracao' }),
    ImpostoPagoRetido: 'impostoPagoRetido',
  },
  rendimentos: {
    RendimentoPJ: 'rendimentoPJ',
    RendimentoPF: 'rendimentoPF',
    RendimentoTribExclusiva: 'rendimentoTribExclusiva',
    RendimentoIsento: 'rendimentoIsento',
    RendimentoPJExigibilidadeSuspensa: 'rendimentoPJExigibilidadeSuspensa',
    RendimentoRRA: 'rendimentoRRA',
  },
  bens: { DividaOnus: 'dividaOnus', BemDireito: 'bemDireito' },
});

/** Lists whose records without a kind are refused; elsewhere such a record meets the first case. */
const tipoObrigatorio = new Set(['rendimentos', 'bens']);

function lista(nome: string, tipos: Record<string, string>, variante: Variante): Esquema {
  const casos = Object.entries(tipos).map(([tipo, esquema]): Caso => ({
    if: { properties: { tipo: { const: tipo } }, ...(tipoObrigatorio.has(nome) && { required: ['tipo'] }) },
    then: { $ref: variante(esquema) },
  }));
  return { type: 'array', uniqueItems: true, items: { switch: [...casos, { then: false }] } };
}

/** The whole declaration of an exercise: closed to these members, each record list choosing the record's schema by its kind. */
export function declaracao(ano: number, variante: Variante): Esquema {
  const { terceiros, pagamentos, rendimentos, bens } = fichas(ano);
  const referencia = (nome: string): Esquema => ({ $ref: variante(nome) });
  return registro(
    {
      cpf,
      exercicio: { type: 'string', pattern: '^[0-9]{4}$' },
      tipo: { type: 'string', enum: ['O', 'R', 'A', 'S', 'E'] },
      dataNascimento: data,
      configuracao: objeto,
      darf: objeto,
      opcaoTributacao: referencia('opcaoTributacao'),
      contribuinteSelecionouOpcaoTributacao: booleano,
      ...(ano >= 2020 && { contribuinteSelecionouBanco: booleano }),
      identificacao: referencia('identificacao'),
      informacoesBancarias: referencia('informacoesBancarias'),
      indicadores: referencia('indicadores'),
      terceiros: lista('terceiros', terceiros, variante),
      pagamentos: lista('pagamentos', pagamentos, variante),
      rendimentos: lista('rendimentos', rendimentos, variante),
      bens: lista('bens', bens, variante),
      ...(ano >= 2021 && {
        rendaVariavel: { type: 'array', uniqueItems: true, items: referencia('rendaVariavelMes') },
      }),
      resumo: referencia('resumo'),
      dadosAnteriores: objeto,
      indicadorMalha: booleano,
      informacoesNuvem: { type: 'object', properties: { idNuvem: texto(), inDispositivo: texto() } },
      ...(ano >= 2022 && { cpfUltimoAcesso: { type: 'string', pattern: '^[0-9]{11}$' } }),
    },
    {
      required: ['tipo', 'exercicio'],
      validarObrigatoriedadeRegistroProfissional: true,
      validarObrigatoriedadeNitPisPasepIdentificacao: true,
      validarObrigatoriedadeRecibo: true,
      validarNITsIguais: true,
    },
  );
}
