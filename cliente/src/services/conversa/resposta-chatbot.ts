/** One thing that the assistant says: served markup, with texts to choose from. */
export interface FalaAssistente {
  html: string;
  opcoes?: string[];
  /** The options are questions of the assistant's own. */
  extra?: boolean;
}

interface Parte {
  text?: string;
  faqs?: { question: string }[];
  options?: { label: string }[];
}

const SEM_RESPOSTA = 'Não foi possível obter uma resposta. Por favor tente com outros termos.';

/** A reply is JSON: one part, or a list whose first part may offer questions and whose second one may offer options. */
export function lerResposta(texto: string): FalaAssistente[] {
  const [primeira = {}, segunda = {}] = [JSON.parse(texto)].flat() as Parte[];
  const html = primeira.text ?? '';
  if (primeira.faqs?.length) {
    return [{ html, opcoes: primeira.faqs.map(({ question }) => question), extra: true }];
  }
  if (segunda.options?.length) {
    const lista = { html: segunda.text ?? '', opcoes: segunda.options.map(({ label }) => label), extra: false };
    return html ? [{ html }, lista] : [lista];
  }
  return [{ html: html || SEM_RESPOSTA }];
}
