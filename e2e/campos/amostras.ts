/*
 * Holds the data from which the test pages build their fields: kinds of field, states, choices,
 * and the schema of the record that is typed in. The names of the sample fields are computed from
 * a sample's position and a state, so every user of them has to go through `nomeDoCampo`. The
 * browser tests rely on these values, down to the number of samples and the wording of the
 * choices.
 */
import { TipoCampo } from '@components/campo/tipo-campo';
import { PropriedadeEsquema } from '@services/validacao/esquema';

/**
 * `as const` keeps the literal texts, from which `Estado` is derived; a state added here widens
 * the type as well.
 */
export const ESTADOS = ['vazio', 'preenchido', 'pendência', 'aviso', 'desabilitado', 'consultando'] as const;
export type Estado = (typeof ESTADOS)[number];

export interface Amostra {
  tipo: TipoCampo;
  label: string;
  valor: unknown;
  /**
   * Schema details such as mask and length; left out where the kind of field needs none.
   */
  propriedade?: PropriedadeEsquema;
  multiLinhas?: boolean;
}

/**
 * The search tests depend on these labels: an 'o' occurs in all three, 'autônomo' in only one.
 */
export const OCUPACOES = [
  { value: '01', label: 'Empregado de empresa privada' },
  { value: '02', label: 'Servidor público' },
  { value: '11', label: 'Profissional liberal ou autônomo sem vínculo de emprego' },
];

/**
 * The values are real booleans, so the chosen one can be compared with `possuiConjuge: true` in
 * REGISTRO.
 */
export const SIM_NAO = [
  { value: true, label: 'Sim' },
  { value: false, label: 'Não' },
];

/** One sample of every kind of field. */
export const AMOSTRAS: Amostra[] = [
  { tipo: 'texto', label: 'Logradouro', valor: 'Avenida Paulista', propriedade: { maxLength: 40 } },
  { tipo: 'texto', label: 'Discriminação', valor: 'Apartamento 42, comprado em 2019.', multiLinhas: true },
  { tipo: 'email', label: 'E-mail', valor: 'maria.santos@exemplo.com.br' },
  {
    tipo: 'tel',
    label: 'Contribuição à previdência oficial descontada pela fonte pagadora',
    valor: '8.214,33',
    propriedade: { ui: { mask: 'currency' } },
  },
  { tipo: 'cpf', label: 'CPF', valor: '52998224725', propriedade: { ui: { mask: '999.999.999-99' } } },
  { tipo: 'cnpj', label: 'CNPJ', valor: '11.222.333/0001-81', propriedade: { ui: { mask: '99.999.999/9999-99' } } },
  { tipo: 'dataNascimento', label: 'Data de nascimento', valor: '05/11/1980', propriedade: { ui: { mask: '99/99/9999' } } },
  { tipo: 'aviso', label: 'Número do recibo', valor: '123456789012' },
  { tipo: 'password', label: 'Senha', valor: 'segredo' },
  { tipo: 'select', label: 'Banco', valor: '01' },
  { tipo: 'list-select', label: 'Natureza da Ocupação', valor: '01' },
  { tipo: 'list-select', label: 'Ocupação', valor: '11' },
  { tipo: 'mes', label: 'Mês', valor: 'JUL' },
  { tipo: 'radio', label: 'Possui cônjuge ou companheiro (a)?', valor: false },
  { tipo: 'label', label: 'Município', valor: 'São Paulo' },
  { tipo: 'hidden', label: 'Código', valor: '7107' },
];

/**
 * NFD splits an accented letter into letter and accent, and `\W` then drops the accent: 3 and
 * 'pendência' give 'campo3pendencia'. Inserting a sample renames all those after it.
 */
export const nomeDoCampo = (indice: number, estado: Estado) => `campo${indice}${estado.normalize('NFD').replace(/\W/g, '')}`;

/**
 * The masks of `cpfCnpj` differ by length, 14 characters with punctuation against 18, so its own
 * `maxLength` has to be the longer one. `showSignal` sets `saldo` apart from `valor`: only the
 * former keeps a minus. `nomeConjuge` depends on the answer in `possuiConjuge`.
 */
export const REGISTRO: Record<string, PropriedadeEsquema> = {
  cpfCnpj: {
    label: 'CPF/CNPJ',
    maxLength: 18,
    ui: {
      mask: [
        { format: 'cpf', maxLength: 14, value: '999.999.999-99' },
        { format: 'cnpj', maxLength: 18, value: '99.999.999/9999-99' },
      ],
    },
    dynamicLabel: { text: '{{ label }}', event: { name: 'change', field: 'codigo', dataMap: { cpf: [], cnpj: ['02'] } } },
  },
  nomeBeneficiario: {},
  isMia: {},
  cnpjInexistente: {},
  codigo: {},
  dataNascimento: { ui: { mask: '99/99/9999' } },
  dataNascimentoDigitadaHash: {},
  valor: { maxLength: 17, ui: { mask: 'currency' } },
  saldo: { ui: { mask: 'currency:showSignal' } },
  possuiConjuge: {},
  nomeConjuge: { showWhen: { possuiConjuge: true } },
  mes: {},
  observacao: {},
  pensaoAlimenticia: {
    type: 'array',
    groupArray: true,
    items: { properties: { id: {}, idTerceiro: {}, valor: { ui: { mask: 'currency' } } } },
  },
  totalPensaoAlimenticia: {},
};
