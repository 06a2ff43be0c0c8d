import { AbstractControl, FormArray, FormGroup } from '@angular/forms';

type Valores = Map<AbstractControl, unknown>;

/** By the field of a choice and its answer: what stood elsewhere in the record with that answer. It goes with the page. */
const guardados = new WeakMap<AbstractControl, Map<unknown, Valores>>();

const ler = (controle: AbstractControl): [AbstractControl, unknown][] =>
  controle instanceof FormGroup
    ? Object.values(controle.controls).flatMap(ler)
    : [[controle, controle instanceof FormArray ? controle.getRawValue() : controle.value]];

const igual = (um: unknown, outro: unknown) =>
  um === outro || (typeof um === 'object' && JSON.stringify(um) === JSON.stringify(outro));

/**
 * Lets the page react to a choice that the form holds already. What it empties or replaces stays with the former answer, and what
 * stood there with the new one comes back: a wrong choice that is put right at once costs nothing. Gives the fields that have changed.
 */
export function trocarEscolha(escolha: AbstractControl, anterior: unknown, reagir: () => void): Set<AbstractControl> {
  const antes = ler(escolha.root);
  reagir();
  const respostas = guardados.get(escolha) ?? new Map<unknown, Valores>();
  guardados.set(escolha, respostas);
  respostas.get(escolha.value)?.forEach((valor, controle) => controle.patchValue(valor, { emitEvent: false }));
  const agora = new Map(ler(escolha.root));
  const mudados = new Map(antes.filter(([controle, valor]) => controle !== escolha && !igual(valor, agora.get(controle))));
  respostas.set(anterior, mudados);
  return new Set(mudados.keys());
}
