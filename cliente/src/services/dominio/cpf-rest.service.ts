import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { RestBaseService } from '@services/rest/rest-base.service';

import { consulta } from './consulta';

/** A person of the agency's registry. Forms copy members into fields of the same names. */
interface PessoaFisica {
  nome?: string;
  /** "1", "5", "8" and "9" cancelled, "3" deceased. */
  situacaoCadastral?: string;
  /** Digest of the registered birth date; the date itself is never told. */
  hashDataNascimento?: string;
  anoObito?: string;
  [campo: string]: unknown;
}

export const CPF_NAO_ENCONTRADO = 'CPF não encontrado.';

const INDISPONIVEL =
  'GE01 – Não foi possível obter o nome do contribuinte pois o serviço de consulta CPF está indisponível no momento. ' +
  'Tente novamente mais tarde!';

/** Looks people up by CPF (11 digits). An unknown CPF fails with 404, and the failure's body tells whether it is `mia`. */
@Injectable({ providedIn: 'root' })
export class CpfRestService extends RestBaseService {
  constructor() {
    super('api/cpfs');
  }

  obterCpf(cpf: string): Observable<PessoaFisica> {
    return this.get<PessoaFisica>(`/${cpf}`).pipe(consulta('situacaoCadastral', CPF_NAO_ENCONTRADO, INDISPONIVEL));
  }

  /** Has that person delivered a declaration of the exercise? */
  obterCpfDeclaracaoTransmitida(cpf: string, exercicio: number): Observable<{ transmitida: boolean }> {
    return this.get<{ transmitida: boolean }>(`/${cpf}/exercicio/${exercicio}`).pipe(
      consulta('transmitida', CPF_NAO_ENCONTRADO, INDISPONIVEL),
    );
  }
}
