/** A client that was open when a new version took its place may ask for files that are gone: only a new start helps then. */
const TEXTO =
  'Não foi possível carregar esta parte do aplicativo. Verifique sua conexão e tente novamente. Se não adiantar, recarregue a página.';

/** Code that the taxpayer waits for did not come. */
export class FalhaCodigo extends Error {
  override readonly name = 'FalhaCodigo';

  constructor(cause: unknown) {
    super(TEXTO, { cause });
  }
}

/** Milliseconds for each attempt. What has come by the end of the first is kept, so a slow connection needs both. */
const LIMITES = [20_000, 40_000];

/** Fetches code that somebody waits for: a second time after a refusal, or when nothing comes. */
export async function carregarCodigo<T>(buscar: () => Promise<T>): Promise<T> {
  let falha: unknown;
  for (const limite of LIMITES) {
    try {
      return await noPrazo(buscar(), limite);
    } catch (motivo) {
      falha = motivo;
    }
  }
  throw new FalhaCodigo(falha);
}

/** While an address hangs the browser asks for it no second time, and those that hang keep others from being asked for. */
export const soltarPendentes = (): void => window.stop();

async function noPrazo<T>(codigo: Promise<T>, limite: number): Promise<T> {
  let relogio: ReturnType<typeof setTimeout> | undefined;
  const fim = new Promise<never>((_, reject) => {
    relogio = setTimeout(() => {
      soltarPendentes();
      reject(new Error(`no code within ${limite} ms`));
    }, limite);
  });
  return Promise.race([codigo, fim]).finally(() => clearTimeout(relogio));
}
