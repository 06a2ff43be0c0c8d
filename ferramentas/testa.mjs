// `npm test`: lint, types, unit tests and browser journeys; the last line counts every test that ran.
import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';

import { construir } from './constroi.mjs';
import { executar, instalarPacotes, raiz } from './instala.mjs';

/** Lines of a failed step that are repeated at the end. */
const FIM = 60;
const resultados = `${raiz}test-results/contagem`;

/** Finds a program by one of its names, installed from the system's packages when missing. */
function encontrar(nomes, pacotes) {
  const procurar = () =>
    (process.env.PATH ?? '')
      .split(':')
      .flatMap((pasta) => nomes.map((nome) => `${pasta}/${nome}`))
      .find(existsSync);
  if (!procurar() && process.getuid?.() === 0) {
    console.log(`Installing ${pacotes.join(' and ')}…`);
    const silencio = { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
    executar('apt-get', ['update'], silencio);
    executar('apt-get', ['install', '-y', ...pacotes], silencio);
  }
  return procurar();
}

/** Playwright cannot fetch a browser everywhere: the system's Chromium serves. */
function encontrarChromium() {
  const chromium = process.env.CHROMIUM || encontrar(['chromium', 'chromium-browser', 'google-chrome'], ['chromium']);
  if (!chromium) {
    console.error('The browser journeys need Chromium: install it, or name it in CHROMIUM.');
  }
  return chromium ?? '';
}

function rodar(nome, argumentos, ambiente = {}, programa = 'npx') {
  return new Promise((resolve) => {
    const processo = spawn(programa, argumentos, { cwd: raiz, env: { ...process.env, ...ambiente } });
    let saida = '';
    processo.stdout.on('data', (texto) => (saida += texto));
    processo.stderr.on('data', (texto) => (saida += texto));
    processo.on('close', (codigo) => {
      console.log(`\n── ${nome}: ${codigo === 0 ? 'ok' : 'FAILED'}\n${saida.trimEnd()}`);
      resolve({ nome, codigo, saida });
    });
  });
}

const ler = (arquivo) => (existsSync(arquivo) ? JSON.parse(readFileSync(arquivo, 'utf8')) : undefined);

const vitest = (arquivo) => {
  const json = ler(arquivo);
  return json && { passou: json.numPassedTests, falhou: json.numFailedTests };
};

const playwright = (arquivo) => {
  const json = ler(arquivo);
  return json && { passou: json.stats.expected + json.stats.flaky, falhou: json.stats.unexpected };
};

/** By step, the tests that ran. */
const contagens = {
  'bundle and back end': () => vitest(`${resultados}/no.json`),
  client: () => vitest(`${resultados}/cliente.json`),
  journeys: () => playwright(`${resultados}/jornadas.json`),
};
const contar = (nome) => contagens[nome]?.() ?? { passou: 0, falhou: 0 };

/** Steps that broke without a failing test, and ran once more. */
const repetidas = [];

/** Beside everything else a runner may lose one of its workers. */
async function verificar(...etapa) {
  const resultado = await rodar(...etapa);
  if (resultado.codigo === 0 || contar(resultado.nome).falhou) {
    return resultado;
  }
  repetidas.push(resultado);
  return rodar(...etapa);
}

instalarPacotes();
rmSync(resultados, { recursive: true, force: true });
mkdirSync(resultados, { recursive: true });
const chromium = encontrarChromium();
encontrar(['WebKitWebDriver'], ['webkit2gtk-driver', 'xvfb']);
// The tests of bundle and back end need these; the client's builds take longer than they do.
await construir({ desenvolvimento: true, cliente: false });

const construidos = Promise.all([
  rodar('build for journeys', ['ferramentas/constroi.mjs', '--desenvolvimento', '--testes'], {}, process.execPath),
  rodar('build for taxpayers', ['ferramentas/constroi.mjs', '--ensaio'], {}, process.execPath),
]);
// They take the longest, and wait for nothing else.
const jornadas = construidos.then(() =>
  rodar('journeys', ['playwright', 'test', '-c', 'e2e', '--reporter=line,json'], {
    CHROMIUM: chromium,
    PLAYWRIGHT_JSON_OUTPUT_NAME: `${resultados}/jornadas.json`,
  }),
);
const verificacoes = await Promise.all([
  verificar('lint', ['eslint', '.']),
  verificar('types', ['tsc', '-p', 'validacao', '--noEmit']),
  verificar('types', ['tsc', '-p', 'servidor', '--noEmit']),
  verificar('types', ['tsc', '-p', 'e2e', '--noEmit']),
  verificar('bundle and back end', [
    'vitest',
    'run',
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${resultados}/no.json`,
  ]),
  verificar('client', ['ng', 'test', '--reporters=default', '--reporters=json', `--output-file=${resultados}/cliente.json`]),
]);
const etapas = [...verificacoes, ...(await construidos), await jornadas];

let passou = 0;
let falhou = 0;
for (const { nome, codigo } of etapas) {
  const contagem = contar(nome);
  passou += contagem.passou;
  // A step that breaks without a failing test of its own (a lint error, a crash) still counts as one failure.
  falhou += codigo !== 0 ? Math.max(contagem.falhou, 1) : contagem.falhou;
}
if (ler(`${resultados}/jornadas.json`)?.stats.skipped) {
  console.log("\nLeft out: the journey in Safari's engine, which needs the system's packages webkit2gtk-driver and xvfb.");
}
// Their own output stands far above that of the journeys.
const mostrarFim = (etapas, como) =>
  etapas.forEach(({ nome, saida }) =>
    console.log(`\n── ${nome}: ${como}\n${saida.trimEnd().split('\n').slice(-FIM).join('\n')}`),
  );
mostrarFim(repetidas, 'broke, and ran once more; the first run ended with');
mostrarFim(
  etapas.filter(({ codigo }) => codigo !== 0),
  'FAILED, at the end with',
);
console.log(`\n${passou} passed, ${falhou} failed`);
process.exit(falhou > 0 ? 1 : 0);
