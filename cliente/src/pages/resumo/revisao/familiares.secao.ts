import { inject, Injectable } from '@angular/core';

import { Declaracao, Terceiro } from '@services/declaracao/declaracao';
import { DescricoesService } from '@services/resumo/descricoes.service';

import { blocoDe, BlocoRevisao, ordenar, SecaoRevisao, semVazias, unir } from './secao';

@Injectable({ providedIn: 'root' })
export class FamiliaresSecao implements SecaoRevisao {
  private readonly descricoes = inject(DescricoesService);

  blocos({ terceiros }: Declaracao): BlocoRevisao[] {
    return blocoDe(ordenar(terceiros, 'tipo').map((pessoa) => this.descrever(pessoa)));
  }

  private descrever({ cpf, nome, codigo, dataNascimento, tipo }: Terceiro): string[] {
    return semVazias([
      unir(cpf, nome),
      this.descricoes.tipos('tipos-dependencia', codigo, { comCodigo: true }),
      dataNascimento && `Data de nascimento: ${dataNascimento}`,
      tipo === 'Conjuge' ? 'Cônjuge' : tipo,
    ]);
  }
}
