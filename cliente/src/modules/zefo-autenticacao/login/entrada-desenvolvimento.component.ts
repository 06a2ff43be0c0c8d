/*
 * A small form that logs in with a CPF, an access mode and an account level picked by hand. The
 * fields live in one reactive form, which starts with the first choice of each list, and
 * submitting hands their values to LoginHelper. The mask only shapes what is seen in the CPF
 * field; its punctuation is stripped again before the login.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton, IonInput, IonSegment, IonSegmentButton } from '@ionic/angular';
import { MaskitoDirective } from '@maskito/angular';
import { MaskitoElementPredicate, MaskitoOptions } from '@maskito/core';

import { Plataforma } from '@services/ambiente/plataforma';
import { LoginHelper } from '@services/fluxo/login-helper';
import { ModoAcesso, NivelAcessoGov } from '@services/sessao/niveis';

/**
 * One pattern can serve all eleven digit places of the mask: without the "g" flag a RegExp keeps
 * no position between tests.
 */
const d = /\d/;

/** Logs anyone in, without the identity provider. Only development builds show it, and only their back end answers it. */
@Component({
  selector: 'zefo-entrada-desenvolvimento',
  imports: [IonButton, IonInput, IonSegment, IonSegmentButton, MaskitoDirective, ReactiveFormsModule],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <form [formGroup]="form" (ngSubmit)="logar()">
      <zefo-campo>
        <ion-input
          label="Informe o CPF"
          label-placement="floating"
          formControlName="cpf"
          inputmode="numeric"
          [maskito]="mascara"
          [maskitoElement]="campoInterno"
        />
      </zefo-campo>
      <ion-segment class="choice" formControlName="modoAcesso" aria-label="Modo de acesso">
        @for (modo of modos; track modo) {
          <ion-segment-button [value]="modo">{{ modo.toUpperCase() }}</ion-segment-button>
        }
      </ion-segment>
      <ion-segment class="choice" formControlName="nivelAcessoGov" aria-label="Nível da conta">
        @for (nivel of niveis; track nivel.valor) {
          <ion-segment-button [value]="nivel.valor">{{ nivel.nome }}</ion-segment-button>
        }
      </ion-segment>
      <ion-button type="submit" [fill]="nativo ? 'outline' : 'solid'">Entrar (mock)</ion-button>
    </form>
  `,
  styles: `
    form {
      display: grid;
      gap: var(--q-5);
    }
  `,
})
export class EntradaDesenvolvimentoComponent {
  private readonly loginHelper = inject(LoginHelper);

  /** In the shell the provider's button is the one to press. */
  readonly nativo = inject(Plataforma).is('nativo');
  readonly modos = [ModoAcesso.APP, ModoAcesso.WEB, ModoAcesso.IVEX];
  /**
   * "as const" keeps 'codigo-acesso' a literal type instead of a plain string, matching the union
   * of the nivelAcessoGov control. That value stands beside the NivelAcessoGov members, so code
   * that receives it must handle both.
   */
  readonly niveis = [
    { valor: NivelAcessoGov.OURO, nome: 'OURO' },
    { valor: NivelAcessoGov.PRATA, nome: 'PRATA' },
    { valor: NivelAcessoGov.BRONZE, nome: 'BRONZE' },
    { valor: 'codigo-acesso', nome: 'CÓDIGO ACESSO' },
  ] as const;
  /**
   * With nonNullable, a reset returns to these starting values instead of null, and getRawValue
   * yields types without null, which logar relies on when it calls replace on the CPF.
   */
  readonly form = new FormGroup({
    cpf: new FormControl('', { nonNullable: true }),
    modoAcesso: new FormControl<ModoAcesso>(ModoAcesso.APP, { nonNullable: true }),
    nivelAcessoGov: new FormControl<NivelAcessoGov | 'codigo-acesso'>(NivelAcessoGov.OURO, { nonNullable: true }),
  });

  /**
   * Each entry stands for one character, so the text ends at 14: typing 12345678909 shows
   * 123.456.789-09.
   */
  readonly mascara: MaskitoOptions = { mask: [d, d, d, '.', d, d, d, '.', d, d, d, '-', d, d] };
  /**
   * The directive sits on ion-input, which is only a wrapper; Maskito has to work on the native
   * input inside. getInputElement returns a promise, which Maskito accepts, and the cast is needed
   * because the predicate is typed for a plain HTMLElement.
   */
  readonly campoInterno: MaskitoElementPredicate = (campo) => (campo as unknown as HTMLIonInputElement).getInputElement();

  /**
   * The length of the CPF is not checked: a field holding "123.4" passes "1234", and an empty one
   * passes "".
   */
  logar(): void {
    const { cpf, modoAcesso, nivelAcessoGov } = this.form.getRawValue();
    this.loginHelper.logarMocado(cpf.replace(/\D/g, ''), modoAcesso, nivelAcessoGov);
  }
}
