/*
 * Turns the income of a declaration into records, without the derived ones, ordered by type and
 * date of update. descrever goes through a fixed sequence of lines, each with its own condition,
 * and semVazias keeps those that have a text. The two tables translate types and occurrences, and
 * a key they lack simply yields no line.
 */
import { inject, Injectable } from '@angular/core';

import { NomeTiposPipe } from '@pipes/nome-tipos.pipe';
import { TitularRendimentoPipe } from '@pipes/titular-rendimento.pipe';
import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Declaracao, Rendimento } from '@services/declaracao/declaracao';
import { ehDerivado, valorTotal } from '@services/declaracao/rendimentos';
import { TabelaDominio } from '@services/dominio/tabelas-dominio';
import { DescricoesService } from '@services/resumo/descricoes.service';

import { blocoDe, BlocoRevisao, ordenar, SecaoRevisao, semVazias, unir } from './secao';

/**
 * Only these types have a table that describes their codes; for another type the lookup is
 * undefined and the description is left out.
 */
const TABELAS: Partial<Record<string, TabelaDominio>> = {
  RendimentoIsento: 'tipos-rendimento-isento',
  RendimentoTribExclusiva: 'tipos-rendimento-trib-exclusiva',
};

const OCORRENCIAS: Partial<Record<string, string>> = {
  Deducao: 'Dedução',
  Rendimento: 'Rendimento',
  CarneLeao: 'Carnê-Leão Pago',
};

@Injectable({ providedIn: 'root' })
export class RendimentosSecao implements SecaoRevisao {
  private readonly descricoes = inject(DescricoesService);
  private readonly nomeTipo = inject(NomeTiposPipe);
  private readonly titular = inject(TitularRendimentoPipe);
  private readonly dinheiro = inject(ValorMonetarioPipe);

  blocos({ cpf, rendimentos }: Declaracao, _nomes?: unknown, papel = false): BlocoRevisao[] {
    const proprios = ordenar(rendimentos, 'tipo', 'dataAtualizacao').filter((rendimento) => !ehDerivado(rendimento));
    return blocoDe(proprios.map((rendimento) => this.descrever(rendimento, cpf, papel)));
  }

  private descrever(rendimento: Rendimento, cpf: string, papel: boolean): string[] {
    // The empty default lets a record without a type be looked up in TABELAS like the others; it
    // finds nothing there.
    const { tipo = '', codigo, rendimentoDe, idTerceiro, tipoOcorrencia, mes } = rendimento;
    const tabela = TABELAS[tipo];
    const ocorrencia = OCORRENCIAS[tipoOcorrencia as string];
    // The order here is the order of the lines. A RendimentoPF of the holder for MAR with the
    // occurrence CarneLeao reads 'Sujeitos ao Carnê-Leão e Outros', the CPF with '- Titular',
    // 'Tipo de Ocorrência: Carnê-Leão Pago', 'Mês: MAR', and then the amounts, which carry no
    // label. On paper the payer is given by number alone.
    return semVazias([
      tipo === 'RendimentoPF' ? 'Sujeitos ao Carnê-Leão e Outros' : this.nomeTipo.transform(rendimento, { exibirCodigo: false }),
      tabela && this.descricoes.tipos(tabela, codigo, { comCodigo: !papel }),
      rendimento['cpfCnpjFontePagadora'] && unir(rendimento['cpfCnpjFontePagadora'], !papel && rendimento['nomeFontePagadora']),
      rendimentoDe === 'T' && `${cpf} - Titular`,
      // What follows from the records of all of them names none.
      rendimentoDe === 'D' && (idTerceiro ? this.titular.transform(rendimento) : 'Dependentes'),
      ocorrencia && `Tipo de Ocorrência: ${ocorrencia}`,
      tipo === 'RendimentoPF' && mes && `Mês: ${mes}`,
      this.dinheiro.transform(rendimento['rendimentoRecebidoPJ']),
      this.dinheiro.transform(rendimento['rendimentoTributavelExigibilidadeSuspensa']),
      this.dinheiro.transform(valorTotal(rendimento)),
    ]);
  }
}
