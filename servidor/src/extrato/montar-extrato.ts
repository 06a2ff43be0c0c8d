/*
 * Turns the stored document of one exercise into the object that the client shows as an entry of
 * the statement. The tables at the top tie codes to their Portuguese texts and each filling status
 * to its ordered list of actions. `montarExtrato` looks up status, situation and actions there,
 * and leaves the figures of the last delivery to `resumirEntrega`. Whether the actions may be used
 * is decided by the caller.
 */
import { type DocumentoExercicio, type Entrega, StatusPreenchimento, statusPreenchimento } from '../armazem/documento-exercicio';
import { escrever, ZERO } from '../calculo/dinheiro';
import { resultadoDa } from '../calculo/resultado';
import { enderecoDarf } from '../darf/lista';
import { versaoDe } from '../declaracao/editor';
import { escreverDataHora } from '../relogio';
import { Acao } from '../sessao/concessoes';
import { situacaoNaoEntregue, situacaoRecepcionada, situacoes } from './situacoes';

/**
 * Stands outside `Acao` but shares its numbers: as a key of `descricoes` it would overwrite the
 * text of an action that also had the value 20.
 */
const exibirTermo = 20;

/**
 * Keyed by plain numbers, so the compiler doesn't notice a gap: a code that is listed below but
 * has no text here goes out with `descricao` undefined.
 */
const descricoes: Record<number, string> = {
  [Acao.IniciarEmBranco]: 'Iniciar declaração',
  [Acao.Continuar]: 'Continuar preenchimento',
  [Acao.Extrato]: 'Extrato do processamento',
  [Acao.Debitos]: 'Débitos, DARF e alterar quotas',
  [Acao.Retificar]: 'Retificar declaração',
  [Acao.Compartilhar]: 'Compartilhar arquivos',
  [Acao.ImprimirRecibo]: 'Imprimir recibo',
  [Acao.ImprimirDeclaracao]: 'Imprimir declaração',
  [Acao.ImprimirDarf]: 'Imprimir DARF',
  [exibirTermo]: 'Termos e condições',
};

/** First what a taxpayer wants right after the delivery. */
const daEntregue = [
  Acao.ImprimirRecibo,
  Acao.ImprimirDarf,
  Acao.ImprimirDeclaracao,
  Acao.Compartilhar,
  Acao.Extrato,
  Acao.Debitos,
  Acao.Retificar,
  exibirTermo,
];

/**
 * Keyed by the enum, so a new status doesn't compile until it has an entry. The order of `acoes`
 * is the order in which the client receives them.
 */
const porStatus: Record<StatusPreenchimento, { descricao: string; acoes: number[] }> = {
  [StatusPreenchimento.NaoIniciada]: { descricao: 'Não iniciada', acoes: [Acao.IniciarEmBranco, exibirTermo] },
  [StatusPreenchimento.OriginalEmPreenchimento]: { descricao: 'Em preenchimento', acoes: [Acao.Continuar, exibirTermo] },
  [StatusPreenchimento.Transmitida]: { descricao: 'Transmitida', acoes: daEntregue },
  [StatusPreenchimento.RetificadoraEmPreenchimento]: {
    descricao: 'Retificadora em preenchimento',
    acoes: [Acao.Continuar, ...daEntregue],
  },
};

const resultados = {
  IAP: 'Imposto a pagar',
  IAR: 'Imposto a restituir',
  SSI: 'Sem saldo de imposto',
};

/**
 * The sigla picks both the amount and its text: with IAR, `impostoRestituir` is written beside
 * "Imposto a restituir". SSI has no amount of its own and takes `ZERO`.
 */
function resumirEntrega({ declaracao, dataHora }: Entrega) {
  const { tipo: sigla, impostoPagar, impostoRestituir } = resultadoDa(declaracao);
  const valores = { IAP: impostoPagar, IAR: impostoRestituir, SSI: ZERO };
  return {
    tipo: declaracao.tipo,
    opcaoTributacao: declaracao.opcaoTributacao,
    dataHoraTransmissao: escreverDataHora(dataHora),
    valor: escrever(valores[sigla]),
    resultadoImposto: { sigla, descricao: resultados[sigla] },
  };
}

/** One entry of the statement. `habilitada` false shows the actions without letting anyone use them. */
export function montarExtrato(documento: DocumentoExercicio, habilitada: boolean) {
  const { cpf, exercicio, emPreenchimento, entregas, danificado } = documento;
  const status = statusPreenchimento(documento);
  // A stored situation wins. Without one the deliveries decide: none gives 16, "Não entregue", and
  // one or more give 1, "Recepcionada".
  const situacao = documento.situacao ?? (entregas.length > 0 ? situacaoRecepcionada : situacaoNaoEntregue);
  // Undefined when nothing was delivered. The spreads below then add nothing, so
  // `declaracaoTransmitida` and `darf` are missing from the answer instead of being null. `tipo`
  // prefers the declaration being filled in, then this delivery, and falls back to 'O'.
  const entrega = entregas.at(-1);
  return {
    exercicio,
    cpf,
    tipo: (emPreenchimento ?? entrega?.declaracao)?.tipo ?? 'O',
    codigoReceita: '5320',
    // Comes back with what deletes or replaces all of it.
    versao: emPreenchimento && versaoDe(emPreenchimento),
    statusPreenchimento: { codigo: status, descricao: danificado ? 'Dados danificados' : porStatus[status].descricao },
    situacaoProcessamento: { codigo: situacao, descricao: situacoes[situacao] },
    acoes: porStatus[status].acoes.map((codigo) => ({ codigo, descricao: descricoes[codigo], habilitada, visivel: true })),
    ...(entrega && { declaracaoTransmitida: resumirEntrega(entrega) }),
    ...(entrega?.auxilioADevolver && { darf: { darfAuxilioEmergencial: [{ url: enderecoDarf('auxilio', entrega) }] } }),
  };
}
