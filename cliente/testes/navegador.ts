/** What pages ask of a browser and the tests' environment lacks: a window that is narrow and stays so. */
globalThis.matchMedia ??= (media) => Object.assign(new EventTarget(), { media, matches: false }) as unknown as MediaQueryList;
