import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { fileURLToPath } from 'node:url';

import { expect, type Page, test as base } from '@playwright/test';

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
  reparar: () => Promise<unknown>;
}

interface Servidor {
  endereco: string;
  /** Puts every declaration back to how the samples have it. */
  recomecar: () => void;
}

/** A journey presses faster than anybody, and the client would take that for double presses: to it they are half a second older. */
const pressionarComCalma = () => {
  const agora = performance.now.bind(performance);
  performance.now = () => agora() - 500;
};
export const pressionarDepressa = (page: Page) => page.evaluate(() => Reflect.deleteProperty(performance, 'now'));

/** `test` for journeys: each worker has a back end of its own, and each journey leaves the samples as it found them, so they never meet. */
export const test = base.extend<Apoio, { construcao: 'desenvolvimento' | 'ensaio'; servidor: Servidor }>({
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
        rmSync(declaracoes, { recursive: true, force: true });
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
  falhar: ({ request }, usar) => usar((data) => request.post('/desenvolvimento/falhas', { data })),
  /** No page of the client may do what its strict policy forbids. */
  context: async ({ context }, usar) => {
    // Whether a window counts as private would depend on this machine's memory: all journeys have an ordinary one.
    await context.addInitScript(() => Object.defineProperty(performance, 'memory', { value: undefined }));
    await context.addInitScript(pressionarComCalma);
    const faltas: string[] = [];
    context.on('console', (mensagem) => {
      if (/content security policy/i.test(mensagem.text())) faltas.push(mensagem.text());
    });
    await usar(context);
    expect(faltas).toEqual([]);
  },
  reparar: [
    async ({ request, servidor }, usar) => {
      const reparar = () => request.delete('/desenvolvimento/falhas');
      await usar(reparar);
      await reparar();
      await request.post('/desenvolvimento/relogio', { data: {} });
      servidor.recomecar();
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';
