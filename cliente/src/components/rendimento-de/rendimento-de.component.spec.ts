import { TestBed } from '@angular/core/testing';

import { Terceiro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { Quem } from '@services/dominio/item-dominio';
import { Memoria } from '@services/formulario/memoria';
import { RegistroCampos } from '@services/formulario/registro-campos';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { ControleCampo, GrupoFicha } from '@services/validacao/controles';

import { prepararCenario } from '../../../testes/declaracao';
import { pessoasOferecidas } from './pessoas-oferecidas';
import { RendimentoDeComponent } from './rendimento-de.component';

/**
 * Ana has a CPF and Bia has none. Of the alimony recipients only Caio fits dependant "d" with the
 * letter "D": Davi differs in the letter, Enzo in the dependant.
 */
const PESSOAS = [
  { id: 'd', tipo: 'Dependente' as const, nome: 'Ana', cpf: '111.444.777-35' },
  { id: 's', tipo: 'Dependente' as const, nome: 'Bia' },
  { id: 'a', tipo: 'Alimentando' as const, nome: 'Caio', idTerceiro: 'd', alimentandoDo: 'D' },
  { id: 'b', tipo: 'Alimentando' as const, nome: 'Davi', idTerceiro: 'd', alimentandoDo: 'T' },
  { id: 'o', tipo: 'Alimentando' as const, nome: 'Enzo', idTerceiro: 's', alimentandoDo: 'D' },
];

it.each([
  [{ tipoTerceiro: 'Dependente' as const, somenteComCpf: true }, ['d']],
  [{ tipoTerceiro: 'Dependente' as const, somenteComCpf: false }, ['d', 's']],
  [{ tipoTerceiro: 'Alimentando' as const, somenteComCpf: false, idTerceiro: 'd' }, ['a']],
])('offers for %o the people %s', (criterio, ids) =>
  expect(pessoasOferecidas(PESSOAS, criterio).map(({ value }) => value)).toEqual(ids),
);

/**
 * Creating the component runs no change detection, so the hooks are called here, in Angular's own
 * order. The form service has to be set before them, because both read it.
 */
function abrir(parametros = {}) {
  prepararCenario(parametros);
  const controles = Object.fromEntries(['rendimentoDe', 'idTerceiro'].map((nome) => [nome, new ControleCampo(nome, {}, '')]));
  const form = new GrupoFicha({ id: 'rendimentoRRA' }, controles);
  const bloco = TestBed.createComponent(RendimentoDeComponent).componentInstance;
  // A real memory over the same form, since ngOnChanges settles the answer through it.
  const memoria = new Memoria(form, new RegistroCampos(form));
  bloco.formService = { form, memoria, declaracaoCorrente: { terceiros: PESSOAS } } as unknown as ZefoFormService;
  bloco.ngOnChanges();
  bloco.ngOnInit();
  return { form, bloco };
}

it('begins with the taxpayer, takes the only dependant at once, and lets go of him again', () => {
  const { form } = abrir();
  expect(form.value).toEqual({ rendimentoDe: 'T', idTerceiro: '' });
  // People without a CPF are left out by default, so Ana is the only one offered, and a single
  // person is filled in without asking.
  form.controls['rendimentoDe'].setValue('D');
  expect(form.value['idTerceiro']).toBe('d');
  form.controls['rendimentoDe'].setValue('T');
  expect(form.getRawValue()['idTerceiro']).toBe('');
});

it.each([
  ['s', 'D'],
  ['a', 'A'],
])('stays with the person %s for whom the page was opened', (idTerceiro, rendimentoDe) => {
  // Bia is kept although she lacks a CPF and is not offered: the given person is looked up among
  // all people. Caio's type turns the answer into "A".
  expect(abrir({ idTerceiro }).form.getRawValue()).toEqual({ rendimentoDe, idTerceiro });
});

it('takes another person while the record can’t be that one’s', () => {
  const { form, bloco } = abrir();
  form.controls['rendimentoDe'].setValue('D');
  const para = (...quem: Quem[]) => {
    bloco.quem = quem;
    bloco.ngOnChanges();
    return form.getRawValue();
  };
  expect(para('T', 'D', 'A')).toEqual({ rendimentoDe: 'D', idTerceiro: 'd' });
  // "D" is no longer allowed, so the first allowed answer, "A", is taken. No recipient here has a
  // CPF, so nobody is offered and the person is emptied.
  expect(para('A')).toEqual({ rendimentoDe: 'A', idTerceiro: '' });
  form.controls['idTerceiro'].setValue('a');
  // "T" comes first, yet the former answer "D" returns, and Ana with it.
  expect(para('T', 'D')).toEqual({ rendimentoDe: 'D', idTerceiro: 'd' });
});

it('sends nobody to declare a child again who only lacks a CPF', () => {
  const { form, bloco } = abrir();
  const avisar = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirAlertaRapido');
  form.controls['rendimentoDe'].setValue('D');
  const pedido = (terceiros: Terceiro[]) => {
    bloco.formService.declaracaoCorrente!.terceiros = terceiros;
    bloco['pedirCadastro']();
    return avisar.mock.lastCall![0];
  };
  expect(pedido([])).toContain('Novo Dependente');
  // Bia is already a dependant, so the text about the missing CPF comes instead of the one that
  // names the button.
  expect(pedido([PESSOAS[1]])).not.toContain('Novo Dependente');
});

it('offers a person who was added without an answer, and no longer who was deleted elsewhere', () => {
  const { form, bloco } = abrir();
  form.controls['rendimentoDe'].setValue('D');
  const ana = form.controls['idTerceiro'].value;
  const eva = { id: 'e', tipo: 'Dependente', nome: 'Eva', cpf: '390.533.447-05' } as const;
  const recarregar = (terceiros: Terceiro[]) => {
    bloco.formService.declaracaoCorrente!.terceiros = terceiros;
    TestBed.inject(DeclaracaoService).subjectRecarregar.next();
    return [bloco['pessoas'].map(({ label }) => label), form.controls['idTerceiro'].value];
  };
  // Ana stays chosen although there are two to choose from now.
  expect(recarregar([...PESSOAS, eva])).toEqual([['Ana', 'Eva'], ana]);
  // Eva is the only one left but is not taken: a reload only lets go of whoever is gone, and a
  // single person is filled in when the answer changes.
  expect(recarregar([eva])).toEqual([['Eva'], '']);
  // Deleted while this was not on the screen.
  form.controls['idTerceiro'].setValue(ana);
  bloco.ngOnInit();
  expect(form.controls['idTerceiro'].value).toBe('');
});
