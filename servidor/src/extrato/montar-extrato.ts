import { type DocumentoExercicio, StatusPreenchimento, statusPreenchimento } from '../armazem/documento-exercicio';
import type { Declaracao } from '../declaracao/declaracao';
import { escreverDataHora } from '../relogio';
import { Acao } from '../sessao/concessoes';
import { situacaoNaoEntregue, situacaoRecepcionada, situacoes } from './situacoes';

const exibirTermo = 20;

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

const daEntregue = [
  Acao.Extrato,
  Acao.Debitos,
  Acao.Retificar,
  Acao.Compartilhar,
  Acao.ImprimirRecibo,
  Acao.ImprimirDeclaracao,
  Acao.ImprimirDarf,
  exibirTermo,
];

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

function resultadoDe({ resumo, opcaoTributacao }: Declaracao): { sigla: keyof typeof resultados; valor: string } {
  const { impostoPagar = '0,00', impostoRestituir = '0,00' } =
    (opcaoTributacao === 'S' ? resumo?.simplificada : resumo?.completa) ?? {};
  if (impostoPagar !== '0,00') {
    return { sigla: 'IAP', valor: impostoPagar };
  }
  return impostoRestituir !== '0,00' ? { sigla: 'IAR', valor: impostoRestituir } : { sigla: 'SSI', valor: '0,00' };
}

/** One entry of the statement. `habilitada` false shows the actions without letting anyone use them. */
export function montarExtrato(documento: DocumentoExercicio, habilitada: boolean) {
  const { cpf, exercicio, emPreenchimento, entregas } = documento;
  const status = statusPreenchimento(documento);
  const situacao = documento.situacao ?? (entregas.length > 0 ? situacaoRecepcionada : situacaoNaoEntregue);
  const entrega = entregas.at(-1);
  const resultado = entrega && resultadoDe(entrega.declaracao);
  return {
    exercicio,
    cpf,
    tipo: (emPreenchimento ?? entrega?.declaracao)?.tipo ?? 'O',
    codigoReceita: '5320',
    statusPreenchimento: { codigo: status, descricao: porStatus[status].descricao },
    situacaoProcessamento: { codigo: situacao, descricao: situacoes[situacao] },
    acoes: porStatus[status].acoes.map((codigo) => ({ codigo, descricao: descricoes[codigo], habilitada, visivel: true })),
    ...(entrega &&
      resultado && {
        declaracaoTransmitida: {
          tipo: entrega.declaracao.tipo,
          opcaoTributacao: entrega.declaracao.opcaoTributacao,
          dataHoraTransmissao: escreverDataHora(entrega.dataHora),
          valor: resultado.valor,
          resultadoImposto: { sigla: resultado.sigla, descricao: resultados[resultado.sigla] },
        },
      }),
    ...(documento.devolveAuxilio && { darf: { darfAuxilioEmergencial: true } }),
  };
}
