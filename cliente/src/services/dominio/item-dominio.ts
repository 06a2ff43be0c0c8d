/** The taxpayer, a dependant, an alimony recipient. */
export type Quem = 'T' | 'D' | 'A';

/** One entry of a domain table. */
export interface ItemDominio {
  /** Leading zeros count: "0246". */
  codigo: string;
  descricao: string;
  descricaoResumida?: string;
  /** Payments and exempt incomes: for whom they can be. The one is served as a list, the other as its letters. */
  despesaRealizadaCom?: readonly Quem[];
  rendimentoDe?: string;
  /** Banks: offered when there is tax to pay; offered for a payment account. */
  IAP?: boolean;
  contaPagamento?: boolean;
  /** Main occupations: the occupations of the group. */
  subItens?: ItemDominio[];
}

/** "tipos-bens-direitos" from 2022 on: the asset types by the code of their group. */
export type TiposBensPorGrupo = Record<string, ItemDominio[]>;

export interface MunicipioFundo {
  codigo: string;
  descricao: string;
  cnpj: string;
}

export interface EstadoFundo {
  codigo: string;
  descricao: string;
  /** The state's own fund. */
  cnpj?: string;
  municipios?: MunicipioFundo[];
}

/** "uf-municipios-eca" and "uf-municipios-idoso": the funds that take donations, the national one first. */
export interface FundosDoacao {
  cnpj: string;
  estados: EstadoFundo[];
}
