/*
 * Answers the small questions that come before an action on a declaration, and hands out the
 * addresses of related pages. Stored documents are looked up by the `sub` of the session, not by
 * the `:cpf` of the path. The year comes from the path in the two questions that may precede the
 * choice of an exercise, and from the session wherever `documentoDe` is used.
 */
import type { FastifyRequest } from 'fastify';

import type { Area } from '../contexto';
import { conteudoInicial, Operacao } from '../declaracao/criacao';
import { entregouComToken } from '../entrega/comprovada';
import { enderecarDe } from '../paginas/rotas';
import { emMalha } from './situacoes';

const caminho = '/api/contribuintes/:cpf/declaracoes/:exercicio';

/**
 * Zero stops at the `&&` and comes back as the number 0; 1 gives "1 registro" and 3 gives "3
 * registros".
 */
const registros = (quantidade: number) => quantidade && `${quantidade} registro${quantidade > 1 ? 's' : ''}`;

/** What the screens ask about a declaration before they act on it. */
export const consultas: Area = async (servidor, { armazem }) => {
  const listar = { config: { permissao: 'listar-declaracoes', recusaEmTexto: true } } as const;
  // With nothing stored, an empty document stands in, so callers need no check for absence; it is
  // not saved here.
  const documentoDe = async ({ sessao: { sub, exercicio } }: FastifyRequest) =>
    (await armazem.lerExercicio(sub, exercicio)) ?? { cpf: sub, exercicio, entregas: [] };
  // Asked before the session has turned to the exercise: hence no `:exercicio`.
  const deQualquerAno = '/api/contribuintes/:cpf/declaracoes/:ano';

  servidor.get<{ Params: { ano: string } }>(`${deQualquerAno}/malha`, listar, async ({ sessao, params: { ano } }) => ({
    malha: emMalha((await armazem.lerExercicio(sessao.sub, ano))?.situacao),
  }));

  servidor.get<{ Params: { ano: string; token: string } }>(
    `${deQualquerAno}/token-transmissao/:token`,
    listar,
    async ({ sessao, params: { ano, token } }) =>
      entregouComToken((await armazem.lerExercicio(sessao.sub, ano))?.entregas ?? [], token),
  );

  // True says that there are records that may NOT be amended here: the name promises the opposite.
  servidor.get(`${caminho}/verifica-registros-nao-permitidos`, listar, async (pedido) => ({
    'registros-permitidos': (await documentoDe(pedido)).temRegistrosNaoPermitidos === true,
  }));

  // Both addresses get the same handler and the same answer.
  for (const recurso of ['dados-declaracao', 'acessar-dados-declaracao']) {
    servidor.get(`${caminho}/acao/3/${recurso}`, listar, async (pedido) => {
      const documento = await documentoDe(pedido);
      const origem = { operacao: Operacao.PrePreenchida };
      const declaracao = await conteudoInicial(armazem, pedido.sessao, documento, origem);
      return {
        'dados-declaracao': {
          declaracao,
          rendimentos: registros(declaracao.rendimentos.length),
          dependentes: registros(declaracao.terceiros.length),
          pagamentos: registros(declaracao.pagamentos.length),
          bensDireitos: registros(declaracao.bens.length),
        },
      };
    });
  }

  servidor.get(`${caminho}/avaliacao`, listar, async (pedido) => ({ url: enderecarDe(pedido)('avaliacao') }));
  // Each service needs the permission of its own name, and its refusals come as JSON since
  // `recusaEmTexto` is not set.
  for (const servico of ['extrato-zefo', 'debitos-zefo'] as const) {
    servidor.post(`${caminho}/${servico}`, { config: { permissao: servico } }, async (pedido) => ({
      url: enderecarDe(pedido)(servico),
    }));
  }
};
