/*
 * Plays leaving a page and coming back to it.
 */
import { manterTextoDosCampos } from './texto-dos-campos';

it('gives fields that the browser has cleared their text back', async () => {
  manterTextoDosCampos();
  const campo = document.body.appendChild(document.createElement('input'));
  campo.value = '4.215,60';
  dispatchEvent(new PageTransitionEvent('pagehide', { persisted: true }));
  dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  // Cleared after `pageshow` but before its timeout runs, so the text put back comes last.
  campo.value = '';
  await expect.poll(() => campo.value).toBe('4.215,60');
  campo.remove();
});
