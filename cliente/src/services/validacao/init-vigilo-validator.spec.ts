import { initVigiloValidator } from './init-vigilo-validator';

describe('loader of the validation bundle', () => {
  it('runs no script whose manifest this build’s key has not signed', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.stubGlobal('fetch', async () => Response.json({ integridade: 'sha384-x', assinatura: btoa('x'.repeat(64)) }));
    const validador = { config: { schemaValidator: null, validationFn: null }, hoje: () => new Date() };
    const resultado = await initVigiloValidator(validador)();
    expect(resultado?.error).toContain('Failed to load vigiloValidator');
    expect(document.querySelector('script[integrity]')).toBeNull();
    expect(validador.config.validationFn).toBeNull();
    vi.unstubAllGlobals();
  });
});
