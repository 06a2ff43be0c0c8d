// Lays a document out and draws it away from the page's own thread: a long declaration takes seconds.
import * as pdfMake from 'pdfmake/build/pdfmake';
import fontes from 'pdfmake/build/vfs_fonts';

import { documento, ParteDocumento } from './documento';

pdfMake.addVirtualFileSystem(fontes);
addEventListener('message', ({ data }: MessageEvent<ParteDocumento[]>) => {
  const pdf = pdfMake.createPdf(documento(data)).getBuffer();
  // The page hears of no promise that fails here.
  pdf.then(
    (bytes) => postMessage(bytes),
    () => postMessage(null),
  );
});
