import { fileURLToPath } from 'node:url';

import estatico from '@fastify/static';
import fastify from 'fastify';

/** Development back end: client, validation bundle and API on one port, for this machine only. */
const servidor = fastify();
await servidor.register(estatico, { root: fileURLToPath(new URL('../cliente', import.meta.url)) });
await servidor.listen({ host: '127.0.0.1', port: Number(process.env.PORT ?? 8100) });
const [{ port }] = servidor.addresses();
console.log(`http://localhost:${port}`);
