import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { gzipSync } from 'node:zlib';

import { chromium } from '@playwright/test';

import { construir } from '../constroi.mjs';
import { servir } from '../servir.mjs';
import { DESACELERACAO, TELEFONE } from '../tela.mjs';
import { ms } from '../tempos.mjs';

/** Ionic fetches some files of a few lines each once the browser has nothing else to do. */
const MINIMO = 1024;

/** In the frame that shows the login page: the files that have come by then. More follow at once. */
const verLogin = () =>
  [...document.querySelectorAll('page-login .texto')].some(({ textContent }) => /\w/.test(textContent)) &&
  performance.getEntriesByType('resource').map(({ name }) => name);

/** Opens the login page in a fresh browser whose processor is slowed four times. */
async function abrirLogin(endereco, rede) {
  const navegador = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const pagina = await navegador.newPage();
  const scripts = [];
  pagina.on('response', (resposta) => {
    if (resposta.request().resourceType() === 'script') scripts.push(resposta);
  });
  const sessao = await pagina.context().newCDPSession(pagina);
  await sessao.send('Emulation.setCPUThrottlingRate', { rate: DESACELERACAO });
  if (rede) await sessao.send('Network.emulateNetworkConditions', rede);
  const inicio = performance.now();
  await pagina.goto(endereco, { waitUntil: 'commit' });
  const vista = await pagina.waitForFunction(verLogin);
  const tempo = performance.now() - inicio;
  const chegados = new Set(await vista.jsonValue());
  const tamanhos = await Promise.all(
    scripts
      .filter((resposta) => chegados.has(resposta.url()))
      .map(async (resposta) => ({
        regras: resposta.url().includes('/validacao/'),
        bytes: gzipSync(await resposta.body()).length,
      })),
  );
  await navegador.close();
  const somar = (regras) => tamanhos.filter((um) => um.regras === regras).reduce((soma, { bytes }) => soma + bytes, 0) / 1024;
  return {
    tempo,
    arquivos: tamanhos.filter(({ regras, bytes }) => !regras && bytes > MINIMO).length,
    cliente: somar(false),
    regras: somar(true),
  };
}

/** What a taxpayer waits for before he can log in, and a developer before he can work. */
export default async function medir({ raiz }) {
  const dados = mkdtempSync(`${tmpdir()}/medida-`);
  const construcao = await construir({ ensaio: true });
  const producao = await servir([`${construcao}/servidor/principal.js`], { DADOS: dados });
  const medianaDeCinco = async (rede) => {
    const vezes = [];
    for (let vez = 0; vez < 5; vez++) {
      vezes.push(await abrirLogin(producao.endereco, rede));
    }
    return vezes.sort((a, b) => a.tempo - b.tempo)[2];
  };
  const { tempo, arquivos, cliente, regras } = await medianaDeCinco();
  const telefone = await medianaDeCinco(TELEFONE);
  producao.parar();

  await construir({ desenvolvimento: true });
  const inicio = await servir([`${raiz}ferramentas/inicia.mjs`], { DADOS: dados });
  inicio.parar();
  rmSync(dados, { recursive: true, force: true });
  return [
    { medida: 'script files before the login page, over 1 KB', valor: `${arquivos}`, alvo: 'at most 3' },
    { medida: 'script for the login page, compressed', valor: `${cliente.toFixed(0)} KB`, alvo: 'under 200 KB' },
    { medida: 'validation bundle, compressed', valor: `${regras.toFixed(0)} KB` },
    { medida: 'request to usable login page, slow processor', valor: ms(tempo) },
    { medida: "the same on a phone's network", valor: ms(telefone.tempo), alvo: 'under 4500 ms' },
    { medida: 'warm npm start', valor: ms(inicio.tempo) },
  ];
}
