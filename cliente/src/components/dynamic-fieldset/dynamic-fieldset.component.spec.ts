/*
 * Puts a small item page around the dynamic fieldset and follows one record while its code
 * changes. The code picks an entry of BLOCOS, the page hands it on at every check, and the
 * fieldset creates or removes the block, whose values the test reads from the form. The steps
 * build on each other, so their order matters.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { DynamicFieldsetConfig } from '@services/formulario/dynamic-fieldset-config';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FieldsetBaseComponent } from '@services/formulario/fieldset-base.component';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { ErroValidacao } from '@services/validacao/erro-validacao';
import { NotificadorErrosValidacaoService } from '@services/validacao/notificador-erros-validacao.service';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { DynamicFieldsetComponent } from './dynamic-fieldset.component';

/**
 * The blocks are empty because only their classes count: the fieldset compares those to tell
 * whether the block has changed.
 */
@Component({ selector: 'bloco-brasil', template: '' })
class BlocoBrasilComponent extends FieldsetBaseComponent {}

@Component({ selector: 'bloco-exterior', template: '' })
class BlocoExteriorComponent extends FieldsetBaseComponent {}

/**
 * Both blocks use the same nomeCampo, so one takes the other's place in the form, with the fields
 * of its own schema.
 */
const BLOCOS: Record<string, Omit<DynamicFieldsetConfig, 'formItemPage'>> = {
  '11': { component: BlocoBrasilComponent, subForm: { schema: 'enderecoBrasil', nomeCampo: 'dadosComplementares' } },
  '21': { component: BlocoExteriorComponent, subForm: { schema: 'enderecoExterior', nomeCampo: 'dadosComplementares' } },
};

@Component({
  selector: 'page-bem',
  imports: [DynamicFieldsetComponent],
  providers: [provideFicha('dependente', 'terceiros')],
  template: `
    @if (form.value.codigo) {
      <zefo-dynamic-fieldset [fieldsetConfig]="getDynamicFieldSetConfig()" />
    }
  `,
})
class BemPage extends FormItemBasePage {
  /**
   * Returns a new object at every check, so the block can survive only because its class is
   * compared, not the config. An unlisted code gives null, which means no block.
   */
  override getDynamicFieldSetConfig(): DynamicFieldsetConfig | null {
    const bloco = BLOCOS[this.form.value.codigo];
    return bloco ? { ...bloco, formItemPage: this } : null;
  }
}

it('shows the block of the chosen code, filled for the stored one, and keeps what is typed while it stays', async () => {
  const { declaracao } = prepararCenario({ item: { id: 'a' }, indiceItem: 0 });
  // The stored values must be there before the page is created, as the first block is filled from
  // them.
  Object.assign(declaracao.declaracaoCorrente!.terceiros![0], { codigo: '11', dadosComplementares: { bairro: 'Centro' } });
  const fixture = TestBed.createComponent(BemPage);
  const { form } = fixture.componentInstance;
  const bloco = () => form.getRawValue().dadosComplementares;
  const escolher = (codigo: string) => {
    form.get('codigo')!.setValue(codigo);
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
  };
  fixture.detectChanges();
  fixture.componentInstance.ionViewDidEnter();
  expect(bloco().bairro).toBe('Centro');

  form.get('dadosComplementares.bairro')!.setValue('Lapa');
  escolher('11');
  expect(bloco().bairro).toBe('Lapa');

  // The data path ends in x, which is no field of the block. The error is expected at cep, which
  // only the schema path names.
  const erro = { keyword: 'format', dataPath: '.terceiros[0].x', schemaPath: 'enderecoBrasil-2018/properties/cep/format' };
  const noCep = Object.assign(new ErroValidacao(erro.dataPath, erro), {
    mensagem: { texto: 'CEP inválido.', tipo: 'pendencia' as const, prioridade: 1 },
  });
  const notificador = TestBed.inject(NotificadorErrosValidacaoService);
  vi.spyOn(TestBed.inject(ValidadorDeclaracaoService), 'validar').mockImplementationOnce(() =>
    notificador.emitirErroValidacao(noCep),
  );
  fixture.componentInstance.validar();
  expect(form.get('dadosComplementares.cep')!.errors?.['erro-validacao'].texto).toBe('CEP inválido.');

  const validar = vi.spyOn(fixture.componentInstance.formService, 'processarValidacao');
  escolher('21');
  // The validation after a change of block is put off, so the test waits for it and expects
  // exactly one.
  await vi.waitFor(() => expect(validar).toHaveBeenCalledTimes(1));
  expect([bloco().bairro, Object.keys(bloco()).includes('codigoPostal')]).toEqual(['', true]);
  // No block is listed for '51', so the whole group leaves the form.
  escolher('51');
  expect(bloco()).toBeUndefined();
  // An empty code removes the fieldset itself. Even so, '11' brings back the typed Lapa, not the
  // stored Centro, and '21' doesn't inherit it.
  escolher('');
  escolher('11');
  expect(bloco().bairro).toBe('Lapa');
  escolher('21');
  expect(bloco().bairro).toBe('');
});
