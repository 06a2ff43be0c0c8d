import { Component, computed, ElementRef, inject, input, model, OnDestroy, OnInit } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';

import { OpcaoLista } from '@services/formulario/opcao-lista';
import { escreve } from '@services/navegacao/teclas';

/** Narrows the choices of a page. Screen readers are told how many are left, and letters typed anywhere on the page are meant for it. */
@Component({
  selector: 'zefo-busca',
  imports: [IonIcon],
  template: `
    <ion-icon name="search-outline" aria-hidden="true" />
    <input #campo type="search" placeholder="Busca" aria-label="Busca" [value]="texto()" (input)="buscar(campo.value)" />
    <span class="spoken" role="status">{{ resultado() }}</span>
  `,
})
export class BuscaComponent implements OnInit, OnDestroy {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private pagina: HTMLElement | null = null;

  readonly texto = model('');
  readonly achadas = input.required<readonly OpcaoLista[]>();

  protected readonly resultado = computed(() => {
    const quantas = this.achadas().flatMap((opcao) => opcao.subItens ?? opcao).length;
    return this.texto() && (quantas === 0 ? 'Nenhuma opção' : quantas === 1 ? '1 opção' : `${quantas} opções`);
  });

  constructor() {
    addIcons({ searchOutline });
  }

  ngOnInit(): void {
    this.pagina = this.elemento.closest<HTMLElement>('.ion-page');
    this.pagina?.addEventListener('keydown', this.levarLetra);
  }

  ngOnDestroy(): void {
    this.pagina?.removeEventListener('keydown', this.levarLetra);
  }

  /** The page may have opened further down, at the choice that stands. */
  protected buscar(texto: string): void {
    this.texto.set(texto);
    this.pagina?.querySelector('.escolhas')?.scrollTo(0, 0);
  }

  /** With what was typed before the page was there. */
  comecar(texto: string): void {
    const campo = this.elemento.querySelector('input')!;
    if (texto) {
      campo.value = texto;
      campo.focus();
      // The page is just being drawn.
      queueMicrotask(() => this.buscar(campo.value));
    }
  }

  private readonly levarLetra = (tecla: KeyboardEvent): void => {
    if (escreve(tecla)) {
      this.elemento.querySelector('input')?.focus();
    }
  };
}
