/*
 * Pins both halves of the markup helpers: escaping handles typed text, while cleaning parses
 * served markup and rebuilds it, so each expected output is a serialised copy and not the input.
 */
import { escaparMarcacao, sanearMarcacao } from './marcacao';

describe('markup', () => {
  it('shows what people typed as text', () => {
    // All five signs are replaced in a single pass, so the ampersands of the new entities are not
    // escaped again.
    expect(escaparMarcacao(`<b>"Zé" & 'Cia'</b>`)).toBe('&lt;b&gt;&quot;Zé&quot; &amp; &#39;Cia&#39;&lt;/b&gt;');
    expect(escaparMarcacao(undefined)).toBe('');
  });

  // The form is not on the list, so its bold child moves up into the parent; the image has no text
  // to leave.
  it.each([
    ['simple markup stays', '<b>Atenção</b><br>1 &lt; 2<ul><li>x</li></ul>', '<b>Atenção</b><br>1 &lt; 2<ul><li>x</li></ul>'],
    ['a script goes with its content', 'a<script>alert(1)</script><style>b{}</style>c', 'ac'],
    [
      'handlers and unknown elements go, their text stays',
      '<form><b onclick="x()" id="y">d</b></form><img src=x onerror=x()>',
      '<b>d</b>',
    ],
    ['only web addresses stay', '<a href="javascript:x()">e</a><a href=" javascript:x()">e</a>', '<a>e</a><a>e</a>'],
    [
      'links open without opener',
      '<a href="https://a.b/?c=1&d">f</a>',
      '<a href="https://a.b/?c=1&amp;d" target="_blank" rel="noopener noreferrer">f</a>',
    ],
    ['simple styles become elements', '<span style="font-weight: bold; color: red">g</span>', '<span><b>g</b></span>'],
  ])('%s', (_caso, texto, saida) => expect(sanearMarcacao(texto)).toBe(saida));
});
