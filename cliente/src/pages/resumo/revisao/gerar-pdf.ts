import type { TDocumentDefinitions } from 'pdfmake/interfaces';

/** The bytes of the PDF file. */
export async function gerarPdf(documento: TDocumentDefinitions): Promise<Uint8Array<ArrayBuffer>> {
  const gerador = new Worker(new URL('./pdf.worker', import.meta.url), { type: 'module' });
  try {
    return await new Promise((resolve, reject) => {
      gerador.onmessage = ({ data }) => resolve(new Uint8Array(data));
      gerador.onerror = () => reject(new Error('no PDF'));
      gerador.postMessage(documento);
    });
  } finally {
    gerador.terminate();
  }
}
