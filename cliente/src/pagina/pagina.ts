// The page's own script: it brings the client, and says what is wrong where the client can't run. So it is built for old browsers.
import { buscarCodigo } from './buscar-codigo';
import { impedido, mostrarSemCliente } from './sem-cliente';

const acrescentar = <N extends 'link' | 'script'>(nome: N, atributos: Partial<HTMLElementTagNameMap[N]>) =>
  new Promise((resolve, reject) => {
    const elemento = Object.assign(document.createElement(nome), atributos, { onload: resolve, onerror: reject });
    document.head.appendChild(elemento);
  });

async function iniciar(): Promise<void> {
  // The browser fetches them while it still reads the page.
  const [estilos, codigo] = Array.from(document.querySelectorAll<HTMLLinkElement>('link[as=fetch]'), ({ href }) => href);
  const vestir = () => acrescentar('link', { rel: 'stylesheet', href: estilos });
  if (impedido()) {
    await vestir();
    return;
  }
  try {
    await Promise.all([buscarCodigo([estilos]).then(vestir), buscarCodigo([codigo])]);
    await acrescentar('script', { type: 'module', src: codigo });
  } catch {
    mostrarSemCliente(['Verifique sua conexão e tente novamente.']);
  }
}

// The page names this script twice: a browser asks again for one that did not come.
if (!('buscarCodigo' in window)) {
  Object.assign(window, { buscarCodigo });
  // The portal that holds the client in a frame may order a reload; nobody else may.
  addEventListener('message', ({ source, data }) => {
    if (parent !== window && source === parent && data === 'recarregar') {
      location.reload();
    }
  });
  void iniciar();
}
