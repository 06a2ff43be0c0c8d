import { AbstractControl, FormArray, FormGroup } from '@angular/forms';

import type { RegistroCampos } from './registro-campos';

/** One value of a field. Whoever puts it right does so for every answer with which it stood there. */
interface Valor {
  valor: unknown;
  /** The question whose answer emptied or filled the field; none when somebody typed it. */
  por?: AbstractControl;
}

type Valores = Map<AbstractControl, Valor>;

interface Pergunta {
  /** By answer, what stood in the form when it was left. */
  readonly respostas: Map<unknown, Valores>;
  /** The answer before the present one, and what has changed with it. */
  anterior?: unknown;
  mudados?: Set<AbstractControl>;
}

const vazio = (valor: unknown) =>
  valor === undefined || valor === null || valor === '' || (Array.isArray(valor) && !valor.length);

const igual = (um: unknown, outro: unknown) =>
  um === outro || (typeof um === 'object' && JSON.stringify(um) === JSON.stringify(outro));

/**
 * What stood in a form with former answers. What another answer has emptied or replaced comes back with the former one, however many
 * were tried in between, and never takes the place of what somebody has typed since.
 */
export class Memoria {
  /** What stood in each field after the last answer. */
  private readonly valores: Valores = new Map();
  private readonly perguntas = new Map<AbstractControl, Pergunta>();
  /** What somebody has answered, and what has to stand there. */
  private readonly impostas = new Map<AbstractControl, { dada: unknown; imposta: unknown }>();
  private reagindo = false;

  /** For the page that reacts to an answer: the one before it. */
  anterior: unknown;

  /** `juntos`: fields that are one thing, as an account. Half of the former one and half of a later one would be nobody's. */
  constructor(
    private readonly form: FormGroup,
    private readonly campos: RegistroCampos,
    private readonly juntos: readonly AbstractControl[] = [],
  ) {}

  /** Takes another answer for as long as the given one is not possible. */
  admitir(pergunta: AbstractControl, possivel: (resposta: unknown) => boolean, outra: unknown): void {
    const dada = this.dada(pergunta);
    const imposta = possivel(dada) ? dada : outra;
    this.impostas.set(pergunta, { dada, imposta });
    if (pergunta.value !== imposta) {
      this.responder(pergunta, imposta);
      // Nobody has put the former answer right.
      this.valores.set(pergunta, { valor: imposta });
    }
  }

  /** The same answers mean something else from now on: code 01 of one group is nothing like that of another. */
  esquecer(...perguntas: AbstractControl[]): void {
    perguntas.forEach((pergunta) => this.perguntas.delete(pergunta));
  }

  /** What was answered, also while another answer has to stand there. */
  dada(pergunta: AbstractControl): unknown {
    const imposta = this.impostas.get(pergunta);
    return imposta && pergunta.value === imposta.imposta ? imposta.dada : pergunta.value;
  }

  /** Gives another answer, and lets the page react to it. */
  responder(pergunta: AbstractControl, resposta: unknown, reagir = () => {}): void {
    const responder = () => {
      pergunta.setValue(resposta);
      reagir();
    };
    if (this.reagindo) {
      // It follows from another answer, and goes and comes with that one.
      responder();
      return;
    }
    const anterior: unknown = pergunta.value;
    const antes = this.anotar(pergunta);
    this.reagindo = true;
    this.anterior = anterior;
    try {
      responder();
    } finally {
      this.reagindo = false;
    }
    const memoria = this.perguntas.get(pergunta) ?? { respostas: new Map<unknown, Valores>() };
    const lembrados = memoria.respostas.get(resposta);
    // Straight back: whatever went with the change comes back, also where something was typed for the other answer.
    const volta = memoria.anterior === resposta ? memoria.mudados : undefined;
    const mudados = new Set<AbstractControl>();
    const juntos = this.juntos.filter((controle) => controle !== pergunta);
    const trocados = juntos.some((controle) => !igual(controle.value, antes.get(controle)?.valor));
    // What the page fills in for them is only proposed: whoever has given one with that answer knows better.
    const voltam =
      juntos.some((controle) => !vazio(lembrados?.get(controle)?.valor)) &&
      (trocados || juntos.some((controle) => antes.get(controle)?.por === pergunta || volta?.has(controle)));
    // With a former answer come those that it had taken away, and whatever was given up with them.
    const respondidas = new Set<AbstractControl | undefined>([pergunta]);
    const perguntasPrimeiro = this.ler(pergunta).sort(([um], [outro]) => +this.perguntas.has(outro) - +this.perguntas.has(um));
    for (const [controle, valor] of perguntasPrimeiro) {
      const { valor: tinha, por } = antes.get(controle) ?? {};
      const junto = juntos.includes(controle);
      const mudou = junto ? trocados : !igual(valor, tinha);
      // What the page fills in for an answer is right for it.
      const lembrado = junto || igual(valor, tinha) || vazio(valor) ? lembrados?.get(controle) : undefined;
      if (lembrado && (junto ? voltam : mudou || respondidas.has(por) || volta?.has(controle))) {
        if (!igual(valor, lembrado.valor)) {
          respondidas.add(controle);
          controle.patchValue(lembrado.valor, { emitEvent: false });
          this.campos.devolver(controle);
          controle.markAsDirty();
        }
        this.valores.set(controle, lembrado);
      } else if (mudou) {
        this.valores.set(controle, { valor, por: pergunta });
      }
      if (!igual(this.valores.get(controle)?.valor, tinha)) {
        mudados.add(controle);
      }
    }
    memoria.respostas.set(anterior, antes);
    this.perguntas.set(pergunta, { ...memoria, anterior, mudados });
    this.avisar(mudados);
  }

  /** Takes in what has been typed since the last answer. */
  private anotar(pergunta: AbstractControl): Valores {
    // An account at another bank is no correction of the former one.
    const outro = this.juntos.some(
      (controle) => this.perguntas.has(controle) && controle.value !== this.valores.get(controle)?.valor,
    );
    return new Map(
      this.ler(pergunta).map(([controle, valor]) => {
        const anotado = this.valores.get(controle);
        const mesmo = igual(valor, anotado?.valor);
        if (anotado && !(outro && this.juntos.includes(controle)) && (mesmo || !(anotado.por || vazio(anotado.valor)))) {
          anotado.valor = valor;
          return [controle, anotado];
        }
        const novo = { valor, por: mesmo ? anotado?.por : undefined };
        this.valores.set(controle, novo);
        return [controle, novo];
      }),
    );
  }

  /** The fields of the form but for the question, and a list as a whole unless it is asked in one of its rows. */
  private ler(pergunta: AbstractControl, controle: AbstractControl = this.form): [AbstractControl, unknown][] {
    if (controle instanceof FormGroup) {
      return Object.values(controle.controls).flatMap((parte) => this.ler(pergunta, parte));
    }
    if (controle instanceof FormArray) {
      const daLista = pergunta.parent?.parent === controle;
      return daLista ? [] : [[controle, controle.getRawValue()]];
    }
    return controle === pergunta ? [] : [[controle, controle.value]];
  }

  private avisar(mudados: Set<AbstractControl>): void {
    if (mudados.size) {
      for (const campo of this.campos) {
        if (campo.control && mudados.has(campo.control)) {
          campo.marcarComoNaoAcessado();
          campo.aposPreenchimento();
        }
      }
      // What the page reckons from them was reckoned with the former ones.
      this.form.updateValueAndValidity();
    }
  }
}
