import { Campo } from './campo';

const DISTANCIA_DO_TOPO = 280;
const DURACAO = 200;
/** Until a slide that has just come up takes its height. */
const TROCA_DE_SLIDE = 50;

/** Brings an element of a page into view, below the title bar and above a phone's keyboard. */
export async function rolarAte(elemento: HTMLElement): Promise<void> {
  const conteudo = elemento.closest('ion-content');
  if (elemento.closest('zefo-slides')) {
    elemento.scrollIntoView({ block: 'nearest', inline: 'center' });
    await new Promise((resolve) => setTimeout(resolve, TROCA_DE_SLIDE));
  }
  await conteudo?.scrollByPoint(0, elemento.getBoundingClientRect().top - DISTANCIA_DO_TOPO, DURACAO);
}

/** The first field that the user has to look at. */
export function primeiroInvalido(campos: Iterable<Campo>): Campo | undefined {
  return [...campos].find((campo) => !['hidden', 'label'].includes(campo.tipo) && (campo.possuiPendencia || campo.possuiAviso));
}
