import type { Armazem } from '../armazem/armazem';
import type { DocumentoExercicio, Entrega } from '../armazem/documento-exercicio';
import { lerArquivoDeclaracao } from '../entrega/arquivo-declaracao';
import { daUltimaEntrega, podeRetificar, provouEntrega } from '../entrega/comprovada';
import { exigirRetificavel } from '../extrato/situacoes';
import { Recusa } from '../recusa';
import { valePara } from '../sessao/concessoes';
import type { Permissao, Sessao } from '../sessao/sessao';
import { aproveitarAnoAnterior, enderecoAnterior } from './ano-anterior';
import type { Declaracao, Registro } from './declaracao';
import { declaracaoEmBranco } from './em-branco';
import { novoId } from './identificador';
import { informesDePagadores, temInformes } from './informes';

/** How a declaration begins: the client's action codes. */
export enum Operacao {
  Zerada = 1,
  AnoAnterior = 2,
  PrePreenchida = 3,
  Retificadora = 7,
}

export interface Origem {
  operacao: Operacao;
  /** A declaration file in base64. */
  arquivo?: string | null;
  tokenTransmissao?: string | null;
  /** Takes the place of what is being filled in. */
  substituir?: boolean;
}

/** The client asks for the permission first, and then says itself what it wants it for. */
const PERMISSOES: Record<Operacao, Permissao[]> = {
  [Operacao.Zerada]: ['criar-palavra-chave', 'acessar-declaracao'],
  [Operacao.AnoAnterior]: ['criar-palavra-chave', 'acessar-declaracao'],
  [Operacao.PrePreenchida]: ['criar-palavra-chave', 'acessar-declaracao'],
  [Operacao.Retificadora]: ['criar-palavra-chave', 'retificar'],
};

export function conferirPermissao(sessao: Sessao, operacao: Operacao, documento: DocumentoExercicio): void {
  if (!valePara(sessao, documento) || !PERMISSOES[operacao].some((permissao) => sessao.permissions.includes(permissao))) {
    throw new Recusa(422, 'A sessão não autoriza iniciar a declaração desta forma.');
  }
}

/** It may have been begun on another device: it goes only for who wants that, and may delete it. */
export function exigirNaoIniciada(
  { emPreenchimento }: DocumentoExercicio,
  { permissions }: Sessao,
  { substituir }: Origem,
): void {
  if (emPreenchimento && !(substituir && permissions.includes('excluir-declaracao'))) {
    throw new Recusa(403, 'Esta declaração já foi iniciada.');
  }
}

/** An uploaded file, or what was delivered last: the latter only with a right to it. */
function entregueOuArquivo(
  { cpf, exercicio, entregas }: DocumentoExercicio,
  { arquivo }: Origem,
  comDireito: boolean,
): Pick<Entrega, 'declaracao' | 'recibo'> | undefined {
  // An empty one is a file, too.
  if (typeof arquivo === 'string') {
    return lerArquivoDeclaracao(arquivo, { cpf, exercicio });
  }
  return comDireito ? entregas.at(-1) : undefined;
}

function retificar(sessao: Sessao, documento: DocumentoExercicio, origem: Origem): Declaracao {
  exigirRetificavel(documento.situacao);
  const base =
    documento.entregas.length > 0 &&
    entregueOuArquivo(documento, origem, podeRetificar(sessao, documento, origem.tokenTransmissao));
  if (!base || !daUltimaEntrega(base.recibo, documento.entregas)) {
    throw new Recusa(404, 'Não há declaração entregue neste exercício.', {
      errorKey: 'dec.anoAtual.naoEncontrada',
      mensagem:
        typeof origem.arquivo === 'string' && documento.entregas.length > 0
          ? 'O arquivo não é o da última declaração entregue neste exercício. Selecione o arquivo dela.'
          : 'Não há declaração entregue neste exercício que possa ser retificada.',
    });
  }
  return { ...structuredClone(base.declaracao), dadosAnteriores: enderecoAnterior(base.declaracao) };
}

async function iniciar(armazem: Armazem, sessao: Sessao, exercicio: number, origem: Origem): Promise<Declaracao> {
  const { sub: cpf, nome, dataNascimento } = sessao;
  const quem = { cpf, exercicio, dataNascimento, tipo: 'O' as const };
  // Damaged data of last year keep nobody from declaring this one.
  const doAnoAnterior = await armazem.consultarExercicio(cpf, exercicio - 1);
  const provou = provouEntrega(sessao, doAnoAnterior.entregas, origem.tokenTransmissao);
  const anterior = entregueOuArquivo(doAnoAnterior, origem, provou)?.declaracao;
  const emBranco = () => declaracaoEmBranco({ ...quem, nome, ...(anterior && { dadosAnteriores: enderecoAnterior(anterior) }) });

  if (origem.operacao === Operacao.Zerada) {
    return emBranco();
  }
  if (origem.operacao === Operacao.AnoAnterior) {
    if (!anterior && doAnoAnterior.danificado) {
      throw new Recusa(422, 'Os dados da declaração do ano anterior estão danificados.', {
        errorKey: 'dec.anoAnterior.corrompido',
      });
    }
    if (!anterior) {
      throw new Recusa(404, 'A declaração do ano anterior não foi encontrada.', { errorKey: 'dec.anoAnterior.naoEncontrada' });
    }
    return aproveitarAnoAnterior(anterior, quem);
  }
  if (sessao.nivelAcesso !== 'certificado' || !temInformes(cpf)) {
    throw new Recusa(404, 'Não há declaração pré-preenchida para este exercício.', {
      errorKey: 'dec.prePreenchida.naoEncontrada',
    });
  }
  const comId = (registros: Registro[]) => registros.map((registro) => ({ ...registro, id: novoId() }));
  return {
    ...(anterior ? aproveitarAnoAnterior(anterior, quem) : emBranco()),
    rendimentos: comId(informesDePagadores.rendimentos),
    pagamentos: comId(informesDePagadores.pagamentos),
  };
}

/** Content that a declaration of the session's taxpayer and exercise begins with. After a delivery it amends, whatever it holds. */
export async function conteudoInicial(
  armazem: Armazem,
  sessao: Sessao,
  documento: DocumentoExercicio,
  origem: Origem,
): Promise<Declaracao> {
  const declaracao =
    origem.operacao === Operacao.Retificadora
      ? retificar(sessao, documento, origem)
      : await iniciar(armazem, sessao, documento.exercicio, origem);
  const entrega = documento.entregas.at(-1);
  return {
    ...declaracao,
    dataNascimento: sessao.dataNascimento,
    ...(entrega && {
      tipo: 'R',
      identificacao: { ...declaracao.identificacao, numeroReciboAnterior: entrega.recibo },
    }),
  };
}
