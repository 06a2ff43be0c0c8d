/**
 * A low window leaves its whole height to the text of a page (`ground.css`), and the bars above and below it scroll away. The text
 * scrolls by itself: this takes the bars along at its ends, as if they belonged to it.
 */
export async function levarBarras(pagina: HTMLElement): Promise<void> {
  const conteudo = pagina.querySelector<HTMLElement & Partial<HTMLIonContentElement>>('ion-content, .escolhas');
  const texto = (await conteudo?.getScrollElement?.()) ?? conteudo;
  const levar = () => {
    const { scrollTop: lido = 0, scrollHeight = 0, clientHeight = 0 } = texto ?? {};
    for (let em: Element | null | undefined = pagina; em; em = em.parentElement?.closest('.ion-page')) {
      const barras = em.scrollHeight - em.clientHeight;
      if (barras > 0) {
        const parte = Array.from(em.children).find((uma) => uma.contains(conteudo)) as HTMLElement | undefined;
        const acima = parte?.offsetTop ?? 0;
        const lugar = lido > acima ? Math.max(acima, barras - (scrollHeight - clientHeight - lido)) : lido;
        const [menor, maior] = folga(conteudo);
        em.scrollTop += Math.min(Math.max(lugar - em.scrollTop, menor), maior);
      }
    }
  };
  texto?.addEventListener('scroll', levar, { passive: true });
  // The page around may still be changing its bars.
  for (const momento of ['ionViewWillEnter', 'ionViewDidEnter']) {
    pagina.addEventListener(momento, () => setTimeout(levar));
  }
  // By now they may have passed.
  setTimeout(levar);
}

/** How far the page may go, up and down, before what has the keyboard is out of sight. */
function folga(conteudo: Element | null): [number, number] {
  const emFoco = document.activeElement;
  const { top, bottom } = (emFoco?.closest('[nomecampo]') ?? emFoco)?.getBoundingClientRect() ?? new DOMRect();
  return conteudo?.contains(emFoco) && top >= 0 && bottom <= innerHeight ? [bottom - innerHeight, top] : [-Infinity, Infinity];
}
