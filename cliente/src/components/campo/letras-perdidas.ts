import { focar } from '@services/navegacao/foco-pagina';
import { escreve, naoPressionar } from '@services/navegacao/teclas';
import { alvoDoFoco, depois, irPara, proximoAlvo } from './proximo-campo';

/** The name of a person or company, which comes from the registry. */
const NOME_FECHADO = '.fechado[nomecampo^="nome"]:not([nomecampo*="Municipio"])';

const CURSOR = 'input, textarea';

/** What was typed into a place for figures, by its `inputmode`, begins a name. */
const COMECO_DE_NOME: Partial<Record<string, RegExp>> = {
  // A letter alone is a slip, as is one right behind a figure; "99 Tecnologia" has a blank there.
  numeric: /(?:^| )[^\d ]*\p{L}[^\d ]*\p{L}$/u,
  // A letter alone may also belong to "R$", and "reais" to its amount. "C&A", "3M do Brasil" and "12.345.678 Ana Reis" are names.
  decimal: /^(?:(?:\d{1,3}|\d\d\.\d{3}\.\d{3}|[^ $]*\p{L}[^ $]*) )*[^\d ]*?\p{L}[ &.]*\p{L}$/u,
};

/**
 * Who types without looking may be where letters mean nothing: on a button, in a date or an amount. They are meant for the name that Tab
 * has just passed by, which keeps them if the registry has none, else for the field whose button it is, or the one after the button, or
 * before it on the way back.
 */
class LetrasPerdidas {
  /** The keys that have written since the keyboard came here. */
  private escrito = '';
  private pulado?: HTMLElement;
  /** The last key was Shift+Tab. */
  private voltando = false;
  /** Shift+Tab led here. Whoever pressed the button was writing below it, maybe, and goes on there. */
  private paraTras = false;
  /** Where the cursor was last. */
  private ultimoCampo?: HTMLElement;
  /** The fields to which letters have led past buttons: the way back passes those by, too. */
  private readonly alcancados = new WeakSet<HTMLElement>();

  chegar(lugar: HTMLElement, de: EventTarget | null): void {
    this.escrito = '';
    this.pulado = nomeEntre(de, lugar);
    this.paraTras = this.voltando;
    this.voltando = false;
    if (emCampo(lugar)) {
      this.ultimoCampo = lugar;
    }
  }

  teclar(tecla: KeyboardEvent, lugar: HTMLElement): void {
    const antes = this.escrito;
    this.voltando = tecla.key === 'Tab' && tecla.shiftKey;
    if (tecla.key === 'Backspace') {
      this.escrito = antes.slice(0, -1);
    } else if (tecla.key === ' ' || escreve(tecla)) {
      this.escrito += tecla.key;
    }
    if (this.voltando && this.alcancados.has(lugar)) {
      tecla.preventDefault();
      irPara(proximoAlvo(lugar, true));
    } else if (tecla.key === ' ' && !emCampo(lugar) && /\S$/.test(antes)) {
      // It stands between two words, and presses nothing.
      naoPressionar(tecla);
    } else if (escreve(tecla) && emCampo(lugar)) {
      this.levarDoCampo(lugar);
    } else if (escreve(tecla) && !tecla.defaultPrevented) {
      this.levarDoBotao(lugar);
    }
  }

  private levarDoCampo(campo: HTMLElement): void {
    const { pulado, escrito } = this;
    if (pulado && COMECO_DE_NOME[campo.inputMode]?.test(escrito)) {
      irAoNome(pulado);
      if (escrito.length > 1) {
        document.execCommand('insertText', false, escrito.slice(0, -1));
      }
    }
  }

  private levarDoBotao(botao: HTMLElement): void {
    if (this.pulado && /\p{L}$/u.test(this.escrito)) {
      irAoNome(this.pulado);
      return;
    }
    if (!botao.closest('ion-button')) {
      // A list or a question takes its letters itself.
      return;
    }
    const campo = botao.closest<HTMLElement>('zefo-campo');
    const proprio = campo && alvoDoFoco(campo);
    if (proprio && emCampo(proprio)) {
      // Its notice has been read, and gave the keyboard back to its own button. Who was typing there goes on; amounts begin anew.
      const segue = proprio === this.ultimoCampo && (proprio.inputMode !== 'decimal' || this.escrito.endsWith(','));
      (segue ? focar : irPara)(proprio);
    } else if (botao.closest('.fields')) {
      const { paraTras } = this;
      const alvo = proximoAlvo(campo ?? botao, paraTras);
      irPara(alvo);
      if (alvo && !paraTras) {
        this.alcancados.add(alvo);
      }
    }
  }
}

const emCampo = (lugar: HTMLElement) => lugar.matches(CURSOR);

/** Its input is another one once the registry has answered. */
const irAoNome = (nome: HTMLElement) => irPara(nome.querySelector<HTMLElement>(CURSOR));

/** Tab has passed it by on its way. */
function nomeEntre(de: EventTarget | null, ate: HTMLElement): HTMLElement | undefined {
  return de instanceof Node
    ? [...document.querySelectorAll<HTMLElement>(NOME_FECHADO)].find(
        (nome) => depois(de, nome) && depois(nome, ate) && nome.getClientRects().length > 0,
      )
    : undefined;
}

export function levarLetras(pagina: HTMLElement): void {
  const letras = new LetrasPerdidas();
  pagina.addEventListener('focusin', ({ target, relatedTarget }) => letras.chegar(target as HTMLElement, relatedTarget));
  pagina.addEventListener('keydown', (tecla) => letras.teclar(tecla, tecla.target as HTMLElement));
}
