/*
 * Runs printing and the saving of a record in WebKit, through the helpers of the `safari` fixture,
 * which press by visible text and evaluate scripts given as strings.
 */
import { expect } from './base';
import { temWebkit, test } from './webkit';

// Skips the file's tests where the WebKit driver is not available.
test.skip(!temWebkit, 'needs webkit2gtk-driver and xvfb');
test.setTimeout(120_000);

const ELISA = '33344455508';

test('Safari opens documents that took long, shows whole rows, and finds the saved record', async ({ safari, falhar }) => {
  const { avaliar, digitar, janelas, pressionar } = safari;
  await digitar('Informe o CPF', ELISA);
  await pressionar('Entrar (mock)');
  await pressionar('ZEFO 2023');

  // A press opens no window any more when the document comes this late: another one must.
  await falhar({ caminho: '*/impresso/*', atraso: 2000 });
  for (const [lugar, documento] of ['Imprimir recibo', 'Imprimir declaração'].entries()) {
    await pressionar(documento);
    await pressionar('Abrir');
    // The app's own window counts too: 2 after the first document, 3 after the second.
    await expect.poll(janelas).toBe(lugar + 2);
  }

  await pressionar('Retificar declaração');
  await pressionar('Continuar');
  await pressionar('Bens e Dívidas');
  const linhas = () => avaliar(`return [...document.querySelectorAll('zefo-list-item')].map((linha) => linha.scrollLeft)`);
  // Eight rows, none scrolled sideways.
  await expect.poll(linhas).toEqual(Array(8).fill(0));
  await pressionar('VGBL');
  await pressionar('Salvar');
  const primeira = () => avaliar(`return document.querySelector('zefo-list-item .what')?.textContent`);
  // The saved record is expected in the first row.
  await expect.poll(primeira).toBe('VGBL');
});
