// `npm run celular`: builds the client and makes, in dist/celular, the projects that put it on phones. `--desenvolvimento` takes the
// client of `npm start`, whose back end runs on this machine. Each run begins anew, so nothing of an earlier one stays.
import { construirCliente, exigirInstalacao } from './constroi.mjs';
import { instalarPacotes } from './instala.mjs';

const desenvolvimento = process.argv.includes('--desenvolvimento');
if (desenvolvimento) {
  process.env.URL_BASE ??= 'http://localhost:8100/zefoonline';
} else if (!process.env.URL_BASE?.startsWith('https://')) {
  console.error('A phone needs the full address of the back end: URL_BASE=https://host/zefoonline npm run celular');
  process.exit(1);
} else {
  exigirInstalacao();
}
instalarPacotes();
const { casca, criarProjetos } = await import('./celular/projetos.mjs');
criarProjetos();
if (await construirCliente(`${desenvolvimento ? 'development' : 'production'},celular`, 'dist/celular/cliente')) {
  process.exit(1);
}
casca('sync');
