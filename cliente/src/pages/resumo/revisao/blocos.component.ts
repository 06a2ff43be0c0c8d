/*
 * Draws the blocks of one part: a heading if there is one, then each record as a column with a
 * paragraph for every line. The first line is bold as the name of the record, except in a block
 * marked valores, where it is the small label and the lines below it are the answer. The lines
 * come ready from the sections; nothing is formatted here.
 */
import { Component, input } from '@angular/core';

import { BlocoRevisao } from './secao';

/** What a part of the declaration says, three records beside each other where there is room. */
@Component({
  selector: 'revisao-blocos',
  template: `
    @for (bloco of blocos(); track $index) {
      @if (bloco.titulo) {
        <h3>{{ bloco.titulo }}</h3>
      }
      <div class="fields card-body" [class.valores]="bloco.valores">
        @for (registro of bloco.registros; track $index) {
          <div class="third">
            @for (linha of registro; track $index) {
              <p>{{ linha }}</p>
            }
          </div>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      padding-block-start: var(--q-4);
    }
    h3 {
      padding: 0 var(--q-5) var(--q-3);
      font-size: var(--q-text-md);
    }
    .card-body {
      padding-block-start: 0;
    }
    /* Of a thousand records only those on the screen are drawn. */
    .third {
      content-visibility: auto;
      contain-intrinsic-height: auto 100px;
      overflow-wrap: anywhere;
      /* Descriptions keep their lines. */
      white-space: pre-line;
    }
    p:first-child {
      font-weight: var(--q-bold);
    }
    p:not(:first-child),
    .valores p:first-child {
      color: var(--q-ink-2);
      font-size: var(--q-text-sm);
    }
    .valores p:first-child {
      font-weight: var(--q-regular);
    }
    .valores p:not(:first-child) {
      color: inherit;
      font-size: inherit;
    }
  `,
})
export class BlocosComponent {
  /**
   * Blocks, records and lines are tracked by position, as lines are plain strings that may repeat.
   * New data therefore reuses the elements in place.
   */
  readonly blocos = input.required<BlocoRevisao[]>();
}
