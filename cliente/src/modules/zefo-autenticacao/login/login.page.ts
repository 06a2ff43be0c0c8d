import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

/** Entry page: the taxpayer logs in or opens a service that needs no login. */
@Component({
  selector: 'page-login',
  imports: [IonContent],
  template: `<ion-content><h1>Quadrante</h1></ion-content>`,
})
export class LoginPage {}
