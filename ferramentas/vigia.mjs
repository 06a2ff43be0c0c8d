// `npm run watch`: serves what `npm start` does, with readable code, and builds anew what changes in it: then reload the page.
import { spawn } from 'node:child_process';
import { existsSync, rmSync } from 'node:fs';
import { createInterface } from 'node:readline';
import { setTimeout as esperar } from 'node:timers/promises';

import { carimbo, definicoes, FONTES_SERVIDOR } from './constroi.mjs';
import { instalarPacotes, raiz } from './instala.mjs';
import { servir } from './servir.mjs';

/** Milliseconds between two looks at the sources of rules and back end. */
const INTERVALO = 1000;
/** Errors name the source, not the built file. */
const COM_FONTES = { NODE_OPTIONS: '--enable-source-maps' };

const destino = `${raiz}dist/vigia`;

/** Whatever runs here ends with this process. */
const fim = new AbortController();
const opcoes = { cwd: raiz, signal: fim.signal };
const terminar = (processo) => new Promise((resolve) => processo.on('exit', resolve));
function parar(codigo) {
  fim.abort();
  process.exit(codigo);
}

/** Takes the place of the page's own script, which brings the joined pieces of other builds. */
async function construirPagina() {
  const { build } = await import('esbuild');
  await build({
    stdin: {
      contents: `import { buscarCodigo, buscarTexto } from './cliente/src/pagina/buscar-codigo';
        Object.assign(window, { buscarCodigo, buscarTexto });
        document.getElementById('sem-script')?.remove();`,
      resolveDir: raiz,
    },
    bundle: true,
    outfile: `${destino}/pagina/pagina.js`,
  });
}

function vigiarCliente() {
  // Nobody shall take the client of an earlier run for this one's.
  rmSync(`${destino}/cliente`, { recursive: true, force: true });
  const ng = ['node_modules/@angular/cli/bin/ng.js', 'build', '--watch', '--configuration', 'vigia', ...definicoes(true).opcoes];
  const angular = spawn(process.execPath, ng, { ...opcoes, stdio: ['inherit', 'pipe', 'inherit'] });
  // It would list some hundred files each time. Errors come another way.
  createInterface(angular.stdout).on('line', (linha) => /^Application bundle/.test(linha) && console.log(linha));
  void terminar(angular).then(() => parar(1));
}

/** In a process of its own, which takes with it what each build leaves in the memory. Answers whether it worked. */
async function construirRegrasServidor() {
  const env = { ...process.env, ...COM_FONTES };
  const construcao = spawn(process.execPath, ['ferramentas/constroi.mjs', '--vigia'], { ...opcoes, env, stdio: 'inherit' });
  return (await terminar(construcao)) === 0;
}

/** Ends the back end that runs. */
let fechar = () => {};
/** `--recomecar` is meant for the first start alone. */
let argumentos = process.argv.slice(2);
let PORT = process.env.PORT ?? '8100';

async function abrirServidor() {
  await fechar();
  const programa = [`${destino}/servidor/principal.js`, ...argumentos];
  const { endereco, processo, parar } = await servir(programa, { ...COM_FONTES, PORT }, opcoes);
  const fechado = terminar(processo);
  fechar = () => {
    parar();
    return fechado;
  };
  [argumentos, PORT] = [[], new URL(endereco).port];
  console.log(`Rules and back end are up to date: ${endereco}`);
}

/** Changes with the sources; nothing while files come and go, as when git changes the branch. */
function olhar() {
  try {
    return carimbo(FONTES_SERVIDOR);
  } catch {
    return undefined;
  }
}

instalarPacotes();
['SIGINT', 'SIGTERM'].forEach((sinal) => process.on(sinal, () => parar(0)));
await construirPagina();
vigiarCliente();
let visto;
let porAbrir = false;
for (; ; await esperar(INTERVALO)) {
  const atual = olhar();
  if (atual && atual !== visto) {
    visto = atual;
    porAbrir = await construirRegrasServidor();
  }
  if (porAbrir && existsSync(`${destino}/cliente/index.html`)) {
    porAbrir = false;
    await abrirServidor().catch(({ message }) => console.error(`${message}. The next change starts it again.`));
  }
}
