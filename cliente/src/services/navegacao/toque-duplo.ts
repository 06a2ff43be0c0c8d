/** Milliseconds in which nobody can have read what has just come. */
const REFLEXO = 500;
/** The same, once a slow page has been drawn. */
const DEPOIS_DE_VER = 250;
/** The same for a question, which has to be read. */
const DEPOIS_DE_LER = 800;
/** Slow hands take longer for the second half, and don't move meanwhile. */
const REFLEXO_LENTO = 700;
/** They stay quick: "Voltar" is pressed twice to go back twice. "Salvar" would also save what waits below, half typed as it is. */
const BARRAS = 'ion-header, ion-footer:not(.save-bar), ion-alert';
/** Pixels: the second half of a double press lands about where the first one did. */
const DESVIO = 24;
/** Whoever has aimed anew, however quickly, lands farther away. */
const PARADO = 5;

/** A press there changes nothing: who has just chosen from a list may know that he types next where the choice stood. */
const TEXTO = ':read-write';

/** Pressed on its name or edge, a text gets the cursor, too. */
const emTexto = (alvo: Element): boolean => (alvo.closest('label')?.control ?? alvo).matches(TEXTO);

const CAIXAS = ['Alert', 'Modal', 'Popover'].flatMap((caixa) => [`ion${caixa}WillPresent`, `ion${caixa}WillDismiss`]);
/** Something else comes under the finger. */
const TROCAS = ['ionViewWillEnter', ...CAIXAS];
const PASSOS = ['pointerdown', 'mousedown', 'pointerup', 'mouseup', 'click', 'dblclick'];

/**
 * Takes two quick presses for one, where the first has led to another page, box or row: the second half would answer, choose or
 * change whatever has come under the finger, unread.
 */
export function ignorarToquesDuplos(): void {
  let ultimo: { x: number; y: number; alvo: EventTarget | null; quando: number; desenhado: number } | undefined;
  let ignorando = false;

  const repetido = ({ clientX, clientY, timeStamp, target }: PointerEvent) => {
    const alvo = target as Element;
    const pergunta = alvo.closest('ion-alert');
    // Who was too early for a question that was still on its way presses it anew.
    const cedo = pergunta?.contains(ultimo?.alvo as Node | null);
    if (!ultimo || cedo || emTexto(alvo) || document.elementFromPoint(ultimo.x, ultimo.y) === ultimo.alvo) {
      return false;
    }
    const desvio = Math.hypot(clientX - ultimo.x, clientY - ultimo.y);
    const visto = pergunta ? DEPOIS_DE_LER : DEPOIS_DE_VER;
    const reflexo = desvio < PARADO && !alvo.closest(BARRAS) ? REFLEXO_LENTO : REFLEXO;
    return desvio < DESVIO && (timeStamp - ultimo.quando < reflexo || timeStamp - ultimo.desenhado < visto);
  };

  /** Old phones take seconds to draw what a press has led to: until it shows nobody can have meant it. */
  const aoDesenhar = () => {
    ultimo = ultimo && { ...ultimo, desenhado: Infinity };
    requestAnimationFrame(() => setTimeout(() => (ultimo = ultimo && { ...ultimo, desenhado: performance.now() })));
  };

  const seguir = (evento: Event) => {
    if (evento.type === 'pointerdown') {
      const toque = evento as PointerEvent;
      const { clientX: x, clientY: y, target: alvo } = toque;
      ignorando = repetido(toque);
      ultimo = ignorando ? ultimo : { x, y, alvo, quando: performance.now(), desenhado: -Infinity };
    }
    // A key, or the client itself, presses without a place.
    const semLugar = evento.type === 'click' && !(evento as MouseEvent).detail;
    if (ignorando && !semLugar) {
      evento.preventDefault();
      evento.stopImmediatePropagation();
    } else if (evento.type === 'click') {
      aoDesenhar();
    }
  };

  const trocar = () => {
    ultimo = ultimo && { ...ultimo, alvo: null };
    aoDesenhar();
  };
  const aoTeclar = (evento: KeyboardEvent) => {
    // Who has typed since then presses anew.
    ultimo = undefined;
    if (evento.repeat && evento.key === 'Enter' && !(evento.target as Element).matches(TEXTO)) {
      // Held by slow hands, it would also press what stands in the next page's place of that button.
      evento.preventDefault();
    }
  };
  addEventListener('keydown', aoTeclar, { capture: true });
  PASSOS.forEach((passo) => addEventListener(passo, seguir, { capture: true }));
  TROCAS.forEach((troca) => addEventListener(troca, trocar, { capture: true }));
}
