/** A text of the client's, and what a translator shows in its place. */
interface Traducao {
  texto: Text;
  original: string;
  traduzido: Node;
}

/**
 * Keeps a page true that the browser has translated. A translator takes each text out and puts a `<font>` in its place, while
 * Angular and Ionic go on writing into the text, taking it away and inserting before it. So it goes back, empty, in front of its
 * translation. Once something happens to it the translation goes, and the translator finds a new text.
 */
export function acompanharTraducao(): void {
  /** Each by its text and by its translation. */
  const traducoes = new WeakMap<Node, Traducao>();

  const aoSair = (texto: Text, { target, addedNodes, previousSibling, nextSibling }: MutationRecord) => {
    const traduzido = [...addedNodes, previousSibling, nextSibling].find(
      (no) => no?.nodeName === 'FONT' && no.parentNode === target && !traducoes.has(no),
    );
    if (traduzido) {
      const traducao = { texto, original: texto.data, traduzido };
      traducoes.set(texto, traducao).set(traduzido, traducao);
      texto.data = '';
      target.insertBefore(texto, traduzido);
      observador.observe(texto, { characterData: true });
    }
  };

  const desfazer = ({ texto, original, traduzido }: Traducao, escrito: boolean, lugar: ChildNode = texto) => {
    traducoes.delete(texto);
    traducoes.delete(traduzido);
    traduzido.parentNode?.removeChild(traduzido);
    if (!escrito) {
      texto.data = original;
    }
    // Translators look for what comes into the page, each time that it does.
    lugar.replaceWith(texto);
  };

  const observador = new MutationObserver((registros) => {
    const escritos = new Set(registros.filter(({ type }) => type === 'characterData').map(({ target }) => target));
    for (const registro of registros) {
      for (const no of registro.removedNodes) {
        const traducao = traducoes.get(no);
        const [outro] = registro.addedNodes;
        if (traducao?.traduzido === no && outro) {
          // Into another language.
          traducao.traduzido = outro;
          traducoes.set(outro, traducao);
        } else if (traducao) {
          // A late answer for a text that was translated meanwhile: it may be of what stood there before.
          const tardia = outro?.nodeName === 'FONT' ? (outro as Element) : undefined;
          desfazer(traducao, escritos.has(traducao.texto), tardia);
        } else if (no instanceof Text && !no.parentNode) {
          aoSair(no, registro);
        }
      }
    }
    for (const texto of escritos) {
      const traducao = traducoes.get(texto);
      if (traducao) {
        desfazer(traducao, true);
      }
    }
    // What has just been done here is no news.
    observador.takeRecords();
  });
  observador.observe(document.body, { childList: true, subtree: true });
}
