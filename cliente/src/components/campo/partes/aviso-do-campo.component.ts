import { Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';

import { NotificacaoService } from '@services/notificacao/notificacao.service';

import type { CampoBaseComponent } from '../campo-base.component';

/** The button that opens the notice of a field: that of the last check, else the fixed one of the page. */
@Component({
  selector: 'zefo-aviso-do-campo',
  imports: [IonButton, IonIcon],
  template: `
    @if (texto; as aviso) {
      <ion-button fill="clear" [attr.aria-label]="'Aviso sobre ' + campo.label" (click)="abrir($event, aviso)">
        <ion-icon slot="icon-only" name="warning-outline" class="is-warning" aria-hidden="true" />
      </ion-button>
    }
  `,
})
export class AvisoDoCampoComponent {
  @Input({ required: true }) campo!: CampoBaseComponent;
  private readonly notificacao = inject(NotificacaoService);

  constructor() {
    addIcons({ warningOutline });
  }

  /** A pendência speaks first. */
  protected get texto(): string | undefined {
    const { possuiAviso, avisoAtual, exibirPendencia, mensagemAviso } = this.campo;
    return possuiAviso ? avisoAtual?.mensagem?.texto : exibirPendencia ? undefined : mensagemAviso;
  }

  protected abrir(evento: Event, aviso: string): void {
    evento.preventDefault();
    this.notificacao.exibirMensagem(aviso);
  }
}
