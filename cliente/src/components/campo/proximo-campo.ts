const FOCAVEIS = 'input:not([type=hidden], [disabled]), textarea:not([disabled]), ion-radio[tabindex="0"]';

/** So soon after the last digit a key was pressed without a look at where the cursor stands. */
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

/** Goes on by itself. Whoever leaves every field with Tab or Enter presses it all the same, and must not skip this one by it. */
export function adiantar(alvo: HTMLElement): void {
  const limite = performance.now() + HABITO_MS;
  const ignorar = (evento: KeyboardEvent) => {
    if (['Tab', 'Enter'].includes(evento.key) && !evento.shiftKey && performance.now() < limite) {
      evento.preventDefault();
      evento.stopPropagation();
    }
  };
  alvo.addEventListener('keydown', ignorar, { once: true });
  alvo.focus();
}
