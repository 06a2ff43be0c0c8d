/** A mask that the field picks by the typed text (`matcher`) or by the format of the value. */
interface VarianteMascara {
  value: string;
  matcher?: string;
  format?: string;
  maxLength?: number;
}

/** A JSON schema: the rules that the validator enforces, and the annotations that the form engine reads. */
export interface Esquema {
  id?: string;
  $ref?: string;
  type?: string | string[];
  properties?: Record<string, Esquema>;
  title?: string;
  form?: boolean;
  ui?: { mask?: string | VarianteMascara[]; validateOnChange?: string[]; dependents?: string[] };
  relatedFields?: string[];
  options?: { label: string; value: unknown; id?: string }[];
  switch?: Caso[];
  [membro: string]: unknown;
}

/** One case of a `switch`: the first whose condition holds decides, unless it says to `continue`. */
export interface Caso {
  if?: Esquema;
  then: Esquema | boolean;
  continue?: boolean;
}

/** Where a keyword's datum stands: the whole declaration, the object that holds the datum, and the way to it. */
export interface Contexto {
  rootObject: Registro;
  currentObject: Registro;
  /** Path of the datum, as in `.terceiros[2].cpf`. Made when it is read: only errors need it. */
  dataPath: string;
  /** Key under which the current object holds the datum. */
  propertyName: string | number;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Registro = Record<string, any>;

/** An error that a keyword reports itself. Its `keyword` is the key of the message that the taxpayer reads. */
export interface ErroPalavra {
  keyword: string;
  message?: string;
  /** Show `message` itself when the message tables hold no text. */
  usarMensagemValidacao?: boolean;
  /** Set only to place the error on another field of the declaration. */
  dataPath?: string;
  params?: Registro;
  data?: {
    customDataPath?: string;
    schemaPath?: string;
    relatedDataPath?: string;
    updateRelatedAsTouched?: string[];
  };
}

/** True passes; false gives the default error, named after the keyword; a list gives its own errors (none: passes). */
export type Verificacao = (dado: unknown, contexto: Contexto) => boolean | ErroPalavra[];

/** A custom keyword: reads its value in the schema once, and the `id` of that schema, and gives the check that runs on every datum. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Palavra = (valor: any, esquema: { id?: string }) => Verificacao;

/** What a folder of the bundle brings, by registered name. */
export type Esquemas = Record<string, Esquema>;
export type Palavras = Record<string, Palavra>;
export type Formatos = Record<string, RegExp>;

/** An error as the client reads it. */
export interface ErroValidacao extends ErroPalavra {
  dataPath: string;
  /** Through the record's schema (`dependente-2022/properties/cpf/format`), or from `#`, the declaration itself. */
  schemaPath: string;
  params: Registro;
}
