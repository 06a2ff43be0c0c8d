import type { Page } from '@playwright/test';

type Sistema = 'android' | 'ios';
type Ouvinte = (dados: unknown) => void;

interface Aparelho {
  ouvintes: Map<string, Ouvinte[]>;
}

/**
 * The page answers for the phone shell's plugins, so that the client for taxpayers takes it for the phone. Plugins that are not named
 * here do what they do in a browser. `link` is the one that started the app.
 */
export async function ligarAparelho(page: Page, sistema: Sistema, link?: string): Promise<void> {
  await page.addInitScript(
    ([nome, inicial]) => {
      if (window.opener) {
        return;
      }
      const ouvintes = new Map<string, Ouvinte[]>();
      let aba: Window | null = null;
      const avisar = (evento: string, dados: unknown) => ouvintes.get(evento)?.forEach((ouvinte) => ouvinte(dados));
      const nada = () => undefined;
      const chave = ({ prefixedKey }: Record<string, string>) => `seguro.${prefixedKey}`;
      const plugins: Record<string, Record<string, (opcoes: Record<string, string>) => unknown>> = {
        App: { exitApp: () => location.replace('about:blank') },
        Browser: { open: ({ url }) => void (aba = window.open(url)), close: () => aba?.close() },
        Keyboard: { show: nada },
        PushNotifications: {
          checkPermissions: () => ({ receive: 'granted' }),
          requestPermissions: () => ({ receive: 'granted' }),
          register: nada,
          removeAllDeliveredNotifications: nada,
        },
        SecureStorage: {
          internalGetItem: (opcoes) => ({ data: localStorage.getItem(chave(opcoes)) }),
          internalSetItem: (opcoes) => localStorage.setItem(chave(opcoes), opcoes['data']),
          internalRemoveItem: (opcoes) => ({ success: void localStorage.removeItem(chave(opcoes)) }),
        },
        SplashScreen: { hide: nada },
        StatusBar: { setOverlaysWebView: nada, setStyle: nada, setBackgroundColor: nada },
      };
      const escutar = ['addListener', 'removeListener'].map((name) => ({ name, rtype: 'callback' }));
      Object.assign(window, {
        aparelho: { ouvintes },
        CapacitorCustomPlatform: { name: nome },
        Capacitor: {
          PluginHeaders: Object.entries(plugins).map(([name, metodos]) => ({
            name,
            methods: [...escutar, ...Object.keys(metodos).map((metodo) => ({ name: metodo, rtype: 'promise' }))],
          })),
          nativePromise: async (plugin: string, metodo: string, opcoes = {}) => plugins[plugin][metodo](opcoes),
          nativeCallback(_plugin: string, metodo: string, { eventName }: { eventName: string }, ouvinte: Ouvinte) {
            const outros = (ouvintes.get(eventName) ?? []).filter((outro) => outro !== ouvinte);
            ouvintes.set(eventName, metodo === 'addListener' ? [...outros, ouvinte] : outros);
            if (inicial && metodo === 'addListener' && eventName === 'appUrlOpen') {
              ouvinte({ url: inicial });
            }
            return Promise.resolve(eventName);
          },
        },
      });
      // The page at the end of the link that opens the app.
      addEventListener('message', ({ data }) => data?.deepLink && avisar('appUrlOpen', { url: data.deepLink }));
    },
    [sistema, link] as const,
  );
}

/** The keyboard comes up on the phone, which lies down, and takes its place from the page; without `aberto` it goes again. */
export async function deitarComTeclado(page: Page, aberto: boolean): Promise<void> {
  await page.evaluate(
    (evento) => {
      const { aparelho } = window as unknown as { aparelho: Aparelho };
      aparelho.ouvintes.get(evento)?.forEach((ouvinte) => ouvinte({}));
    },
    `keyboardWill${aberto ? 'Show' : 'Hide'}`,
  );
  await page.setViewportSize(aberto ? { width: 844, height: 190 } : { width: 390, height: 844 });
}

/** The phone's own back button. Android keeps the press to itself while the app doesn't listen for it. */
export const voltarNoAparelho = (page: Page): Promise<boolean> =>
  page.evaluate(() => {
    const { aparelho, Capacitor } = window as unknown as { aparelho: Aparelho; Capacitor: { getPlatform(): Sistema } };
    const ouve = Capacitor.getPlatform() === 'ios' || Boolean(aparelho.ouvintes.get('backButton')?.length);
    return ouve && document.dispatchEvent(new Event('backbutton'));
  });
