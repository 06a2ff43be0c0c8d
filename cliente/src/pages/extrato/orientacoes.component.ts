/*
 * Shows groups of guidance links that open and close independently of one another, and hands a
 * clicked link to the window service. The set abertos holds the open groups, and the template
 * takes the arrow, the aria state and the panel of each row from it.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronDownOutline, chevronUpOutline } from 'ionicons/icons';

import { ExpandableComponent } from '@components/expandable/expandable.component';
import { GrupoOrientacoes } from '@services/dominio/processamento';
import { WindowOpennerService } from '@services/navegador/window-openner.service';

/** The agency's guidance, one group of links below the other. */
@Component({
  selector: 'zefo-orientacoes',
  imports: [ExpandableComponent, IonIcon],
  template: `
    <section class="card">
      <h2>Orientações</h2>
      @for (grupo of orientacoes(); track $index) {
        @let aberto = abertos().has(grupo);
        <button class="row" type="button" [attr.aria-expanded]="aberto" (click)="expandirItem(grupo)">
          <span class="grow">{{ grupo.nome }}</span>
          <ion-icon class="go" [name]="aberto ? 'chevron-up-outline' : 'chevron-down-outline'" aria-hidden="true" />
        </button>
        <app-expandable [expanded]="aberto">
          <div class="links">
            @for (item of grupo.itens; track $index) {
              <a [href]="item.url" (click)="abrirUrl($event, item.url)">{{ item.nome }}</a>
            }
          </div>
        </app-expandable>
      }
    </section>
  `,
})
export class OrientacoesComponent {
  readonly orientacoes = input.required<GrupoOrientacoes[]>();
  /**
   * Holds the group objects themselves, so a group replaced by an equal copy counts as closed.
   */
  protected readonly abertos = signal<ReadonlySet<GrupoOrientacoes>>(new Set());
  private readonly janelas = inject(WindowOpennerService);

  constructor() {
    addIcons({ chevronDownOutline, chevronUpOutline });
  }

  protected expandirItem(grupo: GrupoOrientacoes): void {
    // A signal compares by reference, so a changed copy is returned instead of the same set.
    // delete tells whether the group was open: from {A}, a click on A gives {}, a click on B gives
    // {A, B}.
    this.abertos.update((abertos) => {
      const novos = new Set(abertos);
      return novos.delete(grupo) ? novos : novos.add(grupo);
    });
  }

  protected abrirUrl(evento: Event, url: string): void {
    // Otherwise the link's href would also navigate the app's own view.
    evento.preventDefault();
    this.janelas.abrirJanelaNavegador(url);
  }
}
