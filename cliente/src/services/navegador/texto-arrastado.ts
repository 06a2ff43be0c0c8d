/**
 * A browser takes text away that is dragged into another field, also where that one refuses it, and the client can't bring it back: what
 * is dragged out of a field goes nowhere else.
 */
export function prenderTextoArrastado(): void {
  let campo: Element | null = null;
  addEventListener('dragstart', ({ target }) => {
    campo = target instanceof Element ? target.closest('input, textarea') : null;
  });
  addEventListener('dragend', () => (campo = null));
  addEventListener('dragover', (arrasto) => {
    if (campo && arrasto.target !== campo) {
      arrasto.preventDefault();
      arrasto.dataTransfer!.dropEffect = 'none';
    }
  });
}
