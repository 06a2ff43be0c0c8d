/*
 * Runs the real validator and message translator over declarations made for the purpose, to see
 * that users get texts that help them. The first test goes through every exercise with nearly
 * empty records of all kinds, and collects required fields that have only the general message and
 * groups that have no heading. The second gives single mistakes and looks for the words that
 * explain them. Both get their validating function from `preparar`, which has to run first because
 * it loads the rules and the texts.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { NEVER } from 'rxjs';

import { Registro } from '@services/declaracao/declaracao';
import { ItemDominio } from '@services/dominio/item-dominio';
import { redutores } from '@services/estado/estado-app';
import { MonitoredHttp } from '@services/rest/monitored-http';
import { ProcessadorErrosValidacao } from '@services/validacao/processador-erros-validacao';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import { carregarBundle, exercicios } from '../../../testes/bundle';
import { classesDosBens, mensagensDo, mensagensGerais, obterDominio } from '../../../testes/servidor';
import { obterNomeExibicao } from './nomes-fichas';

/** Every combination of these answers. */
const combinar = (respostas: Record<string, unknown[]>): Registro[] =>
  Object.entries(respostas).reduce<Registro[]>(
    (registros, [campo, valores]) => registros.flatMap((registro) => valores.map((valor) => ({ ...registro, [campo]: valor }))),
    [{}],
  );

/** Records of every kind in which nothing is filled in but what decides on other fields. */
function registrosVazios(exercicio: number): Record<string, Registro[]> {
  // The codes come from the tables of the same exercise, so a code added in a later one is tried
  // only where it exists.
  const codigos = (tabela: string) => (obterDominio(tabela, exercicio) as ItemDominio[]).map(({ codigo }) => codigo);
  const rendimentoDe = ['T', 'D'];
  // Two countries, five sets of further data and two values of `bemDireitoDe` make 20 records,
  // which are repeated below for each class of asset. One more answer here multiplies the whole
  // run.
  const noPais = combinar({
    tipo: ['BemDireito'],
    paisLocalizacao: ['105', '249'],
    dadosComplementares: [
      ...[{}, { registradoCartorio: true }, { registradoCartorio: false }],
      ...[{ banco: '104' }, { banco: '104', tipoContaCaixa: '0' }],
    ],
    bemDireitoDe: [undefined, 'D'],
  });
  // Kinds are left out for exercises below a limit: `DoacaoIdoso` is tried from 2020 on, and
  // `rendaVariavel` from 2021 on.
  return {
    terceiros: [
      ...combinar({ tipo: ['Dependente'], codigo: ['', ...codigos('tipos-dependencia')] }),
      ...combinar({ tipo: ['Alimentando'], alimentandoDo: rendimentoDe, residenteBrasil: [undefined, true, false] }),
      { tipo: 'Conjuge' },
      { tipo: 'Inventariante' },
    ],
    rendimentos: [
      ...combinar({ tipo: ['RendimentoPJ', 'RendimentoPJExigibilidadeSuspensa'], rendimentoDe }),
      ...combinar({ tipo: ['RendimentoIsento'], rendimentoDe, codigo: ['', ...codigos('tipos-rendimento-isento')] }),
      ...combinar({
        tipo: ['RendimentoTribExclusiva'],
        rendimentoDe,
        codigo: ['', ...codigos('tipos-rendimento-trib-exclusiva')],
      }),
      ...combinar({ tipo: ['RendimentoRRA'], rendimentoDe, opcaoTributacao: ['', 'A', 'E'], pensaoAlimenticia: [[], [{}]] }),
      ...combinar({
        tipo: ['RendimentoPF'],
        rendimentoDe,
        codigoOcorrencia: ['', ...codigos('codigos-ocorrencia-rendimento-pf')],
      }),
    ],
    pagamentos: [
      ...combinar({ tipo: ['Pagamento'], codigo: ['', ...codigos('tipos-pagamento')], despesaRealizadaCom: ['', 'T', 'D', 'A'] }),
      ...combinar({ tipo: ['Doacao'], codigo: ['', ...codigos('tipos-doacoes')] }),
      ...combinar({
        tipo: exercicio < 2020 ? ['DoacaoECA'] : ['DoacaoECA', 'DoacaoIdoso'],
        tipoFundo: ['', 'ESTADUAL', 'MUNICIPAL', 'NACIONAL'],
      }),
      { tipo: 'DoacaoEleitoral' },
      { tipo: 'ImpostoPagoRetido' },
    ],
    bens: [
      { tipo: 'BemDireito' },
      ...classesDosBens(exercicio).flatMap((classe) => noPais.map((bem) => ({ ...classe, ...bem }))),
      ...combinar({ tipo: ['DividaOnus'], codigo: ['', ...codigos('tipos-dividas-onus')] }),
    ],
    rendaVariavel:
      exercicio < 2021 ? [] : combinar({ tipoOcorrencia: ['', 'ComumDayTrade', 'Imobiliario'], rendaVariavelDe: rendimentoDe }),
  };
}

/**
 * Sets up one exercise and returns a function that validates a declaration and hands back its
 * translated messages. The function can be called repeatedly after a single setup, as the first
 * test does.
 */
function preparar(exercicio: number) {
  // `NEVER` neither emits nor completes, so a request made through `get` stays pending and the
  // test depends on the texts and rules loaded below.
  TestBed.configureTestingModule({
    providers: [{ provide: MonitoredHttp, useValue: { get: () => NEVER } }, provideStore(redutores)],
  });
  carregarBundle();
  const processador = TestBed.inject(ProcessadorErrosValidacao);
  processador.inicializar();
  TestBed.inject(TradutorMensagensService).usar(mensagensGerais, mensagensDo(exercicio));
  // Some combinations hold a field that their exercise doesn't know yet.
  vi.spyOn(console, 'error').mockReturnValue();
  return (declaracao: object) => {
    // The declaration is spread last, so a caller can replace the exercise or the type given here.
    TestBed.inject(ValidadorDeclaracaoService).validar({ exercicio, tipo: 'O', ...declaracao });
    return processador.mensagensTraduzidas;
  };
}

it.each(exercicios)('in %i every field to be filled in says so by itself, under a heading', (exercicio) => {
  const pendencias = preparar(exercicio);
  // A set, because the same field is missing in many of the combinations and needs to be named
  // just once.
  const faltas = new Set<string>();
  // The address abroad, the address in Brazil and the question still unanswered each ask for
  // different fields, so each needs a pass of its own.
  for (const identificacao of [{}, { exterior: true, enderecoExterior: {} }, { exterior: false, enderecoBrasil: {} }]) {
    for (const { ficha, itens } of pendencias({ identificacao, informacoesBancarias: {}, ...registrosVazios(exercicio) })) {
      // This key belongs to the general text for required fields; an error that still carries it
      // has no wording of its own.
      const mudos = itens.flatMap(({ erros }) => erros).filter(({ mensagem }) => mensagem!.chave === 'gerais.obrigatorio');
      mudos.forEach(({ dataPath }) => faltas.add(`text of ${dataPath}`));
      // `obterNomeExibicao` falls back to the name it was given, so getting the same name back
      // means that no heading was found.
      if (obterNomeExibicao(ficha) === ficha) {
        faltas.add(`heading of ${ficha}`);
      }
    }
  }
  // Comparing the list with an empty one makes a failure print all the gaps of the exercise at
  // once.
  expect([...faltas]).toEqual([]);
});

// Each row holds a description, the part of the declaration with the mistake, and a pattern for
// the words that must appear. In the first row the clash lies between two places: the number in
// `identificacao` is repeated in the payment.
it.each<[string, object, RegExp]>([
  [
    'an employee with the taxpayer’s number',
    {
      identificacao: { nitPisPasep: '123.45678.90-0' },
      pagamentos: [{ tipo: 'Pagamento', codigo: '50', nitEmpregadoDomestico: '123.45678.90-0' }],
    },
    /NIT do empregado, não o seu/,
  ],
  [
    'a deduction with the code of an income',
    { rendimentos: [{ tipo: 'RendimentoPF', tipoOcorrencia: 'Deducao', codigoOcorrencia: '02' }] },
    /é de outro tipo/,
  ],
  [
    'a deposit abroad that lies in Brazil',
    { bens: [{ tipo: 'BemDireito', codigo: '62', paisLocalizacao: '105' }] },
    /outro país/,
  ],
])('names what is wrong with %s', (_, declaracao, texto) => {
  // These small declarations lack much else, so other errors come along; it is enough that one of
  // the texts matches.
  const textos = preparar(2021)(declaracao).flatMap(({ itens }) =>
    itens.flatMap(({ erros }) => erros.map(({ mensagem }) => mensagem!.texto)),
  );
  expect(textos).toContainEqual(expect.stringMatching(texto));
});
