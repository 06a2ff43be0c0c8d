/*
 * Plays a browser's translator against a live Angular page, with capitals for the foreign
 * language. Each step changes the page, lets the observer of `acompanharTraducao` run and compares
 * the text, then translates what is new and compares again. The steps build on one another, so
 * their order matters.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { acompanharTraducao } from './traducao';

@Component({
  template: `
    <p>Imposto: {{ imposto() }}</p>
    @if (melhor()) {
      A melhor opção
    } @else {
      A pior opção
    }
    @for (nome of nomes(); track nome) {
      {{ nome }}
    }
  `,
})
class PaginaComponent {
  readonly imposto = signal(100);
  readonly melhor = signal(true);
  readonly nomes = signal(['Bia', 'Caio']);
}

describe('a page that the browser has translated', () => {
  it('shows what is written, taken away, inserted and moved, each time anew to the translator', async () => {
    acompanharTraducao();
    const fixture = TestBed.createComponent(PaginaComponent);
    const { imposto, melhor, nomes } = fixture.componentInstance;
    const pagina = fixture.nativeElement as Element;
    // Each text with the `<font>` that last replaced it; the later steps act on these pairs.
    const traduzidos = new Map<Text, Element>();

    const traduzir = () => {
      const textos = document.createTreeWalker(pagina, NodeFilter.SHOW_TEXT);
      // Collected first, because replacing a node while the walker stands on it would lose its
      // place.
      const novos: Text[] = [];
      while (textos.nextNode()) {
        const texto = textos.currentNode as Text;
        if (texto.data.trim() && texto.parentNode?.nodeName !== 'FONT') {
          novos.push(texto);
        }
      }
      for (const texto of novos) {
        const traduzido = document.createElement('font');
        traduzido.textContent = texto.data.toUpperCase();
        texto.replaceWith(traduzido);
        traduzidos.set(texto, traduzido);
      }
    };
    // Swaps one translation for another: the observer has to go on with the new `<font>` and keep
    // the original.
    const outraLingua = () =>
      traduzidos.forEach((traduzido, texto) => {
        const outro = document.createElement('font');
        outro.textContent = traduzido.textContent;
        traduzido.replaceWith(outro);
        traduzidos.set(texto, outro);
      });
    // Replaces the emptied texts, which stand in front of their translations, with an outdated
    // answer. The originals have to come back instead of it.
    const respostaTardia = () =>
      [...traduzidos.keys()]
        .filter((texto) => texto.isConnected)
        .forEach((texto) => texto.replaceWith(Object.assign(document.createElement('font'), { textContent: 'VELHO' })));
    const mostrarOriginal = () => traduzidos.forEach((traduzido, texto) => traduzido.replaceWith(texto));

    // Small letters mark what the client has just written or got back, capitals what is still
    // translated: after `imposto.set(200)` only "Imposto: 200" is small.
    const passos: [() => void, string][] = [
      [() => undefined, 'Imposto: 100 A melhor opção Bia Caio'],
      [() => imposto.set(200), 'Imposto: 200 A MELHOR OPÇÃO BIA CAIO'],
      [() => imposto.set(300), 'Imposto: 300 A MELHOR OPÇÃO BIA CAIO'],
      [outraLingua, 'IMPOSTO: 300 A MELHOR OPÇÃO BIA CAIO'],
      [respostaTardia, 'Imposto: 300 A melhor opção Bia Caio'],
      [() => melhor.set(false), 'IMPOSTO: 300 A pior opção BIA CAIO'],
      [() => nomes.set(['Ana', 'Bia', 'Caio']), 'IMPOSTO: 300 A PIOR OPÇÃO Ana BIA CAIO'],
      [() => nomes.set(['Caio', 'Ana']), 'IMPOSTO: 300 A PIOR OPÇÃO Caio Ana'],
      [mostrarOriginal, 'Imposto: 300 A pior opção Caio Ana'],
    ];
    for (const [mudar, mostrado] of passos) {
      mudar();
      fixture.detectChanges();
      // Mutation observers report in a microtask, so the page is right only after this turn.
      await Promise.resolve();
      expect(pagina.textContent.replace(/\s+/g, ' ').trim()).toBe(mostrado);
      traduzir();
      await Promise.resolve();
      // All in capitals shows that the translator has found every text that was put back.
      expect(pagina.textContent.replace(/\s+/g, ' ').trim()).toBe(mostrado.toUpperCase());
    }
  });
});
