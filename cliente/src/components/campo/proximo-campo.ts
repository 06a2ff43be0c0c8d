import { escreve, naoPressionar } from '@services/formulario/foco';
import { focar } from '@services/navegacao/foco-pagina';

const FOCAVEIS = ':is(input:not([type=hidden]), textarea):not([disabled], [tabindex="-1"]), ion-radio[tabindex="0"]';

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

/** Goes there as Tab does: what is typed next takes the place of what stands in the field. */
export function irPara(alvo: HTMLElement | null | undefined): void {
  focar(alvo);
  if (alvo instanceof HTMLInputElement) {
    alvo.select();
  }
}

/** Fields between the two that Tab has passed by: their text comes from elsewhere. */
const PULADO = '.fechado:has(input, textarea)';

const depois = (um: Element, outro: Element): boolean =>
  Boolean(um.compareDocumentPosition(outro) & Node.DOCUMENT_POSITION_FOLLOWING);

/** The closed field between where the cursor was and where it is. */
function campoPulado(de: EventTarget | null, ate: EventTarget | null): HTMLElement | undefined {
  return de instanceof Element && ate instanceof Element
    ? [...(ate.closest('#ficha') ?? document).querySelectorAll<HTMLElement>(PULADO)].find(
        (campo) => !campo.contains(de) && depois(de, campo) && depois(campo, ate) && campo.getClientRects().length > 0,
      )
    : undefined;
}

/**
 * Who types without looking may be where letters mean nothing: on a button, or in a date. They are meant for the closed field that Tab
 * has just passed by, which takes them if its text doesn't come after all, else for the field after the button. They are no press
 * either, and neither is the blank behind them.
 */
export function levarLetras(elemento: HTMLElement): void {
  let pulado: HTMLElement | undefined;
  let letraPerdida = false;
  elemento.addEventListener('focusin', ({ target, relatedTarget }) => (pulado = campoPulado(relatedTarget, target)));
  elemento.addEventListener('keydown', (tecla) => {
    const lugar = tecla.target as HTMLElement;
    const emTexto = lugar.matches('input, textarea');
    if (tecla.key === ' ' && letraPerdida) {
      naoPressionar(tecla);
    }
    letraPerdida = escreve(tecla) && !emTexto;
    if (pulado && escreve(tecla) && /\p{L}/u.test(tecla.key) && (!emTexto || lugar.matches('[inputmode=numeric]'))) {
      irPara(pulado.querySelector<HTMLElement>('input, textarea'));
    } else if (letraPerdida && lugar.closest('.fields ion-button')) {
      irPara(proximoAlvo(lugar));
    }
  });
}
