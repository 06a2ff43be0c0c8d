/*
 * Holds the client's tables of record kinds against those of the back end, once per exercise and
 * in both directions. The first test starts from example records and asks whether the back end
 * takes them and the client knows them everywhere it needs to. The second starts from what the
 * client's menus offer and asks whether the back end knows it.
 */
import { TestBed } from '@angular/core/testing';

import { BensDividasPage } from '@pages/bens/bens-dividas.page';
import { TerceirosPage } from '@pages/familia/terceiros.page';
import { PagamentosPage } from '@pages/pagamentos/pagamentos.page';
import { obterNomeExibicao } from '@pages/pendencias/nomes-fichas';
import { RendimentosPage } from '@pages/rendimentos/rendimentos.page';
import { Registro } from '@services/declaracao/declaracao';
import { eventoInclusao, tiposDaLista } from '@services/declaracao/tipos-registro';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { exemplo, exercicios } from '../../testes/bundle';
import { prepararCenario } from '../../testes/declaracao';
import { conferirTipo, Lista, tabelasDo, TIPOS_DO_SERVIDOR } from '../../testes/servidor';
import { PAGINAS } from './tabela-paginas';

/**
 * The keys double as the names of the lists in the example declaration and in `tiposDaLista`; the
 * values are the pages that show them.
 */
const LISTAS = { terceiros: TerceirosPage, rendimentos: RendimentosPage, pagamentos: PagamentosPage, bens: BensDividasPage };

it.each(exercicios)('the back end takes and prints each kind of record of %i, and the client has a name for it', (exercicio) => {
  const amostra = exemplo(exercicio);
  const { declaracao } = prepararCenario();
  // `exercicio` comes last so that it wins over any value in the example.
  Object.assign(declaracao.declaracaoCorrente!, amostra, { exercicio });
  TestBed.inject(DominioRestService).usar(tabelasDo(exercicio));
  const validador = TestBed.inject(VigiloValidator);

  for (const [nome, pagina] of Object.entries(LISTAS)) {
    const lista = nome as Lista;
    // The cast lets one loop treat the different page classes alike; only the members they share
    // are used.
    const { componentInstance } = TestBed.createComponent<RendimentosPage>(pagina as never);
    for (const registro of amostra[lista] as Registro[]) {
      const { tipo = '' } = registro;
      // Only the first letter changes: `DoacaoNaDeclaracao` becomes `doacaoNaDeclaracao`.
      const ficha = tipo.charAt(0).toLowerCase() + tipo.slice(1);
      expect(() => conferirTipo(registro, lista, exercicio)).not.toThrow();
      // A kind missing from the table yields no columns, so `impresso` turns out false instead of
      // throwing.
      const { colunas = {} } = TIPOS_DO_SERVIDOR.find((outro) => outro.tipo === tipo) ?? {};
      // Compared as one object, so a failure names the kind and shows at once which places lack
      // it. `obterNomeExibicao` handing back its own argument counts as having no name.
      expect({
        tipo,
        impresso: Object.values(colunas).some((campo) => typeof campo === 'string' && registro[campo]),
        noMenu: tiposDaLista(lista, exercicio, validador)[tipo]?.page in PAGINAS,
        naLista: componentInstance.descreverItem(componentInstance['montarLista']([registro])[0]).titulo !== '',
        nasPendencias: obterNomeExibicao(ficha) !== ficha,
        noAnalytics: eventoInclusao(tipo) !== undefined,
      }).toEqual({ tipo, impresso: true, noMenu: true, naLista: true, nasPendencias: true, noAnalytics: true });
    }
  }
});

/** Says in its record which of two kinds it is. */
const POR_ESCOLHER = 'DoacaoNaDeclaracao';

it.each(exercicios)('the client offers in %i no kind of record that the exercise lacks', (exercicio) => {
  prepararCenario();
  const validador = TestBed.inject(VigiloValidator);
  for (const lista of Object.keys(LISTAS) as Lista[]) {
    // Hidden kinds can't be chosen, and the excepted one can't be judged by its `tipo` alone,
    // which is all that is passed below.
    const oferecidos = Object.entries(tiposDaLista(lista, exercicio, validador)).filter(
      ([tipo, { hide }]) => !hide && tipo !== POR_ESCOLHER,
    );
    oferecidos.forEach(([tipo]) => expect(() => conferirTipo({ tipo }, lista, exercicio), tipo).not.toThrow());
  }
});
