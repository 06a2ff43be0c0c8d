import { inject, Injectable } from '@angular/core';

import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Declaracao } from '@services/declaracao/declaracao';

import { processaRendaVariavel, ResultadoMensal } from './renda-variavel-mensal';
import { blocoDe, BlocoRevisao, SecaoRevisao, semVazias } from './secao';

@Injectable({ providedIn: 'root' })
export class RendaVariavelSecao implements SecaoRevisao {
  private readonly dinheiro = inject(ValorMonetarioPipe);

  /** The copy names both, also where one has nothing to tell. */
  blocos(declaracao: Declaracao, _nomes?: unknown, papel = false): BlocoRevisao[] {
    const { rendaVariavelTitular, rendaVariavelDependente } = processaRendaVariavel(declaracao);
    if (papel && declaracao.rendaVariavel) {
      return [
        { titulo: 'Titular', registros: rendaVariavelTitular.map((mes) => this.descrever(mes)) },
        { titulo: 'Dependentes', registros: rendaVariavelDependente.map((mes) => this.descrever(mes)) },
      ];
    }
    const descrever = (meses: ResultadoMensal[]) => meses.map((mes) => this.descrever(mes));
    return [
      ...blocoDe(descrever(rendaVariavelTitular), 'Titular'),
      ...blocoDe(descrever(rendaVariavelDependente), 'Dependentes'),
    ];
  }

  private descrever(resultado: ResultadoMensal): string[] {
    return semVazias([
      resultado.nome,
      resultado.mes,
      `Ações Comuns: ${this.dinheiro.transform(resultado.ganhoPerdaComumAcoes)}`,
      `Ações Day-Trade: ${this.dinheiro.transform(resultado.ganhoPerdaDayTradeAcoes)}`,
      `Investimentos Imobiliários: ${this.dinheiro.transform(resultado.ganhoPerdaImobiliario)}`,
    ]);
  }
}
