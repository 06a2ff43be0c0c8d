/**
 * A browser takes text away that is dragged into another field, also where that one refuses it, and the client can't bring it back: what
 * is dragged out of a field goes nowhere else. Nor does it move within a line: a part of an amount that slips by some pixels would become
 * the whole of it.
 */
export function prenderTextoArrastado(): void {
  let campo: Element | null = null;
  addEventListener('dragstart', ({ target }) => {
    campo = target instanceof Element ? target.closest('input, textarea') : null;
  });
  addEventListener('dragend', () => (campo = null));
  addEventListener('dragover', (arrasto) => {
    if (campo && (arrasto.target !== campo || campo.matches('input'))) {
      arrasto.preventDefault();
      arrasto.dataTransfer!.dropEffect = 'none';
    }
  });
}
