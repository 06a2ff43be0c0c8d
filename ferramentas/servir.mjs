import { spawn } from 'node:child_process';

/** Runs a program on a free port, and answers when it has printed the address that it serves. `opcoes` are those of `spawn`. */
export async function servir(argumentos, ambiente, opcoes = {}) {
  const inicio = performance.now();
  const processo = spawn(process.execPath, argumentos, {
    env: { ...process.env, PORT: '0', ...ambiente },
    stdio: ['ignore', 'pipe', 'inherit'],
    ...opcoes,
  });
  const endereco = await new Promise((resolve, reject) => {
    processo.on('error', reject);
    processo.on('exit', (codigo) => reject(new Error(`${argumentos[0]} ended with ${codigo}`)));
    let saida = '';
    processo.stdout.on('data', (texto) => {
      saida += texto;
      const achado = /http:\/\/localhost:\d+/.exec(saida);
      if (achado) resolve(achado[0]);
    });
  });
  return { endereco, tempo: performance.now() - inicio, processo, parar: () => processo.kill() };
}
