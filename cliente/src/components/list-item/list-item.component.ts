import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkOutline } from 'ionicons/icons';

import { Registro } from '@services/declaracao/declaracao';
import { LinhaRegistro } from '@services/formulario/linha-registro';

/** One record of a list. Sliding it to the left uncovers the button that deletes it. */
@Component({
  selector: 'zefo-list-item',
  imports: [IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './list-item.component.html',
  styleUrl: './list-item.component.css',
  // Firefox takes whatever scrolls for a stop of Tab.
  host: { tabindex: '-1' },
})
export class ListItemComponent {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly item = input.required<Registro>();
  readonly descrever = input.required<(item: Registro) => LinhaRegistro>();
  /** Records are being chosen for deletion. */
  readonly escolhendo = input(false);
  readonly escolhido = input(false);

  readonly abrir = output<void>();
  readonly escolher = output<void>();
  readonly excluir = output<void>();

  protected readonly linha = computed(() => this.descrever()(this.item()));
  protected readonly linhas = computed(() => this.linha().linhas.filter(Boolean));

  constructor() {
    addIcons({ checkmarkOutline });
  }

  /** The row closes again, whatever the answer. */
  protected pedirExclusao(): void {
    this.elemento.scrollLeft = 0;
    this.excluir.emit();
  }
}
