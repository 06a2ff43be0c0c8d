/*
 * Presses the stack while its page is still arriving, then checks which element holds the keyboard
 * once the page has received the focus.
 */
import { acompanharFoco, receberFoco } from './foco-pagina';

describe('a page that comes to the front', () => {
  const pilha = document.createElement('div');

  beforeAll(() => {
    acompanharFoco();
    document.body.append(pilha);
  });

  it.each([
    ['the text on which the mouse was too early', 'mouse', 'INPUT'],
    ['its title after the second half of a double tap', 'touch', 'H1'],
  ])('gives the keyboard to %s', (_, pointerType, esperado) => {
    pilha.innerHTML = '<div class="ion-page"><h1>Pagamento</h1><input></div>';
    const pagina = pilha.firstElementChild as HTMLElement;
    pagina.dispatchEvent(new Event('ionViewWillEnter', { bubbles: true }));
    // `MouseEvent` has no `pointerType`, so it is added by hand: only "mouse" lets the next
    // mousedown focus a field early.
    pilha.dispatchEvent(Object.assign(new MouseEvent('pointerdown', { bubbles: true }), { pointerType }));
    pilha.dispatchEvent(new MouseEvent('mousedown', { bubbles: true, cancelable: true }));
    receberFoco(pagina);
    expect(document.activeElement?.tagName).toBe(esperado);
  });
});
