/** With Alt, Ctrl or Cmd an arrow is the browser's: it goes back a page. Groups of answers take it for the next answer. */
export function deixarSetasAoNavegador(): void {
  addEventListener(
    'keydown',
    (tecla) => {
      const atalho = tecla.altKey || tecla.ctrlKey || tecla.metaKey;
      const { target } = tecla;
      if (
        atalho &&
        tecla.key?.startsWith('Arrow') &&
        target instanceof Element &&
        target.closest('ion-radio-group, ion-segment')
      ) {
        tecla.stopPropagation();
      }
    },
    { capture: true },
  );
}
