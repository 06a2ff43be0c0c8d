import { AbstractControl, FormGroup } from '@angular/forms';

import { Campo } from './campo';

/** The fields on the screen of one page, those of its blocks included. A field enters and leaves by itself. */
export class RegistroCampos implements Iterable<Campo> {
  private readonly campos = new Set<Campo>();

  constructor(private readonly form: FormGroup) {}

  incluir(campo: Campo): void {
    this.campos.add(campo);
  }

  retirar(campo: Campo): void {
    this.campos.delete(campo);
  }

  /** Of several with one name the record's own, else one of a block that the record holds now, else the latest. */
  get(nome: string): Campo | undefined {
    const campos = [...this.campos].filter(({ nomeCampo }) => nomeCampo === nome);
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
