/*
 * Looks up the value of one form field and writes the name that comes back into another field of
 * the same form.
 */
import { FormGroup } from '@angular/forms';
import { Observable } from 'rxjs';

import { LoggerFactory } from '@services/registro/logger-factory';

import { Campo } from './campo';

interface Empresa {
  codigoRetorno?: string;
  nome?: string;
}

/** A field that knows how to look its own value up. */
export interface CampoComConsulta extends Campo {
  obterValor(): (valor: string) => Observable<Empresa> | null | undefined;
}

const ENCONTRADA = '00';
const log = LoggerFactory('consultarNome');

export function consultarNome(form: FormGroup, campo: Campo, campoNome: Campo): void {
  const valor = form.get(campo.nomeCampo)?.value;
  const consulta = valor && (campo as CampoComConsulta).obterValor()(valor);
  consulta?.subscribe({
    next: ({ codigoRetorno, nome }: Empresa) => {
      // Any other code leaves the name field as it was, and so does a failed request, which is
      // only logged.
      if (codigoRetorno === ENCONTRADA) {
        form.get(campoNome.nomeCampo)?.setValue(nome);
      }
    },
    error: () => log('Erro ao obter nome', 'error'),
  });
}
