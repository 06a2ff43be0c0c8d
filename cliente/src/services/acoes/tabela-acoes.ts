/*
 * Maps action types to functions that load the class in question and answer with a promise of it.
 * The table holds classes and not instances, so creating them is left to whoever reads it. The
 * type import vanishes at build time, so the table brings in no code of the factory.
 */
import type { TabelaAcoes } from '@services/fluxo/acao-factory';
import { TipoAcao } from '@services/sessao/tipo-acao';

/** Each action's code is fetched on its first use. */
export const ACOES: TabelaAcoes = {
  // The import must stay inside the function: a static one at the top would load the action
  // together with this table.
  [TipoAcao.INICIAR_ZERADA]: () => import('./iniciar-zerada').then((m) => m.IniciarZerada),
  [TipoAcao.INICIAR_CONTINUAR_DECLARACAO_ANO_ANTERIOR]: () =>
    import('./iniciar-continuar-declaracao-ano-anterior').then((m) => m.IniciarContinuarDeclaracaoAnoAnterior),
  [TipoAcao.INICIAR_CONTINUAR_PRE_PREENCHIDA]: () =>
    import('./iniciar-continuar-pre-preenchida').then((m) => m.IniciarContinuarPrePreenchida),
  [TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL]: () =>
    import('./continuar-preenchimento-atual').then((m) => m.ContinuarPreenchimentoAtual),
  // Its module imports both starts statically, so its first use also loads the pre-filled and the
  // empty one, unless they are there already.
  [TipoAcao.REINICIAR]: () => import('./reiniciar').then((m) => m.Reiniciar),
  [TipoAcao.TRANSMITIR]: () => import('./transmitir').then((m) => m.Transmitir),
  [TipoAcao.RETIFICAR]: () => import('./retificar').then((m) => m.Retificar),
  [TipoAcao.LIMPAR]: () => import('./limpar').then((m) => m.Limpar),
  [TipoAcao.COMPARTILHAR_ARQUIVOS]: () => import('./compartilhar-arquivos').then((m) => m.CompartilharArquivos),
  [TipoAcao.IMPRIMIR_DECLARACAO]: () => import('./imprimir-declaracao').then((m) => m.ImprimirDeclaracao),
  [TipoAcao.IMPRIMIR_RECIBO]: () => import('./imprimir-recibo').then((m) => m.ImprimirRecibo),
  [TipoAcao.IMPRIMIR_DARF_ZEFO]: () => import('./imprimir-darf-zefo').then((m) => m.ImprimirDarfZefo),
  [TipoAcao.EXTRATO_ZEFO]: () => import('./extrato-zefo').then((m) => m.ExtratoZefo),
  [TipoAcao.DEBITOS_ZEFO]: () => import('./debitos-zefo').then((m) => m.DebitosZefo),
  [TipoAcao.EXIBIR_TERMO]: () => import('./exibir-termo').then((m) => m.ExibirTermo),
};
