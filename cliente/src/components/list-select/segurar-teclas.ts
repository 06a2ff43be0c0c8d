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
  const alvo = document.activeElement!;
  if (!alvo.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }))) {
    return;
  }
  // What the browser itself does with a key. A letter has led to the search.
  if (key.length === 1 && document.activeElement!.matches('input')) {
    document.execCommand('insertText', false, key);
  } else if (alvo instanceof HTMLButtonElement && ['Enter', ' '].includes(key)) {
    alvo.click();
  }
}
