/** A client that was open when a new version took its place may ask for files that are gone: only a new start helps then. */
const TEXTO =
  'Não foi possível carregar esta parte do aplicativo. Verifique sua conexão e tente novamente. Se não adiantar, recarregue a página.';

/** Milliseconds before each request for a file. */
const PAUSAS = [0, 500, 1500, 4000];
/** Milliseconds after which a request that brings nothing is given up: a line that has gone, then a server that is busy. */
const SILENCIOS = [10_000, 50_000];

const pedidos = new Map<string, Promise<void>>();
const textos = new Map<string, Promise<string>>();

/**
 * Brings files of code into the browser's cache, from which it takes them then. A browser never asks again for a module that failed
 * once; so every `import()` of the client waits for this, which `ferramentas/pedacos.mjs` sees to, and so do the scripts of the rules.
 * `reload` replaces copies that turned out to be damaged.
 */
export async function buscarCodigo(arquivos: string[], cache: RequestCache = 'default'): Promise<void> {
  await Promise.all(arquivos.map((arquivo) => (cache === 'default' && pedidos.get(arquivo)) || guardar(arquivo, cache)));
}

/** The text of a small file that changes under its name. `adiantado`: it waits for the next who asks. */
export function buscarTexto(arquivo: string, adiantado = false): Promise<string> {
  const pedido = textos.get(arquivo) ?? insistir(arquivo, 'no-cache', (resposta) => resposta.text());
  if (adiantado) {
    textos.set(arquivo, pedido);
  } else {
    textos.delete(arquivo);
  }
  return pedido;
}

/** Files that have come are not asked for again, those that have failed are. */
function guardar(arquivo: string, cache: RequestCache): Promise<void> {
  const pedido = insistir(arquivo, cache, async ({ body }, esperar) => body?.pipeTo(new WritableStream({ write: esperar })));
  pedidos.set(arquivo, pedido);
  pedido.catch(() => pedidos.delete(arquivo));
  return pedido;
}

/** Reads an answer; tells with each piece that more has come. */
type Leitura<T> = (resposta: Response, esperar: () => void) => Promise<T>;

async function insistir<T>(arquivo: string, cache: RequestCache, ler: Leitura<T>): Promise<T> {
  let cause: unknown;
  let silencios = 0;
  for (const pausa of PAUSAS) {
    await new Promise((resolve) => setTimeout(resolve, pausa));
    const desistencia = new AbortController();
    try {
      // A second request would wait for the first, which may hang, if it might use what that one brings.
      return await pedir(arquivo, cause ? 'reload' : cache, ler, desistencia, SILENCIOS[silencios]);
    } catch (motivo) {
      cause = motivo;
      // Somebody waits in front of a page that does nothing: he may know better when the line is back.
      if (desistencia.signal.aborted && ++silencios === SILENCIOS.length) {
        break;
      }
    }
  }
  // The client knows it by this name (`services/navegacao/falta-codigo.ts`).
  throw Object.assign(new Error(TEXTO), { name: 'FaltaCodigo', cause });
}

async function pedir<T>(
  arquivo: string,
  cache: RequestCache,
  ler: Leitura<T>,
  desistencia: AbortController,
  silencio: number,
): Promise<T> {
  let relogio: ReturnType<typeof setTimeout> | undefined;
  const esperar = () => {
    clearTimeout(relogio);
    relogio = setTimeout(() => desistencia.abort(), silencio);
  };
  esperar();
  try {
    const resposta = await fetch(arquivo, { cache, signal: desistencia.signal });
    // A filter on the line, or a server that has a page for every address, may answer with a page in the file's place.
    if (!resposta.ok || resposta.headers.get('content-type')?.includes('text/html')) {
      throw new Error(`${arquivo}: ${resposta.status}`);
    }
    return await ler(resposta, esperar);
  } finally {
    clearTimeout(relogio);
  }
}
