/*
 * Wraps Ionic's `ion-nav` element in a `Pilha` and makes that stack known to the `Navegador` for
 * as long as the component lives. The component moves no pages itself: callers use `pilha`, which
 * exists only after the first change detection.
 */
import {
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  NgZone,
  OnInit,
  viewChild,
} from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-nav.js';

import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';
import { Navegador } from '@services/navegacao/navegador';
import { Pilha } from '@services/navegacao/pilha';

/** A place on the screen that shows a stack of pages. `pilha` moves them. */
@Component({
  selector: 'zefo-pilha',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `<ion-nav #nav [swipeGesture]="false"></ion-nav>`,
})
export class PilhaComponent implements OnInit {
  private readonly nav = viewChild.required<string, ElementRef<HTMLIonNavElement>>('nav', { read: ElementRef });
  private readonly navegador = inject(Navegador);
  private readonly fabrica = inject(FabricaPaginas);
  private readonly zona = inject(NgZone);
  private readonly injetor = inject(Injector);
  private readonly destruicao = inject(DestroyRef);

  pilha!: Pilha;

  constructor() {
    // Registers the `ion-nav` element with the browser before the template creates one.
    defineCustomElement();
  }

  ngOnInit(): void {
    // The query for `nav` has no result while fields are being set, so the stack can't be made
    // earlier.
    this.pilha = new Pilha(this.nav().nativeElement, this.fabrica, this.zona, this.injetor);
    // `registrar` returns the function that takes the stack out again; it runs on destruction.
    this.destruicao.onDestroy(this.navegador.registrar(this.pilha));
  }
}
