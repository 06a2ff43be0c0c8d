import { TestBed } from '@angular/core/testing';

import { Declaracao } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';

import { ChartComponent } from './chart.component';

it.each<[string, Declaracao['rendimentos'], string]>([
  ['is left to pay of accumulated income alone', [{ tipo: 'RendimentoRRA' }], 'Saldo a pagar1.347,63'],
  ['an empty declaration comes to', [], 'Nenhum valor foi informado'],
])('tells what %s', (_, rendimentos, texto) => {
  const impostoDevido = { impostoDevidoII: '0,00', totalImpostoDevido: '1.347,63' };
  const completa = { impostoPagar: '1.347,63', impostoRestituir: '0,00', calculoImposto: { impostoDevido } };
  const declaracaoCorrente = { opcaoTributacao: 'C', rendimentos, resumo: { completa } };
  TestBed.configureTestingModule({ providers: [{ provide: DeclaracaoService, useValue: { declaracaoCorrente } }] });
  const fixture = TestBed.createComponent(ChartComponent);
  fixture.detectChanges();
  expect(fixture.nativeElement.textContent).toContain(texto);
});
