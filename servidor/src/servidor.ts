import { existsSync } from 'node:fs';

import cors from '@fastify/cors';
import fastify, { type FastifyInstance } from 'fastify';

import { areas } from './areas';
import { Armazem } from './armazem/armazem';
import { CadastroPessoas } from './cadastros/cadastro-pessoas';
import { servirArquivos, servirCliente } from './cliente';
import type { Configuracao } from './configuracao';
import type { Contexto } from './contexto';
import { VERSAO } from './declaracao/editor';
import { porGuardadasEmOrdem } from './declaracao/guardadas';
import { ligarDesenvolvimento } from './desenvolvimento/rotas';
import { responderErros } from './erros';
import { Recusa } from './recusa';
import { Regras } from './regras';
import { Relogio } from './relogio';
import { responderRepetidos } from './repetidos';
import { exigirSessao } from './sessao/autorizacao';
import { Captchas } from './sessao/captchas';
import { provedor } from './sessao/provedor';
import { Tokens } from './sessao/tokens';

/** Larger than any declaration file, smaller than what would hurt. */
const limiteCorpo = 16 * 1024 * 1024;

/** A browser may still have a cookie for each of the 180 declarations that it delivered last. */
const limiteCabecalhos = 32 * 1024;

const NOMES = ['localhost', '127.0.0.1', '[::1]'];

/** Where the client's page stands inside the phone shell, on Android and on iOS. */
const CASCAS = ['https://localhost', 'capacitor://localhost'];

/** Client, validation bundle and API on one port: only the client in the phone shell needs an exception for another origin. */
export async function criarServidor(configuracao: Configuracao): Promise<FastifyInstance> {
  const relogio = new Relogio(configuracao.relogio);
  const regras = new Regras(configuracao, relogio);
  const armazem = new Armazem(configuracao.dados, (documento) => porGuardadasEmOrdem(documento, regras));
  const contexto: Contexto = {
    configuracao,
    armazem,
    relogio,
    regras,
    pessoas: new CadastroPessoas(armazem, configuracao),
    tokens: new Tokens(configuracao),
    captchas: new Captchas(),
  };
  const servidor = fastify({
    bodyLimit: limiteCorpo,
    forceCloseConnections: true,
    http: { maxHeaderSize: limiteCabecalhos },
    // "//index.html" is the page, with its headers, and not a file.
    routerOptions: { ignoreDuplicateSlashes: true },
  });
  responderErros(servidor);
  // Any page may give this machine a name of its own, and would then read all that is here.
  servidor.addHook('onRequest', async ({ hostname }) => {
    if (!NOMES.includes(hostname)) {
      throw new Recusa(403, 'Este endereço não é atendido.');
    }
  });
  // The client takes its date from this header.
  servidor.addHook('onRequest', async (_, resposta) => {
    resposta.header('date', contexto.relogio.agora().toUTCString());
    resposta.headers({ 'x-content-type-options': 'nosniff', 'referrer-policy': 'no-referrer' });
  });
  await servidor.register(cors, {
    origin: CASCAS,
    methods: ['GET', 'POST', 'PUT', 'DELETE'],
    exposedHeaders: ['authorization', 'date', VERSAO],
    maxAge: 600,
  });
  ligarDesenvolvimento(servidor, contexto);
  await servidor.register(
    async (api) => {
      exigirSessao(api, contexto);
      responderRepetidos(api);
      for (const area of areas) {
        await api.register(area, contexto);
      }
    },
    { prefix: '/zefoonline' },
  );
  await servidor.register(provedor, contexto);
  // Browsers ask for it beside every page and paper that names no icon.
  servidor.get('/favicon.ico', (_, resposta) => resposta.redirect('/mark.svg', 301));
  const pacote = `${configuracao.construcao}/validacao`;
  if (existsSync(pacote)) {
    await servirArquivos(servidor, pacote, '/zefoonline/validacao/bundle/');
  }
  await servirCliente(servidor, `${configuracao.construcao}/cliente`);
  return servidor;
}
