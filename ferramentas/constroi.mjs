// Builds the client, the validation bundle with its signed manifest, and the development back end.
// `--desenvolvimento` builds what `npm start` serves, and only the parts whose sources have changed; `--testes` adds the page on
// which the journeys try the fields. `--ensaio` builds what taxpayers would get, signed by this machine, to be tried here. `--vigia`
// builds what `npm run watch` serves beside the client, with readable code.
import { spawnSync } from 'node:child_process';
import { createHash, createPrivateKey, createPublicKey, generateKeyPairSync, sign } from 'node:crypto';
import { copyFileSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { pathToFileURL } from 'node:url';

import { executar, instalarPacotes, raiz } from './instala.mjs';
import { juntarPedacos } from './pedacos.mjs';

/** What development has a value of its own for, which taxpayers may not get, and whether the installation has given it. */
const DA_INSTALACAO = {
  // A client runs no rules but those signed with the key of its own build: it takes one key for all builds.
  CHAVE_BUNDLE: (chave) => createPrivateKey(chave).asymmetricKeyDetails.namedCurve === 'prime256v1',
  PREFIXO_PALAVRA_CHAVE: (prefixo) => prefixo.length === 11,
  HOSTS: (hosts) => {
    const { emailSuporte, siteAgencia, assistente } = JSON.parse(hosts);
    return emailSuporte && siteAgencia && assistente;
  },
};

export function exigirInstalacao() {
  const faltam = Object.keys(DA_INSTALACAO).filter((nome) => {
    try {
      return !DA_INSTALACAO[nome](process.env[nome]);
    } catch {
      return true;
    }
  });
  if (faltam.length > 0) {
    console.error(`Builds for taxpayers need these settings, as docs/instalacao.md describes them: ${faltam.join(', ')}.`);
    process.exit(1);
  }
}

/** The key that signs the bundle: a setting where bundles are published, a key pair of this machine elsewhere. */
function chavePrivada() {
  if (process.env.CHAVE_BUNDLE) {
    return createPrivateKey(process.env.CHAVE_BUNDLE);
  }
  const arquivo = `${raiz}dados/chave-bundle.pem`;
  if (!existsSync(arquivo)) {
    mkdirSync(`${raiz}dados`, { recursive: true });
    const { privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
    writeFileSync(arquivo, privateKey.export({ type: 'pkcs8', format: 'pem' }), { mode: 0o600 });
  }
  return createPrivateKey(readFileSync(arquivo));
}

const chavePublica = () => createPublicKey(chavePrivada()).export({ type: 'spki', format: 'der' }).toString('base64');

/** Of esbuild: what runs can be read, and errors name its source. */
const LEGIVEL = { minify: false, sourcemap: 'inline' };

async function construirValidacao(destino, opcoesIndice) {
  const { build } = await import('esbuild');
  const pasta = `${destino}/validacao`;
  const script = (nome, contents, opcoes = {}) =>
    build({
      stdin: { contents, resolveDir: raiz },
      outfile: `${pasta}/${nome}.js`,
      bundle: true,
      minify: true,
      format: 'iife',
      target: 'es2022',
      logLevel: 'warning',
      ...opcoes,
    });
  const compilador = `${destino}/compilador`;
  await build({
    entryPoints: [`${raiz}validacao/compilar.ts`],
    outfile: `${compilador}/compilar.mjs`,
    bundle: true,
    packages: 'external',
    platform: 'node',
    format: 'esm',
    sourcemap: 'inline',
    logLevel: 'warning',
  });
  // The address makes a second build of the same process read the new file.
  const { codigos } = await import(`${pathToFileURL(`${compilador}/compilar.mjs`)}?${Date.now()}`);
  const juntar = (nome, codigo) => {
    writeFileSync(`${compilador}/${nome}.cjs`, codigo);
    return `Object.assign(Vigilo.regras, require(${JSON.stringify(`${compilador}/${nome}.cjs`)}));`;
  };
  const { comuns, ...exercicios } = codigos();
  rmSync(pasta, { recursive: true, force: true });
  await Promise.all([
    script('index', `import './validacao/index.ts'; ${juntar('comuns', comuns)}`, opcoesIndice),
    ...Object.entries(exercicios).map(([ano, codigo]) => script(ano, juntar(ano, codigo))),
  ]);
  const scripts = {};
  const arquivos = {};
  for (const nome of ['index', ...Object.keys(exercicios)]) {
    const resumo = createHash('sha384')
      .update(readFileSync(`${pasta}/${nome}.js`))
      .digest();
    scripts[nome] = `sha384-${resumo.toString('base64')}`;
    arquivos[nome] = `${nome}-${resumo.toString('hex', 0, 8)}.js`;
    // Apps of earlier versions ask for the bare name, and the back end runs it.
    copyFileSync(`${pasta}/${nome}.js`, `${pasta}/${arquivos[nome]}`);
  }
  const assinatura = sign('sha256', Buffer.from(JSON.stringify(scripts)), { key: chavePrivada(), dsaEncoding: 'ieee-p1363' });
  writeFileSync(`${pasta}/manifesto.json`, JSON.stringify({ scripts, arquivos, assinatura: assinatura.toString('base64') }));
}

/** Rules and back end; that reads what is stored through the client's own door. */
export const FONTES_SERVIDOR = ['servidor', 'validacao', 'cliente/src/services/declaracao', 'cliente/src/services/texto'];

async function construirServidor(destino, opcoes) {
  const { build } = await import('esbuild');
  await build({
    entryPoints: [`${raiz}servidor/src/principal.ts`],
    outfile: `${destino}/servidor/principal.js`,
    bundle: true,
    packages: 'external',
    platform: 'node',
    format: 'esm',
    target: 'node20',
    logLevel: 'warning',
    ...opcoes,
  });
}

/** The commit that is being built; nothing outside a repository. */
const versaoFrontend = () =>
  process.env.ID_VERSAO_FRONTEND ??
  (spawnSync('git', ['rev-parse', 'HEAD'], { cwd: raiz, encoding: 'utf8' }).stdout ?? '').trim();

/** What the build writes into the client's code, as options of Angular's command. */
export function definicoes(desenvolvimento, ambiente = process.env.AMBIENTE) {
  const valores = {
    AMBIENTE: ambiente ?? (desenvolvimento ? 'development-schemas' : 'production'),
    URL_BASE: process.env.URL_BASE ?? '/zefoonline',
    CHAVE_PUBLICA_BUNDLE: chavePublica(),
    ID_VERSAO_FRONTEND: versaoFrontend(),
    PREFIXO_PALAVRA_CHAVE: process.env.PREFIXO_PALAVRA_CHAVE ?? 'desenvolve-',
    HOSTS: JSON.parse(process.env.HOSTS ?? '{}'),
  };
  return {
    valores,
    opcoes: Object.entries(valores).flatMap(([nome, valor]) => ['--define', `${nome}=${JSON.stringify(valor)}`]),
  };
}

export async function construirCliente(configuracao, pasta = 'dist/cliente', ambiente = process.env.AMBIENTE) {
  const { valores, opcoes } = definicoes(!configuracao.startsWith('production'), ambiente);
  // Angular would join its pieces for most of a minute, and `juntarPedacos` would do it once more.
  const env = { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: '0' };
  if (executar('npx', ['ng', 'build', '--configuration', configuracao, ...opcoes], { env })) {
    return true;
  }
  const [origem] = /^https?:\/\/[^/]+/.exec(valores.URL_BASE) ?? [''];
  await juntarPedacos(raiz + pasta, `${origem}/zefoonline/validacao/bundle/manifesto.json`);
  return valores.AMBIENTE === 'production' && impropria(raiz + pasta);
}

/** Whether taxpayers may not get this client. */
const impropria = (pasta) => temDesenvolvimento(pasta) || temCodigoNaPagina(`${pasta}/index.html`);

/** Browsers run the client under a policy that forbids code and styles in the page itself. */
function temCodigoNaPagina(pagina) {
  const achado = / on\w+=|<style(?! nonce=)|<script(?![^>]* src=)/.exec(readFileSync(pagina, 'utf8'));
  if (achado) {
    console.error(`${pagina} holds "${achado[0]}", which its strict policy forbids.`);
  }
  return !!achado;
}

/** Whether the simulated shell or the login without a provider got into a client for taxpayers. */
function temDesenvolvimento(pasta) {
  const achado = readdirSync(pasta).find(
    (nome) => nome.endsWith('.js') && /mocado|"simular"|zefo-push/.test(readFileSync(`${pasta}/${nome}`, 'utf8')),
  );
  if (achado) {
    console.error(`${achado} holds what only development builds may have.`);
  }
  return !!achado;
}

/** Names, sizes and times of all files below the folders: changes when any source does. */
export function carimbo(pastas) {
  const soma = createHash('sha256');
  const somar = (caminho) => {
    const dados = statSync(caminho);
    if (dados.isDirectory()) {
      readdirSync(caminho)
        .sort()
        .forEach((nome) => somar(`${caminho}/${nome}`));
    } else {
      soma.update(`${caminho}:${dados.size}:${dados.mtimeMs}\n`);
    }
  };
  [...pastas, 'ferramentas', 'package-lock.json', 'tsconfig.json'].forEach((pasta) => somar(raiz + pasta));
  return soma.digest('hex');
}

/** What esbuild finds wrong it has printed already. */
function contar(falha) {
  if (!falha.errors) {
    console.error(falha);
  }
  return true;
}

export async function construir({
  desenvolvimento = false,
  ensaio = false,
  vigia = false,
  testes = false,
  cliente = !vigia,
  ambiente,
} = {}) {
  const pasta = `dist${desenvolvimento ? '/desenvolvimento' : ensaio ? '/ensaio' : vigia ? '/vigia' : ''}`;
  const destino = raiz + pasta;
  const configuracao = desenvolvimento ? 'development' : `production${ensaio ? ',ensaio' : ''}`;
  const opcoes = vigia ? LEGIVEL : {};
  const partes = [
    { nome: 'validacao', fontes: ['validacao'], fazer: () => construirValidacao(destino, opcoes) },
    { nome: 'servidor', fontes: FONTES_SERVIDOR, fazer: () => construirServidor(destino, opcoes) },
  ];
  if (cliente) {
    partes.push({
      nome: 'cliente',
      fontes: ['cliente', 'angular.json'],
      fazer: () => construirCliente(configuracao, `${pasta}/cliente`, ambiente),
    });
  }
  if (testes) {
    partes.push({
      nome: 'campos',
      fontes: ['cliente', 'e2e/campos', 'angular.json'],
      fazer: () => construirCliente('development,campos', `${pasta}/campos`),
    });
  }
  for (const { nome, fontes, fazer } of partes) {
    const arquivo = `${destino}/${nome}.carimbo`;
    const atual = carimbo(fontes);
    if ((desenvolvimento || vigia) && existsSync(arquivo) && readFileSync(arquivo, 'utf8') === atual) {
      continue;
    }
    rmSync(arquivo, { force: true });
    if (await fazer().catch(contar)) {
      console.error(`The build of ${nome} failed.`);
      process.exit(1);
    }
    writeFileSync(arquivo, atual);
  }
  return destino;
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  const [desenvolvimento, ensaio, vigia, testes] = ['desenvolvimento', 'ensaio', 'vigia', 'testes'].map((opcao) =>
    process.argv.includes(`--${opcao}`),
  );
  if (!desenvolvimento && !ensaio && !vigia) {
    exigirInstalacao();
  }
  instalarPacotes();
  await construir({ desenvolvimento, ensaio, vigia, testes });
}
