/*
 * Runs a small record page with two alternative address blocks through the real form service, on a
 * declaration set up by prepararCenario. The tests type into the blocks, check, and then compare
 * three things that may differ: the field errors, the published count of faults and the stored
 * declaration. Typed values reach the stored record only through salvar, so a check of the draft
 * and one of the stored data can be told apart.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { NotificadorErrosValidacaoService } from '@services/validacao/notificador-erros-validacao.service';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import { prepararCenario } from '../../../testes/declaracao';

import { provideFicha, provideSubForm } from './ficha.providers';
import { SubFormBaseComponent } from './sub-form-base.component';
import { ZefoFormBaseComponent } from './zefo-form-base.component';

@Component({ selector: 'endereco-brasil', template: '', providers: [provideSubForm('enderecoBrasil')] })
class EnderecoBrasilComponent extends SubFormBaseComponent {}

@Component({ selector: 'endereco-exterior', template: '', providers: [provideSubForm('enderecoExterior')] })
class EnderecoExteriorComponent extends SubFormBaseComponent {}

@Component({
  selector: 'page-identificacao',
  imports: [EnderecoBrasilComponent, EnderecoExteriorComponent],
  template: `
    <endereco-brasil [createControl]="!exterior()" />
    <endereco-exterior [createControl]="exterior()" />
  `,
  providers: [provideFicha('identificacao')],
})
class IdentificacaoPage extends ZefoFormBaseComponent {
  /**
   * Feeds createControl of both blocks with opposite values, so one of them is in the form at a
   * time. It is separate from the form's own field exterior, which the test sets by itself.
   */
  readonly exterior = input(true);

  adicionarItem(): void {
    // Saves itself when it is left.
  }
}

describe('form of a single record', () => {
  it('holds the address in use, keeps the other one aside, and checks the record in its declaration', async () => {
    const { declaracao } = prepararCenario();
    const fixture = TestBed.createComponent(IdentificacaoPage);
    fixture.detectChanges();
    const pagina = fixture.componentInstance;
    expect(pagina.form.getRawValue()).toMatchObject({ naturezaOcupacao: '11', enderecoExterior: { cidade: 'Lisboa' } });

    const exterior = pagina.getSubform('enderecoExterior')!;
    exterior.formControl('cidade').setValue('');
    pagina.validar();
    expect(exterior.formControl('cidade').errors?.['erro-validacao'].texto).toBe('Informe este campo.');
    expect(pagina.estaValido()).toBe(false);

    exterior.formControl('cidade').setValue('Porto');
    pagina.formControl('exterior').setValue(false);
    // Leaves a gap in the stored foreign address. With a complete one, the later search of the
    // result could not tell whether dadosParaValidar had dropped the block.
    delete declaracao.declaracaoCorrente!.identificacao!.enderecoExterior!.logradouro;
    fixture.componentRef.setInput('exterior', false);
    fixture.detectChanges();
    // The switched block queues its own check as a microtask, which cannot run before this
    // synchronous test ends, so the check is called here.
    pagina.validar();
    expect(Object.keys(pagina.form.controls)).toContain('enderecoBrasil');
    expect(Object.keys(pagina.form.controls)).not.toContain('enderecoExterior');
    expect(pagina.getSubform('enderecoBrasil')!.formControl('cep').errors).not.toBeNull();
    expect(exterior.form.value.cidade).toBe('Porto');
    // It is stored still, and its faults are nobody's.
    const { resultado } = TestBed.inject(ValidadorDeclaracaoService).emissorResultadoValidacao.value!;
    expect(JSON.stringify(resultado)).not.toContain('enderecoExterior');
    expect(declaracao.declaracaoCorrente!.identificacao).toMatchObject({
      exterior: true,
      enderecoExterior: { cidade: 'Lisboa' },
    });

    // Nothing takes its place yet: out of sight that isn't saved.
    expect(pagina.formService.emTroca).toBe(true);

    // The client ends, and its taxpayer goes on with the record.
    const retomado = JSON.parse(JSON.stringify(pagina.formService.digitado)) as object;
    // Destroys the first page and its services: 'Porto' can reach the next page only through
    // retomado.
    TestBed.resetTestingModule();
    prepararCenario({ retomado });
    const deNovo = TestBed.createComponent(IdentificacaoPage);
    // Set before the first detectChanges, so the foreign block is never part of this form and its
    // values have to come from the blocos of retomado.
    deNovo.componentRef.setInput('exterior', false);
    deNovo.detectChanges();
    expect(deNovo.componentInstance.getSubform('enderecoExterior')!.form.value.cidade).toBe('Porto');
    // A value that the absent block does not hold under the same name counts as a real answer, and
    // that ends emTroca.
    deNovo.componentInstance.getSubform('enderecoBrasil')!.formControl('cep').setValue('70000-000');
    expect(deNovo.componentInstance.formService.emTroca).toBe(false);
  });

  it('goes on counting what is being typed when the declaration gets another taxation option', () => {
    const { declaracao } = prepararCenario();
    // Changes the stored address in place, past the form, so that stored and typed values can
    // disagree.
    const cidade = (nome: string) =>
      Object.assign(declaracao.declaracaoCorrente!.identificacao!.enderecoExterior!, { cidade: nome });
    // Stored empty and typed 'Porto' should count 0; the second half turns this round, with
    // 'Lisboa' stored, an empty field and a count of 1.
    cidade('');
    const fixture = TestBed.createComponent(IdentificacaoPage);
    fixture.detectChanges();
    const pagina = fixture.componentInstance;
    const campo = pagina.getSubform('enderecoExterior')!.formControl('cidade');
    const pendencias = () => TestBed.inject(NotificadorErrosValidacaoService).sumarioErrosValidacao!.pendencias;
    const trocarOpcao = () => {
      TestBed.inject(ValidadorDeclaracaoService).validar(declaracao.declaracaoCorrente);
      // What is stored says nothing of what is typed.
      expect(campo.errors === null).toBe(campo.value === 'Porto');
      pagina.notificacaoService.eventoItemAlterouTributacao.next('S');
    };
    campo.setValue('Porto');
    // Needed before the option changes: the service answers that event only if its last check took
    // in the draft.
    pagina.validar();
    trocarOpcao();
    expect([campo.errors, pendencias()]).toEqual([null, 0]);
    cidade('Lisboa');
    campo.setValue('');
    pagina.validar();
    trocarOpcao();
    expect(campo.errors).not.toBeNull();
    expect(pendencias()).toBe(1);
  });

  it('counts what is typed no longer when it goes, unless another page has come in its place', () => {
    prepararCenario();
    const abrir = () => {
      const fixture = TestBed.createComponent(IdentificacaoPage);
      fixture.detectChanges();
      fixture.componentInstance.getSubform('enderecoExterior')!.formControl('cidade').setValue('');
      fixture.componentInstance.validar();
      return fixture;
    };
    const pendencias = () => TestBed.inject(NotificadorErrosValidacaoService).sumarioErrosValidacao!.pendencias;
    const anterior = abrir();
    const atual = abrir();
    // The later page's check has replaced the result that this one remembers, so its destruction
    // leaves the count alone. The second destroy finds its own result still current and checks the
    // stored declaration, which has no fault.
    anterior.destroy();
    expect(pendencias()).toBe(1);
    atual.destroy();
    expect(pendencias()).toBe(0);
  });

  it('says "saved" only when it was', async () => {
    const { declaracao } = prepararCenario();
    const pagina = TestBed.createComponent(IdentificacaoPage).componentInstance;
    // Throws while the default argument of salvar is evaluated; as salvar is async, the caller
    // gets a rejection. The mock serves one call, so the next save goes through.
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockImplementationOnce(() => {
      throw new Error('recusado');
    });
    await expect(pagina.salvar()).rejects.toThrow('recusado');
    expect(pagina.notificacaoService.horaSalvamento).toBeNull();
    await pagina.salvar();
    expect(pagina.notificacaoService.horaSalvamento).toBeInstanceOf(Date);
    // The refused attempt left no entry, so the first one belongs to the second save.
    expect(declaracao.gravadas[0]).toMatchObject({ ficha: { nome: 'identificacao' }, substituir: true });
  });
});
