import { inject, Injectable } from '@angular/core';

import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Declaracao } from '@services/declaracao/declaracao';

import { processaRendaVariavel, ResultadoMensal } from './renda-variavel-mensal';
import { blocoDe, BlocoRevisao, SecaoRevisao, semVazias } from './secao';

@Injectable({ providedIn: 'root' })
export class RendaVariavelSecao implements SecaoRevisao {
  private readonly dinheiro = inject(ValorMonetarioPipe);

  blocos(declaracao: Declaracao): BlocoRevisao[] {
    const { rendaVariavelTitular, rendaVariavelDependente } = processaRendaVariavel(declaracao);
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
