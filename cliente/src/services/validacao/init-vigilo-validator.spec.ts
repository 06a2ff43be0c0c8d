/*
 * Drives the loading of the validation rules against a simulated publisher. Each test publishes a
 * signed manifest, starts a load and then plays the browser by firing events on the script
 * elements that appear. The order counts: a load is started without awaiting it, its scripts are
 * answered one after another, and only then is its promise awaited, since it can't settle before
 * those events.
 */
import { TestBed } from '@angular/core/testing';

import { bytesParaBase64 } from '@services/dispositivo/conteudo-arquivo';

import { initVigiloValidator } from './init-vigilo-validator';
import { VigiloValidator } from './vigilo-validator';

describe('the validation bundle', () => {
  const algoritmo = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  let publicar: (scripts: Record<string, string>, assinados?: object) => Promise<void>;
  let validador: VigiloValidator;
  /** Brings what is published. */
  const buscarCodigo = vi.fn();
  /** What the page was told to run, and does not run here. */
  const scripts = () => [...document.querySelectorAll('script')];
  const nomes = () => scripts().map(({ src }) => src.split('/').at(-1)!);
  // Removing the answered element lets the same name be awaited again, and makes an empty
  // `nomes()` mean that no script is pending.
  const responder = async (nome: string, evento: 'load' | 'error') => {
    await vi.waitFor(() => expect(nomes()).toContain(nome));
    const script = scripts()[nomes().indexOf(nome)];
    script.dispatchEvent(new Event(evento));
    script.remove();
  };

  beforeEach(async () => {
    const { publicKey, privateKey } = await crypto.subtle.generateKey(algoritmo, false, ['sign', 'verify']);
    // Whatever key gets imported, the result is the public half of this test's pair, so that
    // signatures made by `publicar` can be verified.
    vi.spyOn(crypto.subtle, 'importKey').mockResolvedValue(publicKey);
    vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.stubGlobal('Vigilo', {});
    // `assinados` is given only to make the signature cover other sums than the published ones; by
    // default both are the same.
    publicar = async (publicados, assinados = publicados) => {
      const texto = new TextEncoder().encode(JSON.stringify(assinados));
      const assinatura = bytesParaBase64(new Uint8Array(await crypto.subtle.sign(algoritmo, privateKey, texto)));
      const arquivos = Object.fromEntries(Object.entries(publicados).map(([nome, soma]) => [nome, `${nome}-${soma}.js`]));
      vi.stubGlobal('buscarTexto', async () => JSON.stringify({ scripts: publicados, arquivos, assinatura }));
      // Only names of the latest manifest are found: once `index` moves from `a` to `c`, asking
      // for `index-a.js` fails.
      buscarCodigo.mockImplementation(async ([endereco]: string[]) => {
        if (!Object.values(arquivos).includes(endereco.split('/').at(-1)!)) {
          throw new Error('404');
        }
      });
    };
    vi.stubGlobal('buscarCodigo', buscarCodigo);
    validador = TestBed.inject(VigiloValidator);
  });

  // Elements left by a failed test would otherwise show up in the next one's `nomes()`.
  afterEach(() => {
    scripts().forEach((script) => script.remove());
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it('runs a script only as it was signed with the key of this build', async () => {
    await publicar({ index: 'sha384-outro' }, { index: 'sha384-x' });
    // The start reports the failure as a resolved value and doesn't reject, and no script element
    // has been added by then.
    expect(await initVigiloValidator(validador)()).toEqual({ error: expect.stringContaining('wrong signature') });
    expect(nomes()).toEqual([]);
  });

  it('takes the rules that were published while the client was open, and says in words when there are none', async () => {
    await publicar({ index: 'a', 2023: 'b' });
    // The start finishes with the index alone; the rules of a year are loaded by `preparar`.
    const inicio = initVigiloValidator(validador)();
    await responder('index-a.js', 'load');
    await inicio;
    await publicar({ index: 'c', 2023: 'd' });
    const preparo = validador.preparar(2023);
    await responder('index-c.js', 'load');
    await responder('2023-d.js', 'load');
    await preparo;
    // The sum of 2023 stays `d`, so only the index and 2024 are expected to load.
    await publicar({ index: 'e', 2023: 'd', 2024: 'f' });
    const novo = validador.preparar(2024);
    await responder('index-e.js', 'load');
    await responder('2024-f.js', 'load');
    await novo;
    // Nothing was published since, so a second call must add no script.
    await validador.preparar(2024);
    expect(nomes()).toEqual([]);

    // A rule was corrected while a declaration is open.
    await publicar({ index: 'g', 2023: 'd', 2024: 'h' });
    // Looking for new rules adds no script by itself; the next `preparar` brings the corrected
    // ones.
    await validador.procurarNovas!(2024);
    expect(nomes()).toEqual([]);
    const corrigidas = validador.preparar(2024);
    await responder('index-g.js', 'load');
    await responder('2024-h.js', 'load');
    await corrigidas;
    await validador.procurarNovas!(2024);
    await validador.preparar(2024);
    expect(nomes()).toEqual([]);

    // What the manifest doesn't name would run unchecked.
    const falha = expect(validador.preparar(2022)).rejects.toThrow(/^Não foi possível obter as regras de 2022/);
    // The expectation was attached before this answer, so the rejection already has a handler when
    // it comes.
    await responder('index-g.js', 'load');
    await falha;
  });

  it('has a copy replaced that is damaged', async () => {
    await publicar({ index: 'a' });
    const inicio = initVigiloValidator(validador)();
    // The error event stands for the damaged copy. The same name is then answered a second time,
    // because the loader fetches that address anew and retries.
    await responder('index-a.js', 'error');
    await responder('index-a.js', 'load');
    expect(await inicio).toBeUndefined();
    expect(buscarCodigo).toHaveBeenLastCalledWith([expect.stringContaining('index-a.js')], 'reload');
  });
});
