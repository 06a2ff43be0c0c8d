/*
 * Shows one page through a stubbed navigator, lets the prefetching run to its end and compares
 * what was fetched. The stubs for page code, action code and exercise data append to one array, so
 * the expected lists check the order as well as the content.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';

import { CargaExercicio } from '@services/dominio/carga-exercicio.service';
import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';
import { Navegador } from '@services/navegacao/navegador';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { TABELA_ACOES } from './acao-factory';
import { Adiantamento } from './adiantamento.service';

describe('while a page is being read', () => {
  const declaracao = { exercicio: 2021, acoes: [{ codigo: TipoAcao.RETIFICAR }] };

  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  // Without a declaration only page code is fetched. With one, the action to continue comes first,
  // offered or not, and the exercise comes last.
  it.each([
    ['LoginPage', {}, false, ['ExtratoPage']],
    ['ConfirmarPreenchimentoPage', { declaracao }, false, ['continua', 'retifica', 'DashboardPage', 'InicioPage', 2021]],
    ['DarfsPage', { declaracao }, false, []],
    ['ConfirmarPreenchimentoPage', { declaracao }, true, []],
  ])('what follows %s is fetched, unless data is to be saved', async (nome, dados, saveData, esperado) => {
    // Must come before the service is injected, which reads `saveData` only once, in a field
    // initializer.
    vi.stubGlobal('navigator', { connection: { saveData } });
    const pagina = { nome, parametros: new ParametrosPagina(dados) };
    const buscado: unknown[] = [];
    TestBed.configureTestingModule({
      providers: [
        { provide: Navegador, useValue: { mudou: NEVER, raiz: { ativa: async () => pagina } } },
        { provide: FabricaPaginas, useValue: { adiantar: (pagina: string) => buscado.push(pagina) } },
        {
          provide: TABELA_ACOES,
          useValue: {
            [TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL]: async () => buscado.push('continua'),
            [TipoAcao.RETIFICAR]: async () => buscado.push('retifica'),
            // In the table but not offered by the declaration, so it must stay unfetched.
            [TipoAcao.LIMPAR]: async () => buscado.push('limpa'),
          },
        },
        { provide: CargaExercicio, useValue: { adiantar: (exercicio: number) => buscado.push(exercicio) } },
      ],
    });
    TestBed.inject(Adiantamento).iniciar();
    // `iniciar` returns nothing to wait for.
    await vi.runAllTimersAsync();
    expect(buscado).toEqual(esperado);
  });
});
