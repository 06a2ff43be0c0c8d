import { inject, Injectable } from '@angular/core';
import { catchError, Observable, throwError } from 'rxjs';

import { AppError } from '@services/rest/app-error';
import { naoExiste } from '@services/rest/erro-rest';
import { RestGetBaseService } from '@services/rest/rest-get-base.service';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

interface Logradouro {
  tipoLogradouro: string;
  nomeLogradouro: string;
  bairro: string;
  siglaUF: string;
  nomeUF: string;
  codigoMunicipio: string;
  nomeMunicipio: string;
}

/** One of the country's representations abroad. */
export interface Representacao {
  codigo: string;
  cidade: string;
  pais: string;
  representacao: string;
}

export const nomeRepresentacao = ({ cidade, pais, representacao }: Representacao): string =>
  [cidade, pais, representacao].join(', ');

/** Looks up the street of a postcode. */
@Injectable({ providedIn: 'root' })
export class EnderecoRestService extends RestGetBaseService {
  private readonly tradutorMensagens = inject(TradutorMensagensService);

  constructor() {
    super('sistema/endereco/');
  }

  /** `imovel`: the record of the property whose address is asked for; without it the address is the taxpayer's own. */
  obterLogradouroPorCep(cep = '', imovel?: unknown): Observable<Logradouro> {
    const campo = imovel ? 'bemImovel.cep' : 'identificacao.enderecoBrasil.cep';
    return this.get<Logradouro>(`ceps/${encodeURIComponent(cep.replace('-', ''))}`).pipe(
      catchError((falha) => {
        // Only an answer tells that there is no such postcode: whoever believes it of a lost line looks for another one.
        const chave = `${campo}.${naoExiste(falha) ? 'erroConsulta' : 'erroServicoFora'}`;
        return throwError(() => new AppError(this.tradutorMensagens.obterTexto(chave), 'cep', falha));
      }),
    );
  }
}
