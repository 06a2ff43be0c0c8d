/**
 * The key does something instead of writing. With Ctrl, Alt writes ("AltGr"); alone it does so on a Mac, where it gives accents, and opens
 * menus elsewhere.
 */
export const ehAtalho = ({ key = '', ctrlKey = false, altKey = false, metaKey }: Partial<KeyboardEvent>): boolean =>
  metaKey || (ctrlKey && !altKey) || (altKey && !ctrlKey && key !== 'Dead' && !/^[^\x00-\x7f]$/.test(key));

/** The key writes something, wherever the keyboard is. A blank also presses buttons, and opens lists. A browser that fills in has no keys. */
export const escreve = (tecla: Partial<KeyboardEvent>): boolean =>
  tecla.key?.length === 1 && tecla.key !== ' ' && !ehAtalho(tecla);

/** The key does nothing to the button that has the keyboard: some browsers press with the end of a blank. */
export function naoPressionar(tecla: KeyboardEvent): void {
  tecla.preventDefault();
  const soltar = (fim: KeyboardEvent) => {
    if (fim.key === tecla.key) {
      fim.preventDefault();
      removeEventListener('keyup', soltar, { capture: true });
    }
  };
  addEventListener('keyup', soltar, { capture: true });
}
