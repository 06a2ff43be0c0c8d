/*
 * Saves a salary through the income form and checks which quick alert follows. Each row changes
 * the base salary and may put another income into the declaration beforehand. The row's first
 * value is a fragment that the one alert must contain, or undefined when no alert may appear.
 */
import { TestBed } from '@angular/core/testing';

import { Registro } from '@services/declaracao/declaracao';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { RendimentoPJPage } from './rendimento-pj.page';

const salario = {
  rendimentoDe: 'T',
  cpfCnpjFontePagadora: '11.444.777/0001-61',
  nomeFontePagadora: 'FUNDACAO',
  rendimentoRecebidoPJ: '60.000,00',
  impostoRetido: '5.000,00',
};
const guardado = { tipo: 'RendimentoPJ', id: 'x', ...salario };

// One cent more in both amounts still counts as similar while the payer's number is the same; with
// that number empty, an income one cent apart raises nothing.
it.each<[string | undefined, Registro, Registro?]>([
  [undefined, {}],
  ['o imposto e a previdência são maiores', { impostoRetido: '500.000,00' }],
  ['sem IR na fonte', { impostoRetido: '' }],
  ['rendimentos parecidos', {}, { ...guardado, rendimentoDe: 'D', idTerceiro: 'a' }],
  ['rendimentos parecidos', {}, { ...guardado, rendimentoRecebidoPJ: '60.000,01', impostoRetido: '5.000,01' }],
  [undefined, {}, { ...guardado, rendimentoRecebidoPJ: '60.000,01', cpfCnpjFontePagadora: '' }],
])('asks to look again at a saved salary: %s', async (aviso, valores, outro) => {
  const { declaracao } = prepararCenario({
    tipo: 'RendimentoPJ',
    viewCtrl: { component: 'RendimentosPage' },
  });
  declaracao.obterLista('rendimentos').push(...(outro ? [outro] : []));
  const avisar = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirAlertaRapido').mockReturnValue(undefined as never);
  const fixture = TestBed.createComponent(RendimentoPJPage);
  fixture.detectChanges(false);
  fixture.componentInstance.preencherFormulario({ ...salario, ...valores });
  await fixture.componentInstance.adicionarItem();
  // The alert doesn't hold back the saving: one record is stored in every row, with or without it.
  expect(declaracao.gravadas).toHaveLength(1);
  expect(avisar.mock.calls.map(([texto]) => texto)).toEqual(aviso ? [expect.stringContaining(aviso)] : []);
});
