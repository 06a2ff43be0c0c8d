import { inject } from '@angular/core';
import { map } from 'rxjs';

import { cepCompleto } from '@components/obter-dados/consultas-campo.service';
import { FnObterDado } from '@components/obter-dados/obter-dados.directive';
import { EnderecoRestService } from '@services/dominio/endereco-rest.service';

/** What a postcode brings, by the names of the record's fields. */
export const CAMPOS_DO_CEP = ['logradouro', 'bairro', 'siglaUF', 'nomeUF', 'codigoMunicipio', 'nomeMunicipio'];

/** For `[fnObterDado]` of a postcode: the taxpayer's own, or that of a property. */
export function consultaCep(imovel = false): FnObterDado {
  const enderecos = inject(EnderecoRestService);
  return (cep) =>
    cepCompleto(cep)
      ? enderecos
          .obterLogradouroPorCep(cep, imovel || undefined)
          .pipe(map((endereco) => ({ ...endereco, logradouro: endereco.nomeLogradouro })))
      : undefined;
}
