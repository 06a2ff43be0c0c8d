// The page's own script: it brings the client, and says what is wrong where the client can't run. So it is built for old browsers.
import { buscarCodigo, buscarTexto } from './buscar-codigo';
import { impedido, mostrarSemCliente } from './sem-cliente';

/** Milliseconds. One that hangs is asked for anew. */
const LIMITE = 10_000;

const acrescentar = <N extends 'link' | 'script'>(nome: N, atributos: Partial<HTMLElementTagNameMap[N]>) =>
  new Promise((resolve, reject) => {
    const elemento = Object.assign(document.createElement(nome), atributos, { onload: resolve, onerror: reject });
    document.head.appendChild(elemento);
  });

/** The browser begins with these files while it still reads the page. Safari fetches one twice that is asked for meanwhile. */
const terminar = (link: HTMLLinkElement) =>
  new Promise((resolve) => {
    link.onload = link.onerror = resolve;
    // A phone's shell has the files at hand, and its browser may note no times for them.
    const terminou = !link.href.startsWith('http') || performance.getEntriesByName(link.href).length > 0;
    setTimeout(resolve, terminou ? 0 : LIMITE);
  });

/** The line is free while the browser reads the client's code, which asks for the rules first. */
async function adiantarRegras({ href }: HTMLLinkElement): Promise<void> {
  const { arquivos } = JSON.parse(await buscarTexto(href, true));
  await buscarCodigo([new URL(arquivos.index, href).href]);
}

async function iniciar(): Promise<void> {
  const [estilos, codigo, manifesto] = Array.from(document.querySelectorAll<HTMLLinkElement>('link[as=fetch]'));
  const buscar = (link: HTMLLinkElement) => terminar(link).then(() => buscarCodigo([link.href]));
  const vestir = () => acrescentar('link', { rel: 'stylesheet', href: estilos.href });
  if (impedido()) {
    await vestir();
    return;
  }
  try {
    await Promise.all([buscar(estilos).then(vestir), buscar(codigo)]);
    // Whoever needs them tells of a failure.
    adiantarRegras(manifesto).catch(() => undefined);
    await acrescentar('script', { type: 'module', src: codigo.href });
  } catch {
    mostrarSemCliente(['Verifique sua conexão e tente novamente.']);
  }
}

// The page names this script twice, in case the first request gets lost.
if (!('buscarCodigo' in window)) {
  Object.assign(window, { buscarCodigo, buscarTexto });
  document.getElementById('sem-script')?.remove();
  // The portal that holds the client in a frame may order a reload; nobody else may.
  addEventListener('message', ({ source, data }) => {
    if (parent !== window && source === parent && data === 'recarregar') {
      location.reload();
    }
  });
  void iniciar();
}
