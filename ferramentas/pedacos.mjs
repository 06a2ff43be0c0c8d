import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';

import { raiz } from './instala.mjs';

/** Bytes. Every page brings all of Ionic's components; dialogs, actions and plugins need far less, and don't wait for them. */
const MENOR_PAGINA = 200_000;
/** Bytes that come with a small piece beyond what most pages have. */
const MAIOR_MIUDEZA = 10_000;

/** Bytes. What a few lines share with others comes without those: the start asks for some of them while its first page is on its way. */
const MIGALHA = 2000;

/** Stands for the scripts that the page starts with. */
const INICIO = 'inicio';
const SCRIPTS = /<script src="([^"]+)" type="module"[^>]*><\/script>/g;

/**
 * Joins the pieces of code that pages share, and what the start needs in one file. Angular's build makes a piece for each set of pages
 * with something in common: a page came in some forty files, and a phone's line takes six at a time. With the client the browser asks
 * for the manifest of the rules, without which they can't be asked for.
 */
export async function juntarPedacos(pasta, manifesto) {
  const indice = `${pasta}/index.html`;
  const pagina = readFileSync(indice, 'utf8');
  const pedacos = await juntar(
    pasta,
    [...pagina.matchAll(SCRIPTS)].map(([, nome]) => nome),
  );
  readdirSync(pasta)
    .filter((nome) => /^(chunk|main|polyfills)-.*\.js$/.test(nome))
    .forEach((nome) => rmSync(`${pasta}/${nome}`));
  const principal = [...pedacos.values()].find(({ isEntry }) => isEntry).fileName;
  for (const [nome, { code }] of pedacos) {
    writeFileSync(
      `${pasta}/${nome}`,
      esperarCodigo(code, (pedido) => [...levar(pedacos, pedido)].filter((um) => um !== principal)),
    );
  }
  const adiantar = (nome) => `<link rel="preload" as="fetch" crossorigin="anonymous" href="${nome}">`;
  const roteiro = await construirRoteiro(pasta);
  writeFileSync(
    indice,
    pagina
      .replaceAll(SCRIPTS, '')
      .replaceAll(/<link rel="modulepreload"[^>]*>/g, '')
      .replace(/<link rel="stylesheet" href="([^"]+)">/, (_, estilos) => [estilos, principal, manifesto].map(adiantar).join(''))
      .replace(
        /<script src="pagina.js".*<\/script>/,
        `<script async src="${roteiro}"></script><script async src="${roteiro}?2"></script>`,
      ),
  );
}

/** The pieces by their names. */
async function juntar(pasta, iniciais) {
  const { rolldown } = await import('rolldown');
  let grupos;
  const pacote = await rolldown({
    input: INICIO,
    preserveEntrySignatures: 'allow-extension',
    plugins: [
      {
        name: 'grupos',
        resolveId: (id) => (id === INICIO ? id : null),
        load: (id) => (id === INICIO ? iniciais.map((nome) => `import '${pasta}/${nome}';`).join('') : null),
        buildEnd() {
          grupos = agrupar(new Map([...this.getModuleIds()].map((id) => [id, this.getModuleInfo(id)])));
        },
      },
    ],
  });
  const { output } = await pacote.generate({
    entryFileNames: 'main-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
    // Pieces were shortened one by one: names that meet in one file have grown again.
    minify: { mangle: true, compress: false },
    codeSplitting: { includeDependenciesRecursively: false, groups: [{ name: (id) => grupos.get(id) ?? null }] },
  });
  await pacote.close();
  return new Map(output.map((pedaco) => [pedaco.fileName, pedaco]));
}

/** A piece and all that it imports. */
function levar(pedacos, id, levados = new Set()) {
  if (pedacos.has(id) && !levados.has(id)) {
    levados.add(id);
    const { importedIds, imports = importedIds } = pedacos.get(id);
    imports.forEach((outro) => levar(pedacos, outro, levados));
  }
  return levados;
}

/**
 * The group of each piece with more than one use. What a piece imports is in its own group or in one before, or else two files would
 * import each other, and code would run before what it stands on.
 */
function agrupar(modulos) {
  // Whoever asks for a piece has these already.
  levar(modulos, INICIO).forEach((id) => modulos.delete(id));
  const peso = (ids) => ids.reduce((soma, id) => soma + modulos.get(id).code.length, 0);
  const ids = [...modulos.keys()];
  const entradas = ids.filter((id) => modulos.get(id).dynamicImporters.length > 0).map((id) => levar(modulos, id));
  const paginas = new Set(entradas.filter((levados) => peso([...levados]) > MENOR_PAGINA));
  const usos = (id) => entradas.filter((levados) => levados.has(id));

  const grupos = new Map();
  const repartidos = ids.filter((id) => usos(id).length > 1);
  const formar = (nome, cabe) => repartidos.filter((id) => !grupos.has(id) && cabe(id)).forEach((id) => grupos.set(id, nome));
  formar('migalhas', (id) => usos(id).some((uso) => peso([...uso]) < MIGALHA));
  formar('base', (id) => usos(id).some((uso) => !paginas.has(uso)));
  formar('paginas', (id) => usos(id).length > paginas.size / 2);
  const comuns = new Set(grupos.keys());
  formar('miudezas', (id) => peso([...levar(modulos, id)].filter((outro) => !comuns.has(outro))) < MAIOR_MIUDEZA);
  formar('fichas', () => true);
  return grupos;
}

/** Each `import()` waits until its files are in the browser's cache: see cliente/src/pagina/buscar-codigo.ts. */
const esperarCodigo = (codigo, arquivos) =>
  codigo.replaceAll(
    /\bimport\(`\.\/([^`]+)`\)/g,
    (importacao, nome) => `buscarCodigo(${JSON.stringify(arquivos(nome))}).then(()=>${importacao})`,
  );

/** The page's own script, which has to be understood by browsers that are too old for the client. */
async function construirRoteiro(pasta) {
  const { build } = await import('esbuild');
  const { metafile } = await build({
    entryPoints: [`${raiz}cliente/src/pagina/pagina.ts`],
    outdir: pasta,
    entryNames: '[name]-[hash]',
    bundle: true,
    minify: true,
    metafile: true,
    target: 'es2015',
    logLevel: 'warning',
  });
  return basename(Object.keys(metafile.outputs)[0]);
}
