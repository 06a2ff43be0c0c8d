/*
 * Checks how files are fetched, repeated and shared, with a stubbed `fetch` and a clock that the
 * tests move by hand. What has been fetched is remembered by the module from test to test, so the
 * tests use different file names.
 */
import { buscarCodigo, buscarTexto } from './buscar-codigo';

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Answers one request after the other; the last answer stays. */
function responder(...respostas: ((sinal: AbortSignal) => Promise<Response>)[]) {
  const rede = vi.fn((_: string, { signal }: RequestInit) => (respostas.length > 1 ? respostas.shift()! : respostas[0])(signal!));
  vi.stubGlobal('fetch', rede);
  return rede;
}
/**
 * Functions rather than finished answers, because the body of a `Response` can be read only once.
 */
const arquivo = async () => new Response('código');
const outraPagina = async () => new Response('<p>Bloqueado', { headers: { 'content-type': 'text/html; charset=utf-8' } });
const recusa = async () => new Response('', { status: 503 });
const queda = () => Promise.reject(new TypeError('Failed to fetch'));
/**
 * Settles only when the request is aborted, as a real `fetch` does on a dead line.
 */
const silencio = (sinal: AbortSignal) =>
  new Promise<Response>((_, reject) => sinal.addEventListener('abort', () => reject(sinal.reason)));

it('asks again for a file that is refused, cut off or silent, and never for one that has come', async () => {
  const rede = responder(recusa, queda, silencio, arquivo);
  // The requests start at 0, 500 and 2000 ms; the third is given up at 12,000 and the fourth
  // starts at 16,000. The two callers share them, so four calls are all there are.
  const pedido = Promise.all([buscarCodigo(['a.js']), buscarCodigo(['a.js'])]);
  await vi.advanceTimersByTimeAsync(20_000);
  await pedido;
  await buscarCodigo(['a.js']);
  expect(rede).toHaveBeenCalledTimes(4);
});

it('gives up after two silences, of which the second is for a busy server, and hands what was asked for ahead to the next who asks', async () => {
  const muda = responder(silencio);
  const falha = expect(buscarTexto('m.json')).rejects.toMatchObject({ name: 'FaltaCodigo' });
  // The first silence ends at 10,000 ms; after a pause of 500 the second lasts until 60,500. So
  // the request is still open at 55,000 and given up by 61,000.
  await vi.advanceTimersByTimeAsync(55_000);
  expect(muda.mock.lastCall![1].signal!.aborted).toBe(false);
  await vi.advanceTimersByTimeAsync(6000);
  await falha;
  expect(muda.mock.calls.map(([, { cache }]) => cache)).toEqual(['no-cache', 'reload']);

  const rede = responder(
    async () => new Response('antigas'),
    async () => new Response('novas'),
  );
  // The first call stores its request, the second takes it out, and the third has to ask anew.
  const textos = [buscarTexto('m.json', true), buscarTexto('m.json'), buscarTexto('m.json')];
  await vi.advanceTimersByTimeAsync(0);
  expect(await Promise.all(textos)).toEqual(['antigas', 'antigas', 'novas']);
  expect(rede).toHaveBeenCalledTimes(2);
});

it('says what to do about a file that does not come, and asks for it at the next press', async () => {
  responder(outraPagina);
  const falha = expect(buscarCodigo(['b.js'])).rejects.toMatchObject({ name: 'FaltaCodigo', message: /tente novamente/ });
  // The pauses add up to 6000 ms, so all four attempts are over by then.
  await vi.advanceTimersByTimeAsync(10_000);
  await falha;
  responder(arquivo);
  const pedido = buscarCodigo(['b.js']);
  await vi.advanceTimersByTimeAsync(0);
  await pedido;
});
