/*
 * Opens a small menu where the user pressed and leads on to a new payment or income for one
 * person. The parent calls abrir, which keeps the person and the event; the event's presence is
 * what holds the popover open. Each button then finds its entry in the menu, closes the popover
 * and pushes a page that gets the person's id among its parameters.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonPopover } from '@ionic/angular';

import { Terceiro } from '@services/declaracao/declaracao';
import { paginaDoTipo } from '@services/formulario/pagina-do-tipo';
import { configDaEntrada, PaginaMenu } from '@services/formulario/pagina-menu';
import { PaginaDestino } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

/** Starts a payment or an income for a family member, with the kinds on offer that he can have. */
@Component({
  selector: 'terceiro-incluir-popover',
  imports: [IonPopover],
  template: `
    <ion-popover
      role="dialog"
      aria-label="Adicionar registro"
      [isOpen]="!!evento()"
      [event]="evento()"
      (willDismiss)="evento.set(undefined)"
    >
      <ng-template>
        <button type="button" class="row" (click)="incluirPagamento()">Adicionar Pagamento</button>
        @if (pessoa.tipo === 'Dependente' && pessoa.cpf) {
          <button type="button" class="row" (click)="incluirRendimento()">Adicionar Rendimento</button>
        }
      </ng-template>
    </ion-popover>
  `,
})
export class TerceiroIncluirPopoverComponent {
  readonly menu = input.required<readonly PaginaMenu[]>();

  private readonly pilha = inject(Pilha);

  /** The press that opened the box, where it stands. */
  protected readonly evento = signal<Event | undefined>(undefined);
  /**
   * Empty until the first press, so that reading its fields gives undefined instead of failing.
   */
  protected pessoa: Terceiro = {};

  /**
   * The person is set before the event: setting the signal opens the popover, and whether it
   * offers an income depends on this plain field.
   */
  abrir(evento: Event, pessoa: Terceiro): void {
    this.pessoa = pessoa;
    this.evento.set(evento);
  }

  /**
   * The menu must hold the name asked for. The result is asserted, so a missing entry fails only
   * where its params or component are read.
   */
  private entrada(nome: string): PaginaMenu {
    return this.menu().find(({ name }) => name === nome)!;
  }

  protected async incluirPagamento(): Promise<void> {
    const { params = {} } = this.entrada('pagamentos');
    await this.iniciar('pagamentos', await paginaDoTipo(params, { id: 'Pagamento' }), { tipo: 'Pagamento' });
  }

  protected async incluirRendimento(): Promise<void> {
    await this.iniciar('rendimentos', 'TiposPage');
  }

  private async iniciar(nome: string, pagina: PaginaDestino, parametros: Record<string, unknown> = {}): Promise<void> {
    const entrada = this.entrada(nome);
    // Dismisses the popover before the push, so that it does not stand open over the new page.
    this.evento.set(undefined);
    await this.pilha.push(pagina, {
      ...parametros,
      params: configDaEntrada(entrada, this.menu()),
      idTerceiro: this.pessoa.id,
      isTelaCadastro: true,
      viewCtrl: { component: entrada.component },
    });
  }
}
