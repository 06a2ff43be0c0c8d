import { spawn } from 'node:child_process';

/** Runs a program until it prints the address that it serves. */
export async function servir(argumentos, ambiente) {
  const inicio = performance.now();
  const processo = spawn(process.execPath, argumentos, {
    env: { ...process.env, PORT: '0', ...ambiente },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const endereco = await new Promise((resolve) => {
    processo.stdout.on('data', (texto) => {
      const achado = /http:\/\/localhost:\d+/.exec(texto);
      if (achado) resolve(achado[0]);
    });
  });
  return { endereco, tempo: performance.now() - inicio, parar: () => processo.kill() };
}
