import { Component, input } from '@angular/core';

/** A part of the page that slides open and closed. What it holds stays in the page, out of reach while closed. */
@Component({
  selector: 'app-expandable',
  template: `<div class="expand-wrapper" [attr.inert]="expanded() ? null : ''"><ng-content /></div>`,
  styles: `
    :host {
      display: grid;
      grid-template-rows: 0fr;
      transition: grid-template-rows 0.4s ease-in-out;
    }
    :host(.expanded) {
      grid-template-rows: 1fr;
    }
    .expand-wrapper {
      overflow: hidden;
    }
    @media (prefers-reduced-motion: reduce) {
      :host {
        transition: none;
      }
    }
  `,
  host: { '[class.expanded]': 'expanded()', '[attr.data-recolhido]': "expanded() ? null : ''" },
})
export class ExpandableComponent {
  readonly expanded = input(false);
}
