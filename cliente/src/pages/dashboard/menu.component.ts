/*
 * Supplies the menu's template with the entries, the active one and the heading data of the
 * declaration. The parent owns the entries and receives the requests to open or close through the
 * outputs. The declaration is read from its service at each access instead of being copied, so a
 * replaced declaration shows at the next rendering.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';

import { QuadroResumoTributacaoComponent } from '@components/quadro-tributacao/quadro-resumo-tributacao.component';
import { Declaracao } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { formatarCpf } from '@services/texto/cpf';

import { BadgePendenciasComponent } from './badge-pendencias.component';

/**
 * Partial makes a lookup possibly undefined, so the compiler demands that a type other than O or R
 * be handled.
 */
const TIPOS: Partial<Record<string, { classe: string; nome: string }>> = {
  O: { classe: 'original', nome: 'Original' },
  R: { classe: 'retificadora', nome: 'Retificadora' },
};

/** Whose declaration this is, and the way to each of its records. */
@Component({
  selector: 'dashboard-menu',
  imports: [IonContent, IonIcon, BadgePendenciasComponent, QuadroResumoTributacaoComponent],
  templateUrl: './menu.component.html',
  styles: `
    :host {
      display: contents;
    }
    .year zefo-badge-pendencias {
      margin-inline-start: auto;
    }
  `,
})
export class MenuComponent {
  readonly menu = input.required<readonly PaginaMenu[]>();
  /** Name of the entry whose pages are on the screen. */
  readonly ativa = input<string>();
  /** The menu stands beside the page, and shows the pendências in its place. */
  readonly aoLado = input(false);
  readonly abrir = output<string>();
  readonly fechar = output();

  private readonly declaracaoService = inject(DeclaracaoService);

  constructor() {
    // Registers the icon under its name, so that an ion-icon can find it without fetching a file.
    addIcons({ closeOutline });
  }

  protected get declaracao(): Declaracao | null {
    return this.declaracaoService.declaracaoCorrente;
  }

  /**
   * The class and label come from one lookup, so they can't disagree.
   */
  protected get tipo() {
    return TIPOS[this.declaracao?.tipo ?? ''];
  }

  protected get cpf(): string {
    return formatarCpf(this.declaracao?.cpf ?? '');
  }
}
