import { readFileSync } from 'node:fs';

import type { CapacitorConfig } from '@capacitor/cli';

const { dependencies } = JSON.parse(readFileSync(`${__dirname}/package.json`, 'utf8'));

/** Without its maker's service file the plugin for push messages would end the app at its start. */
const plugins = (servicoPush?: string) => ({
  includePlugins: Object.keys(dependencies).filter(
    (nome) => nome.includes('capacitor') && (servicoPush || !nome.endsWith('push-notifications')),
  ),
});

/** The phone shell. `npm run celular` makes its projects; what they need beyond this stands in `ferramentas/celular`. */
const config: CapacitorConfig = {
  appId: 'br.carvela.quadrante',
  appName: 'Quadrante',
  webDir: 'dist/celular/cliente',
  android: {
    path: 'dist/celular/android',
    // What the client is built for. The page itself tells those who have an older one (`cliente/src/pagina`).
    minWebViewVersion: 111,
    // Newer systems draw the app under their own bars.
    adjustMarginsForEdgeToEdge: 'auto',
    ...plugins(process.env.PUSH_ANDROID),
  },
  ios: { path: 'dist/celular/ios', ...plugins(process.env.PUSH_IOS) },
  // Only a back end on this machine does without encryption.
  server: { cleartext: process.env.URL_BASE?.startsWith('http:') },
  plugins: {
    // The client takes the picture away when its first page stands; this is for the case that it can't.
    SplashScreen: { launchShowDuration: 10_000, androidSplashResourceName: 'abertura' },
    // Where the app is drawn under the bars, the keyboard would cover the fields.
    Keyboard: { resizeOnFullScreen: true },
  },
};

export default config;
