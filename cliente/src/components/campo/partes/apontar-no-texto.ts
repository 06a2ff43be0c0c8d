/** Where each place between two letters lies, from the left edge of the text. */
function lugares(entrada: HTMLInputElement): number[] {
  const { font, letterSpacing, fontVariantNumeric } = getComputedStyle(entrada);
  const regua = document.createElement('span');
  Object.assign(regua.style, { position: 'fixed', whiteSpace: 'pre', font, letterSpacing, fontVariantNumeric });
  regua.textContent = entrada.value;
  entrada.after(regua);
  const trecho = document.createRange();
  trecho.selectNodeContents(regua);
  const larguras = Array.from({ length: entrada.value.length + 1 }, (_, letras) => {
    trecho.setEnd(regua.firstChild ?? regua, letras);
    return trecho.getBoundingClientRect().width;
  });
  regua.remove();
  return larguras;
}

/**
 * All of the box is the text: a mouse that is pressed on the name, or beside the digits, selects as one that is pressed on their line.
 * Browsers would put the cursor where it stood last, and select nothing.
 */
export function apontarNoTexto(toque: PointerEvent): void {
  const alvo = toque.target as Element;
  const entrada = (toque.currentTarget as Element).querySelector('input');
  if (!entrada || alvo === entrada || toque.pointerType !== 'mouse' || toque.button !== 0 || alvo.closest('[slot=end]')) {
    return;
  }
  const texto = lugares(entrada);
  const lugar = ({ clientX }: MouseEvent) => {
    const x = clientX - entrada.getBoundingClientRect().left + entrada.scrollLeft;
    const distancias = texto.map((borda) => Math.abs(borda - x));
    return distancias.indexOf(Math.min(...distancias));
  };
  const fim = new AbortController();
  const opcoes = { capture: true, signal: fim.signal };
  const inicio = lugar(toque);
  const selecionar = (movimento: PointerEvent) => {
    const ate = lugar(movimento);
    entrada.setSelectionRange(Math.min(inicio, ate), Math.max(inicio, ate), ate < inicio ? 'backward' : 'forward');
  };
  addEventListener(
    'mousedown',
    (evento) => {
      evento.preventDefault();
      entrada.focus({ preventScroll: true });
      selecionar(toque);
    },
    { ...opcoes, once: true },
  );
  addEventListener('pointermove', (movimento) => (movimento.buttons ? selecionar(movimento) : fim.abort()), opcoes);
  addEventListener('pointerup', () => fim.abort(), opcoes);
}
