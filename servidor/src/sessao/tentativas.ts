import { Recusa } from '../recusa';
import { escreverDia, type Relogio } from '../relogio';

/** Wrong answers a day: more than anybody gives by mistake, too few to find the right one by trying. */
const POR_DIA = 10;

/**
 * Holds back whoever guesses what only the taxpayer knows. They are counted by the taxpayer, since guesses may come from anywhere. So
 * anybody can use up somebody else's: that one waits for the next day, or enters with his account.
 */
export class Tentativas {
  private readonly erradas = new Map<string, number>();
  private dia?: string;

  constructor(private readonly relogio: Relogio) {}

  /** Gives `certa` back. After too many wrong answers it refuses the right one, too: that would tell it from the others. */
  conferir(cpf: string, certa: boolean): boolean {
    const hoje = escreverDia(this.relogio.agora());
    if (hoje !== this.dia) {
      this.dia = hoje;
      this.erradas.clear();
    }
    const erradas = this.erradas.get(cpf) ?? 0;
    if (erradas >= POR_DIA) {
      throw new Recusa(
        422,
        'Houve tentativas erradas demais para este CPF. Entre com uma conta Selon de nível prata ou ouro, ou tente de novo amanhã.',
      );
    }
    if (!certa) {
      this.erradas.set(cpf, erradas + 1);
    }
    return certa;
  }
}
