/*
 * Feeds the loader one fetch function per attempt and moves a fake clock, so its limits of 20 and
 * 40 seconds pass without real waiting.
 */
import { carregarCodigo } from './carregar-codigo';

it('asks for code a second time after a refusal, or when nothing comes, and then says what is missing', async () => {
  vi.useFakeTimers();
  const soltar = vi.spyOn(window, 'stop').mockReturnValue();
  const nada = () => new Promise<string>(() => undefined);
  const buscar = (...tentativas: (() => Promise<string>)[]) => carregarCodigo(() => tentativas.shift()!());
  const recusa = () => Promise.reject(new TypeError('Failed to fetch'));

  expect(await buscar(recusa, async () => 'página')).toBe('página');
  expect(soltar).not.toHaveBeenCalled();

  const tardia = buscar(nada, async () => 'página');
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await tardia).toBe('página');
  // Otherwise the browser would go on waiting for the first answer.
  expect(soltar).toHaveBeenCalledTimes(1);

  // The expectation is attached before the clock moves, or the rejection would be unhandled for a
  // while. The 60,000 ms cover both limits, 20,000 and then 40,000.
  const falha = expect(buscar(nada, nada)).rejects.toThrow(/^Não foi possível carregar/);
  await vi.advanceTimersByTimeAsync(60_000);
  await falha;
  vi.useRealTimers();
});
