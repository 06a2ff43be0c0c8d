import { focar } from '@services/navegacao/foco-pagina';
import { escreve, naoPressionar } from '@services/navegacao/teclas';

const FOCAVEIS = ':is(input:not([type=hidden]), textarea):not([disabled], [tabindex="-1"]), ion-radio[tabindex="0"]';

/** What a field's cursor stands in. */
export function alvoDoFoco(campo: HTMLElement): HTMLElement | null {
  return campo.querySelector<HTMLElement>(FOCAVEIS);
}

const depois = (um: Node, outro: Node) => um.compareDocumentPosition(outro) === Node.DOCUMENT_POSITION_FOLLOWING;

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

/** The name of a person or company, which comes from the registry. */
const NOME_FECHADO = '.fechado[nomecampo^="nome"]:not([nomecampo*="Municipio"])';

const DO_CAMPO = 'zefo-campo ion-button';

/** It stands between two fields. */
const BOTAO = '.fields ion-button';

/** Tab has passed it by on its way. */
function nomePulado(de: EventTarget | null, ate: EventTarget | null): HTMLElement | undefined {
  return de instanceof Node && ate instanceof Node
    ? [...document.querySelectorAll<HTMLElement>(NOME_FECHADO)].find(
        (nome) => depois(de, nome) && depois(nome, ate) && nome.getClientRects().length > 0,
      )
    : undefined;
}

/**
 * Who types without looking may be where letters mean nothing: on a button, in a date or an amount. They are meant for the name that Tab
 * has just passed by, which keeps them if the registry has none, else for the field whose button it is, or the one after the button, or
 * before it on the way back. They are no press either, and neither is the blank behind them.
 */
export function levarLetras(elemento: HTMLElement): void {
  let pulado: HTMLElement | undefined;
  let letraPerdida = false;
  /** Reached by Shift+Tab. Whoever pressed the button was writing below it, maybe, and goes on there. */
  let paraTras = false;
  let voltando = false;
  /** The fields to which letters have led past buttons: the way back passes those by, too. */
  const alcancados = new WeakSet<EventTarget>();
  /** A letter alone in an amount belongs to "R$", or is a slip: a name has more of them in a row. */
  let inicial = '';
  /** Letters right behind a figure are slips, too; "99 Tecnologia" has a blank there. */
  let comFigura = false;
  /** Where the cursor was last. */
  let digitado: EventTarget | null = null;
  elemento.addEventListener('focusin', ({ target, relatedTarget }) => {
    digitado = (target as Element).matches('input, textarea') ? target : digitado;
    pulado = nomePulado(relatedTarget, target);
    paraTras = voltando;
    voltando = false;
    inicial = '';
    comFigura = false;
  });
  elemento.addEventListener('keydown', (tecla) => {
    const lugar = tecla.target as HTMLElement;
    voltando = tecla.key === 'Tab' && tecla.shiftKey;
    const emTexto = lugar.matches('input, textarea');
    if (tecla.key === ' ' && letraPerdida) {
      naoPressionar(tecla);
    }
    letraPerdida = escreve(tecla) && !emTexto;
    const emValor = lugar.matches('[inputmode=decimal]');
    const emNumero = emValor || lugar.matches('[inputmode=numeric]');
    comFigura = emNumero && (/\d/.test(tecla.key) || (comFigura && tecla.key !== ' '));
    const deNome = escreve(tecla) && /\p{L}/u.test(tecla.key) && (!emTexto || (emNumero && !comFigura));
    const antes = inicial;
    // "C&A" is a name, too, and each of its letters may come with Shift.
    inicial = antes && (tecla.key === 'Shift' ? antes : /[ &]/.test(tecla.key) ? antes + tecla.key : '');
    if (pulado && deNome && emValor && !antes) {
      inicial = tecla.key;
    } else if (pulado && deNome) {
      irPara(pulado.querySelector<HTMLElement>('input, textarea'));
      if (antes) {
        document.execCommand('insertText', false, antes);
      }
    } else if (letraPerdida && lugar.closest(DO_CAMPO)) {
      // Its notice has been read, and gave the keyboard back to its own button. Who was typing there goes on.
      const alvo = alvoDoFoco(lugar.closest<HTMLElement>('zefo-campo')!);
      (alvo === digitado ? focar : irPara)(alvo);
    } else if (letraPerdida && lugar.closest(BOTAO)) {
      const alvo = proximoAlvo(lugar, paraTras);
      irPara(alvo);
      if (alvo && !paraTras) {
        alcancados.add(alvo);
      }
    } else if (tecla.key === 'Tab' && tecla.shiftKey && alcancados.has(lugar)) {
      tecla.preventDefault();
      irPara(proximoAlvo(lugar, true));
    }
  });
}
