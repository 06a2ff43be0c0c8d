import { afterNextRender, Injector } from '@angular/core';

const conteudo = (pagina: HTMLElement) => pagina.querySelector('ion-content');

/** Records may come and go above the row that is being read: it stays where it is. To be called before the list is drawn again. */
export function manterLinha(pagina: HTMLElement, injector: Injector): void {
  const { top = 0 } = conteudo(pagina)?.getBoundingClientRect() ?? {};
  const altura = (linha: Element) => linha.getBoundingClientRect().top;
  const linha = [...pagina.querySelectorAll('zefo-list-item')].find((uma) => altura(uma) >= top);
  if (linha) {
    const antes = altura(linha);
    const restaurar = () => void (linha.isConnected && conteudo(pagina)?.scrollByPoint(0, altura(linha) - antes, 0));
    afterNextRender({ read: restaurar }, { injector });
  }
}

/** Opens a page in the place of another, scrolled as far as that was. */
export async function manterRolagem(pagina: HTMLElement, abrir: () => Promise<HTMLElement | undefined>): Promise<void> {
  const { scrollTop = 0 } = (await conteudo(pagina)?.getScrollElement()) ?? {};
  const nova = await abrir();
  await (nova && conteudo(nova)?.scrollToPoint(0, scrollTop, 0));
}
