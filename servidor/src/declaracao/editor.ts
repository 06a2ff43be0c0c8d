import { createHash } from 'node:crypto';

import type { DocumentoExercicio } from '../armazem/documento-exercicio';
import type { Contexto } from '../contexto';
import { prepararMudanca } from '../calculo/recalcular';
import { comRestricao } from '../entrega/restricao';
import { Recusa } from '../recusa';
import { valePara } from '../sessao/concessoes';
import type { Sessao } from '../sessao/sessao';
import { consultarPessoas } from './consultar-pessoas';
import type { Declaracao } from './declaracao';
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
   * `mudanca` changes the declaration in place; gives its result and the declaration as stored. With `versao` it was made for that one:
   * over another one it is refused, unless it is there already, as after an answer that got lost. Who knew the one before knows the new
   * one, too, and gets its version.
   */
  editar<R>(
    sessao: Sessao,
    mudanca: (declaracao: Declaracao) => R,
    versao?: string,
  ): Promise<{ resultado: R; declaracao: Declaracao; versao?: string }> {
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
        throw new Recusa(412, 'A declaração foi alterada em outro lugar, e este registro não foi salvo.');
      }
      return { resultado, declaracao: mudada, versao: versao === guardada ? nova : undefined };
    });
  }

  /** Puts a whole declaration in place of what is being filled in, if anything is. */
  iniciar(sessao: Sessao, conteudo: (documento: DocumentoExercicio) => Promise<Declaracao>): Promise<Declaracao> {
    return this.contexto.armazem.alterarExercicio(sessao.sub, sessao.exercicio, async (documento) => {
      const declaracao = await conteudo(documento);
      // A file may come from another program.
      porEmOrdem(declaracao, sessao.exercicio, this.contexto.regras);
      return this.guardar(sessao, documento, await consultarPessoas(declaracao, this.contexto.pessoas));
    });
  }

  private guardar({ nome }: Sessao, documento: DocumentoExercicio, declaracao: Declaracao): Declaracao {
    // Whose declaration it is says the registry, and no file or request.
    declaracao.identificacao = { ...declaracao.identificacao, nome };
    documento.emPreenchimento = concluir(declaracao);
    return documento.emPreenchimento;
  }
}
