/*
 * Checks the record field inside a small page whose other fields depend on the chosen code. Each
 * test opens its own page through `abrir`, acts on the fields by method or by Ionic event, and
 * reads the outcome from the form, the control's errors or the record to be sent. Fields come and
 * go with the code while their controls stay in the form, so a change of code has to be drawn
 * before a field that it brings can be used.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { documentoDoCodigo } from '@services/formulario/mascaras';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { CpfCnpjComponent } from '../cpf-cnpj/cpf-cnpj.component';
import { CampoComponent } from './campo.component';

@Component({
  selector: 'page-doacao',
  imports: [CampoComponent, CpfCnpjComponent],
  providers: [provideFicha('doacao', 'pagamentos')],
  template: `
    <zefo-campo tipo="list-select" nomeCampo="codigo" [podeEscolher]="podeEscolher" (alterado)="aoEscolher($event)" />
    @if (form.value['codigo']) {
      <cpf-cnpj nomeCampo="cpfCnpjBeneficiario" [documento]="documento" [camposRelacionados]="['nomeBeneficiario']" />
      <zefo-campo nomeCampo="nomeBeneficiario" />
      <zefo-campo tipo="tel" nomeCampo="valorPago" />
    }
  `,
})
class DoacaoPage extends FormItemBasePage {
  /**
   * Left undefined, it lets every choice pass.
   */
  podeEscolher?: (valor: unknown) => Promise<boolean | undefined>;
  readonly escolhas: unknown[] = [];

  protected aoEscolher(codigo: unknown): void {
    // Keeps the form's value beside the emitted one, to show that the form already held the choice
    // when the event came.
    this.escolhas.push([codigo, this.form.value['codigo']]);
    if (codigo) {
      // The names listed are the ones spared. The code must be among them, or the choice would
      // empty itself.
      this.limparCampos(this.form, ['id', 'codigo', 'nomeBeneficiario']);
    }
  }

  protected get documento() {
    return documentoDoCodigo(this.form.value['codigo'], { cpf: ['80'], cnpj: ['43'] });
  }
}

/**
 * With a stored record the page edits it as the only one of its list; without one the record is
 * new and the list empty.
 */
function abrir(guardada?: object) {
  const { declaracao } = prepararCenario({ tipo: 'Doacao', item: guardada });
  Object.assign(declaracao.declaracaoCorrente!, { pagamentos: guardada ? [guardada] : [] });
  const fixture = TestBed.createComponent(DoacaoPage);
  // `false` leaves out Angular's second pass, which throws when a binding has changed since the
  // first.
  fixture.detectChanges(false);
  const pagina = fixture.componentInstance;
  // Looked up anew at each call, since a change of code may have replaced the component.
  return { fixture, pagina, campo: (nome: string) => pagina.campoComponent(nome) as CampoComponent };
}

it('takes the number that the code asks for, lets its look-up give the name, and gives back what a code held', () => {
  const { fixture, pagina, campo } = abrir();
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
  // The same code again returns early from `escolher`: no event, so nothing is emptied and 10,00
  // stays.
  expect(escolher('80')).toEqual(['999.999.999-99', true, '10,00']);
  expect(escolher('43')).toEqual(['99.999.999/9999-99', true, '']);
  expect(escolher('99')).toEqual([undefined, false, '']);
  pagina.setValue('valorPago', '99,00');
  // Each code gets back its own amount: 80 the 10,00 typed before 43 and 99 were chosen, and 99
  // its 99,00.
  expect(escolher('80')).toEqual(['999.999.999-99', true, '10,00']);
  expect(escolher('99')).toEqual([undefined, false, '99,00']);
  escolher('80');
  // Nobody has waited for the answer: Tab passes the name by all the same.
  campo('cpfCnpjBeneficiario').digitar('505.606.707-53');
  escolher('43');
  expect(escolher('80')[1]).toBe(true);
  expect(pagina.form.value['cpfCnpjBeneficiario']).toBe('505.606.707-53');
});

it('holds nothing against what a choice has emptied or brought, on a stored record either, until the user has been there', () => {
  const { fixture, pagina, campo } = abrir({ id: 'p', tipo: 'Doacao', codigo: '80' });
  const errado = () => {
    fixture.detectChanges();
    pagina.validar();
    return campo('valorPago').exibirPendencia;
  };
  expect(errado()).toBe(true);
  campo('codigo').escolher('43');
  // Both codes keep the block on the page, so this is the same component as before: being emptied
  // makes it count as new, and the error waits for a visit.
  expect(errado()).toBe(false);
  campo('valorPago').marcarComoAcessado();
  expect(errado()).toBe(true);
});

it('tells only of what a person has chosen, once the form holds it, and changes nothing after a no', async () => {
  const { fixture, pagina, campo } = abrir();
  pagina.setValue('nomeBeneficiario', 'Fundo');
  campo('codigo').escolher('80');
  expect(pagina.escolhas).toEqual([['80', '80']]);
  expect([pagina.form.value['nomeBeneficiario'], pagina.form.dirty]).toEqual(['Fundo', true]);

  // `undefined` is refused too: the default of `assumir` turns it into `false`.
  for (const resposta of [false, undefined]) {
    pagina.podeEscolher = async () => resposta;
    // The test sets a plain property of the page, so the page has to be marked for the new
    // function to reach the field.
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
    expect(await campo('codigo').escolher('43')).toBe(false);
  }
  expect([pagina.form.value['codigo'], pagina.escolhas.length]).toEqual(['80', 1]);

  // The choice of 80 had marked the field as visited. Without this reset the last check could not
  // tell whether `setValue` marks it.
  campo('codigo').marcarComoNaoAcessado();
  pagina.formControl('codigo').setValue('');
  expect([pagina.escolhas.length, campo('codigo').acessado]).toEqual([1, false]);
});

it('neither checks nor sends what does not show, and brings it back with its text', () => {
  const { fixture, pagina, campo } = abrir();
  const mudarCodigo = (codigo: string) => {
    // Goes past `escolher`, so `aoEscolher` doesn't run and no field is emptied on the way.
    pagina.setValue('codigo', codigo);
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
  };
  mudarCodigo('80');
  campo('valorPago').digitar('errado');
  const valor = pagina.formControl('valorPago');
  pagina.validar();
  expect(valor.errors).not.toBeNull();

  mudarCodigo('');
  pagina.validar();
  // The record gives '' for the hidden field while its control keeps 'errado', which is how the
  // text can come back below.
  expect([pagina.formService.registro['valorPago'], valor.errors]).toEqual(['', null]);
  mudarCodigo('80');
  expect(pagina.formService.registro['valorPago']).toBe('errado');
  // The other way out of the record: the code still shows the field, but the page takes it away.
  campo('valorPago').removed = true;
  pagina.validar();
  expect([pagina.formService.registro['valorPago'], valor.errors]).toEqual(['', null]);
  campo('valorPago').removed = false;
  expect(pagina.formService.registro['valorPago']).toBe('errado');

  // Filled by the page after its field had gone.
  mudarCodigo('');
  valor.setValue('5,00');
  // The code is still empty here, yet a value set after the field went is sent, unlike the one
  // that was hidden with it.
  expect(pagina.formService.registro['valorPago']).toBe('5,00');
  mudarCodigo('80');
  // The blank stays while typing and is cut by `deixar`.
  campo('valorPago').digitar('7,00 ');
  campo('valorPago').deixar(new Event('blur'));
  expect(valor.value).toBe('7,00');
});

it('says what became of the figures of an amount, once they have been typed', () => {
  const { fixture, campo } = abrir({ id: 'p', tipo: 'Doacao', codigo: '80' });
  const falas: string[] = [];
  TestBed.inject(NotificacaoService).falado.subscribe((texto) => falas.push(texto));
  const passar = (nome: string, texto?: string) => {
    const entrada = campo(nome).elemento.querySelector('ion-input')!;
    if (texto) {
      entrada.dispatchEvent(new CustomEvent('ionInput', { detail: { value: texto } }));
    }
    // Without a text the field is only passed through: it is left, but nothing was typed.
    entrada.dispatchEvent(new CustomEvent('ionBlur', { detail: new FocusEvent('blur') }));
    fixture.detectChanges();
  };
  passar('valorPago', '450,00');
  passar('valorPago');
  passar('nomeBeneficiario', 'ANA');
  // One message from three visits: the second typed nothing, and the third typed a name, not an
  // amount.
  expect(falas).toEqual([expect.stringMatching(/: 450,00$/)]);
});
