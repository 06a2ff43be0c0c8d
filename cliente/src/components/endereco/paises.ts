import { inject, Signal } from '@angular/core';
import { defer } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { EnderecoRestService } from '@services/dominio/endereco-rest.service';
import { OpcaoLista, opcoesDe } from '@services/formulario/opcao-lista';

/** The countries of the declaration's exercise, for a field that takes the code of one. */
export function opcoesPaises(): Signal<readonly OpcaoLista[]> {
  const { exercicio } = inject(DeclaracaoService).declaracaoCorrente!;
  const enderecos = inject(EnderecoRestService);
  const paises = defer(() => enderecos.obterPaises(exercicio));
  return opcoesDe(paises, ({ codigo, descricao }) => ({ value: codigo, label: `${codigo} - ${descricao}` }));
}
