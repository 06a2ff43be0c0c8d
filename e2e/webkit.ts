/*
 * Gives tests a `safari` fixture that drives WebKit's small browser on a screen of its own. The
 * order matters: the virtual display tells its number, the driver starts on that display at a free
 * port, and only then can a session open. Every action goes through `pedir` as an HTTP request,
 * and those on elements first look theirs up with `ACHAR`. After the test the session closes and
 * both processes end.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readdirSync } from 'node:fs';
import { createServer } from 'node:net';
import type { Readable } from 'node:stream';

import { expect, test as base } from './base';

/** The small browser that comes with the driver; nothing where the system lacks what the journey needs. */
const navegador = ['/usr/bin/WebKitWebDriver', '/usr/bin/Xvfb'].every(existsSync)
  ? readdirSync('/usr/lib')
      .flatMap((pasta) => ['4.1', '4.0'].map((versao) => `/usr/lib/${pasta}/webkit2gtk-${versao}/MiniBrowser`))
      .find(existsSync)
  : undefined;
/**
 * False if the driver, the display server or the browser is missing. In each folder of /usr/lib,
 * version 4.1 is tried before 4.0.
 */
export const temWebkit = navegador !== undefined;

/** Runs in the page, and brings up the last thing whose name begins so. */
const ACHAR = `
  const limpo = (texto) => (texto ?? '').replace(/\\s+/g, ' ').trim();
  const visivel = (e) => e.getClientRects().length > 0 && !e.closest('.ion-page-hidden, .ion-page-invisible, [inert]');
  const achado = [...document.querySelectorAll('button, input, ion-button')].reverse().find((e) =>
    [e.ariaLabel, e.textContent, e.labels?.[0]?.textContent].some((nome) => limpo(nome).startsWith(arguments[0])) && visivel(e));
  achado?.scrollIntoView({ block: 'center' });
  return achado;`;

interface Safari {
  /** Runs the body of a function in the page. */
  avaliar: (script: string) => Promise<unknown>;
  /**
   * The name need only begin a label or text, and the attempt is repeated for up to 30 seconds.
   */
  pressionar: (nome: string) => Promise<void>;
  digitar: (campo: string, texto: string) => Promise<void>;
  janelas: () => Promise<number>;
}

/** The client in Safari's engine, driven by plain WebDriver requests: Playwright's own WebKit is in no system's packages. */
export const test = base.extend<{ safari: Safari }>({
  safari: async ({ baseURL }, usar) => {
    // Xvfb picks a free display itself and writes its number to descriptor 3, the fourth entry of
    // `stdio`.
    const tela = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '1366x800x24'], {
      stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
    });
    // This also waits until the display is up. An output of "99" and a line break becomes DISPLAY
    // ":99" below.
    const [numero] = await once(tela.stdio[3] as Readable, 'data');
    const porta = await portaLivre();
    const motorista = spawn('WebKitWebDriver', [`--port=${porta}`], {
      env: { ...process.env, DISPLAY: `:${String(numero).trim()}` },
      stdio: 'ignore',
    });
    // WebDriver wraps results and errors alike in `value`. Without `corpo` no body is sent, as GET
    // requires; an empty object still goes out as "{}".
    const pedir = async (method: string, caminho: string, corpo?: object) => {
      const resposta = await fetch(`http://127.0.0.1:${porta}${caminho}`, { method, body: corpo && JSON.stringify(corpo) });
      const { value } = await resposta.json();
      if (!resposta.ok) {
        throw new Error(`${value.error}: ${value.message}`);
      }
      return value;
    };
    try {
      // The driver needs a moment before it listens; until then each refused connection counts as
      // a failed attempt.
      await expect(() => pedir('GET', '/status')).toPass();
      const opcoes = { 'webkitgtk:browserOptions': { binary: navegador, args: ['--automation'] } };
      const { sessionId } = await pedir('POST', '/session', { capabilities: { alwaysMatch: opcoes } });
      const sessao = `/session/${sessionId}`;
      const avaliar = (script: string, ...args: unknown[]) => pedir('POST', `${sessao}/execute/sync`, { script, args });
      // WebDriver returns an element as an object with a single entry, whose value is the id for
      // the address. Search and action are retried together, so an element redrawn in between is
      // looked up again.
      const usarElemento = (nome: string, acao: string, corpo: object) =>
        expect(async () => {
          const achado = await avaliar(ACHAR, nome);
          expect(achado, nome).toBeTruthy();
          await pedir('POST', `${sessao}/element/${Object.values(achado)[0]}/${acao}`, corpo);
        }).toPass({ timeout: 30_000 });
      await pedir('POST', `${sessao}/url`, { url: baseURL });
      await usar({
        avaliar,
        pressionar: (nome) => usarElemento(nome, 'click', {}),
        digitar: (campo, text) => usarElemento(campo, 'value', { text }),
        janelas: async () => (await pedir('GET', `${sessao}/window/handles`)).length,
      });
      // Must come before the driver is killed, as it is the driver that answers.
      await pedir('DELETE', sessao);
    } finally {
      motorista.kill();
      tela.kill();
    }
  },
});

/**
 * Port 0 lets the system choose. The number is read while the server still listens, and closing
 * frees it for the driver.
 */
async function portaLivre(): Promise<number> {
  const servidor = createServer().listen(0, '127.0.0.1');
  await once(servidor, 'listening');
  const { port } = servidor.address() as { port: number };
  servidor.close();
  return port;
}
