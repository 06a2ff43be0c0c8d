import { Campo } from './campo';

const DISTANCIA_DO_TOPO = 280;
const DURACAO = 200;
/** Until a slide that has just come up takes its height. */
const TROCA_DE_SLIDE = 50;

/** Somebody may be in the middle of a text: whatever moves the cursor by itself would take his next keys elsewhere. */
export const digitando = (): boolean => document.activeElement?.matches(':read-write') ?? false;

/** Brings an element of a page into view, below the title bar and above a phone's keyboard. */
export async function rolarAte(elemento: HTMLElement): Promise<void> {
  const conteudo = elemento.closest('ion-content');
  if (elemento.closest('zefo-slides')) {
    elemento.scrollIntoView({ block: 'nearest', inline: 'center' });
    await new Promise((resolve) => setTimeout(resolve, TROCA_DE_SLIDE));
  }
  await conteudo?.scrollByPoint(0, elemento.getBoundingClientRect().top - Math.min(DISTANCIA_DO_TOPO, innerHeight / 3), DURACAO);
}

/** The uppermost field that is wrong; fields that a choice has brought up stand where the template has them. */
export function primeiroInvalido(campos: Iterable<Campo>): Campo | undefined {
  return [...campos]
    .filter(({ visivel, exibirPendencia }) => visivel && exibirPendencia)
    .sort((a, b) => (a.elemento.compareDocumentPosition(b.elemento) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1))
    .at(0);
}
