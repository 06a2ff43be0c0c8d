import { inject, Injectable } from '@angular/core';

import { RendimentoPipe } from '@pipes/rendimento.pipe';
import { TitularRendimentoPipe } from '@pipes/titular-rendimento.pipe';
import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Declaracao, Rendimento } from '@services/declaracao/declaracao';
import { DescricoesService } from '@services/resumo/descricoes.service';
import { formatarDinheiro, lerDinheiro } from '@services/texto/dinheiro';

import { blocoDe, BlocoRevisao, ordenar, SecaoRevisao, semVazias, unir } from './secao';

/** Exempt incomes that the back end sums up from others: each of these is shown by itself. */
const DERIVADOS = ['88', '89'];
/** Exempt incomes whose thirteenth salary belongs to the amount. */
const COM_DECIMO_TERCEIRO = ['10', '11'];

const TABELAS: Partial<Record<string, string>> = {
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
  private readonly nomeTipo = inject(RendimentoPipe);
  private readonly titular = inject(TitularRendimentoPipe);
  private readonly dinheiro = inject(ValorMonetarioPipe);

  blocos({ cpf, rendimentos }: Declaracao, _nomes?: unknown, papel = false): BlocoRevisao[] {
    const proprios = ordenar(rendimentos, 'tipo', 'dataAtualizacao').filter(
      ({ tipo, codigo = '' }) => tipo !== 'RendimentoIsento' || !DERIVADOS.includes(codigo),
    );
    return blocoDe(proprios.map((rendimento) => this.descrever(rendimento, cpf, papel)));
  }

  private descrever(rendimento: Rendimento, cpf: string, papel: boolean): string[] {
    const { tipo = '', codigo, rendimentoDe, tipoOcorrencia, mes } = rendimento;
    const tabela = TABELAS[tipo];
    const ocorrencia = OCORRENCIAS[tipoOcorrencia as string];
    return semVazias([
      tipo === 'RendimentoPF' ? 'Sujeitos ao Carnê-Leão e Outros' : this.nomeTipo.transform(rendimento),
      tabela && this.descricoes.tipos(tabela, codigo, { comCodigo: !papel }),
      rendimento['cpfCnpjFontePagadora'] && unir(rendimento['cpfCnpjFontePagadora'], !papel && rendimento['nomeFontePagadora']),
      rendimentoDe === 'T' && `${cpf} - Titular`,
      rendimentoDe === 'D' && this.titular.transform(rendimento),
      ocorrencia && `Tipo de Ocorrência: ${ocorrencia}`,
      tipo === 'RendimentoPF' && mes && `Mês: ${mes}`,
      this.dinheiro.transform(rendimento['rendimentoRecebidoPJ']),
      this.dinheiro.transform(rendimento['rendimentoTributavelExigibilidadeSuspensa']),
      this.dinheiro.transform(valorDe(rendimento)),
    ]);
  }
}

function valorDe({ codigo = '', valor, decimoTerceiroSalario }: Rendimento): unknown {
  return COM_DECIMO_TERCEIRO.includes(codigo) && decimoTerceiroSalario
    ? formatarDinheiro(lerDinheiro(valor as string).plus(lerDinheiro(decimoTerceiroSalario as string)))
    : valor;
}
