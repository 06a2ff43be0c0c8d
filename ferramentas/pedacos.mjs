import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

/** Bytes. Every page brings all of Ionic's components; dialogs, actions and plugins need far less, and don't wait for them. */
const MENOR_PAGINA = 200_000;
/** Bytes that come with a small piece beyond what most pages have. */
const MAIOR_MIUDEZA = 10_000;

/**
 * Joins the pieces that pages share. Angular's build makes one for each set of pages with something in common, so a page came in
 * some forty files, and a phone's line takes six at a time.
 */
export async function juntarPedacos(pasta) {
  const { rolldown } = await import('rolldown');
  const principal = readdirSync(pasta).find((nome) => /^main-.*\.js$/.test(nome));
  let grupos;
  const pacote = await rolldown({
    input: `${pasta}/${principal}`,
    preserveEntrySignatures: 'allow-extension',
    plugins: [
      {
        name: 'grupos',
        buildEnd() {
          const modulos = [...this.getModuleIds()].map((id) => this.getModuleInfo(id));
          grupos = agrupar(new Map(modulos.filter(({ isEntry }) => !isEntry).map((modulo) => [modulo.id, modulo])));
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
  const antigos = readdirSync(pasta).filter((nome) => /^(chunk|main)-.*\.js$/.test(nome));
  antigos.forEach((nome) => rmSync(`${pasta}/${nome}`));
  output.forEach(({ fileName, code }) => writeFileSync(`${pasta}/${fileName}`, code));
  const indice = `${pasta}/index.html`;
  writeFileSync(indice, readFileSync(indice, 'utf8').replace(principal, output.find(({ isEntry }) => isEntry).fileName));
}

/**
 * The group of each piece with more than one use. What a piece imports is in its own group or in one before, or else two files would
 * import each other, and code would run before what it stands on.
 */
function agrupar(modulos) {
  const levar = (id, levados = new Set()) => {
    if (modulos.has(id) && !levados.has(id)) {
      levados.add(id);
      modulos.get(id).importedIds.forEach((outro) => levar(outro, levados));
    }
    return levados;
  };
  const peso = (ids) => ids.reduce((soma, id) => soma + modulos.get(id).code.length, 0);
  const ids = [...modulos.keys()];
  const entradas = ids.filter((id) => modulos.get(id).dynamicImporters.length > 0).map((id) => levar(id));
  const paginas = new Set(entradas.filter((levados) => peso([...levados]) > MENOR_PAGINA));
  const usos = (id) => entradas.filter((levados) => levados.has(id));

  const grupos = new Map();
  const repartidos = ids.filter((id) => usos(id).length > 1);
  const formar = (nome, cabe) => repartidos.filter((id) => !grupos.has(id) && cabe(id)).forEach((id) => grupos.set(id, nome));
  formar('base', (id) => usos(id).some((uso) => !paginas.has(uso)));
  formar('paginas', (id) => usos(id).length > paginas.size / 2);
  const comuns = new Set(grupos.keys());
  formar('miudezas', (id) => peso([...levar(id)].filter((outro) => !comuns.has(outro))) < MAIOR_MIUDEZA);
  formar('fichas', () => true);
  return grupos;
}
