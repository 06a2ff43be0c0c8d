import { inject, Injectable } from '@angular/core';
import { filter, from, merge } from 'rxjs';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { CargaExercicio } from '@services/dominio/carga-exercicio.service';
import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';
import { Navegador } from '@services/navegacao/navegador';
import { PaginaAberta, PaginaDestino } from '@services/navegacao/pagina';
import { aposPintura } from '@services/navegador/pintura';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { TABELA_ACOES } from './acao-factory';

/** Where the taxpayer goes from a page, as far as it is the same for everybody. */
const SEGUINTES: Record<string, string[]> = {
  LoginPage: ['ExtratoPage'],
  ExtratoPage: ['InformacoesExercicioPage'],
  InformacoesExercicioPage: ['DashboardPage', 'InicioPage', 'RelatorioIniciarDeclaracaoPage'],
  RelatorioIniciarDeclaracaoPage: ['DashboardPage', 'InicioPage', 'IniciarDeclaracaoPage'],
  IniciarDeclaracaoPage: ['DashboardPage', 'InicioPage'],
  ConfirmarPreenchimentoPage: ['DashboardPage', 'InicioPage'],
};

/** Fetches, while a page is being read, what the pages that it leads to would make the taxpayer wait for. */
@Injectable({ providedIn: 'root' })
export class Adiantamento {
  private readonly navegador = inject(Navegador);
  private readonly paginas = inject(FabricaPaginas);
  private readonly exercicios = inject(CargaExercicio);
  private readonly acoes = inject(TABELA_ACOES);
  /** Who asks his browser to save data fetches what he opens, and no more. */
  private readonly economiza = Boolean((navigator as { connection?: { saveData?: boolean } }).connection?.saveData);

  /** Begins with the page that shows by now. */
  iniciar(): void {
    const atual = from(this.navegador.raiz.ativa()).pipe(filter((pagina) => pagina !== undefined));
    merge(atual, this.navegador.mudou).subscribe((pagina) => void this.seguir(pagina));
  }

  /** The code of pages. */
  async buscarPaginas(destinos: readonly PaginaDestino[]): Promise<void> {
    if (!this.economiza) {
      await aposPintura();
      destinos.forEach((destino) => this.paginas.adiantar(destino));
    }
  }

  private async seguir({ nome, parametros }: PaginaAberta): Promise<void> {
    const seguintes = SEGUINTES[nome] ?? [];
    const declaracao = parametros.get<DeclaracaoExtrato>('declaracao') ?? parametros.get('declaracaoExtrato');
    const leva = declaracao && seguintes.includes('DashboardPage') && !this.economiza;
    if (leva) {
      // A press asks the back end for its permission before anything else: what it needs for that comes first.
      await aposPintura();
      const codigos = new Set([TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL, ...declaracao.acoes.map(({ codigo }) => codigo)]);
      codigos.forEach((codigo) => this.acoes[codigo]?.().catch(() => undefined));
    }
    await this.buscarPaginas(seguintes);
    if (leva) {
      this.exercicios.adiantar(declaracao.exercicio);
    }
  }
}
