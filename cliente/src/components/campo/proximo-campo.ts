import { focar } from '@services/navegacao/foco-pagina';

const FOCAVEIS = ':is(input:not([type=hidden]), textarea):not([disabled], [tabindex="-1"]), ion-radio[tabindex="0"]';

/** What a field's cursor stands in. */
export function alvoDoFoco(campo: HTMLElement): HTMLElement | null {
  return campo.querySelector<HTMLElement>(FOCAVEIS);
}

export const depois = (um: Node, outro: Node) => um.compareDocumentPosition(outro) === Node.DOCUMENT_POSITION_FOLLOWING;

/** The next thing to fill in on the same page, or the one before; fields that are hidden or closed are passed over. */
export function proximoAlvo(campo: HTMLElement, paraTras = false): HTMLElement | undefined {
  const pagina = campo.closest('.ion-page') ?? document.body;
  const alvos = [...pagina.querySelectorAll<HTMLElement>(FOCAVEIS)];
  const serve = (alvo: HTMLElement) => (paraTras ? depois(alvo, campo) : depois(campo, alvo)) && alvo.getClientRects().length > 0;
  return paraTras ? alvos.findLast(serve) : alvos.find(serve);
}

/** Goes there as Tab does: what is typed next takes the place of what stands in the field. */
export function irPara(alvo: HTMLElement | null | undefined): void {
  focar(alvo);
  if (alvo instanceof HTMLInputElement) {
    alvo.select();
  }
}
