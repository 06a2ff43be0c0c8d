/** Settles once what the page shows now has been painted: the next frame paints it, the one after finds it done. */
export const aposPintura = (): Promise<void> =>
  new Promise((pintada) => requestAnimationFrame(() => requestAnimationFrame(() => pintada())));
