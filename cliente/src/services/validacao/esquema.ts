/** One way to type a value; a field with several picks by what was typed or by the value of another field. */
export interface VarianteMascara {
  value: string;
  format?: string;
  maxLength?: number;
  label?: string;
  matcher?: string;
}

export type Mascara = string | VarianteMascara[];

export type CondicaoRotulo = string[] | { not: string[] };

/** A label that follows the values of other fields. */
export interface RotuloDinamico {
  text: string;
  event?: {
    name: string;
    field?: string;
    fields?: string[];
    dataMap?: Record<string, string[] | Record<string, CondicaoRotulo>>;
    labelsMap?: Record<string, string>;
  };
}

/** A field as its schema describes it: the rules, and beside them what the forms read. */
export interface PropriedadeEsquema {
  type?: string | string[];
  $ref?: string;
  properties?: Record<string, PropriedadeEsquema>;
  items?: PropriedadeEsquema;
  format?: string;
  minLength?: number;
  maxLength?: number;
  label?: string;
  title?: string;
  /** The answers to a question; without any they are yes and no. */
  options?: { value: unknown; label: string }[];
  ui?: { mask?: Mascara; [anotacao: string]: unknown };
  showWhen?: Record<string, unknown>;
  /** What the record holds while the field doesn't show. */
  default?: unknown;
  dynamicLabel?: RotuloDinamico;
  /** `false`: the record holds the member, and no field shows it. */
  form?: boolean;
  /** The list is edited row by row. */
  groupArray?: boolean;
  [palavra: string]: unknown;
}

/** The schema of a record. The order of `properties` is the order of its fields on the screen. */
export interface Esquema extends PropriedadeEsquema {
  properties?: Record<string, PropriedadeEsquema>;
  required?: string[];
}

/** An error as the validation bundle reports it. */
export interface ErroEsquema {
  keyword: string;
  /** Dotted path of the value: `.terceiros[0].cpf`. */
  dataPath: string;
  /** Where the rule stands: `dependente-2022/properties/cpf/format`. */
  schemaPath: string;
  params?: { missingProperty?: string; allowedValues?: unknown[]; additionalProperty?: string; [parametro: string]: unknown };
  message?: string;
  /** The rule brings its own text. */
  usarMensagemValidacao?: boolean;
  data?: { customDataPath?: string; schemaPath?: string; relatedDataPath?: string; updateRelatedAsTouched?: string[] };
}

export type EsquemasRegistrados = Record<string, { schema: Esquema | boolean } | undefined>;
