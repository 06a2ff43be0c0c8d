// Lays a document out and draws it away from the page's own thread: a long declaration takes seconds.
import * as pdfMake from 'pdfmake/build/pdfmake';
import fontes from 'pdfmake/build/vfs_fonts';
import type { TDocumentDefinitions } from 'pdfmake/interfaces';

pdfMake.addVirtualFileSystem(fontes);
addEventListener('message', async ({ data }: MessageEvent<TDocumentDefinitions>) => {
  postMessage(await pdfMake.createPdf(data).getBuffer());
});
