/*
 * Draws letters from a fixed table of dot shapes into one grey byte per pixel, disturbs them with
 * random offsets, slants and lines, and packs the result as a PNG by hand. The table also decides
 * which letters a caller may ask for: any other has no shape and makes the drawing throw.
 */
import { randomInt } from 'node:crypto';
import { crc32, deflateSync } from 'node:zlib';

/** Seven rows of five points for each letter, small as on the keys; none that could be taken for another. */
const formas: Record<string, string> = {
  A: '..... ..... .###. ....# .#### #...# .####',
  C: '..... ..... .#### #.... #.... #.... .####',
  E: '..... ..... .###. #...# ##### #.... .###.',
  F: '..##. .#... ####. .#... .#... .#... .#...',
  H: '#.... #.... ####. #...# #...# #...# #...#',
  K: '#.... #.... #..#. #.#.. ##... #.#.. #..#.',
  L: '.##.. ..#.. ..#.. ..#.. ..#.. ..#.. .###.',
  M: '..... ..... ##.#. #.#.# #.#.# #.#.# #.#.#',
  N: '..... ..... ####. #...# #...# #...# #...#',
  P: '..... ..... ####. #...# ####. #.... #....',
  R: '..... ..... #.##. ##..# #.... #.... #....',
  S: '..... ..... .#### #.... .###. ....# ####.',
  T: '.#... .#... ####. .#... .#... .#..# ..##.',
  U: '..... ..... #...# #...# #...# #...# .####',
  X: '..... ..... #...# .#.#. ..#.. .#.#. #...#',
  Z: '..... ..... ##### ...#. ..#.. .#... #####',
};

export const letrasDesenhaveis = Object.keys(formas);

const ponto = 6;
const largura = 240;
const altura = 72;

/** The letters side by side, slanted and crossed by lines, as a grey PNG. */
export function desenharLetras(letras: string): Buffer {
  const pontos = new Uint8Array(largura * altura).fill(245);
  const pintar = (x: number, y: number, tom: number) => {
    // Without this check an x past the right edge would land at the start of the next row.
    if (x >= 0 && x < largura && y >= 0 && y < altura) {
      pontos[y * largura + x] = tom;
    }
  };
  [...letras].forEach((letra, i) => {
    // Five letters fit: the last one starts at 12 + 180 + 5 = 197 at most, is 30 wide and leans by
    // up to 8, so it stays below 240.
    const esquerda = 12 + i * 45 + randomInt(6);
    const topo = 8 + randomInt(14);
    const inclinacao = randomInt(-20, 21) / 100;
    formas[letra].split(' ').forEach((linha, y) =>
      [...linha].forEach((marca, x) => {
        // A '#' becomes a square of six by six pixels: n = 13 is row 2, column 1 of it. A '.' ends
        // the loop at once.
        for (let n = 0; marca === '#' && n < ponto * ponto; n++) {
          const dy = y * ponto + Math.floor(n / ponto);
          pintar(esquerda + x * ponto + (n % ponto) + Math.round(dy * inclinacao), topo + dy, 50);
        }
      }),
    );
  });
  for (let linha = 0; linha < 4; linha++) {
    const [inicio, fim] = [randomInt(altura), randomInt(altura)];
    for (let x = 0; x < largura; x++) {
      pintar(x, Math.round(inicio + ((fim - inicio) * x) / largura), 140);
    }
  }
  return escreverPng(pontos);
}

function escreverPng(pontos: Uint8Array): Buffer {
  const bloco = (tipo: string, dados: Buffer) => {
    const conteudo = Buffer.concat([Buffer.from(tipo, 'latin1'), dados]);
    const tamanho = Buffer.alloc(4);
    tamanho.writeUInt32BE(dados.length);
    const soma = Buffer.alloc(4);
    // The checksum covers type and data, while the length before them counts the data alone.
    soma.writeUInt32BE(crc32(conteudo));
    return Buffer.concat([tamanho, conteudo, soma]);
  };
  const cabecalho = Buffer.alloc(13);
  cabecalho.writeUInt32BE(largura, 0);
  cabecalho.writeUInt32BE(altura, 4);
  // Eight bits per pixel; the bytes left at zero stand for greyscale, the standard compression and
  // filtering, and no interlacing.
  cabecalho[8] = 8;
  // Every line begins with the number of its filter: none.
  const linhas = Array.from({ length: altura }, (_, y) => [Buffer.of(0), pontos.subarray(y * largura, (y + 1) * largura)]).flat();
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    bloco('IHDR', cabecalho),
    bloco('IDAT', deflateSync(Buffer.concat(linhas))),
    bloco('IEND', Buffer.alloc(0)),
  ]);
}
