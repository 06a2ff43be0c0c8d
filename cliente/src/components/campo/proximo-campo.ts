import { escreve } from '@services/formulario/foco';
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

/** Tab also leads to the buttons between fields. A letter or digit means nothing there: whoever types it believes to be in the next field. */
export function levarLetra(tecla: KeyboardEvent): void {
  const botao = (tecla.target as HTMLElement).closest<HTMLElement>('.fields ion-button');
  if (botao && escreve(tecla)) {
    irPara(proximoAlvo(botao));
  }
}
