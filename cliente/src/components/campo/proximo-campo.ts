import { focar } from '@services/navegacao/foco-pagina';

const FOCAVEIS = 'input:not([type=hidden], [disabled]), textarea:not([disabled]), ion-radio[tabindex="0"]';

/** Keys that follow one another so soon are pressed without a look at where the cursor stands. */
const HABITO_MS = 500;

/** What a field's cursor stands in. */
export function alvoDoFoco(campo: HTMLElement): HTMLElement | null {
  return campo.querySelector<HTMLElement>(FOCAVEIS);
}

/** The next thing to fill in on the same page; fields that are hidden or closed are passed over. */
export function proximoAlvo(campo: HTMLElement): HTMLElement | undefined {
  const pagina = campo.closest('.ion-page') ?? document.body;
  return [...pagina.querySelectorAll<HTMLElement>(FOCAVEIS)].find(
    (alvo) => campo.compareDocumentPosition(alvo) === Node.DOCUMENT_POSITION_FOLLOWING && alvo.getClientRects().length > 0,
  );
}

/**
 * Goes on by itself. What is typed before the first pause still belongs to the field that is full: a digit too many must not become
 * part of an amount. Whoever leaves every field with Tab or Enter presses it all the same, and must not skip this one by it.
 */
export function adiantar(alvo: HTMLElement): void {
  let limite = performance.now() + HABITO_MS;
  const ignorar = (evento: Event) => {
    evento.preventDefault();
    // Not even the mask of the field hears of it.
    evento.stopImmediatePropagation();
    limite = evento.timeStamp + HABITO_MS;
  };
  const ignorarSemPausa = (evento: Event) => (evento.timeStamp < limite ? ignorar(evento) : terminar());
  const aoTeclar = (evento: KeyboardEvent) => {
    if (evento.repeat) {
      // The key that filled the former field is held down, however long.
      ignorar(evento);
      return;
    }
    const deixou = ['Tab', 'Enter'].includes(evento.key) && !evento.shiftKey;
    if (deixou) {
      ignorarSemPausa(evento);
    }
    if (deixou || evento.ctrlKey || evento.metaKey) {
      terminar();
    }
  };
  // A text that comes whole was pasted, or filled in by the browser.
  const aoEscrever = (evento: InputEvent) => (evento.data && evento.data.length > 1 ? terminar() : ignorarSemPausa(evento));
  const terminar = () => {
    alvo.removeEventListener('keydown', aoTeclar, true);
    alvo.removeEventListener('beforeinput', aoEscrever, true);
    alvo.removeEventListener('pointerdown', terminar);
    alvo.removeEventListener('blur', terminar);
  };
  alvo.addEventListener('keydown', aoTeclar, true);
  alvo.addEventListener('beforeinput', aoEscrever, true);
  alvo.addEventListener('pointerdown', terminar);
  alvo.addEventListener('blur', terminar);
  focar(alvo);
}
