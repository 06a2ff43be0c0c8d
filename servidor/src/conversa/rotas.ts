/*
 * Answers the chat by matching each message against an ordered list of patterns, with a flag and a
 * default deciding the rest. No conversation is kept: the uuid handed out at the start is not read
 * again by any handler here, so a reply depends only on the message's text and `extra`. The
 * remaining routes give fixed answers, an unblocked state and an empty list.
 */
import { randomUUID } from 'node:crypto';

import type { Area } from '../contexto';

/** Replies by what the text holds; each form that the client can show has one. */
const respostas: [RegExp, object][] = [
  [/^INITIALMESSAGE1$/, { text: 'Olá! Sou o <b>Tuvo</b>. Em que posso ajudar?' }],
  [/^TIMEOUTMESSAGE1$/, { text: 'Como não houve mais mensagens, encerrei nossa conversa. Até logo!' }],
  [/^(like|dislike)$/i, { text: 'Obrigado pela avaliação!' }],
  [
    /^Como pagar a primeira quota$/,
    { text: 'Depois de entregar, abra o exercício no extrato das declarações: a guia está em <b>Imprimir DARF</b>.' },
  ],
  [
    /^Como mudar a conta da restituição$/,
    { text: 'Retifique a declaração: a conta é informada em <b>Entregar</b>. Ela só muda quando a retificadora é entregue.' },
  ],
  [
    /prazo|data|quando/i,
    [
      {
        text: 'Sobre prazos, veja se é uma destas dúvidas:',
        faqs: [{ question: 'Até quando posso entregar a declaração?' }, { question: 'Quando recebo a restituição?' }],
      },
    ],
  ],
  [
    /restitui|pagar|darf|quota/i,
    [
      { text: 'Posso explicar por partes.' },
      {
        text: 'O que você quer saber?',
        options: [{ label: 'Como pagar a primeira quota' }, { label: 'Como mudar a conta da restituição' }],
      },
    ],
  ],
  [/humano|atendente/i, [{ text: '', faqs: [] }]],
];

/** Answers to the questions that a list offered. */
const explicacao = {
  text: 'As datas de entrega, de pagamento e de restituição estão em <b>Cronograma</b>, entre os <b>Serviços</b> da tela de entrada.',
};
const semResposta = {
  text: 'Ainda não sei responder a isso. Tente perguntar por <b>prazo</b>, <b>restituição</b> ou <b>quota</b>.',
};

/** The agency's assistant: a table of replies takes its place. */
export const conversa: Area = async (servidor) => {
  const publica = { config: { publica: true } };

  servidor.post('/api/iniciar-conversa', publica, async () => ({ uuid: randomUUID() }));
  servidor.get('/api/bloqueio', publica, async () => ({ bloqueado: false }));
  servidor.get('/api/perguntao', publica, async () => []);
  servidor.post<{ Body: { text: string; extra?: boolean } }>(
    '/api/mensagem',
    {
      ...publica,
      schema: {
        body: {
          type: 'object',
          required: ['text'],
          properties: { text: { type: 'string' }, extra: { type: 'boolean' } },
        },
      },
    },
    async ({ body: { text, extra } }) => {
      // `extra` wins over the text. Otherwise the first matching row is taken, so the order of the
      // rows matters: "Como pagar a primeira quota" also fits the pattern with `pagar` and
      // `quota`, and gets its own answer only because its row stands earlier; "Quando recebo a
      // restituição?" without `extra` gets the row on dates. The patterns have no `g` flag, so
      // `test` carries no position from one request to the next.
      const resposta = extra ? explicacao : (respostas.find(([padrao]) => padrao.test(text))?.[1] ?? semResposta);
      // The client expects the reply as text that holds JSON.
      return { texto: JSON.stringify(resposta) };
    },
  );
};
