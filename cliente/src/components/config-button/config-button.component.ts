/*
 * Puts the settings of a list into a popover behind a button: order, filter and length of texts.
 * The configuration handed in is turned into radio groups, and a choice goes one of two ways: the
 * order is written into that configuration and the page is told, while filter and text length go
 * into signals of the injected platform settings. The press that opened the box is also its open
 * state.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton, IonContent, IonIcon, IonPopover, IonRadio, IonRadioGroup } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { arrowDownOutline, arrowUpOutline, funnel, optionsOutline } from 'ionicons/icons';

import { ConfiguracaoPlataforma, OpcaoTextos } from '@services/ambiente/configuracao-plataforma';
import { ConfiguracaoLista } from '@services/formulario/configuracao-lista';

/**
 * One radio group of the box. Its options are known by index, not by value: `escolhida` is the
 * marked index, and `escolher` receives the new one.
 */
interface Grupo {
  titulo: string;
  opcoes: { rotulo: string; ordem?: (typeof ORDENS)['asc'] }[];
  /**
   * It is -1 when no option fits; no radio has that value, so none is marked.
   */
  escolhida: number;
  escolher: (indice: number) => void;
}

const TEXTOS: { label: string; value: OpcaoTextos }[] = [
  { label: 'Completo', value: 'completo' },
  { label: 'Resumido', value: 'resumido' },
];

/** Two options may differ in nothing else. */
const ORDENS = {
  asc: { icone: 'arrow-up-outline', nome: 'crescente' },
  desc: { icone: 'arrow-down-outline', nome: 'decrescente' },
};

/**
 * Sorts and filters the list on the screen, and chooses between full and short texts. Every choice closes the box. Away from the
 * lists it shows nothing: a title bar would hold on to each button taken out of it, and to its list.
 */
@Component({
  selector: 'config-button',
  imports: [IonButton, IonContent, IonIcon, IonPopover, IonRadio, IonRadioGroup],
  template: `
    @if (params()) {
      <ion-button
        aria-haspopup="dialog"
        [class.filtrada]="filtrada()"
        [attr.aria-label]="filtrada() ? 'Opções da lista, que está filtrada' : 'Opções da lista'"
        (click)="abrir($event)"
      >
        <ion-icon slot="icon-only" [name]="filtrada() ? 'funnel' : 'options-outline'" aria-hidden="true" />
      </ion-button>
      <ion-popover
        role="dialog"
        aria-label="Opções da lista"
        [isOpen]="!!evento()"
        [event]="evento()"
        (willDismiss)="evento.set(undefined)"
      >
        <ng-template>
          <ion-content>
            @for (grupo of grupos(); track grupo.titulo) {
              <h2 class="caps">{{ grupo.titulo }}</h2>
              <ion-radio-group
                [value]="grupo.escolhida"
                [attr.aria-label]="grupo.titulo"
                (ionChange)="grupo.escolher($event.detail.value)"
              >
                @for (opcao of grupo.opcoes; track $index) {
                  <ion-radio
                    justify="start"
                    labelPlacement="end"
                    [value]="$index"
                    (click)="fechar()"
                    (keydown.enter)="fechar()"
                    (keydown.space)="fechar()"
                  >
                    {{ opcao.rotulo }}
                    @if (opcao.ordem; as ordem) {
                      <ion-icon [name]="ordem.icone" [attr.aria-label]="ordem.nome" />
                    }
                  </ion-radio>
                }
              </ion-radio-group>
            }
          </ion-content>
        </ng-template>
      </ion-popover>
    }
  `,
  styles: `
    .filtrada {
      --background: var(--q-action-soft);
      --color: var(--q-action-deep);
    }
    ion-popover {
      --width: min(350px, calc(100vw - 32px));
    }
    ion-content {
      --padding-start: var(--q-5);
      --padding-end: var(--q-5);
      --padding-top: var(--q-4);
      --padding-bottom: var(--q-2);
    }
    ion-radio-group {
      display: grid;
      margin-block-end: var(--q-3);
    }
    ion-radio {
      min-height: var(--q-touch);
    }
    ion-radio ion-icon {
      vertical-align: -0.15em;
    }
  `,
})
export class ConfigButtonComponent {
  readonly params = input<ConfiguracaoLista>();

  private readonly plataforma = inject(ConfiguracaoPlataforma);
  /** The press that opened the box, where it stands. */
  protected readonly evento = signal<Event | undefined>(undefined);
  /** A list that lacks records looks like lost data: the button says why. */
  protected readonly filtrada = computed(() => !!this.params()?.filtrar && !!this.plataforma.opcaoFiltro());
  /**
   * `lastSelectedOrder` is a plain property, and writing to it wakes no signal. Without the read
   * of `evento` the computed groups would go on marking the former order.
   */
  protected readonly grupos = computed(() => {
    // The last choices are marked whenever the box opens, and stay in it while it closes.
    this.evento();
    const configuracao = this.params();
    return configuracao ? this.montarGrupos(configuracao) : [];
  });

  constructor() {
    // Ionicons also registers each icon under its name with hyphens: `arrowDownOutline` is found
    // as 'arrow-down-outline', the form that `ORDENS` and the template use.
    addIcons({ arrowDownOutline, arrowUpOutline, funnel, optionsOutline });
  }

  /**
   * Storing the event opens the box, and the popover takes its place on the screen from the same
   * event.
   */
  protected abrir(evento: Event): void {
    this.evento.set(evento);
  }

  /** Arrow keys choose on their way through a group: only a press says that the choice is made. */
  protected fechar(): void {
    // The popover's `willDismiss` sets the same value again, which a signal ignores, so closing by
    // either way ends in one state.
    this.evento.set(undefined);
  }

  /**
   * Order and filter drop out when the configuration has no `items` or no `filtrar`; the choice of
   * texts is there for any list.
   */
  private montarGrupos(configuracao: ConfiguracaoLista): Grupo[] {
    const { items, filtrar, lastSelectedOrder } = configuracao;
    const { opcaoFiltro, opcaoCompletoResumido } = this.plataforma;
    const filtros = filtrar && [{ label: 'Todos', value: '' }, ...filtrar];
    return [
      items && {
        titulo: 'Ordenar Por',
        opcoes: items.map(({ label, order }) => ({ rotulo: label, ordem: order && ORDENS[order] })),
        escolhida: items.findIndex((opcao) => (lastSelectedOrder ? opcao === lastSelectedOrder : opcao.check)),
        // Keeps the option object itself, because the mark is found by identity: the items have to
        // stay the same objects between two openings. Until a choice is made, the option with
        // `check` is marked.
        escolher: (indice: number) => {
          configuracao.lastSelectedOrder = items[indice];
          // Comes after the assignment, so that the page finds the new order already stored when
          // it is called.
          configuracao.pagina.remontarLista();
        },
      },
      filtros && {
        titulo: 'Filtrar',
        opcoes: filtros.map(({ label }) => ({ rotulo: label })),
        escolhida: filtros.findIndex(({ value }) => value === (opcaoFiltro() ?? '')),
        // No call to the page here: the signal carries the choice, and `filtrada` follows it to
        // change the button's icon and spoken label.
        escolher: (indice: number) => opcaoFiltro.set(filtros[indice].value),
      },
      {
        titulo: 'Exibir texto:',
        opcoes: TEXTOS.map(({ label }) => ({ rotulo: label })),
        escolhida: TEXTOS.findIndex(({ value }) => value === opcaoCompletoResumido()),
        escolher: (indice: number) => opcaoCompletoResumido.set(TEXTOS[indice].value),
      },
    ].filter((grupo) => !!grupo);
  }
}
