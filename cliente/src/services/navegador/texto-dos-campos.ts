/** A browser keeps a page that somebody leaves, and shows it again. Some clear its fields, while the client still holds what was typed. */
export function manterTextoDosCampos(): void {
  const textos = new Map<HTMLInputElement | HTMLTextAreaElement, string>();
  addEventListener('pagehide', () => {
    document
      .querySelectorAll<HTMLInputElement>('input:not([type=file]), textarea')
      .forEach((campo) => textos.set(campo, campo.value));
  });
  addEventListener('pageshow', () => {
    // They are cleared a moment after the page has come back.
    setTimeout(() => {
      textos.forEach((texto, campo) => (campo.value = texto));
      textos.clear();
    });
  });
}
