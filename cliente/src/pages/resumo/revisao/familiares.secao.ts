/*
 * Lists the family members of a declaration as records ordered by type, with CPF and name as the
 * first line. The papel flag moves the code: on screen it is asked for with the kind of
 * dependence, on paper with the name of the type.
 */
import { inject, Injectable } from '@angular/core';

import { NomeTiposPipe } from '@pipes/nome-tipos.pipe';
import { Declaracao, Terceiro } from '@services/declaracao/declaracao';
import { DescricoesService } from '@services/resumo/descricoes.service';

import { blocoDe, BlocoRevisao, ordenar, SecaoRevisao, semVazias, unir } from './secao';

@Injectable({ providedIn: 'root' })
export class FamiliaresSecao implements SecaoRevisao {
  private readonly descricoes = inject(DescricoesService);
  private readonly nomeTipos = inject(NomeTiposPipe);

  blocos({ terceiros }: Declaracao, _nomes?: unknown, papel = false): BlocoRevisao[] {
    return blocoDe(ordenar(terceiros, 'tipo').map((pessoa) => this.descrever(pessoa, papel)));
  }

  private descrever(pessoa: Terceiro, papel: boolean): string[] {
    const { cpf, nome, codigo, dataNascimento } = pessoa;
    // The date is tested before its label is added, or a member without one would get a line
    // reading 'undefined'.
    return semVazias([
      unir(cpf, nome),
      this.descricoes.tipos('tipos-dependencia', codigo, { comCodigo: !papel }),
      dataNascimento && `Data de nascimento: ${dataNascimento}`,
      this.nomeTipos.transform(pessoa, { exibirCodigo: papel }),
    ]);
  }
}
