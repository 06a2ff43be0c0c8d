/*
 * Lists the states, narrows them by a typed search and opens the chosen state's page in a browser
 * window. The text in `busca` is bound both ways to the search box, and `listaEstados` is computed
 * from it, feeding the buttons as well as the box's `achadas`. A click passes the whole entry to
 * `abrirUnidadesKVL`, which turns its `value` into an address.
 */
import { Component, computed, inject, signal } from '@angular/core';

import { BuscaComponent } from '@components/busca/busca.component';
import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { filtrarOpcoes } from '@components/list-select/filtrar-opcoes';
import { SITE_AGENCIA } from '@services/ambiente/enderecos';
import { WindowOpennerService } from '@services/navegador/window-openner.service';

interface Estado {
  /** Ends the address of the state's page. */
  value: string;
  label: string;
}

/**
 * Each `value` must be unique, because the template tracks rows by it, and must match the last
 * part of the site's path. `label` is the text on the button, so accents there don't affect the
 * address.
 */
const ESTADOS: readonly Estado[] = [
  { value: 'acre', label: 'Acre' },
  { value: 'alagoas', label: 'Alagoas' },
  { value: 'amapa', label: 'Amapá' },
  { value: 'amazonas', label: 'Amazonas' },
  { value: 'bahia', label: 'Bahia' },
  { value: 'ceara', label: 'Ceará' },
  { value: 'distrito-federal', label: 'Distrito Federal' },
  { value: 'espírito-santo', label: 'Espírito Santo' },
  { value: 'goias', label: 'Goiás' },
  { value: 'maranhao', label: 'Maranhão' },
  { value: 'mato-grosso', label: 'Mato Grosso' },
  { value: 'mato-grosso-do-sul', label: 'Mato Grosso do Sul' },
  { value: 'minas-gerais', label: 'Minas Gerais' },
  { value: 'para', label: 'Pará' },
  { value: 'paraiba', label: 'Paraíba' },
  { value: 'parana', label: 'Paraná' },
  { value: 'pernambuco', label: 'Pernambuco' },
  { value: 'piaui', label: 'Piauí' },
  { value: 'rio-de-janeiro', label: 'Rio de Janeiro' },
  { value: 'rio-grande-do-norte', label: 'Rio Grande do Norte' },
  { value: 'rio-grande-do-sul', label: 'Rio Grande do Sul' },
  { value: 'rondonia', label: 'Rondônia' },
  { value: 'roraima', label: 'Roraima' },
  { value: 'santa-catarina', label: 'Santa Catarina' },
  { value: 'sao-paulo', label: 'São Paulo' },
  { value: 'sergipe', label: 'Sergipe' },
  { value: 'tocantins', label: 'Tocantins' },
];

/** The way to the agency's offices in each state. */
@Component({
  selector: 'zefo-lista-estados',
  imports: [BuscaComponent, CabecalhoComponent],
  template: `
    <zefo-cabecalho titulo="Estados" />
    <zefo-busca [achadas]="listaEstados()" [(texto)]="busca" />
    <div class="escolhas">
      <div class="card column">
        @for (estado of listaEstados(); track estado.value) {
          <button type="button" class="row" (click)="abrirUnidadesKVL(estado)">
            <span class="grow">{{ estado.label }}</span>
          </button>
        }
      </div>
    </div>
  `,
  host: { class: 'ion-page' },
})
export class ListaEstadosComponent {
  private readonly janela = inject(WindowOpennerService);
  protected readonly busca = signal('');
  /**
   * Worked out again when `busca` changes; the constant list itself is not altered.
   */
  protected readonly listaEstados = computed(() => filtrarOpcoes(ESTADOS, this.busca()));

  protected abrirUnidadesKVL({ value }: Estado): void {
    // Makes the base end in a slash whether or not it had one: 'site' becomes 'site/', and 'site/'
    // stays as it is. Without this the path could run into the host name.
    const site = SITE_AGENCIA.replace(/\/?$/, '/');
    // Encoding keeps the value a single path segment; plain ones such as 'mato-grosso' pass
    // unchanged.
    this.janela.abrirJanelaNavegador(`${site}contato/unidades-de-atendimento/${encodeURIComponent(value)}`);
  }
}
