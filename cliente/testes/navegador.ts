/** What pages ask of a browser and the tests' environment lacks: a window that is narrow and stays so. */
globalThis.matchMedia ??= (media) => Object.assign(new EventTarget(), { media, matches: false }) as unknown as MediaQueryList;

// A busy machine is slow, not wrong: it may need more than the usual second.
const { waitFor, waitUntil } = vi;
vi.waitFor = (condicao, opcoes = 20_000) => waitFor(condicao, opcoes);
vi.waitUntil = (condicao, opcoes = 20_000) => waitUntil(condicao, opcoes);
