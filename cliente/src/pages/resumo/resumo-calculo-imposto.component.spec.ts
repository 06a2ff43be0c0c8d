/*
 * Draws the tax calculation three times with the same component, giving the stub a new declaration
 * each time, and compares the title and row labels of the first resumo-quadro.
 */
import { TestBed } from '@angular/core/testing';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';

import { ResumoCalculoImpostoComponent } from './resumo-calculo-imposto.component';

it('shows the steps that come to something, also when they lead to no tax, and a figure again once it is no longer zero', () => {
  // The component keeps this object as its service, so ler replaces the declaration inside it and
  // never the object.
  const declaracao = { declaracaoCorrente: {} };
  TestBed.configureTestingModule({ providers: [{ provide: DeclaracaoService, useValue: declaracao }] });
  const fixture = TestBed.createComponent(ResumoCalculoImpostoComponent);
  const ler = (baseCalculo: string, impostoDevido: string) => {
    const figuras = { baseCalculo, impostoDevido, totalImpostoDevido: impostoDevido };
    const zeros = { deducaoIncentivo: '0,00', impostoDevidoI: '0,00', contribuicaoPatronal: '0,00', impostoDevidoII: '0,00' };
    const completa = { calculoImposto: { impostoDevido: { ...zeros, impostoDevidoRRA: '0,00', ...figuras } } };
    declaracao.declaracaoCorrente = { opcaoTributacao: 'C', resumo: { completa } };
    // Angular isn't told of a change in a plain object, so the view is marked as changed before it
    // is checked again.
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
    const quadro: HTMLElement = fixture.nativeElement.querySelector('resumo-quadro');
    return [...quadro.querySelectorAll('h2, dt')].map((elemento) => elemento.textContent);
  };
  expect(ler('0,00', '0,00')).toEqual(['Não existem informações a serem exibidas.']);
  expect(ler('10.000,00', '0,00')).toEqual(['Imposto devido', 'Base de cálculo']);
  // The first 'Imposto devido' is the title and the second a row, which was absent one step
  // earlier, when its figure was 0,00.
  expect(ler('30.000,00', '536,42')).toEqual(['Imposto devido', 'Base de cálculo', 'Imposto devido', 'Total do imposto devido']);
});
