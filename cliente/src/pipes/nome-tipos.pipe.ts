import { Injectable, Pipe, PipeTransform } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';

const NOMES = new Map([
  ['Alimentando', 'Alimentando'],
  ['Dependente', 'Dependente'],
  ['Conjuge', 'Cônjuge'],
  ['Inventariante', 'Inventariante'],
  ['Doacao', 'Doação'],
  ['DoacaoEleitoral', 'Doação Eleitoral'],
  ['DoacaoECA', 'Doação ECA'],
  ['DoacaoIdoso', 'Doação Idoso'],
  ['Pagamento', 'Pagamento'],
  ['DividaOnus', 'Dívidas e Ônus'],
  ['BemDireito', 'Bens e Direitos'],
]);

/** The kind of a family, payment, donation, debt or asset record, with its group and code. */
@Pipe({ name: 'nomeTipos' })
@Injectable({ providedIn: 'root' })
export class NomeTiposPipe implements PipeTransform {
  transform({ tipo, codigo, grupoBem }: Registro, { exibirCodigo = true } = {}): string {
    const grupo = tipo === 'BemDireito' && grupoBem ? ` - Grupo ${grupoBem} ` : '';
    return `${NOMES.get(tipo ?? '') ?? ''}${grupo}${exibirCodigo && codigo ? ` - Código ${codigo}` : ''}`;
  }
}
