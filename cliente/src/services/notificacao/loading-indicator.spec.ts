/*
 * Runs LoadingIndicator on fake timers with a stubbed LoadingController, while the cover on the
 * body and its key listener are real. A short wait comes first, then two that overlap, and after
 * each step the test reads the cover, the box's text and its dismissal.
 */
import { TestBed } from '@angular/core/testing';

import { LoadingController } from '@ionic/angular/loading-controller';

import { LoadingIndicator } from './loading-indicator';

describe('LoadingIndicator', () => {
  it('takes keys from the page at once, shows its box where the wait is felt, and ends with the last work', async () => {
    vi.useFakeTimers();
    const caixa = { message: '', addEventListener: vi.fn(), present: vi.fn(), dismiss: vi.fn() };
    const create = vi.fn(async () => caixa);
    TestBed.configureTestingModule({ providers: [{ provide: LoadingController, useValue: { create } }] });
    const indicador = TestBed.inject(LoadingIndicator);
    // Gives false when a listener prevented the key, as the cover's does, and true when the key
    // got through.
    const passa = () => document.body.dispatchEvent(new KeyboardEvent('keydown', { bubbles: true, cancelable: true }));

    const breve = indicador.showLoadingIndicator();
    expect([passa(), document.querySelectorAll('.espera').length]).toEqual([false, 1]);
    // Ended before the 300 ms are over, so the timer is cleared and no box is ever created.
    breve();
    await vi.advanceTimersByTimeAsync(1000);
    expect([passa(), document.querySelector('.espera'), create.mock.calls]).toEqual([true, null, []]);

    const longa = indicador.showLoadingIndicator('Salvando...');
    const outra = indicador.showLoadingIndicator('<b>');
    await vi.advanceTimersByTimeAsync(1000);
    await vi.waitFor(() => expect(caixa.present).toHaveBeenCalled());
    expect(create.mock.lastCall).toMatchObject([{ message: '&lt;b&gt;' }]);
    outra();
    await vi.advanceTimersByTimeAsync(0);
    // Closing the newer wait puts the older text into the same box, which stays.
    expect([caixa.message, caixa.dismiss.mock.calls, indicador.visivel]).toEqual(['Salvando...', [], true]);
    longa();
    await vi.advanceTimersByTimeAsync(0);
    expect([caixa.dismiss.mock.calls.length, document.querySelector('.espera')]).toEqual([1, null]);
    vi.useRealTimers();
  });
});
