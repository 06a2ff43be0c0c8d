/*
 * Shows the monthly results from variable income in two blocks, one for the holder and one for the
 * family members. processaRendaVariavel chooses and orders the months; what is left here is to
 * write the lines and decide which blocks appear.
 */
import { inject, Injectable } from '@angular/core';

import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Declaracao } from '@services/declaracao/declaracao';
import { mesDoAno } from '@services/declaracao/meses';

import { processaRendaVariavel, ResultadoMensal } from './renda-variavel-mensal';
import { BlocoRevisao, SecaoRevisao, semVazias } from './secao';

@Injectable({ providedIn: 'root' })
export class RendaVariavelSecao implements SecaoRevisao {
  private readonly dinheiro = inject(ValorMonetarioPipe);

  /** The copy has both headings, also where one has nothing to tell. */
  blocos(declaracao: Declaracao, _nomes?: unknown, papel = false): BlocoRevisao[] {
    const { rendaVariavelTitular, rendaVariavelDependente } = processaRendaVariavel(declaracao);
    const bloco = (titulo: string, meses: ResultadoMensal[]): BlocoRevisao => ({
      titulo,
      registros: meses.map((mes) => this.descrever(mes, declaracao.exercicio)),
    });
    // On screen a block needs records of its own. On paper the test looks at the declaration
    // instead, so both blocks stay or both go; an empty rendaVariavel list is truthy and keeps
    // them.
    return [bloco('Titular', rendaVariavelTitular), bloco('Dependentes', rendaVariavelDependente)].filter(({ registros }) =>
      papel ? declaracao.rendaVariavel : registros.length > 0,
    );
  }

  private descrever(resultado: ResultadoMensal, exercicio: number): string[] {
    // The holder's results have no nome, so their first line is the month. All three amounts are
    // written even if one alone differs from zero.
    return semVazias([
      resultado.nome,
      mesDoAno(resultado.mes, exercicio),
      `Ações Comuns: ${this.dinheiro.transform(resultado.ganhoPerdaComumAcoes)}`,
      `Ações Day-Trade: ${this.dinheiro.transform(resultado.ganhoPerdaDayTradeAcoes)}`,
      `Investimentos Imobiliários: ${this.dinheiro.transform(resultado.ganhoPerdaImobiliario)}`,
    ]);
  }
}
