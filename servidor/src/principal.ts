/*
 * Starts the back end as a process: prepares the store, builds the server, listens, then prints
 * the address and the sample logins. The store is emptied on request, tidied and seeded before the
 * server is built, because the server opens an `Armazem` of its own on the same `dados`.
 */
import type { AddressInfo } from 'node:net';

import { contribuintes } from './amostra/contribuintes';
import { semear } from './amostra/semear';
import { Armazem } from './armazem/armazem';
import { lerConfiguracao } from './configuracao';
import { criarServidor } from './servidor';

const configuracao = lerConfiguracao();
const armazem = new Armazem(configuracao.dados);
if (process.argv.includes('--recomecar')) {
  await armazem.esvaziar();
}
await armazem.removerSobras();
await semear(armazem);
const servidor = await criarServidor(configuracao);
// This machine only: the development login lets anyone in.
await servidor.listen({ host: '127.0.0.1', port: configuracao.porta });
/**
 * Asks the socket for its port instead of repeating the configured one: with port 0 the system
 * picks a free one, known only after `listen`.
 */
const { port } = servidor.server.address() as AddressInfo;
console.log(`http://localhost:${port}\n\nSample taxpayers (any other valid CPF may log in, too):`);
for (const { cpf, nome, mostra } of contribuintes) {
  console.log(`  ${cpf}  ${nome.padEnd(22)} ${mostra}`);
}
