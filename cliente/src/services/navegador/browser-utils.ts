/** What the page's address and the browser tell. Values of an address may be secrets: none is logged. */
export class BrowserUtils {
  /**
   * The values of an address, or of the page's own query and fragment. A piece that is no `key=value` pair, or whose escapes are
   * broken, is left out.
   */
  static getQueryString(endereco = `${location.search.slice(1)}&${location.hash.slice(1)}`): Record<string, string> {
    const valores = new Map<string, string>();
    for (const pedaco of endereco.split(/[?&]/)) {
      const par = pedaco.split('=');
      const valor = par.length === 2 ? decodificar(par[1].split('#')[0].replace(/\+/g, ' ')) : undefined;
      if (valor !== undefined) {
        valores.set(par[0], valor);
      }
    }
    return Object.fromEntries(valores);
  }

  /** The last value of that name in the address's query, as it stands there; nothing when it is absent. */
  static getQueryParam(endereco: string, nome: string): string | undefined {
    const par = (endereco.split('?')[1] ?? '').split('&').findLast((pedaco) => pedaco.split('=')[0] === nome);
    return par?.slice(nome.length + 1).trim();
  }

  /** Whether the client runs in a frame of another site: what it keeps there belongs to that site, and may go when the browser closes. */
  static emOutroSite(): boolean {
    try {
      return !parent.location.href;
    } catch {
      return true;
    }
  }

  /** Whether this is a private window, whose cookies go when it closes. Never fails: a browser that gives no sign counts as ordinary. */
  static async isPrivateMode(): Promise<boolean> {
    const { webkitTemporaryStorage: cota, storage } = navigator as NavegadorChromium;
    if (cota) {
      // Chromium keeps the storage of private windows in memory, so their quota is a part of it.
      const heap = (performance as { memory?: { jsHeapSizeLimit: number } }).memory?.jsHeapSizeLimit ?? 0;
      return new Promise((resolve) =>
        cota.queryUsageAndQuota(
          (_uso, limite) => resolve(limite < heap * 2),
          () => resolve(false),
        ),
      );
    }
    // The others refuse private windows a file system of their own.
    return storage?.getDirectory
      ? storage.getDirectory().then(
          () => false,
          () => true,
        )
      : false;
  }
}

interface NavegadorChromium extends Navigator {
  webkitTemporaryStorage?: {
    queryUsageAndQuota(sucesso: (uso: number, limite: number) => void, falha: () => void): void;
  };
}

function decodificar(valor: string): string | undefined {
  try {
    return decodeURIComponent(valor);
  } catch {
    return undefined;
  }
}
