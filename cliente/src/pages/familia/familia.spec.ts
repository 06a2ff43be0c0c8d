/*
 * Runs the three family pages against a prepared declaration and checks what they ask, save and
 * open next. Most cases go through abrir, which replaces the CPF service, the questions and the
 * messages, then creates the page and tries to enter it. A case changes the declaration through a
 * callback before the page exists, fills the form, saves with adicionarItem and looks at the
 * recorded calls. The last table tests respostaSobreConjuge alone, without a page.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, of, throwError } from 'rxjs';

import { respostaSobreConjuge } from '@services/declaracao/conjuge';
import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { CpfRestService } from '@services/dominio/cpf-rest.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { ErroRest } from '@services/rest/erro-rest';

import { prepararCenario } from '../../../testes/declaracao';
import { AlimentandoPage } from './alimentando.page';
import { ConjugePage } from './conjuge.page';
import { DependentePage } from './dependente.page';
import { FamiliarBasePage } from './familiar-base.page';

const pessoa = { nome: 'Caio Souza', cpf: '153.509.460-56' };

/**
 * The spread of cpfs comes last, so a case can replace the delivery answer or add other methods of
 * the CPF service.
 */
async function abrir(classe: Type<FamiliarBasePage>, parametros: Registro, mudar?: (declaracao: Declaracao) => void, cpfs = {}) {
  const entrega = vi.fn(() => of({ transmitida: false }));
  const cenario = prepararCenario(parametros, [
    { provide: CpfRestService, useValue: { obterCpfDeclaracaoTransmitida: entrega, ...cpfs } },
  ]);
  // Has to happen before the component is created, so that the page finds the changed declaration
  // from the start.
  mudar?.(cenario.declaracao.declaracaoCorrente!);
  const notificacao = TestBed.inject(NotificacaoService);
  // By default the question is closed without an answer; cases that need a yes or a no set it
  // themselves.
  const perguntar = vi.spyOn(notificacao, 'perguntar').mockResolvedValue(undefined);
  // onDescartado is already resolved, so code that waits for the message to be dismissed goes on
  // at once.
  const mensagem = vi.spyOn(notificacao, 'exibirMensagem').mockReturnValue({ onDescartado: Promise.resolve('') } as never);
  const fixture = TestBed.createComponent(classe);
  // Called before the first change detection, so entry is decided before ngOnInit runs. The false
  // below skips Angular's second, checking pass.
  const entrou = await fixture.componentInstance.podeEntrar();
  fixture.detectChanges(false);
  return { ...cenario, entrega, perguntar, mensagem, pagina: fixture.componentInstance, entrou };
}

it('deletes what points to a dependant only in the edit in which the taxpayer says so', async () => {
  const { pagina, perguntar, declaracao } = await abrir(DependentePage, { item: { id: 'b', tipo: 'Dependente' } }, (d) => {
    d.pagamentos = [{ id: 'p', tipo: 'Pagamento', codigo: '21', idTerceiro: 'b' }];
  });
  const gravar = vi.spyOn(declaracao, 'atualizarFichaDeclaracao');
  const cpf = pagina.formControl('cpf').value;
  // Another CPF means another person, and a payment points to the old one, so saving raises the
  // question. Left unanswered, it stops the save.
  pagina.preencherFormulario({ cpf: '153.509.460-56' });
  await pagina.adicionarItem();
  expect(gravar).not.toHaveBeenCalled();

  // Now the taxpayer chooses to delete, but the server refuses the save, so the form stays open
  // with that choice already made.
  perguntar.mockResolvedValueOnce(false);
  gravar.mockReturnValueOnce(throwError(() => new ErroRest(400, '', 'recusado')));
  await pagina.adicionarItem();
  // The same child, whose name was misspelt.
  pagina.preencherFormulario({ cpf, nome: 'Bia Sousa' });
  await pagina.adicionarItem();
  // Three saves, two questions: with the CPF restored, a new name is a mere correction. The flag
  // goes from false to undefined, which shows that the earlier choice to delete does not carry
  // over.
  expect(perguntar).toHaveBeenCalledTimes(2);
  expect(gravar.mock.calls.map(([{ conteudo }]) => (conteudo as Registro)['manterItensVinculados'])).toEqual([false, undefined]);
});

// With no former CPF, the birth date proves the identity. It is unchanged, so neither the first
// CPF nor the longer name raises a question, although a payment is linked.
it('takes a child for the same when it gets its first CPF, and with that the name that the registry has', async () => {
  const dataNascimento = '14/06/2012';
  const { pagina, perguntar, declaracao } = await abrir(DependentePage, { item: { id: 'b', tipo: 'Dependente' } }, (d) => {
    Object.assign(
      d.terceiros!.find(({ id }) => id === 'b')!,
      { cpf: '', nome: 'Bia', dataNascimento },
    );
    d.pagamentos = [{ id: 'p', tipo: 'Pagamento', codigo: '01', idTerceiro: 'b' }];
  });
  const gravar = vi.spyOn(declaracao, 'atualizarFichaDeclaracao');
  pagina.preencherFormulario({ cpf: '153.509.460-56', nome: 'Beatriz Sousa Lima', dataNascimento });
  await pagina.adicionarItem();
  expect(perguntar).not.toHaveBeenCalled();
  expect(gravar).toHaveBeenCalledOnce();
});

it('asks the registry anew about a number that its former answer refuses; that one stands until another comes', async () => {
  // Stored as already delivered elsewhere, which makes the record invalid until a new answer says
  // otherwise.
  const filho = { ...pessoa, id: 'f', tipo: 'Dependente', codigo: '21', dataNascimento: '01/02/2012', isValidTrasnmitido: true };
  // Each visit needs its own module, as both run within one test. The second validar must not ask
  // again: one call in total, and the form stays untouched although the flag may have changed.
  const visita = async (resposta: Observable<object>, entregou: boolean) => {
    TestBed.resetTestingModule();
    const obterCpf = vi.fn(() => resposta);
    const { pagina } = await abrir(DependentePage, { item: filho }, (d) => d.terceiros!.push(filho as never), { obterCpf });
    pagina.validar();
    await vi.waitFor(() => expect(obterCpf).toHaveBeenCalled());
    await vi.waitFor(() => expect(pagina.formService.registro['isValidTrasnmitido']).toBe(entregou));
    pagina.validar();
    expect([pagina.estaValido(), pagina.form.dirty, obterCpf.mock.calls.length]).toEqual([!entregou, false, 1]);
  };
  // A failed request leaves the refusal standing, so the page stays invalid; the real answer below
  // lifts it.
  await visita(
    throwError(() => new ErroRest(500, '', '')),
    true,
  );
  await visita(of({ nome: 'Caio Souza', situacaoCadastral: '0', hash: 'a' }), false);
});

// Nothing is typed here: the values handed over count as a change by themselves.
it('gives up nobody without a question who was said to depend on the taxpayer', async () => {
  const { pagina } = await abrir(DependentePage, { tipo: 'Dependente', valoresIniciais: { ...pessoa, codigo: '11' } });
  expect(pagina.isFormAlterado()).toBe(true);
});

it('hands a new person to the page that waits for him', async () => {
  const terceiroIncluidoCallback = vi.fn();
  const { pagina, pilha } = await abrir(DependentePage, { tipo: 'Dependente', terceiroIncluidoCallback });
  pagina.preencherFormulario({ ...pessoa, codigo: '21', dataNascimento: '01/02/2012' });
  await pagina.adicionarItem();
  // The callback gets the new record's id and the CPF with its mask. The page then pops back to
  // the waiting one instead of setting a new root.
  expect(terceiroIncluidoCallback).toHaveBeenCalledWith('novo-1', pessoa.cpf);
  expect([pilha.pop.mock.calls.length, pilha.setRoot.mock.calls.length]).toEqual([1, 0]);
});

// The record comes without an answer about residence, so the true can only stem from the default
// in preencherDados.
it('takes an alimony recipient for a resident where nobody can say otherwise', async () => {
  const { pagina } = await abrir(AlimentandoPage, { item: { id: 'a' } }, (d) =>
    d.terceiros!.push({ id: 'a', tipo: 'Alimentando' }),
  );
  expect(pagina.formControl('residenteBrasil').value).toBe(true);
});

describe('spouse', () => {
  it('is the only one', async () => {
    // A spouse is already there, so entry is refused and the message names the reason.
    const jaExiste = (d: Declaracao) => d.terceiros!.push({ id: 'c', tipo: 'Conjuge' });
    const { entrou, mensagem } = await abrir(ConjugePage, { tipo: 'Conjuge' }, jaExiste);
    expect([entrou, mensagem.mock.calls]).toEqual([false, [['conjuge.tipo.tipoUnicoNaLista']]]);
  });

  // The columns are the title, the answer about a delivery, the code given to the first person in
  // the declaration and the number of pages pushed. In the last row the delivery would allow the
  // offer, so only code 11 prevents it.
  it.each([
    ['offered', of({ transmitida: false }), '21', 1],
    ['not offered after a delivery of his own', of({ transmitida: true }), '21', 0],
    ['not offered while nobody knows of one', throwError(() => new ErroRest(500, '', '')), '21', 0],
    ['not offered twice', of({ transmitida: false }), '11', 0],
  ])('is %s as a dependant', async (_caso, resposta, codigo, vezes) => {
    const { pagina, pilha, entrega, perguntar, mensagem } = await abrir(ConjugePage, { tipo: 'Conjuge' }, (d) => {
      d.terceiros![0].codigo = codigo;
    });
    entrega.mockReturnValue(resposta);
    // Agreed to in all rows, so a missing push means that the offer was not made, not that it was
    // declined.
    perguntar.mockResolvedValue(true);
    pagina.preencherFormulario({ ...pessoa, anoObito: '2015', situacaoCadastral: '0' });
    await pagina.adicionarItem();
    expect(pilha.setRoot.mock.lastCall![0]).toBe('TerceirosPage');
    expect(pilha.push).toHaveBeenCalledTimes(vezes);
    // Another person is declared as the spouse who depends on the taxpayer.
    expect(mensagem).toHaveBeenCalledTimes(codigo === '11' ? 1 : 0);
    if (vezes) {
      const valoresIniciais = expect.objectContaining({ ...pessoa, codigo: '11', id: '', anoObito: '2015' });
      expect(pilha.push).toHaveBeenCalledWith('DependentePage', expect.objectContaining({ valoresIniciais }));
      // Vitest numbers calls across all mocks, so the two orders can be compared: the question
      // comes before the root changes.
      const [perguntou, saiu] = [perguntar, pilha.setRoot].map(({ mock }) => mock.invocationCallOrder[0]);
      expect(perguntou, 'over the page that was saved').toBeLessThan(saiu);
    }
  });
});

// The first two columns make up the declaration, the third is the answer that the text must name.
// A yes without a spouse and a no with one are contradictions, also when the spouse appears as a
// dependant with code 11. The last two rows expect no text.
it.each([
  [true, [], '"Sim"'],
  [false, [{ tipo: 'Conjuge' }], '"Não"'],
  [false, [{ tipo: 'Dependente', codigo: '11' }], '"Não"'],
  [true, [{ tipo: 'Conjuge' }], ''],
  [undefined, [{ tipo: 'Conjuge' }], ''],
])('sees whether the answer %s about a spouse fits %j', (possuiConjuge, terceiros, resposta) => {
  const texto = respostaSobreConjuge({ identificacao: { possuiConjuge }, terceiros } as unknown as Declaracao) ?? '';
  expect([texto === '', texto.includes(resposta)]).toEqual([resposta === '', true]);
});
