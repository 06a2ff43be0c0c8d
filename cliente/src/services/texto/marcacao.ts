/**
 * Simple markup in texts. What people typed or the back end looked up goes through `escaparMarcacao` before it is put into a
 * text with markup; served texts go through `sanearMarcacao`, which keeps what its lists allow and the text of all the rest.
 */

const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

export function escaparMarcacao(texto: unknown): string {
  return String(texto ?? '').replace(/[&<>"']/g, (sinal) => ESCAPES[sinal]);
}

const PERMITIDOS = new Set(
  ['a', 'b', 'br', 'div', 'em', 'h1', 'h2', 'h3', 'h4', 'i', 'li', 'ol', 'p', 'small', 'span', 'strong', 'sub', 'sup'].concat([
    'table',
    'tbody',
    'td',
    'th',
    'thead',
    'tr',
    'u',
    'ul',
  ]),
);

/** Elements whose content is no text for people. */
const DESCARTADOS = new Set([
  'script',
  'style',
  'template',
  'iframe',
  'object',
  'embed',
  'noscript',
  'title',
  'textarea',
  'svg',
  'math',
]);

/** Simple styles become elements: the framework's sanitiser, which comes after this one, drops every `style`. */
const ESTILOS: [teste: RegExp, elemento: string][] = [
  [/font-weight:\s*(bold|[6-9]00)/i, 'b'],
  [/font-style:\s*italic/i, 'i'],
  [/text-decoration[^;]*underline/i, 'u'],
];

export function sanearMarcacao(texto: string | null | undefined): string {
  if (!texto || !/[<&]/.test(texto)) {
    return texto ?? '';
  }
  const entrada = new DOMParser().parseFromString(texto, 'text/html').body;
  const saida = entrada.ownerDocument.createElement('div');
  copiar(entrada, saida);
  return saida.innerHTML;
}

function copiar(origem: Node, destino: Element): void {
  for (const no of Array.from(origem.childNodes)) {
    if (no.nodeType === Node.TEXT_NODE) {
      destino.append(no.textContent ?? '');
    } else if (no instanceof Element || no.nodeType === Node.ELEMENT_NODE) {
      copiarElemento(no as Element, destino);
    }
  }
}

function copiarElemento(elemento: Element, destino: Element): void {
  const nome = elemento.localName;
  if (DESCARTADOS.has(nome)) {
    return;
  }
  let dentro = PERMITIDOS.has(nome) ? acrescentar(destino, nome) : destino;
  const endereco = elemento.getAttribute('href') ?? '';
  if (nome === 'a' && /^https?:\/\//i.test(endereco)) {
    dentro.setAttribute('href', endereco);
    dentro.setAttribute('target', '_blank');
    dentro.setAttribute('rel', 'noopener noreferrer');
  }
  const estilo = elemento.getAttribute('style') ?? '';
  for (const [teste, equivalente] of ESTILOS) {
    if (teste.test(estilo)) {
      dentro = acrescentar(dentro, equivalente);
    }
  }
  copiar(elemento, dentro);
}

function acrescentar(destino: Element, nome: string): Element {
  return destino.appendChild(destino.ownerDocument.createElement(nome));
}
