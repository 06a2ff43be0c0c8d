/*
 * Renders the chart over a stubbed declaration and looks for one text in each case: the balance
 * under either tax option, or the message for a declaration without records.
 */
import { TestBed } from '@angular/core/testing';

import { Declaracao } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';

import { carregarBundle } from '../../../testes/bundle';
import { ChartComponent } from './chart.component';

it.each<[string, Declaracao['opcaoTributacao'], Declaracao['rendimentos'], string]>([
  ['is left to pay of accumulated income alone', 'C', [{ tipo: 'RendimentoRRA' }], 'Saldo a pagar1.347,63'],
  ['the standard discount leaves to pay', 'S', [{ tipo: 'RendimentoRRA' }], 'Saldo a pagar900,00'],
  ['an empty declaration comes to', 'C', [], 'Nenhum valor foi informado'],
])('tells what %s', (_, opcaoTributacao, rendimentos, texto) => {
  // The tax behind the rate is 0,00 while the total is 1.347,63, so nothing is drawn and the
  // tables depend on the RendimentoRRA record alone.
  const impostoDevido = { impostoDevidoII: '0,00', totalImpostoDevido: '1.347,63' };
  const completa = { impostoPagar: '1.347,63', impostoRestituir: '0,00', calculoImposto: { impostoDevido } };
  // Differs from completa only in the amount to pay, so 900,00 proves that option 'S' reads its
  // own figures.
  const simplificada = { ...completa, impostoPagar: '900,00' };
  const declaracaoCorrente = { exercicio: 2023, opcaoTributacao, rendimentos, resumo: { completa, simplificada } };
  TestBed.configureTestingModule({ providers: [{ provide: DeclaracaoService, useValue: { declaracaoCorrente } }] });
  carregarBundle();
  const fixture = TestBed.createComponent(ChartComponent);
  fixture.detectChanges();
  expect(fixture.nativeElement.textContent).toContain(texto);
});
