/*
 * Makes picture puzzles of letters and checks the answers, holding each expected answer in memory
 * under a random token that the answer must bring back.
 */
import { randomInt, randomUUID } from 'node:crypto';

import { desenharLetras, letrasDesenhaveis } from './desenhar-letras';

const tamanho = 5;
const teclas = 10;
const guardados = 500;

function embaralhar(letras: string[]): string[] {
  const resto = [...letras];
  return letras.map(() => resto.splice(randomInt(resto.length), 1)[0]);
}

/** Pictures of five letters, each good for one answer. */
export class Captchas {
  private readonly respostas = new Map<string, string>();

  criar() {
    const letras = embaralhar(letrasDesenhaveis).slice(0, teclas);
    // The ten letters are distinct and already shuffled, so the first five make a random word
    // without repeats.
    const resposta = letras.slice(0, tamanho).join('');
    const token = randomUUID();
    this.respostas.set(token, resposta);
    if (this.respostas.size > guardados) {
      // A Map keeps its keys in the order they were added, so the 501st captcha pushes out the
      // oldest.
      this.respostas.delete(this.respostas.keys().next().value!);
    }
    return {
      token,
      imageBase64: desenharLetras(resposta).toString('base64'),
      letras: embaralhar(letras),
      desabilitado: false,
    };
  }

  /** For tests, which can't read pictures. */
  resposta(token: string): string | undefined {
    return this.respostas.get(token);
  }

  conferir(token: string, resposta: string): boolean {
    const certa = this.respostas.get(token);
    // Deleted before the comparison, so that a wrong answer uses the token up as well.
    this.respostas.delete(token);
    return certa !== undefined && certa === resposta.toUpperCase();
  }
}
