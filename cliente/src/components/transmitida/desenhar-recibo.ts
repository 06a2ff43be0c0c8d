/**
 * Draws a title and rows of name and value on a canvas that is never attached to the page, in the
 * colours and the font of the page.
 */
const [LARGURA, MARGEM, LINHA] = [720, 48, 72];

/** A picture of the receipt as a JPEG in base64. What the page shows can't be copied from inside a browser. */
export function desenharRecibo(titulo: readonly string[], linhas: readonly { nome: string; valor: string }[]): string {
  const estilo = getComputedStyle(document.documentElement);
  const cor = (nome: string) => estilo.getPropertyValue(`--q-${nome}`);
  // The extra row is the gap below the title: two title lines and three rows give 96 + 6 * 72 =
  // 528.
  const altura = 2 * MARGEM + (titulo.length + linhas.length + 1) * LINHA;
  const tela = Object.assign(document.createElement('canvas'), { width: LARGURA, height: altura });
  const desenho = tela.getContext('2d')!;
  // JPEG knows no transparency, so the ground is painted first.
  desenho.fillStyle = cor('surface');
  desenho.fillRect(0, 0, LARGURA, altura);
  desenho.fillStyle = cor('ink');
  let y = MARGEM + LINHA / 2;
  const escrever = (texto: string, x: number, alinhamento: CanvasTextAlign, peso = 400) => {
    desenho.font = `${peso} 32px ${getComputedStyle(document.body).fontFamily}`;
    desenho.textAlign = alinhamento;
    desenho.fillText(texto, x, y);
  };
  for (const texto of titulo) {
    escrever(texto, LARGURA / 2, 'center', 700);
    y += LINHA;
  }
  for (const { nome, valor } of linhas) {
    // The title moves down after each line, the rows before each: with two title lines at 84 and
    // 156, the first row stands at 300.
    y += LINHA;
    escrever(nome, MARGEM, 'left');
    escrever(valor, LARGURA - MARGEM, 'right', 700);
  }
  // Drops the "data:image/jpeg;base64," in front.
  return tela.toDataURL('image/jpeg', 1).split(',')[1];
}
