import { bytesParaBase64 } from '@services/dispositivo/conteudo-arquivo';

import { initVigiloValidator } from './init-vigilo-validator';

it('runs a script of the validation bundle only as it was signed with the key of this build', async () => {
  const algoritmo = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const { publicKey, privateKey } = await crypto.subtle.generateKey(algoritmo, false, ['sign', 'verify']);
  vi.spyOn(crypto.subtle, 'importKey').mockResolvedValue(publicKey);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const assinados = { index: 'sha384-x' };
  const texto = new TextEncoder().encode(JSON.stringify(assinados));
  const assinatura = bytesParaBase64(new Uint8Array(await crypto.subtle.sign(algoritmo, privateKey, texto)));
  const carregar = (scripts: object) => {
    vi.stubGlobal('fetch', async () => Response.json({ scripts, assinatura }));
    return initVigiloValidator({ config: { schemaValidator: null, validationFn: null }, hoje: () => new Date() })();
  };
  const executados = () => [...document.querySelectorAll('script')].map(({ src }) => src.split('/').at(-1));

  expect(await carregar({ index: 'sha384-outro' })).toEqual({ error: expect.stringContaining('wrong signature') });
  expect(executados()).toEqual([]);
  void carregar(assinados);
  await vi.waitFor(() => expect(executados()).toEqual(['index.js?v=sha384-x']));
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
