import { FormArray, FormGroup } from '@angular/forms';

/** Empties the fields of a group, which count as new then; the names to keep count on its first level only. */
export function limparCampos(grupo: FormGroup, manter: string[] = []): void {
  for (const [nome, controle] of Object.entries(grupo.controls)) {
    if (controle instanceof FormGroup) {
      limparCampos(controle);
    } else if (!manter.includes(nome)) {
      controle.reset(controle instanceof FormArray ? [] : '');
    }
  }
}
