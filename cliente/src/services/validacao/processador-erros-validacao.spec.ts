/*
 * Runs the validator, the processor, the translator and the notifier together over the loaded
 * bundle, with only HTTP replaced. Each test calls `preparar`, checks a variant of one valid
 * declaration, and reads the outcome from the processor's list or the notifier's summary. The path
 * from `validar` to the summary is synchronous, so expectations follow the call directly. Several
 * cases hold one rule: a declaration counts as free of pendências only after a completed check
 * that found none.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { of, throwError } from 'rxjs';

import { redutores } from '@services/estado/estado-app';
import { MonitoredHttp } from '@services/rest/monitored-http';

import { carregarBundle } from '../../../testes/bundle';
import { ConjuntoMensagens } from './mensagem-validacao';
import { NotificadorErrosValidacaoService } from './notificador-erros-validacao.service';
import { ProcessadorErrosValidacao } from './processador-erros-validacao';
import { TradutorMensagensService } from './tradutor-mensagens.service';
import { ValidadorDeclaracaoService } from './validador-declaracao.service';

const pendencia = (texto: string, prioridade = 5) => ({ texto, tipo: 'pendencia', prioridade });

/**
 * Keyed by the last segment of the requested address. The inner `gerais` is needed because the
 * translator looks up dotted keys such as `gerais.obrigatorio` within the set.
 */
const TEXTOS: Record<string, object> = {
  gerais: {
    gerais: {
      obrigatorio: pendencia('Informe {{ label }}.'),
      formato: pendencia('Formato inválido.'),
      invalido: pendencia('Inválido.'),
    },
  },
  2022: {
    dependente: { cpf: { formato: pendencia('CPF incompleto.', 1), validarCPF: pendencia('CPF inválido.', 9) } },
    identificacao: { portadorDoencaGrave: { avisoPortadorDoencaGrave: { texto: 'Há isenção.', tipo: 'aviso', prioridade: 1 } } },
  },
};

/**
 * Passes as it stands, so a test that changes one field gets pendências for that field alone.
 */
const dependente = {
  id: 'a',
  tipo: 'Dependente',
  codigo: '21',
  nome: 'Ana Souza',
  cpf: '529.982.247-25',
  dataNascimento: '01/02/2010',
};
const identificacao = {
  portadorDoencaGrave: false,
  possuiConjuge: false,
  naturezaOcupacao: '11',
  ocupacaoPrincipal: '000',
  mudouEndereco: false,
  exterior: true,
  enderecoExterior: { logradouro: 'Rua', pais: '249', codExt: '001', cidade: 'Lisboa' },
};
/**
 * The baseline must yield no pendências: two tests below expect a count of 0 from it.
 */
const declaracao = { exercicio: 2023, tipo: 'O', identificacao };

/**
 * With `{}` every request fails, which stands for a back end out of reach.
 */
function preparar(textos = TEXTOS) {
  const get = (url: string) => {
    // An address ending in `mensagens/gerais` gives the set `gerais`; a segment without a set
    // fails like a lost connection.
    const conjunto = textos[url.split('/').at(-1)!];
    return conjunto ? of({ body: JSON.stringify(conjunto) }) : throwError(() => new Error('offline'));
  };
  TestBed.configureTestingModule({ providers: [{ provide: MonitoredHttp, useValue: { get } }, provideStore(redutores)] });
  carregarBundle();
  const processador = TestBed.inject(ProcessadorErrosValidacao);
  // Subscribes the processor to the validator. Without it no summary would be emitted, and
  // `possuiPendencias` would stay true.
  processador.inicializar();
  return {
    processador,
    validador: TestBed.inject(ValidadorDeclaracaoService),
    notificador: TestBed.inject(NotificadorErrosValidacaoService),
  };
}

describe('pendências of the declaration', () => {
  it('are looked up without another check right after one, and only then', () => {
    const { validador } = preparar();
    const conferir = vi.spyOn(validador.vigiloValidator, 'validate');
    const incompleta = { ...declaracao, identificacao: {} };
    validador.validar(incompleta);
    const erros = validador.errosDe(incompleta)!;
    expect([erros.length > 0, conferir.mock.calls.length]).toEqual([true, 1]);
    validador.validar(declaracao);
    // Checking `declaracao` is the second call. It displaces `incompleta` as the object checked
    // last, so `errosDe` has to validate again: the third.
    expect([validador.errosDe(incompleta)!.length, conferir.mock.calls.length]).toEqual([erros.length, 3]);
  });

  it('keeps one for each field, with the message that matters most, and leaves warnings out', () => {
    const { processador, validador, notificador } = preparar();
    // Sets the texts directly, so those of 2022 serve a declaration of 2023.
    TestBed.inject(TradutorMensagensService).usar(TEXTOS['gerais'] as ConjuntoMensagens, TEXTOS[2022] as ConjuntoMensagens);

    validador.validar({
      ...declaracao,
      identificacao: { ...identificacao, portadorDoencaGrave: true },
      terceiros: [
        { ...dependente, cpf: '123' },
        { ...dependente, id: 'b', nome: '' },
      ],
    });

    const achadas = processador.mensagensTraduzidas.map(({ ficha, itens }) => [
      ficha,
      itens.map(({ indiceItem, erros }) => [indiceItem, erros.map(({ mensagem }) => mensagem?.texto)]),
    ]);
    // For the CPF `123`, `formato` with prioridade 1 wins over `validarCPF` with 9. The empty name
    // gets the general text, its label falling back to `este campo`. The warning on
    // `portadorDoencaGrave` is absent.
    expect(achadas).toEqual([
      [
        'dependente',
        [
          [0, ['CPF incompleto.']],
          [1, ['Informe este campo.']],
        ],
      ],
    ]);
    expect(notificador.sumarioErrosValidacao?.pendencias).toBe(2);
    expect(notificador.possuiPendencias()).toBe(true);

    validador.validar(declaracao);
    expect(notificador.possuiPendencias()).toBe(false);
  });

  // Before a run the summary is undefined, which is not 0. For 1999 no schema is found, so the
  // validator emits a result without `resultado`, and the processor counts that as one pendência.
  it.each([
    ['before any run', () => undefined],
    ['when the run breaks off', (validador: ValidadorDeclaracaoService) => validador.validar({ ...declaracao, exercicio: 1999 })],
  ])('never takes "not checked" for "none": %s', (_quando, executar) => {
    const { validador, notificador } = preparar();
    executar(validador);
    expect(notificador.possuiPendencias()).toBe(true);
  });

  it('cannot tell without the general texts', () => {
    const { validador, notificador } = preparar({});
    // The empty name is needed: missing general texts matter only once there is an error to
    // translate.
    validador.validar({ ...declaracao, terceiros: [{ ...dependente, nome: '' }] });
    expect(notificador.possuiPendencias()).toBe(true);
  });

  it('says nothing about the declaration when only a record of another kind was checked', () => {
    const { validador, notificador } = preparar();
    validador.validar(declaracao);
    // This schema is outside the declaration, so no new summary is emitted and the 0 of the first
    // run stays.
    validador.validar({ ...declaracao, opcaoInteresseExterior: 3 }, 'configurarInteresseExterior');
    expect(notificador.sumarioErrosValidacao?.pendencias).toBe(0);
  });
});
