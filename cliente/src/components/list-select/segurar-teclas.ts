/** Keys pressed while a list of choices opens are meant for the list: they wait until it is there. */
export async function segurarTeclas<T>(abertura: Promise<T>): Promise<T> {
  const teclas: string[] = [];
  const campo = document.activeElement;
  const guardar = (evento: KeyboardEvent) => {
    if (evento.target === campo && !evento.ctrlKey && !evento.metaKey && !evento.altKey) {
      evento.preventDefault();
      evento.stopImmediatePropagation();
      teclas.push(...(evento.repeat ? [] : [evento.key]));
    }
  };
  document.addEventListener('keydown', guardar, true);
  try {
    return await abertura;
  } finally {
    document.removeEventListener('keydown', guardar, true);
    teclas.forEach(pressionar);
  }
}

function pressionar(key: string): void {
  const alvo = document.activeElement as HTMLElement;
  const livre = alvo.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
  if (livre && alvo.matches('button') && ['Enter', ' '].includes(key)) {
    alvo.click();
  }
}
