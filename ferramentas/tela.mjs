/** A phone far from town. The back end here doesn't compress, an installation does: a third of the bytes take a third of the time. */
export const TELEFONE = { offline: false, latency: 562, downloadThroughput: (3 * 1.4e6) / 8, uploadThroughput: 0.7e6 / 8 };

/** How much slower than this machine's a taxpayer's processor is. */
export const DESACELERACAO = 4;

/** A taxpayer looks at a page before he goes on. */
export const LEITURA = 3000;

/** Time from a press to the first frame in which the page is there and nothing covers it. */
export const cronometrarTela = (page, alvo, pronto) =>
  page.evaluate(
    async ([alvo, pronto]) => {
      const achar = (seletor, texto) =>
        [...document.querySelectorAll(seletor)].find((elemento) => elemento.textContent.includes(texto ?? ''));
      const inicio = performance.now();
      achar(...alvo).click();
      const quadro = () => new Promise(requestAnimationFrame);
      do await quadro();
      while (!achar(...pronto)?.checkVisibility() || document.querySelector('.espera, ion-loading, ion-alert'));
      await quadro();
      return performance.now() - inicio;
    },
    [alvo, pronto],
  );
