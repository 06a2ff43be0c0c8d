import jsQR from 'jsqr';
import { getDocument, PDFWorker } from 'pdfjs-dist/legacy/build/pdf.mjs';

/** Large enough for the finest modules of a code on a printed page. */
const ESCALA = 2;

/** The text of the QR code on the first page; empty when there is none. */
export async function lerQRCode(pdf: Uint8Array): Promise<string> {
  const leitor = new Worker(new URL('./pdf.worker', import.meta.url), { type: 'module' });
  // Without its script the worker never answers.
  const semLeitor = new Promise<never>((_, recusar) => (leitor.onerror = () => recusar(new Error('no PDF reader'))));
  try {
    return await Promise.race([extrairQRCode(renderPDF(pdf, leitor)), semLeitor]);
  } finally {
    leitor.terminate();
  }
}

async function renderPDF(data: Uint8Array, port: Worker): Promise<ImageData> {
  const documento = await getDocument({ data, worker: PDFWorker.create({ port }) }).promise;
  const pagina = await documento.getPage(1);
  const viewport = pagina.getViewport({ scale: ESCALA });
  const canvas = Object.assign(document.createElement('canvas'), { width: viewport.width, height: viewport.height });
  await pagina.render({ canvas, viewport }).promise;
  return canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
}

async function extrairQRCode(desenho: Promise<ImageData>): Promise<string> {
  const { data, width, height } = await desenho;
  return jsQR(data, width, height)?.data ?? '';
}
