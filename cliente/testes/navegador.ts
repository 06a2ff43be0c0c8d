/** What pages ask of a browser and the tests' environment lacks: a window that is narrow and stays so. */
globalThis.matchMedia ??= (media) => Object.assign(new EventTarget(), { media, matches: false }) as unknown as MediaQueryList;

// From its version 25 on Node.js has stores of its own, which hide those of the browser.
const { jsdom } = globalThis as unknown as { jsdom: { window: Window } };
for (const armazem of ['localStorage', 'sessionStorage'] as const) {
  Object.defineProperty(globalThis, armazem, { configurable: true, value: jsdom.window[armazem] });
}

// A busy machine is slow, not wrong: it may need more than the usual second.
const { waitFor, waitUntil } = vi;
vi.waitFor = (condicao, opcoes = 20_000) => waitFor(condicao, opcoes);
vi.waitUntil = (condicao, opcoes = 20_000) => waitUntil(condicao, opcoes);
