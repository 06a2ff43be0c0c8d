/*
 * Runs record pages against the real rules, with the declaration kept in memory. `prepararCenario`
 * registers its own objects under the tokens that the pages inject, and only then loads the rules
 * and the messages, since the first injection settles what the TestBed provides. It returns the
 * very objects that were registered, so a test changes the declaration or reads the recorded calls
 * on them directly.
 */
import { Injector, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Observable, of, Subject } from 'rxjs';

import { Declaracao, NomeLista, Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { FichaDeclaracao } from '@services/declaracao/ficha-declaracao';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { MonitoredHttp } from '@services/rest/monitored-http';
import { ProcessadorErrosValidacao } from '@services/validacao/processador-erros-validacao';

import { carregarBundle } from './bundle';

const pendencia = (texto: string) => ({ texto, tipo: 'pendencia', prioridade: 5 });

/** The page corrects it before it saves. */
const alerta = { texto: 'Passa do limite.', tipo: 'alert', prioridade: 3 };

/**
 * The body of every GET through `MonitoredHttp`, whatever its URL. Outside `gerais` it is nested
 * by kind of record, then field, then the rule that was broken.
 */
const MENSAGENS = {
  rendimentoIsento: {
    valor: {
      valorMonetarioMaiorQueLimiteAnual: alerta,
      validarParcelaIsentaRRARendimentoIsento: alerta,
      peloMenosUmValorMonetarioMaiorQueZero: alerta,
    },
    decimoTerceiroSalario: { decimoTerceiroIsentoMaiorQueLimite: alerta },
  },
  gerais: {
    obrigatorio: pendencia('Informe {{ label }}.'),
    invalido: pendencia('Inválido.'),
    erroSalvarItem: 'Não foi possível salvar.',
    erroAlterarItemInexistente: 'O item não existe mais.',
  },
};

/** A declaration without any pendência. */
export const declaracaoValida = (): Declaracao => ({
  cpf: '529.982.247-25',
  exercicio: 2023,
  tipo: 'O',
  identificacao: {
    portadorDoencaGrave: false,
    possuiConjuge: false,
    naturezaOcupacao: '11',
    ocupacaoPrincipal: '000',
    mudouEndereco: false,
    exterior: true,
    enderecoExterior: { logradouro: 'Rua', pais: '249', codExt: '001', cidade: 'Lisboa' },
  },
  terceiros: [
    { id: 'a', tipo: 'Dependente', codigo: '21', nome: 'Ana Souza', cpf: '111.444.777-35', dataNascimento: '01/02/2010' },
    { id: 'b', tipo: 'Dependente', codigo: '21', nome: 'Bia Souza', cpf: '390.533.447-05', dataNascimento: '01/02/2011' },
  ],
});

/** Holds the declaration in the place of the back end; tests make it refuse. */
export class DeclaracaoDeTeste {
  /**
   * A new object for each instance, so a test may change it freely. `obterLista` must not be
   * called while it is null.
   */
  declaracaoCorrente: Declaracao | null = declaracaoValida();
  readonly subjectRecarregar = new Subject<void>();
  /**
   * Every save in the order of the calls. The `ficha` is kept by reference: changes that a page
   * makes to it later show here too.
   */
  readonly gravadas: { ficha: FichaDeclaracao; substituir: boolean }[] = [];

  /**
   * A missing list is created on the declaration itself, so what is pushed to the returned array
   * stays there.
   */
  obterLista(nome: NomeLista): Registro[] {
    return (this.declaracaoCorrente![nome] ??= []) as Registro[];
  }

  /**
   * Notes the save at the call, not at the subscription, and leaves `declaracaoCorrente` as it
   * was. A record without an id, or with an empty one, is numbered by all saves so far: after one
   * save of record `a`, a new record gets `novo-2`.
   */
  atualizarFichaDeclaracao(ficha: FichaDeclaracao, substituir = false): Observable<Registro> {
    this.gravadas.push({ ficha, substituir });
    const conteudo = ficha.conteudo as Registro;
    return of({ ...conteudo, id: conteudo.id || `novo-${this.gravadas.length}` });
  }

  obterDeclaracao(): Observable<Declaracao | null> {
    return of(this.declaracaoCorrente);
  }

  atualizarDeclaracao(): Observable<unknown> {
    return of(null);
  }

  async encerrada(): Promise<boolean> {
    return false;
  }
}

export interface Cenario {
  declaracao: DeclaracaoDeTeste;
  pilha: Record<'push' | 'setRoot' | 'setPaginas' | 'pop' | 'podeVoltar' | 'paginas', ReturnType<typeof vi.fn>>;
}

/** Everything a record page stands on, with the real rules and without back end and screen. */
export function prepararCenario(parametros: Record<string, unknown> = {}, providers: Provider[] = []): Cenario {
  const declaracao = new DeclaracaoDeTeste();
  const pilha = {
    push: vi.fn(async () => true),
    setRoot: vi.fn(async () => true),
    setPaginas: vi.fn(async () => true),
    pop: vi.fn(async () => true),
    podeVoltar: vi.fn(async () => true),
    paginas: vi.fn(async () => []),
    // A getter, because injecting here at once would instantiate the test module before it is
    // configured below, which TestBed refuses.
    get injetor() {
      return TestBed.inject(Injector);
    },
  };
  // For the same token the last provider wins, so those of the caller replace the ones above them.
  TestBed.configureTestingModule({
    providers: [
      { provide: DeclaracaoService, useValue: declaracao },
      { provide: Pilha, useValue: pilha },
      { provide: ParametrosPagina, useValue: new ParametrosPagina(parametros) },
      { provide: MonitoredHttp, useValue: { get: () => of({ body: JSON.stringify(MENSAGENS) }) } },
      { provide: Store, useValue: { dispatch: () => undefined } },
      ...providers,
    ],
  });
  // This injects, so no provider can be added from here on; a test has to pass its own as
  // `providers`.
  carregarBundle();
  TestBed.inject(ProcessadorErrosValidacao).inicializar();
  return { declaracao, pilha };
}
