import { focar } from '@services/navegacao/foco-pagina';
import { escreve, naoPressionar } from '@services/navegacao/teclas';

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

/** The name of a person or company, which comes from the registry. */
const NOME_FECHADO = '.fechado[nomecampo^="nome"]:not([nomecampo*="Municipio"])';

/** Tab has passed it by on its way. */
function nomePulado(de: EventTarget | null, ate: EventTarget | null): HTMLElement | undefined {
  const depois = (um: Node, outro: Node) => um.compareDocumentPosition(outro) === Node.DOCUMENT_POSITION_FOLLOWING;
  return de instanceof Node && ate instanceof Node
    ? [...document.querySelectorAll<HTMLElement>(NOME_FECHADO)].find(
        (nome) => depois(de, nome) && depois(nome, ate) && nome.getClientRects().length > 0,
      )
    : undefined;
}

/**
 * Who types without looking may be where letters mean nothing: on a button, in a date or an amount. They are meant for the name that Tab
 * has just passed by, which keeps them if the registry has none, else for the field after the button. They are no press either, and
 * neither is the blank behind them.
 */
export function levarLetras(elemento: HTMLElement): void {
  let pulado: HTMLElement | undefined;
  let letraPerdida = false;
  /** Where the letters that are in the name now were typed. Who takes them all back has meant none. */
  let desvio: { lugar: HTMLElement; nome: HTMLElement; letras: number } | undefined;
  /** Before an amount it may belong to "R$". */
  let inicial = '';
  elemento.addEventListener('focusin', ({ target, relatedTarget }) => {
    pulado = nomePulado(relatedTarget, target);
    desvio = undefined;
    inicial = '';
  });
  elemento.addEventListener('keydown', (tecla) => {
    const lugar = tecla.target as HTMLElement;
    const emTexto = lugar.matches('input, textarea');
    if (desvio) {
      desvio.letras += escreve(tecla) || tecla.key === ' ' ? 1 : tecla.key === 'Backspace' ? -1 : 0;
      if (desvio.letras === 0) {
        const { nome } = desvio;
        tecla.preventDefault();
        document.execCommand('delete');
        irPara(desvio.lugar);
        pulado = nome;
        return;
      }
    }
    if (tecla.key === ' ' && letraPerdida) {
      naoPressionar(tecla);
    }
    letraPerdida = escreve(tecla) && !emTexto;
    const emValor = lugar.matches('[inputmode=decimal]');
    const deNome = escreve(tecla) && /\p{L}/u.test(tecla.key) && (!emTexto || emValor || lugar.matches('[inputmode=numeric]'));
    const antes = inicial;
    inicial = '';
    if (pulado && deNome && emValor && !antes && /r/i.test(tecla.key)) {
      inicial = tecla.key;
    } else if (pulado && deNome) {
      const nome = pulado;
      irPara(nome.querySelector<HTMLElement>('input, textarea'));
      desvio = { lugar, nome, letras: antes.length + 1 };
      if (antes) {
        document.execCommand('insertText', false, antes);
      }
    } else if (pulado && emTexto && escreve(tecla)) {
      // Whoever has begun with a figure means the amount: a letter that follows is a slip.
      pulado = undefined;
    } else if (letraPerdida && lugar.closest('.fields ion-button')) {
      irPara(proximoAlvo(lugar));
    }
  });
}
