/*
 * Turns payments, donations and tax already paid into records of at most four lines: what it was,
 * to whom, how much and on whose behalf. blocos orders them by type, descrever writes the lines,
 * and nomear picks the source of the first line by tipo. The papel flag changes nothing but the
 * label before the amount.
 */
import { inject, Injectable } from '@angular/core';

import { ImpostoComplementarPipe } from '@pipes/imposto-complementar.pipe';
import { NomeTiposPipe } from '@pipes/nome-tipos.pipe';
import { TitularRendimentoPipe } from '@pipes/titular-rendimento.pipe';
import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Declaracao, Pagamento } from '@services/declaracao/declaracao';
import { DescricoesService } from '@services/resumo/descricoes.service';

import { blocoDe, BlocoRevisao, ordenar, SecaoRevisao, semVazias, unir } from './secao';

@Injectable({ providedIn: 'root' })
export class PagamentosSecao implements SecaoRevisao {
  private readonly descricoes = inject(DescricoesService);
  private readonly impostoComplementar = inject(ImpostoComplementarPipe);
  private readonly nomeTipos = inject(NomeTiposPipe);
  private readonly titular = inject(TitularRendimentoPipe);
  private readonly dinheiro = inject(ValorMonetarioPipe);

  blocos({ pagamentos }: Declaracao, _nomes?: unknown, papel = false): BlocoRevisao[] {
    return blocoDe(ordenar(pagamentos, 'tipo').map((pagamento) => this.descrever(pagamento, papel)));
  }

  private descrever(pagamento: Pagamento, papel: boolean): string[] {
    const { cpfCnpjBeneficiario, cnpjBeneficiario, nomeBeneficiario, valorPago, idTerceiro } = pagamento;
    // The number of the beneficiary may stand in either field; the first that is filled counts.
    const beneficiario = cpfCnpjBeneficiario || cnpjBeneficiario;
    // Each line after the first depends on its own field. Without a number the name of the
    // beneficiary is left out too, and without idTerceiro nothing is said about whose payment it
    // is.
    return semVazias([
      this.nomear(pagamento),
      beneficiario && unir(beneficiario, nomeBeneficiario),
      valorPago && `${papel ? '' : 'Valor Pago: '}${this.dinheiro.transform(valorPago)}`,
      idTerceiro && this.titular.transform(pagamento),
    ]);
  }

  private nomear(pagamento: Pagamento): string {
    switch (pagamento.tipo) {
      case 'Pagamento':
        return this.descricoes.tipos('tipos-pagamento', pagamento.codigo);
      case 'Doacao':
        return this.descricoes.tipos('tipos-doacoes', pagamento.codigo);
      // No code is passed here: the name does not depend on the record.
      case 'ImpostoPagoRetido':
        return this.impostoComplementar.transform();
      default:
        // Types without a table of codes are called by the name of the type itself.
        return this.nomeTipos.transform(pagamento);
    }
  }
}
