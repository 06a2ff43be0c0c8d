/*
 * Guards stored records against losing data when somebody opens one and saves it untouched. For
 * each record the page is found by its type, created over a sample declaration and told to save;
 * what the declaration stub recorded is then compared with the original. Further cases alter a
 * record first, to reach fields that the page does not ask for or an answer it cannot accept.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { NomeLista, Registro } from '@services/declaracao/declaracao';
import { tiposDaLista } from '@services/declaracao/tipos-registro';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { TABELA_PAGINAS } from '@services/navegacao/pagina';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { removeEmptyStrings } from '@services/texto/texto';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { exemplo, exercicios } from '../../testes/bundle';
import { prepararCenario } from '../../testes/declaracao';
import { tabelasDo } from '../../testes/servidor';
import { PAGINAS } from './tabela-paginas';

const LISTAS = ['terceiros', 'rendimentos', 'pagamentos', 'bens'] as const;

/** Opens a stored record on its page and presses "Salvar"; gives what is sent, if anything. */
async function salvarSemMudar(exercicio: number, lista: NomeLista, registro: Registro): Promise<Registro | undefined> {
  // The page depends on the record's type and on the year. This lookup already uses the injector,
  // which must be reset below before the scenario can configure its own.
  const { page } = tiposDaLista(lista, exercicio, TestBed.inject(VigiloValidator))[registro.tipo!];
  const classe = (await PAGINAS[page].carregar()) as Type<FormItemBasePage>;
  TestBed.resetTestingModule();
  const { declaracao } = prepararCenario({ item: registro, viewCtrl: { component: 'ListaPage' } }, [
    { provide: TABELA_PAGINAS, useValue: PAGINAS },
  ]);
  const amostra = exemplo(exercicio);
  // The declaration has to hold the same version of the record as the page, also where a test has
  // altered it.
  amostra[lista] = (amostra[lista] as Registro[]).map((outro) => (outro.id === registro.id ? registro : outro));
  Object.assign(declaracao.declaracaoCorrente!, amostra, { exercicio });
  TestBed.inject(DominioRestService).usar(tabelasDo(exercicio));
  // Whatever the page asks is answered with yes, so no open question holds up the saving.
  vi.spyOn(TestBed.inject(NotificacaoService), 'perguntar').mockResolvedValue(true);
  const fixture = TestBed.createComponent(classe);
  fixture.detectChanges(false);
  await fixture.componentInstance.adicionarItem();
  // Nothing recorded leaves `gravada` undefined, and that is what the caller gets: the sign that
  // the page refused to save.
  const [gravada] = declaracao.gravadas;
  return gravada && removeEmptyStrings(gravada.ficha.conteudo as Registro);
}

it.each(exercicios)('a record of %i that is saved without a change loses nothing', async (exercicio) => {
  for (const lista of LISTAS) {
    // The months of a person have a page of their own.
    const registros = (exemplo(exercicio)[lista] as Registro[]).filter(({ tipo }) => tipo !== 'RendimentoPF');
    for (const registro of registros) {
      // The page works on a clone, so a change made in place cannot reach the expected record too.
      // `toMatchObject` allows the page to add fields, but each stored one must come back with its
      // value.
      expect(await salvarSemMudar(exercicio, lista, structuredClone(registro))).toMatchObject(registro);
    }
  }
});

it.each<[string, NomeLista, string, Registro]>([
  ['a trading code, where nobody answered whether there is trade', 'bens', 'b6', { negociadosEmBolsa: undefined }],
  ['payer and amount with a code that the page knows no fields for', 'rendimentos', 'r7', { codigo: '98' }],
])('what was never asked stays: %s', async (_, lista, id, mudanca) => {
  const registro = (exemplo(2023)[lista] as Registro[]).find((outro) => outro.id === id)!;
  Object.assign(registro, mudanca);
  // The trip through JSON drops keys whose value is undefined, such as `negociadosEmBolsa` in the
  // first case. Otherwise the comparison would demand that key in what was saved.
  expect(await salvarSemMudar(2023, lista, structuredClone(registro))).toMatchObject(JSON.parse(JSON.stringify(registro)));
});

it('asks for the country that nobody knows before the address of a property goes', async () => {
  const [casa] = exemplo(2023)['bens'] as Registro[];
  // The spread alters a copy of the first property, with a country code that the page must not
  // accept. Undefined means that nothing was recorded, so the stored address is still there.
  expect(await salvarSemMudar(2023, 'bens', { ...casa, paisLocalizacao: '999' })).toBeUndefined();
});
