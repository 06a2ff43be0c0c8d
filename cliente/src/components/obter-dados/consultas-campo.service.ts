/*
 * Turns the text of a field into a request to the matching REST service, or into undefined while
 * the text is incomplete. The lookups are arrow functions in fields, so they can be handed over as
 * an `FnObterDado` without losing `this`.
 */
import { inject, Injectable } from '@angular/core';

import { CnpjRestService } from '@services/dominio/cnpj-rest.service';
import { CpfRestService } from '@services/dominio/cpf-rest.service';
import { HashRestService } from '@services/dominio/hash-rest.service';

import { FnObterDado } from './obter-dados.directive';

/**
 * Drops the punctuation of a mask: "123.456.789-01" becomes "12345678901", 11 digits.
 */
const digitos = (texto: string) => texto.replace(/\D/g, '');

/** Of a person or a company. */
export const numeroCompleto = (texto: string): boolean => [11, 14].includes(digitos(texto).length);

/**
 * Unlike the numbers above, this needs its hyphen: "12345-678" passes, "12345678" doesn't.
 */
export const cepCompleto = (texto: string): boolean => /^\d{5}-\d{3}$/.test(texto);

/** What the back end can be asked about a field's value. A value that is not complete is not asked for. */
@Injectable({ providedIn: 'root' })
export class ConsultasCampoService {
  private readonly cpfRestService = inject(CpfRestService);
  private readonly cnpjRestService = inject(CnpjRestService);
  private readonly hashRestService = inject(HashRestService);

  readonly pessoa: FnObterDado = (texto) => {
    const cpf = digitos(texto);
    return cpf.length === 11 ? this.cpfRestService.obterCpf(cpf) : undefined;
  };

  readonly empresa: FnObterDado = (texto) => {
    const cnpj = digitos(texto);
    return cnpj.length === 14 ? this.cnpjRestService.obterCnpj(cnpj) : undefined;
  };

  readonly nascimento: FnObterDado = (texto) => {
    // Without a match the empty array leaves `ano` undefined and nothing is asked; "31/12/1990" is
    // sent as "19901231".
    const [, dia, mes, ano] = /^(\d\d)\/(\d\d)\/(\d{4})$/.exec(texto) ?? [];
    return ano ? this.hashRestService.getHash(ano + mes + dia) : undefined;
  };
}
