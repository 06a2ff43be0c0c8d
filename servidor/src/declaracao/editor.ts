import { createHash } from 'node:crypto';

import type { FastifyRequest } from 'fastify';

import type { DocumentoExercicio } from '../armazem/documento-exercicio';
import type { Contexto } from '../contexto';
import { prepararMudanca } from '../calculo/recalcular';
import { comRestricao } from '../entrega/restricao';
import { Recusa } from '../recusa';
import { valePara } from '../sessao/concessoes';
import type { Sessao } from '../sessao/sessao';
import { consultarPessoas } from './consultar-pessoas';
import { Declaracao, MAIOR_NOME } from './declaracao';
import { concluir } from './edicao';
import { porEmOrdem } from './guardadas';

const naoEncontrada = () => new Recusa(404, 'Declaração não encontrada.');

/** Never 404: to a change of a record that says that the record alone is gone. */
export const foraDePreenchimento = () =>
  new Recusa(
    409,
    'Esta declaração foi entregue ou excluída em outra tela e não recebe mais alterações. Use "Fechar" para ver a situação dela.',
  );

/** What is being filled in, as far as the session has its permission for that. */
export const emMaos = (sessao: Sessao, documento: DocumentoExercicio): Declaracao | undefined =>
  valePara(sessao, documento) ? documento.emPreenchimento : undefined;

/** The header that brings a declaration's version, and comes back with what was made from it. */
export const VERSAO = 'versao-declaracao';

/** Names the declaration as it is stored. Taken before anything is worked out anew: reading it twice gives the same. */
export const versaoDe = (guardada: Declaracao) => createHash('sha256').update(JSON.stringify(guardada)).digest('base64url');

/** Who asks for a change, and the version that he saw. */
type Pedido = Pick<FastifyRequest, 'sessao' | 'headers'>;

const vista = ({ headers }: Pedido) => headers[VERSAO]?.toString();
const ultrapassada = () => new Recusa(412, 'A declaração foi alterada em outro lugar, e esta alteração não foi feita.');

/** For what replaces or deletes all of it. A request may be carried out when nobody waits for it any more, and much has been typed since. */
export function exigirVista(pedido: Pedido, { emPreenchimento }: DocumentoExercicio): void {
  const versao = vista(pedido);
  if (versao && versao !== (emPreenchimento && versaoDe(emPreenchimento))) {
    throw ultrapassada();
  }
}

/** Reads and changes the declaration that a session is for; each change is computed and stored whole, one after the other. */
export class Editor {
  constructor(private readonly contexto: Pick<Contexto, 'armazem' | 'regras' | 'pessoas'>) {}

  /** The declaration being filled in, with its version, else the one delivered last: that one only for a strong login. */
  async ler(sessao: Sessao): Promise<{ declaracao: Declaracao; versao?: string }> {
    const documento = await this.contexto.armazem.lerExercicio(sessao.sub, sessao.exercicio);
    const aberta = documento && emMaos(sessao, documento);
    const entregue = sessao.nivelAcesso === 'certificado' ? documento?.entregas.at(-1)?.declaracao : undefined;
    const versao = aberta && versaoDe(aberta);
    // Whoever stored it may have computed nothing, and what shows is what would be delivered.
    const declaracao = aberta ? concluir(aberta) : entregue;
    if (!documento || !declaracao) {
      throw naoEncontrada();
    }
    // Also to who may not see them there are assets: they can have pendências, and go with a dependant.
    return { declaracao: comRestricao(documento) ? { ...declaracao, indicadorMalha: true } : declaracao, versao };
  }

  /**
   * `mudanca` changes the declaration in place; gives its result and the declaration as stored. Made for a version, it is refused over
   * another one, unless it is there already, as after an answer that got lost. Who knew the one before knows the new one, too, and gets
   * its version.
   */
  editar<R>(
    pedido: Pedido,
    mudanca: (declaracao: Declaracao) => R,
  ): Promise<{ resultado: R; declaracao: Declaracao; versao?: string }> {
    const { sessao } = pedido;
    const versao = vista(pedido);
    return this.contexto.armazem.alterarExercicio(sessao.sub, sessao.exercicio, (documento) => {
      const declaracao = emMaos(sessao, documento);
      if (!declaracao) {
        throw foraDePreenchimento();
      }
      const guardada = versaoDe(declaracao);
      prepararMudanca(declaracao);
      const resultado = mudanca(declaracao);
      const mudada = this.guardar(sessao, documento, declaracao);
      const nova = versaoDe(mudada);
      if (versao && versao !== guardada && nova !== guardada) {
        throw ultrapassada();
      }
      return { resultado, declaracao: mudada, versao: versao === guardada ? nova : undefined };
    });
  }

  /** Puts a whole declaration in place of what is being filled in, if anything is. */
  iniciar(pedido: Pedido, conteudo: (documento: DocumentoExercicio) => Promise<Declaracao>): Promise<Declaracao> {
    const { sessao } = pedido;
    return this.contexto.armazem.alterarExercicio(sessao.sub, sessao.exercicio, async (documento) => {
      exigirVista(pedido, documento);
      const declaracao = await conteudo(documento);
      // A file may come from another program.
      porEmOrdem(declaracao, sessao.exercicio, this.contexto.regras);
      return this.guardar(sessao, documento, await consultarPessoas(declaracao, this.contexto.pessoas));
    });
  }

  private guardar({ nome }: Sessao, documento: DocumentoExercicio, declaracao: Declaracao): Declaracao {
    // Whose declaration it is says the registry, and no file or request.
    declaracao.identificacao = { ...declaracao.identificacao, nome: nome.slice(0, MAIOR_NOME) };
    documento.emPreenchimento = concluir(declaracao);
    return documento.emPreenchimento;
  }
}
