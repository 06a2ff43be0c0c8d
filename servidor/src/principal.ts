import type { AddressInfo } from 'node:net';

import { lerConfiguracao } from './configuracao';
import { criarServidor } from './servidor';

const configuracao = lerConfiguracao();
const servidor = await criarServidor(configuracao);
// This machine only: the development login lets anyone in.
await servidor.listen({ host: '127.0.0.1', port: configuracao.porta });
const { port } = servidor.server.address() as AddressInfo;
console.log(`http://localhost:${port}`);
