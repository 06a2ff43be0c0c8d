/*
 * Plays an outage and its end against a stubbed `fetch` on a fake clock. The word of the browser
 * or of a failed request only starts a check; what `fetch` comes to decides.
 */
import { TestBed } from '@angular/core/testing';

import { RestErrorHandler } from '@services/rest/rest-error-handler';

import { OnlineOfflineDetectionService } from './online-offline-detection.service';

it('counts as offline only while nothing answers, and asks again until something does', async () => {
  vi.useFakeTimers();
  let responde = true;
  const rede = vi.fn(() => (responde ? Promise.resolve(new Response()) : Promise.reject(new Error())));
  vi.stubGlobal('fetch', rede);
  const deteccao = TestBed.inject(OnlineOfflineDetectionService);
  const eventos: string[] = [];
  deteccao.onConnect.subscribe(() => eventos.push('volta'));
  deteccao.onDisconnect.subscribe(() => eventos.push('queda'));
  // Advancing by 0 ms fires the first tick of the polling and settles the promise of `fetch`.
  const semResposta = async () => {
    TestBed.inject(RestErrorHandler).handle({ status: 0 });
    await vi.advanceTimersByTimeAsync(0);
  };

  await semResposta();
  expect([eventos, deteccao.isOnline]).toEqual([[], true]);

  responde = false;
  // The second failure restarts the polling but brings no second 'queda': `informar` emits on a
  // change alone.
  await semResposta();
  await semResposta();
  expect([eventos, deteccao.isOnline]).toEqual([['queda'], false]);

  responde = true;
  rede.mockClear();
  // The tick at 5 s gets an answer, which ends the polling: those at 10, 15 and 20 s never come,
  // hence one call.
  await vi.advanceTimersByTimeAsync(20_000);
  expect([eventos, deteccao.isOnline, rede.mock.calls.length]).toEqual([['queda', 'volta'], true, 1]);
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('believes no answer that came just before the connection went', async () => {
  vi.useFakeTimers();
  const navegador = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
  vi.stubGlobal('fetch', vi.fn().mockResolvedValueOnce(new Response()).mockRejectedValue(new TypeError()));
  const deteccao = TestBed.inject(OnlineOfflineDetectionService);
  // Changed after the service is built, which would otherwise start a check by itself. The check
  // at 0 s succeeds, yet polling goes on because the browser says offline, and the one at 5 s
  // fails.
  navegador.mockReturnValue(false);
  dispatchEvent(new Event('offline'));
  await vi.advanceTimersByTimeAsync(5000);
  expect(deteccao.isOnline).toBe(false);
  vi.restoreAllMocks();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
