import { type DocumentoExercicio, StatusPreenchimento, statusPreenchimento } from '../armazem/documento-exercicio';
import type { Area } from '../contexto';
import { lerArquivoDeclaracao } from '../entrega/arquivo-declaracao';
import { daUltimaEntrega, podeRetificar, provouEntrega } from '../entrega/comprovada';
import { exigirRetificavel } from '../extrato/situacoes';
import { Recusa } from '../recusa';
import { entregarSessao } from './autorizacao';
import { Acao, concessoesDe, pedeTokenTransmissao, permissoesMantidas, valePara } from './concessoes';
import type { Permissao, Sessao } from './sessao';
import { Tentativas } from './tentativas';

/** What a session holds that has begun the amending declaration, or may begin it anew. */
const RETIFICANDO: Permissao[] = ['retificar', 'acessar-declaracao', 'excluir-declaracao'];

interface Pedido {
  cpf: string;
  acao: Acao;
  tokenTransmissao?: string;
  /** A declaration file in base64. */
  conteudoArquivoDec?: string;
}

/** Whether the file is what was delivered last; one of another taxpayer or exercise is refused. */
function arquivoEntregue(arquivo: string, acao: Acao, { cpf, exercicio, entregas }: DocumentoExercicio): boolean {
  const doArquivo = acao === Acao.IniciarAnoAnterior ? exercicio - 1 : exercicio;
  const { recibo } = lerArquivoDeclaracao(arquivo, { cpf, exercicio: doArquivo });
  return daUltimaEntrega(recibo, entregas);
}

/**
 * What was delivered is open to a strong login, and to who proves that he delivered it: by the token he got for it, or to amend by its
 * file. The amending declaration holds all of it, and asks for the same.
 */
function provou(
  sessao: Sessao,
  { acao, tokenTransmissao, conteudoArquivoDec }: Pedido,
  documento: DocumentoExercicio,
  recibos: Tentativas,
): boolean {
  const daEntregue = pedeTokenTransmissao(acao);
  const retificando = statusPreenchimento(documento) === StatusPreenchimento.RetificadoraEmPreenchimento;
  if (provouEntrega(sessao, documento.entregas, tokenTransmissao) || !(daEntregue || retificando)) {
    return true;
  }
  if (daEntregue && acao !== Acao.Retificar) {
    return false;
  }
  return (
    podeRetificar(sessao, documento, tokenTransmissao) ||
    // The session has shown the file before.
    (!daEntregue && valePara(sessao, documento) && RETIFICANDO.some((permissao) => sessao.permissions.includes(permissao))) ||
    // Anybody can write a file: the receipt number in it is the proof.
    (conteudoArquivoDec !== undefined && recibos.conferir(sessao.sub, arquivoEntregue(conteudoArquivoDec, acao, documento)))
  );
}

/** The permission for one action on one declaration. */
export const acoes: Area = async (servidor, { armazem, relogio, tokens }) => {
  const texto = { type: 'string' };
  const recibos = new Tentativas(relogio);

  servidor.post<{ Params: { ano: string }; Body: Pedido }>(
    '/api/autenticacao/permissoes/declaracao-acao/:ano',
    {
      schema: {
        body: {
          type: 'object',
          required: ['cpf', 'acao'],
          properties: {
            cpf: texto,
            acao: { type: 'integer', enum: Object.values(Acao).filter(Number.isInteger) },
            tokenTransmissao: texto,
            conteudoArquivoDec: texto,
          },
        },
      },
    },
    async ({ params: { ano }, body, sessao }, resposta) => {
      if (body.cpf !== sessao.sub) {
        throw new Recusa(403, 'A sessão não dá acesso a este contribuinte.');
      }
      const exercicio = Number(ano);
      const documento = (await armazem.lerExercicio(sessao.sub, ano)) ?? { cpf: sessao.sub, exercicio, entregas: [] };
      if (body.acao === Acao.Retificar) {
        exigirRetificavel(documento.situacao);
      }
      const concedidas = provou(sessao, body, documento, recibos) ? concessoesDe(body.acao, documento) : [];
      const tipo = documento.emPreenchimento?.tipo ?? 'O';
      await entregarSessao(resposta, tokens, { ...sessao, exercicio, tipo, entregas: documento.entregas.length }, [
        ...(valePara(sessao, documento) ? permissoesMantidas(sessao, body.acao, concedidas) : []),
        ...concedidas,
      ]);
      return {};
    },
  );
};
