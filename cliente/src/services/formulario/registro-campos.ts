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

  /** Of several with one name the one whose value the record holds now, the later where that leaves a choice. */
  get(nome: string): Campo | undefined {
    const campos = [...this.campos].filter(({ nomeCampo }) => nomeCampo === nome);
    return campos.findLast(({ control }) => control?.root === this.form) ?? campos.at(-1);
  }

  doControle(controle: AbstractControl | null): Campo | undefined {
    return controle ? [...this.campos].find(({ control }) => control === controle) : undefined;
  }

  [Symbol.iterator](): Iterator<Campo> {
    return this.campos.values();
  }
}
