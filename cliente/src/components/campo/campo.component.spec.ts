import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { documentoDoCodigo } from '@services/formulario/mascaras';

import { prepararCenario } from '../../../testes/declaracao';
import { CpfCnpjComponent } from '../cpf-cnpj/cpf-cnpj.component';
import { CampoComponent } from './campo.component';

@Component({
  selector: 'page-doacao',
  imports: [CampoComponent, CpfCnpjComponent],
  providers: [provideFicha('doacao', 'pagamentos')],
  template: `
    <zefo-campo tipo="list-select" nomeCampo="codigo" (alterado)="limparCampos(form, ['codigo'])" />
    @if (form.value['codigo']) {
      <cpf-cnpj nomeCampo="cpfCnpjBeneficiario" [documento]="documento" [camposRelacionados]="['nomeBeneficiario']" />
      <zefo-campo nomeCampo="nomeBeneficiario" />
      <zefo-campo tipo="tel" nomeCampo="valorPago" />
    }
  `,
})
class DoacaoPage extends FormItemBasePage {
  protected get documento() {
    return documentoDoCodigo(this.form.value['codigo'], { cpf: ['80'], cnpj: ['43'] });
  }
}

it('takes the number that the code asks for, and lets its look-up give the name', () => {
  prepararCenario({ tipo: 'Doacao' });
  const fixture = TestBed.createComponent(DoacaoPage);
  fixture.detectChanges(false);
  const pagina = fixture.componentInstance;
  const campo = (nome: string) => pagina.campoComponent(nome) as CampoComponent;
  const escolher = (codigo: string) => {
    campo('codigo').escolher(codigo);
    fixture.detectChanges();
    return [
      campo('cpfCnpjBeneficiario').propriedade?.ui?.mask,
      campo('nomeBeneficiario').fechado,
      pagina.form.value['valorPago'],
    ];
  };
  expect(escolher('80')).toEqual(['999.999.999-99', true, '']);
  pagina.setValue('valorPago', '10,00');
  expect(escolher('80')).toEqual(['999.999.999-99', true, '10,00']);
  expect(escolher('43')).toEqual(['99.999.999/9999-99', true, '']);
  expect(escolher('99')).toEqual([undefined, false, '']);
});
