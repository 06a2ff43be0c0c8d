import { Component, ElementRef, inject, input } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { addOutline, removeOutline } from 'ionicons/icons';

import { CampoComponent } from '@components/campo/campo.component';
import { alvoDoFoco, irPara } from '@components/campo/proximo-campo';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { formatarDinheiro, lerDinheiro } from '@services/texto/dinheiro';

/**
 * An amount that is a loss when it is negative. Some keypads have no minus sign: the button beside it changes the sign. Who has the key
 * goes on with Tab, and types the next amount: an Enter on the button would turn this one around unseen.
 */
@Component({
  selector: 'renda-variavel-ganho-perda',
  imports: [IonButton, IonIcon, CampoComponent],
  template: `
    <zefo-campo tipo="tel" [nomeCampo]="nomeCampo()" [label]="label() + sentido" />
    <!-- The cursor stays in the field. -->
    <ion-button
      fill="outline"
      tabindex="-1"
      [attr.aria-label]="'Trocar o sinal de ' + label()"
      (mousedown)="$event.preventDefault()"
      (click)="mudaValor($event)"
    >
      <ion-icon slot="icon-only" [name]="simbolo" aria-hidden="true" />
    </ion-button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--q-2);
    }
    zefo-campo {
      flex: 1;
    }
    /* As high as the field, whose text may be larger */
    ion-button {
      height: max(var(--q-field), 16px + 2.55rem);
      width: var(--q-field);
    }
  `,
})
export class GanhoPerdaComponent {
  readonly nomeCampo = input.required<string>();
  readonly label = input.required<string>();

  private readonly form = inject(ZefoFormService).form;
  private readonly notificacao = inject(NotificacaoService);
  private readonly elemento: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    addIcons({ addOutline, removeOutline });
  }

  /** In words: the sign beside the amount is the one that a press gives. */
  protected get sentido(): string {
    return this.valor.isZero() ? '' : this.valor.isNegative() ? ' (perda)' : ' (ganho)';
  }

  /** The sign that a press gives. */
  protected get simbolo(): string {
    return this.valor.isNegative() ? 'add-outline' : 'remove-outline';
  }

  /** Signs are written before the number: what is typed next is the amount behind this one. */
  protected mudaValor({ detail }: MouseEvent): void {
    if (detail > 1) {
      // The second half of a double press.
      return;
    }
    const entrada = alvoDoFoco(this.elemento) as HTMLInputElement;
    irPara(entrada);
    if (this.valor.isZero()) {
      entrada.select();
      document.execCommand(entrada.value === '-' ? 'delete' : 'insertText', false, '-');
      return;
    }
    this.controle.markAsDirty();
    this.controle.setValue(formatarDinheiro(this.valor.negated()));
    this.notificacao.falado.next(`${this.label()}: ${this.controle.value}`);
    setTimeout(() => entrada.setSelectionRange(entrada.value.lastIndexOf('-') + 1, entrada.value.length));
  }

  private get controle() {
    return this.form.controls[this.nomeCampo()];
  }

  private get valor() {
    return lerDinheiro(this.controle.value);
  }
}
