/*
 * Checks which labels and figures of the summary ResumoService hands out, depending on the
 * declaration, the device and the session's access level. Each test builds the service through
 * `criar`, with stubs for these three, and compares the labels or lines read from it.
 */
import { TestBed } from '@angular/core/testing';

import { Plataforma } from '@services/ambiente/plataforma';
import { Declaracao, OpcaoCompletoResumido } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

import { ResumoService } from './resumo.service';

/**
 * The platform stub answers `is('core')` with `desktop` and any other name with its opposite.
 * `exercicio` stands before the spread, so a test may replace the year 2023.
 */
function criar(declaracaoCorrente: Partial<Declaracao>, { desktop = true, nivelAcesso = 'ouro' } = {}): ResumoService {
  TestBed.configureTestingModule({
    providers: [
      { provide: DeclaracaoService, useValue: { declaracaoCorrente: { exercicio: 2023, ...declaracaoCorrente } } },
      { provide: Plataforma, useValue: { is: (nome: string) => (nome === 'core') === desktop } },
      { provide: AutenticacaoStorage, useValue: { getTokenSessao: () => ({ nivelAcesso }) } },
    ],
  });
  return TestBed.inject(ResumoService);
}

it.each<[OpcaoCompletoResumido | undefined, boolean, string]>([
  ['resumido', true, 'RRA – titular'],
  ['completo', false, 'Recebidos acumuladamente pelo titular'],
  [undefined, true, 'Recebidos acumuladamente pelo titular'],
  [undefined, false, 'RRA – titular'],
])('names the figures as long as the declaration says (%s), else as the device has room for', (opcao, desktop, label) => {
  // Without an option `configuracao` is undefined, and the choice falls to the device.
  const configuracao = opcao && { textosCompletoResumido: { opcaoCompletoResumido: opcao } };
  expect(criar({ configuracao }, { desktop }).obterLabels().rendimentosTributaveis.rraTitular).toBe(label);
});

/**
 * A figure of '0,00' and a key left out, as `dividasOnusAnoCalendarioAnterior` is here, must both
 * end without a line.
 */
const outrasInformacoes = {
  bensDireitosAnoCalendarioAnterior: '1.000,00',
  bensDireitosAnoCalendario: '0,00',
  dividasOnusAnoCalendario: '20,00',
  rendimentosIsentos: '0,00',
  doacoesEleitorais: '5,00',
};

/**
 * One string for each line lets a single comparison cover label, amount and order.
 */
const lidas = (linhas: { label: string; valor?: string }[]) => linhas.map(({ label, valor }) => `${label}: ${valor}`);

it('tells the other figures that come to something, with the year that each is of', () => {
  const rendaVariavel = { rendaVariavelImpostoLei: '0,00', rendaVariavelImpostoPago: '10,00' };
  const resumo = criar({ resumo: { outrasInformacoes: { ...outrasInformacoes, rendaVariavel } } });
  // For `exercicio` 2023 the calendar year is 2022 and the one before it 2021.
  expect(lidas(resumo.evolucaoPatrimonial())).toEqual([
    'Bens e direitos em 31/12/2021: 1.000,00',
    'Dívidas e ônus reais em 31/12/2022: 20,00',
  ]);
  expect(lidas(resumo.rendimentosTributacoes())).toEqual([
    'Doações eleitorais: 5,00',
    'Imposto pago sobre Renda Variável: 10,00',
  ]);
});

it('keeps the assets of a declaration under review from a session that came with an access code', () => {
  // `rendaVariavel` is left out here, which must not stop the other figures from being told.
  const resumo = criar({ indicadorMalha: true, resumo: { outrasInformacoes } }, { nivelAcesso: 'codigo-acesso' });
  expect(resumo.evolucaoPatrimonial()).toEqual([]);
  expect(lidas(resumo.rendimentosTributacoes())).toEqual(['Doações eleitorais: 5,00']);
});
