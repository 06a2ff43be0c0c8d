/*
 * Plays pairs of presses against `ignorarToquesDuplos` and looks at which clicks still reach the
 * page. A case of the first table presses one button, waits, takes its own second step and
 * compares the elements clicked, in order. The handler is installed once and remembers its last
 * press from case to case, so the faked clock has to move on in between. The second table sends
 * Enter keys instead.
 */
import { ignorarToquesDuplos } from './toque-duplo';

describe('a double press', () => {
  const primeiro = document.createElement('button');
  const outro = document.createElement('button');
  const texto = document.createElement('input');
  const barra = document.createElement('ion-header');
  const pergunta = document.createElement('ion-alert');
  const fundo = document.createElement('ion-backdrop');
  pergunta.append(fundo);
  // What `elementFromPoint` answers: the target of the latest press. If that is not the first
  // one's, the page seems to have changed under the finger.
  let sobDedo: Element;
  let recebidos: Element[];

  beforeAll(() => {
    vi.useFakeTimers({ toFake: ['performance', 'requestAnimationFrame', 'setTimeout'] });
    document.body.append(primeiro, outro, texto, barra, pergunta);
    document.elementFromPoint = () => sobDedo;
    ignorarToquesDuplos();
    // Swallowed clicks are stopped on the window in the capture phase, so they never get here.
    document.body.addEventListener('click', ({ target }) => recebidos.push(target as Element));
  });

  afterAll(() => {
    vi.useRealTimers();
  });

  const apertar = (alvo: Element, clientX = 100) => {
    sobDedo = alvo;
    // A click whose `detail` is 0 passes as one without a place, so a finger's needs 1.
    const onde = { bubbles: true, cancelable: true, clientX, clientY: 100, detail: 1 };
    const toque = new MouseEvent('pointerdown', onde);
    // The handler compares this stamp with `performance.now()`, so both have to come from the
    // faked clock.
    Object.defineProperty(toque, 'timeStamp', { value: performance.now() });
    alvo.dispatchEvent(toque);
    alvo.dispatchEvent(new MouseEvent('click', onde));
  };
  const esperar = (ms: number) => vi.advanceTimersByTime(ms);
  const abrirPagina = () => dispatchEvent(new Event('ionViewWillEnter'));

  it.each<[string, () => void, Element[]]>([
    ['does not reach what the first has brought under the finger', () => apertar(outro), [primeiro]],
    ['is two where the next one puts the cursor into a text', () => (abrirPagina(), apertar(texto)), [primeiro, texto]],
    ['counts twice on a button that stays', () => apertar(primeiro), [primeiro, primeiro]],
    ['counts once where the page around that button has changed', () => (abrirPagina(), apertar(primeiro)), [primeiro]],
    ['is two presses at two places', () => apertar(outro, 200), [primeiro, outro]],
    ['is still one for slow hands', () => (esperar(400), apertar(outro)), [primeiro]],
    ['is two by then for who has aimed anew', () => (esperar(400), apertar(outro, 106)), [primeiro, outro]],
    ['is two by then on a bar', () => (esperar(400), apertar(barra)), [primeiro, barra]],
    ['answers no question that has just come', () => (abrirPagina(), esperar(600), apertar(pergunta)), [primeiro]],
    [
      'answers a question that was still on its way for the first',
      () => (apertar(fundo, 200), esperar(300), apertar(pergunta, 200)),
      [primeiro, fundo, pergunta],
    ],
    ['is two presses after that', () => (esperar(500), apertar(outro)), [primeiro, outro]],
    ['is still one when the page took its time', () => (esperar(2000), abrirPagina(), apertar(outro)), [primeiro]],
    ['leaves keys alone', () => (apertar(outro), outro.click()), [primeiro, outro]],
  ])('%s', (_caso, depois, esperados) => {
    // Longer than the longest span, 800 ms after drawing, so the previous case can't swallow this
    // press.
    esperar(1000);
    recebidos = [];
    apertar(primeiro);
    // Adds to the waits in the table: 200 + 400 = 600 ms is within the 700 for an unmoved finger,
    // but past the 500 for one that lands 6 pixels away.
    esperar(200);
    depois();
    expect(recebidos).toEqual(esperados);
  });

  it.each<[string, Element, boolean, boolean]>([
    ['presses a button once', primeiro, false, false],
    ['presses nothing more while it is held', primeiro, true, true],
    ['goes on in a text', texto, true, false],
  ])('of Enter %s', (_caso, alvo, repeat, parado) => {
    const tecla = new KeyboardEvent('keydown', { key: 'Enter', repeat, bubbles: true, cancelable: true });
    alvo.dispatchEvent(tecla);
    expect(tecla.defaultPrevented).toBe(parado);
  });
});
