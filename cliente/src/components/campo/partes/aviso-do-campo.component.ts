import { Component, DoCheck, ElementRef, inject, Input } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';

import { NotificacaoService } from '@services/notificacao/notificacao.service';

import type { CampoBaseComponent } from '../campo-base.component';
import { irPara, proximoAlvo } from '../proximo-campo';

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
export class AvisoDoCampoComponent implements DoCheck {
  @Input({ required: true }) campo!: CampoBaseComponent;
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly notificacao = inject(NotificacaoService);

  constructor() {
    addIcons({ warningOutline });
  }

  /** Tab leads from the field to the button, and the check of what was typed may take that away: then Tab has led to the next field. */
  ngDoCheck(): void {
    if (!this.texto && this.elemento.contains(document.activeElement)) {
      queueMicrotask(() => irPara(proximoAlvo(this.campo.elemento)));
    }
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
