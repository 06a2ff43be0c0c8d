import { TestBed } from '@angular/core/testing';

import { bytesParaBase64 } from '@services/dispositivo/conteudo-arquivo';

import { initVigiloValidator } from './init-vigilo-validator';
import { VigiloValidator } from './vigilo-validator';

describe('the validation bundle', () => {
  const algoritmo = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  let publicar: (scripts: object, assinados?: object) => Promise<void>;
  let validador: VigiloValidator;
  /** What the page was told to run, and does not run here. */
  const scripts = () => [...document.querySelectorAll('script')];
  const nomes = () => scripts().map(({ src }) => src.split('/').at(-1)!.replace(/&.*/, ''));
  const responder = async (nome: string, evento: 'load' | 'error') => {
    await vi.waitFor(() => expect(nomes()).toContain(nome));
    const script = scripts()[nomes().indexOf(nome)];
    script.dispatchEvent(new Event(evento));
    script.remove();
  };

  beforeEach(async () => {
    const { publicKey, privateKey } = await crypto.subtle.generateKey(algoritmo, false, ['sign', 'verify']);
    vi.spyOn(crypto.subtle, 'importKey').mockResolvedValue(publicKey);
    vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.stubGlobal('Vigilo', {});
    publicar = async (publicados, assinados = publicados) => {
      const texto = new TextEncoder().encode(JSON.stringify(assinados));
      const assinatura = bytesParaBase64(new Uint8Array(await crypto.subtle.sign(algoritmo, privateKey, texto)));
      vi.stubGlobal('fetch', async () => Response.json({ scripts: publicados, assinatura }));
    };
    validador = TestBed.inject(VigiloValidator);
  });

  afterEach(() => {
    scripts().forEach((script) => script.remove());
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it('runs a script only as it was signed with the key of this build', async () => {
    await publicar({ index: 'sha384-outro' }, { index: 'sha384-x' });
    expect(await initVigiloValidator(validador)()).toEqual({ error: expect.stringContaining('wrong signature') });
    expect(nomes()).toEqual([]);
  });

  it('takes the rules that were published while the client was open, and says in words when there are none', async () => {
    await publicar({ index: 'a', 2023: 'b' });
    const inicio = initVigiloValidator(validador)();
    await responder('index.js?v=a', 'load');
    await inicio;
    await publicar({ index: 'c', 2023: 'd' });
    const preparo = validador.preparar(2024);
    await responder('2023.js?v=b', 'error');
    await responder('index.js?v=c', 'load');
    await responder('2023.js?v=d', 'load');
    await preparo;
    await validador.preparar(2023);
    expect(nomes()).toEqual([]);

    await publicar({ index: 'e', 2023: 'f', 2022: 'g' });
    const outro = validador.preparar(2022);
    const fim = expect(outro).rejects.toThrow(/^Não foi possível obter as regras de 2022/);
    // What the manifest doesn't name would run unchecked: it is asked for only once a newer one does.
    await responder('index.js?v=e', 'load');
    await responder('2022.js?v=g', 'error');
    await fim;
  });
});
