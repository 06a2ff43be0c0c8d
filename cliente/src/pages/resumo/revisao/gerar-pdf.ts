/*
 * Starts a worker for each call, sends it the parts and waits for its single answer.
 */
import type { ParteDocumento } from './documento';

/** The bytes of the PDF file. */
export async function gerarPdf(partes: ParteDocumento[]): Promise<Uint8Array<ArrayBuffer>> {
  const gerador = new Worker(new URL('./pdf.worker', import.meta.url), { type: 'module' });
  try {
    return await new Promise((resolve, reject) => {
      const falhar = () => reject(new Error('no PDF'));
      // The worker answers null when drawing fails; onerror covers a script that does not load or
      // throws.
      gerador.onmessage = ({ data }) => (data ? resolve(new Uint8Array(data)) : falhar());
      gerador.onerror = falhar;
      gerador.postMessage(partes);
    });
  } finally {
    // Runs after failure as well, or each call would leave a thread behind.
    gerador.terminate();
  }
}
