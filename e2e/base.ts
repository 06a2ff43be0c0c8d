import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { fileURLToPath } from 'node:url';

import { expect, test as base } from '@playwright/test';

import { servir } from '../ferramentas/servir.mjs';

/** A failure or delay of the back end, as docs/servidor.md describes it. */
interface Falha {
  caminho: string;
  metodo?: string;
  status?: number;
  corpo?: unknown;
  atraso?: number;
  vezes?: number;
}

export interface Apoio {
  baseURL: string;
  /** Makes requests below /zefoonline fail until `reparar`, or the end of the test. */
  falhar: (falha: Falha) => Promise<unknown>;
  /** The next answer to this path waits until the journey lets it go: what shows meanwhile stays for as long as it takes to look. */
  segurar: (caminho: string) => Promise<() => Promise<void>>;
  /** Switches off all failures, or those of one path. */
  reparar: (caminho?: string) => Promise<void>;
}

const FALHAS = '/desenvolvimento/falhas';

interface Servidor {
  endereco: string;
  /** Puts every declaration back to how the samples have it. */
  recomecar: () => void;
}

declare global {
  interface Window {
    jornada: { avisos: string[]; depressa: boolean };
  }
}

/** Runs in each page before the client does: what a journey sees depends neither on the speed of this machine nor on its size. */
function prepararPagina(): void {
  const jornada = { avisos: [] as string[], depressa: false };
  Object.assign(window, { jornada });
  // Whether a window counts as private goes by the memory.
  Object.defineProperty(performance, 'memory', { value: undefined });
  // A press may open a window for some seconds only.
  Object.defineProperty(navigator, 'userActivation', { value: { isActive: true }, configurable: true });
  // What waits for a quiet moment, as listening for the back button does, would wait for long on a busy machine.
  Object.assign(window, { requestIdleCallback: (fazer: () => void) => setTimeout(fazer) });
  // Toasts go after seconds.
  addEventListener('ionToastDidPresent', ({ target }) => jornada.avisos.push(String((target as HTMLIonToastElement).message)));
  // Two presses in half a second are one, and some buttons rest for longer: to the client there is a minute between any two.
  let hora = 0;
  for (const passo of ['pointerdown', 'click']) {
    const datar = (toque: Event) => {
      const value = jornada.depressa ? 0 : toque.timeStamp + (hora += 60_000);
      Object.defineProperty(toque, 'timeStamp', { value });
    };
    addEventListener(passo, datar, { capture: true });
  }
}

/** For journeys that need no back end. */
export const testSemServidor = base.extend({
  context: async ({ context }, usar) => {
    await context.addInitScript(prepararPagina);
    await usar(context);
  },
});

/** `test` for journeys: each worker has a back end of its own, and each journey leaves the samples as it found them, so they never meet. */
export const test = testSemServidor.extend<Apoio, { construcao: 'desenvolvimento' | 'ensaio'; servidor: Servidor }>({
  /** `ensaio` is the build for taxpayers, without the development login and `?simular`. */
  construcao: ['desenvolvimento', { option: true, scope: 'worker' }],
  servidor: [
    async ({ construcao }, usar) => {
      const principal = fileURLToPath(new URL(`../dist/${construcao}/servidor/principal.js`, import.meta.url));
      const pasta = mkdtempSync(`${tmpdir()}/quadrante-`);
      const declaracoes = `${pasta}/dados/declaracoes`;
      const amostra = `${pasta}/amostra`;
      const { endereco, parar } = await servir([principal], { DADOS: `${pasta}/dados` });
      cpSync(declaracoes, amostra, { recursive: true });
      const recomecar = () => {
        // The back end may still be writing what the journey before has left behind.
        rmSync(declaracoes, { recursive: true, force: true, maxRetries: 5 });
        cpSync(amostra, declaracoes, { recursive: true });
      };
      // By its number: some machines ask a name server for the name, which takes seconds now and then.
      await usar({ endereco: endereco.replace('localhost', '127.0.0.1'), recomecar });
      parar();
      rmSync(pasta, { recursive: true, force: true });
    },
    { scope: 'worker' },
  ],
  baseURL: ({ servidor }, usar) => usar(servidor.endereco),
  falhar: ({ request }, usar) => usar((data) => request.post(FALHAS, { data, failOnStatusCode: true })),
  segurar: ({ falhar, reparar }, usar) =>
    usar(async (caminho) => {
      await falhar({ caminho, atraso: 600_000, vezes: 1 });
      return () => reparar(caminho);
    }),
  /** No page of the client may do what its strict policy forbids. */
  context: async ({ context }, usar) => {
    const faltas: string[] = [];
    context.on('console', (mensagem) => {
      if (/content security policy/i.test(mensagem.text())) faltas.push(mensagem.text());
    });
    await usar(context);
    expect(faltas).toEqual([]);
  },
  reparar: [
    async ({ request, servidor }, usar, info) => {
      const reparar = async (caminho?: string) => {
        const opcoes = { params: new URLSearchParams(caminho && { caminho }) };
        const semPedido = async () =>
          (await (await request.get(FALHAS, opcoes)).json()).filter(({ encontros }: { encontros: number }) => encontros === 0);
        // The request may still be on its way. A path that none ever takes is wrong, and the journey would prove nothing.
        await expect.poll(semPedido, 'failures that no request has met').toEqual([]);
        await request.delete(FALHAS, opcoes);
      };
      await usar(reparar);
      await request.post('/desenvolvimento/relogio', { data: {} });
      servidor.recomecar();
      // One that has failed already ends its back end, too.
      if (info.errors.length === 0) {
        await reparar();
      }
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';
