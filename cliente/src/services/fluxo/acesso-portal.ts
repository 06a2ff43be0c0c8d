import { BrowserUtils } from '@services/navegador/browser-utils';

/** What a portal can open the client for. */
export enum AcaoPortal {
  INICIAR = 'iniciar',
  CONTINUAR = 'continuar',
  RETIFICAR = 'retificar',
  IMPRIMIR_DECLARACAO = 'imprimir-declaracao',
  MAED = 'maed',
  DARF = 'darf',
}

interface AcessoPortal {
  tokenExtrato: string;
  acao: AcaoPortal;
  exercicio: number;
}

/** The start parameters of the address: nothing when it has none, "invalido" when they do not make sense together. */
export function lerAcessoPortal(valores = BrowserUtils.getQueryString()): AcessoPortal | 'invalido' | undefined {
  const { tokenExtrato, acao, exercicio } = valores;
  if (!Object.keys(valores).length) {
    return undefined;
  }
  const valido =
    tokenExtrato && Object.values<string>(AcaoPortal).includes(acao) && /^\d{4}$/.test(exercicio) && Number(exercicio) >= 2018;
  return valido ? { tokenExtrato, acao: acao as AcaoPortal, exercicio: Number(exercicio) } : 'invalido';
}
