/*
 * Tests pipes by the text they give. Those that name a person come from the injector with a
 * stubbed declaration and text choice, so the chain of pipes beneath them really runs. The pipes
 * for money and assets inject nothing and are built with `new`. The relative time needs a
 * component, because it refreshes itself through a view.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';

import { DespesaRealizadaComPipe } from './despesa-realizada-com.pipe';
import { NomeTiposPipe } from './nome-tipos.pipe';
import { TempoRelativoPipe } from './tempo-relativo.pipe';
import { TitularRendimentoPipe } from './titular-rendimento.pipe';
import { ValorMonetarioPipe } from './valor-monetario.pipe';

describe('pipes that name a person', () => {
  const CAIO = { id: '9', tipo: 'Alimentando', cpf: '333', nome: 'Caio' };
  const declaracaoCorrente = { cpf: '111', terceiros: [{ id: '7', cpf: '222', nome: 'Ana' }, CAIO] };

  it.each([
    ['completo', '111 - Titular', 'DEPENDENTE: 222 - Ana', '222 - Ana', 'DEPENDENTE: ', 'ALIMENTANDO: 333 - Caio'],
    ['resumido', 'Titular', 'DEPENDENTE: Ana', 'Ana', 'DEPENDENTE: ', 'ALIMENTANDO: Caio'],
  ] as const)('follow the choice of %s texts', (opcao, ...textos) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: ConfiguracaoPlataforma, useValue: { opcaoCompletoResumido: signal(opcao) } },
        { provide: DeclaracaoService, useValue: { declaracaoCorrente } },
      ],
    });
    const titular = TestBed.inject(TitularRendimentoPipe);
    // The calls stand in the order of the expected texts. Nobody has the id "8", so the name is
    // empty and the prefix falls back to DEPENDENTE. The last record has no `rendimentoDe`: the
    // member's type alone makes it ALIMENTANDO.
    expect([
      titular.transform({ rendimentoDe: 'T' }),
      titular.transform({ rendimentoDe: 'D', idTerceiro: '7' }),
      TestBed.inject(DespesaRealizadaComPipe).transform({ despesaRealizadaCom: 'D', idTerceiro: '7' }),
      titular.transform({ rendimentoDe: 'D', idTerceiro: '8' }),
      titular.transform({ tipo: 'Pagamento', idTerceiro: '9' }),
    ]).toEqual(textos);
  });
});

it('puts the currency before money, and refuses what is none', () => {
  const pipe = new ValorMonetarioPipe();
  // Blanks around the text go, and the minus stays with the digits. The number 5 and the empty
  // array give null instead of throwing.
  expect([' 1.234,56 ', '-12,00', '', null, 5, []].map((valor) => pipe.transform(valor))).toEqual([
    'R$ 1.234,56',
    'R$ -12,00',
    null,
    null,
    null,
    null,
  ]);
  // Each breaks the format in its own way: no dot for thousands, one decimal digit, a currency
  // already there, and an array that is not empty.
  ['1234,56', '1.234,5', 'R$ 1,00', [1]].forEach((valor) => expect(() => pipe.transform(valor)).toThrow('monetário'));
});

it('names assets by group and code', () => {
  const pipe = new NomeTiposPipe();
  // Two spaces precede "- Código" because the group part ends with one and the code part starts
  // with one.
  expect([{ codigo: '11' }, {}].map((bem) => pipe.transform({ tipo: 'BemDireito', grupoBem: '01', ...bem }))).toEqual([
    'Bens e Direitos - Grupo 01  - Código 11',
    'Bens e Direitos - Grupo 01 ',
  ]);
});

describe('tempoRelativo', () => {
  @Component({ imports: [TempoRelativoPipe], template: `{{ quando | tempoRelativo }}` })
  class Tela {
    quando = Date.now();
  }

  it('tells the time since then', () => {
    // The fake clock stands still, so the ages below are exact to the second.
    vi.useFakeTimers();
    const fixture = TestBed.createComponent(Tela);
    // These ages lie at the limits: 2729 s round to 45 minutes, 2730 s to 46 and thus to an hour,
    // and 5430 s to 91 minutes, which is more than one.
    const textos = [45, 46, 91, 45 * 60 + 29, 45 * 60 + 30, 90 * 60 + 30].map((segundos) => {
      fixture.componentInstance.quando = Date.now() - segundos * 1000;
      fixture.changeDetectorRef.markForCheck();
      fixture.detectChanges();
      return fixture.nativeElement.textContent;
    });
    expect(textos).toEqual([
      'há poucos segundos',
      'há 1 minuto',
      'há 2 minutos',
      'há 45 minutos',
      'há 1 hora',
      'há mais de 1 hora',
    ]);
    fixture.destroy();
    // Each rendering sets a timer, so one left here would mean that destroying the view doesn't
    // stop it.
    expect(vi.getTimerCount()).toBe(0);
    vi.useRealTimers();
  });
});
