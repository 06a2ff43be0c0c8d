/** A client that was open when a new version took its place may ask for files that are gone: only a new start helps then. */
const TEXTO =
  'Não foi possível carregar esta parte do aplicativo. Verifique sua conexão e tente novamente. Se não adiantar, recarregue a página.';

/** Milliseconds before each request for a file. */
const PAUSAS = [0, 500, 1500, 4000];
/** Milliseconds after which a request that brings nothing is given up. */
const SILENCIO = 10_000;

const pedidos = new Map<string, Promise<void>>();

/**
 * Brings files of code into the browser's cache, from which it takes them then. A browser never asks again for a module that failed
 * once; so every `import()` of the client waits for this, which `ferramentas/pedacos.mjs` sees to, and so do the scripts of the rules.
 * `reload` replaces copies that turned out to be damaged.
 */
export async function buscarCodigo(arquivos: string[], cache: RequestCache = 'default'): Promise<void> {
  await Promise.all(arquivos.map((arquivo) => (cache === 'default' && pedidos.get(arquivo)) || guardar(arquivo, cache)));
}

/** Files that have come are not asked for again, those that have failed are. */
function guardar(arquivo: string, cache: RequestCache): Promise<void> {
  const pedido = insistir(arquivo, cache);
  pedidos.set(arquivo, pedido);
  pedido.catch(() => pedidos.delete(arquivo));
  return pedido;
}

async function insistir(arquivo: string, cache: RequestCache): Promise<void> {
  let cause: unknown;
  for (const pausa of PAUSAS) {
    await new Promise((resolve) => setTimeout(resolve, pausa));
    try {
      // A second request would wait for the first, which may hang, if it might use what that one brings.
      return await pedir(arquivo, cause ? 'reload' : cache);
    } catch (motivo) {
      cause = motivo;
    }
  }
  // The client knows it by this name (`services/navegacao/falta-codigo.ts`).
  throw Object.assign(new Error(TEXTO), { name: 'FaltaCodigo', cause });
}

async function pedir(arquivo: string, cache: RequestCache): Promise<void> {
  const desistencia = new AbortController();
  let relogio: ReturnType<typeof setTimeout> | undefined;
  const esperar = () => {
    clearTimeout(relogio);
    relogio = setTimeout(() => desistencia.abort(), SILENCIO);
  };
  esperar();
  try {
    const { ok, status, headers, body } = await fetch(arquivo, { cache, signal: desistencia.signal });
    // A filter on the line, or a server that has a page for every address, may answer with a page in the file's place.
    if (!ok || headers.get('content-type')?.includes('text/html')) {
      throw new Error(`${arquivo}: ${status}`);
    }
    await body?.pipeTo(new WritableStream({ write: esperar }));
  } finally {
    clearTimeout(relogio);
  }
}
