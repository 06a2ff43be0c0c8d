/*
 * Tests how the Brazilian address follows its postcode: when a lookup is made, what its answer or
 * failure does to the other fields, and what gets saved meanwhile. Each test opens a small page
 * around the component through abrir, with a given stored address. The lookup is a subject that
 * the test answers or fails by hand, so it can act while the answer is still on its way. Two lists
 * tell the outcome: the postcodes asked for and the records saved.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { Registro } from '@services/declaracao/declaracao';
import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { EnderecoRestService } from '@services/dominio/endereco-rest.service';
import { FichaUnicaBasePage } from '@services/formulario/ficha-unica-base.page';
import { provideFicha } from '@services/formulario/ficha.providers';

import { prepararCenario } from '../../../testes/declaracao';
import { EnderecoBrasilComponent } from './endereco-brasil.component';

@Component({
  selector: 'page-endereco',
  imports: [EnderecoBrasilComponent],
  providers: [provideFicha('identificacao')],
  template: '<endereco-brasil [createControl]="true" />',
})
class EnderecoPage extends FichaUnicaBasePage {}

const PAULISTA = { logradouro: 'Avenida Paulista', bairro: 'Bela Vista', siglaUF: 'SP', nomeMunicipio: 'São Paulo' };
/**
 * An answer of the lookup, not a stored address: the street comes as nomeLogradouro and is
 * expected in the record as logradouro.
 */
const BRASILIA = { nomeLogradouro: 'Esplanada', bairro: 'Zona Cívica', siglaUF: 'DF', nomeMunicipio: 'Brasília' };
/**
 * What the fields hold once the former address has been cleared; empty strings, not missing
 * fields.
 */
const SEM_ENDERECO = { logradouro: '', bairro: '', siglaUF: '', nomeMunicipio: '' };

/**
 * The address must be in the declaration before the page is created, because the form starts from
 * it. All lookups of a test share one subject, so an error ends it for later ones too.
 */
function abrir(enderecoBrasil: Registro) {
  const saida = new Subject<void>();
  const perguntas: string[] = [];
  const resposta = new Subject<object>();
  const obterLogradouroPorCep = (cep: string) => {
    perguntas.push(cep);
    return resposta;
  };
  const { declaracao } = prepararCenario({}, [
    { provide: ForaDaTela, useValue: { saida } },
    { provide: EnderecoRestService, useValue: { obterLogradouroPorCep } },
  ]);
  Object.assign(declaracao.declaracaoCorrente!.identificacao!, { exterior: false, enderecoBrasil });
  const fixture = TestBed.createComponent(EnderecoPage);
  fixture.detectChanges(false);
  const pagina = fixture.componentInstance;
  // Reads the latest save at each call, and gives undefined as long as nothing has been saved.
  const gravado = () => (declaracao.gravadas.at(-1)?.ficha.conteudo as Registro | undefined)?.['enderecoBrasil'];
  // A short real wait for pending work to settle, used where there is no visible change that
  // waitFor could watch for.
  const pausa = () => new Promise((resolve) => setTimeout(resolve, 5));
  return { pagina, cep: pagina.campoComponent('cep') as CampoComponent, saida, perguntas, resposta, gravado, pausa };
}

// Leaving the screen must save at once, without waiting for the lookup. The new postcode and the
// number 7 are kept, but the street of the old postcode must not be stored beside the new one.
it.each(['typed', 'looked up'])('stores no former address with a postcode that is still being %s', async (situacao) => {
  const { pagina, cep, saida, perguntas, resposta, gravado } = abrir({ cep: '01310-100', numero: '7', ...PAULISTA });
  cep.digitar('70000-000');
  if (situacao === 'looked up') {
    // Its last digit has asked already.
    await vi.waitFor(() => expect(perguntas).toEqual(['70000-000']));
    // Leaving the field while the lookup runs must not ask a second time.
    cep.deixar(new Event('blur'));
    await vi.waitFor(() => expect(perguntas).toEqual(['70000-000']));
  }
  saida.next();
  await vi.waitFor(() => expect(gravado()).toMatchObject({ cep: '70000-000', numero: '7', ...SEM_ENDERECO }));
  if (situacao === 'looked up') {
    // The answer comes after that first save, so it has to cause another one, after which the form
    // counts as unchanged.
    resposta.next(BRASILIA);
    await vi.waitFor(() => expect(gravado()).toMatchObject({ cep: '70000-000', logradouro: 'Esplanada', siglaUF: 'DF' }));
    await vi.waitFor(() => expect(pagina.isFormAlterado()).toBe(false));
  }
});

// Nothing is typed or left here: opening a record that has a postcode but an empty address is
// enough to start the lookup.
it('asks again for the address that was on its way when the client ended, and saves it', async () => {
  const { pagina, perguntas, resposta, gravado } = abrir({ cep: '70000-000', numero: '7', ...SEM_ENDERECO });
  await vi.waitFor(() => expect(perguntas).toEqual(['70000-000']));
  resposta.next(BRASILIA);
  await expect(pagina.podeSair()).resolves.toBe(true);
  expect(gravado()).toMatchObject({ cep: '70000-000', nomeMunicipio: 'Brasília' });
});

// State and town are missing, so leaving the unchanged postcode asks again. The answer fills only
// the gap: its Esplanada does not replace Quadra 7.
it('saves the town that comes only when the same postcode is looked up again, beside the street that somebody typed', async () => {
  const semCidade = { cep: '70000-000', numero: '7', logradouro: 'Quadra 7', bairro: 'Asa Sul' };
  const { pagina, cep, perguntas, resposta, gravado, pausa } = abrir(semCidade);
  // Called by hand, as no Ionic outlet is there to run the page's lifecycle.
  pagina.ionViewDidEnter();
  cep.deixar(new Event('blur'));
  await vi.waitFor(() => expect(perguntas).toEqual(['70000-000']));
  resposta.next(BRASILIA);
  await pausa();
  await expect(pagina.podeSair()).resolves.toBe(true);
  expect(gravado()).toMatchObject({ logradouro: 'Quadra 7', bairro: 'Asa Sul', nomeMunicipio: 'Brasília' });
});

// A failed lookup with status 500 still clears the old address and does not keep the user on the
// page. The district set after the failure survives into the save.
it('leaves the former street behind where the new postcode could not be looked up, but nothing typed since', async () => {
  const { pagina, cep, perguntas, resposta, gravado, pausa } = abrir({ cep: '01310-100', numero: '7', ...PAULISTA });
  cep.digitar('70000-000');
  cep.deixar(new Event('blur'));
  await vi.waitFor(() => expect(perguntas).toEqual(['70000-000']));
  resposta.error(new HttpErrorResponse({ status: 500 }));
  await pausa();
  pagina.preencherFormulario({ enderecoBrasil: { bairro: 'Asa Sul' } });
  await expect(pagina.podeSair()).resolves.toBe(true);
  // The district stands after the spread so that it overrides the empty one there.
  expect(gravado()).toMatchObject({ cep: '70000-000', numero: '7', ...SEM_ENDERECO, bairro: 'Asa Sul' });
});

// The unknown postcode 35995-001 is asked for once. Going back to the stored 35995-000 brings the
// old street back without another question, so the count stays at one.
it('keeps the street of a town without streets when a slip in its postcode is put right', async () => {
  const { pagina, cep, perguntas, resposta, pausa } = abrir({ cep: '35995-000', codigoMunicipio: '7107', ...PAULISTA });
  cep.digitar('35995-001');
  cep.deixar(new Event('blur'));
  await vi.waitFor(() => expect(perguntas).toEqual(['35995-001']));
  resposta.error(new HttpErrorResponse({ status: 404 }));
  await pausa();
  cep.digitar('35995-000');
  cep.deixar(new Event('blur'));
  await pausa();
  expect([perguntas.length, pagina.formService.registro['enderecoBrasil']]).toMatchObject([1, PAULISTA]);
});

it('waits for nothing more once the field is left in which a postcode was read to be unknown', async () => {
  const { cep, perguntas, resposta, pausa } = abrir({ cep: '', ...SEM_ENDERECO });
  // Makes the element focusable, so that the 404 arrives while the cursor is still in the field.
  cep.elemento.tabIndex = 0;
  cep.elemento.focus();
  cep.digitar('99999-001');
  await vi.waitFor(() => expect(perguntas).toEqual(['99999-001']));
  resposta.error(new HttpErrorResponse({ status: 404 }));
  await pausa();
  cep.deixar(new Event('blur'));
  await pausa();
  // Leaving the field neither repeats the question nor keeps a lookup pending, although the
  // postcode stays unknown.
  expect([perguntas.length, cep.consultaPendente]).toEqual([1, false]);
});

// The answer holds only state and town. The street typed beforehand stays because the user changed
// it, while the district, still that of the old postcode, is emptied.
it('keeps a street that was typed before the postcode of a town without streets, and none of the former town', async () => {
  const { pagina, cep, perguntas, resposta, pausa } = abrir({ cep: '01310-100', numero: '7', ...PAULISTA });
  (pagina.campoComponent('logradouro') as CampoComponent).digitar('Rua da Igreja');
  cep.digitar('35995-000');
  cep.deixar(new Event('blur'));
  await vi.waitFor(() => expect(perguntas).toEqual(['35995-000']));
  resposta.next({ siglaUF: 'MG', nomeMunicipio: 'Rio Piracicaba' });
  await pausa();
  expect(pagina.formService.registro['enderecoBrasil']).toMatchObject({ logradouro: 'Rua da Igreja', bairro: '', siglaUF: 'MG' });
});

// The counterpart to the record that asks on opening: with street, district, state and town
// present, no lookup starts and the form stays unchanged.
it('leaves an address alone that is complete', async () => {
  const { pagina, perguntas, pausa } = abrir({ cep: '01310-100', ...PAULISTA });
  await pausa();
  expect([perguntas, pagina.isFormAlterado()]).toEqual([[], false]);
});
