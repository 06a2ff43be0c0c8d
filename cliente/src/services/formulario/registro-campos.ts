import { AbstractControl, FormArray, FormGroup } from '@angular/forms';

import { Registro } from '@services/declaracao/declaracao';
import { ControleCampo } from '@services/validacao/controles';

import { Campo } from './campo';
import { copiar } from './copia';

/** The fields on the screen of one page, those of its blocks included. A field enters and leaves by itself. */
export class RegistroCampos implements Iterable<Campo> {
  private readonly campos = new Set<Campo>();
  /** What fields held when they left the page; whoever writes another value there afterwards means it. */
  private readonly sobras = new WeakMap<AbstractControl, unknown>();

  constructor(
    private readonly form: FormGroup,
    /** The record is as it was stored: until somebody chooses an answer, or the rules refuse what nobody sees. */
    public intacto = false,
  ) {}

  incluir(campo: Campo): void {
    this.campos.add(campo);
    if (campo.control) {
      this.sobras.delete(campo.control);
    }
  }

  retirar(campo: Campo, daPagina: boolean): void {
    this.campos.delete(campo);
    if (campo.control && daPagina) {
      this.sobras.set(campo.control, campo.control.value);
    }
  }

  /** No record of this kind has it. Another program has stored what the page has no field for, and nobody could take out. */
  recusar(controle: AbstractControl): void {
    if (!this.doControle(controle)) {
      this.sobras.set(controle, controle.value);
    }
  }

  /** A former value has come back. Where its field has not, it waits for it. */
  devolver(controle: AbstractControl): void {
    if (this.sobras.has(controle)) {
      this.sobras.set(controle, controle.value);
    }
  }

  /** Tells of a value that its field doesn't show, whether the page hides the field or has taken it out. */
  get escondidos(): (controle: AbstractControl) => boolean {
    const naPagina = new Map<AbstractControl | undefined, boolean>();
    for (const { control, foraDoRegistro } of this.campos) {
      naPagina.set(control, foraDoRegistro && naPagina.get(control) !== false);
    }
    return (controle) =>
      naPagina.get(controle) ?? (this.sobras.has(controle) && this.sobras.get(controle) === (controle.value as unknown));
  }

  /**
   * The record as it is checked and saved: what doesn't show is empty, or what its schema has for that case. But in a record as it was
   * stored it stays: it may never have been asked here.
   */
  get registro(): Registro {
    const { escondidos } = this;
    const escondido = (controle: AbstractControl) => escondidos(controle) && !(this.intacto && controle.value !== '');
    const ler = (controle: AbstractControl): unknown =>
      controle instanceof FormGroup
        ? Object.fromEntries(Object.entries(controle.controls).map(([nome, parte]) => [nome, ler(parte)]))
        : controle instanceof FormArray
          ? controle.controls.map(ler)
          : escondido(controle)
            ? ((controle as ControleCampo).jsonSchemaProperty?.default ?? '')
            : copiar(controle.value);
    return ler(this.form) as Registro;
  }

  /** Without what belongs to former values: halves of two records would be nobody's. */
  semRestos(registro: Registro): Registro {
    const restos = new Set([...this.campos].flatMap((campo) => campo.restos));
    const ler = (valores: Registro, grupo: FormGroup): Registro =>
      Object.fromEntries(
        Object.entries(valores).map(([nome, valor]) => {
          const controle = grupo.controls[nome];
          const bloco = controle instanceof FormGroup && valor;
          return [nome, bloco ? ler(valor as Registro, controle) : restos.has(controle) ? '' : valor];
        }),
      );
    return restos.size ? ler(registro, this.form) : registro;
  }

  /** Of several with one name the record's own, else one of a block that the record holds now, else the latest. */
  get(nome: string): Campo | undefined {
    const campos = [...this.campos].filter(({ nomeCampo, itemName }) => nomeCampo === nome || itemName === nome);
    return (
      campos.find(({ control }) => control?.parent === this.form) ??
      campos.findLast(({ control }) => control?.root === this.form) ??
      campos.at(-1)
    );
  }

  doControle(controle: AbstractControl | null): Campo | undefined {
    return controle ? [...this.campos].find(({ control }) => control === controle) : undefined;
  }

  [Symbol.iterator](): Iterator<Campo> {
    return this.campos.values();
  }
}
