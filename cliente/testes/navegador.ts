/** What pages ask of a browser and the tests' environment lacks: a window that is narrow and stays so. */
globalThis.matchMedia ??= (media) => Object.assign(new EventTarget(), { media, matches: false }) as unknown as MediaQueryList;

// The tests' window counts its frames with an interval that, begun under a test's false clock, stands still for all files that follow.
const { setTimeout: esperar, clearTimeout: desistir } = globalThis;
Object.assign(globalThis, {
  requestAnimationFrame: (quadro: FrameRequestCallback) => esperar(() => quadro(performance.now()), 16),
  cancelAnimationFrame: desistir,
});
