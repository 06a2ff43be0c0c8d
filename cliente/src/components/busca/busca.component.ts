import { afterNextRender, Component, computed, DestroyRef, ElementRef, inject, input, model } from '@angular/core';
import { IonSearchbar } from '@ionic/angular';

import { OpcaoLista } from '@services/formulario/opcao-lista';

/** Narrows the choices of a page. Screen readers are told how many are left, and letters typed anywhere on the page are meant for it. */
@Component({
  selector: 'zefo-busca',
  imports: [IonSearchbar],
  template: `
    <ion-searchbar placeholder="Busca" [debounce]="0" (ionInput)="buscar($event.detail.value ?? '')" />
    <span class="spoken" role="status">{{ resultado() }}</span>
  `,
})
export class BuscaComponent {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly texto = model('');
  readonly achadas = input.required<readonly OpcaoLista[]>();

  protected readonly resultado = computed(() => {
    const quantas = this.achadas().flatMap((opcao) => opcao.subItens ?? opcao).length;
    return this.texto() && (quantas === 0 ? 'Nenhuma opção' : quantas === 1 ? '1 opção' : `${quantas} opções`);
  });

  constructor() {
    const destruicao = inject(DestroyRef);
    afterNextRender(async () => {
      const pagina = this.elemento.closest<HTMLElement>('.ion-page');
      pagina?.addEventListener('keydown', this.levarLetra);
      destruicao.onDestroy(() => pagina?.removeEventListener('keydown', this.levarLetra));
      const entrada = await this.elemento.querySelector('ion-searchbar')!.getInputElement();
      // Ionic gives both English names.
      entrada.setAttribute('aria-label', 'Busca');
      this.elemento.querySelector('button')?.setAttribute('aria-label', 'Limpar a busca');
    });
  }

  /** The page may have opened further down, at the choice that stands. */
  protected buscar(texto: string): void {
    this.texto.set(texto);
    void this.elemento.closest('.ion-page')?.querySelector('ion-content')?.scrollToTop();
  }

  private readonly levarLetra = ({ key, ctrlKey, altKey, metaKey }: KeyboardEvent): void => {
    if (key.length === 1 && key !== ' ' && !ctrlKey && !altKey && !metaKey) {
      this.elemento.querySelector('input')?.focus();
    }
  };
}
