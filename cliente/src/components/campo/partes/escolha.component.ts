import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon, IonTextarea } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronDownOutline, closeCircleOutline } from 'ionicons/icons';

import { TabelasDeOpcoes } from '@services/formulario/tabelas-de-opcoes';
import { TiposConfig } from '@services/formulario/tipos-config';
import { Navegador } from '@services/navegacao/navegador';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import type { CampoComponent } from '../campo.component';
import { AvisoDoCampoComponent } from './aviso-do-campo.component';
import { DescritoPorErroDirective } from './descrito-por-erro.directive';
import { escolherNaPagina } from './escolher-na-pagina';

/** A value chosen on a page of its own: one option of a list, or a month. */
@Component({
  selector: 'zefo-escolha',
  imports: [NgTemplateOutlet, IonButton, IonIcon, IonTextarea, AvisoDoCampoComponent, DescritoPorErroDirective],
  templateUrl: './escolha.component.html',
  host: { '[style.display]': "'contents'", '(keydown)': 'teclar($event)' },
})
export class EscolhaComponent {
  @Input({ required: true }) campo!: CampoComponent;
  private readonly pilha = inject(Pilha, { optional: true }) ?? inject(Navegador).ativa;
  private readonly parametros = inject(ParametrosPagina, { optional: true });
  private readonly tabelas = inject(TabelasDeOpcoes);
  private abrindo = false;

  constructor() {
    addIcons({ chevronDownOutline, closeCircleOutline });
  }

  protected get escolhido(): string {
    return this.campo.opcaoEscolhida?.label ?? '';
  }

  /** Opens the page once, however often it is pressed meanwhile. */
  protected async abrir(): Promise<void> {
    if (this.abrindo || this.campo.fechado) {
      return;
    }
    this.abrindo = true;
    this.campo.marcarComoAcessado();
    try {
      if (this.campo.tipo !== 'mes' && this.campo.lista.length === 0) {
        await this.tabelas.buscar();
      }
      const opcao = await escolherNaPagina(this.pilha, this.campo, this.titulo);
      if (opcao) {
        await this.campo.escolher(opcao.value);
      }
    } finally {
      this.abrindo = false;
      void this.campo.focus(0);
    }
  }

  /** Its button goes with the choice: the keyboard stays at the field. */
  protected async limpar(evento: Event): Promise<void> {
    evento.stopPropagation();
    await this.campo.escolher('');
    void this.campo.focus(0);
  }

  /** The page is called what the new record is called. */
  private get titulo(): string | undefined {
    return this.parametros?.get<TiposConfig>('params')?.tipos?.[this.parametros.get<string>('tipo') ?? '']?.title;
  }

  /** As in the browser's own lists: Enter goes on to the next field. */
  protected teclar(evento: KeyboardEvent): void {
    if ([' ', 'ArrowDown'].includes(evento.key) && (evento.target as Element).matches('input, textarea')) {
      evento.preventDefault();
      void this.abrir();
    }
  }
}
