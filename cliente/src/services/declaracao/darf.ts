/** Kinds of payment form: the tax or a quota of it, the late-filing fine, donations to the two funds. */
type TipoDarf = 'cota' | 'maed' | 'eca' | 'idoso';

/** As the back end sends it, and has it back with the request for the form. */
type QuantiaDarf = number | string;

export interface ParametrosDarf {
  tipoDarf: TipoDarf;
  valorDarf?: QuantiaDarf;
  nomeContribuinte?: string;
  ufFundo?: string;
  tipoFundo?: string;
  cnpjFundo?: string;
  nomeMunicipio?: string;
  quotaUnica?: boolean;
  dataVencimento?: string;
  idDoacao?: string;
}

export interface DarfFundo {
  url?: string;
  /** Tells two donations to one fund apart. */
  idDoacao?: string;
  valor: QuantiaDarf;
  nomeContribuinte: string;
  tipoFundo: string;
  numeroReferencia: string;
  uf?: string;
  nomeMunicipio?: string;
}

export interface DadosDarfs {
  ehPeriodoEntregaDeclaracao?: boolean;
  possuiDarfZEFO?: boolean;
  darfZEFO?: {
    url?: string;
    valorDarfZEFO: QuantiaDarf;
    nomeContribuinte: string;
    debitoAutomatico?: boolean;
    debitoAutomaticoQuotaUnicaOuPrimeiraQuota?: boolean;
  };
  darfMAED?: {
    url?: string;
    urlNotificacao?: string;
    valorDarfMAED: QuantiaDarf;
    nomeContribuinte: string;
    dataVencimento: string;
  };
  darfsECA?: DarfFundo[];
  darfsIdoso?: DarfFundo[];
  darfAuxilioEmergencial?: { url?: string }[];
}

/** The barcode's four fields, or the form itself as a PDF: base64 as it comes, bytes for a caller that asks for them. */
export interface RetornoDarf<Pdf = string> {
  codBarraCampo1?: string;
  codBarraCampo2?: string;
  codBarraCampo3?: string;
  codBarraCampo4?: string;
  pdf?: Pdf;
  nomeArquivo?: string;
}
