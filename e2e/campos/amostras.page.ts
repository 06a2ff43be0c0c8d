/*
 * Lays out a grid with one field for each pair of sample and state and brings every field into its
 * state. The constructor fills the form before anything is rendered; validation and the waiting
 * state follow once the view exists, because they act on the rendered fields. `nomeDoCampo` ties
 * these steps together: template, values and component look-up all derive the same name from index
 * and state.
 */
import { AfterViewInit, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { provideFicha } from '@services/formulario/ficha.providers';
import { ZefoFormService } from '@services/formulario/zefo-form.service';

import { AMOSTRAS, ESTADOS, nomeDoCampo, OCUPACOES, SIM_NAO } from './amostras';

/** Every kind of field in every state. */
@Component({
  selector: 'teste-amostras',
  imports: [IonContent, CampoComponent],
  providers: [provideFicha('amostras')],
  template: `
    <ion-content>
      <div class="fields">
        @for (amostra of amostras; track $index; let indice = $index) {
          <h2>{{ amostra.tipo }}{{ amostra.multiLinhas ? ', várias linhas' : '' }}</h2>
          @for (estado of estados; track estado) {
            <div class="third">
              <p class="quiet">{{ estado }}</p>
              <zefo-campo
                [tipo]="amostra.tipo"
                [label]="amostra.label"
                [nomeCampo]="nome(indice, estado)"
                [multiLinhas]="amostra.multiLinhas"
                [max]="amostra.multiLinhas ? 512 : undefined"
                [lista]="ocupacoes"
                [opcoes]="simNao"
                [desabilitado]="estado === 'desabilitado'"
              />
            </div>
          }
        }
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class AmostrasPage implements AfterViewInit {
  private readonly formService = inject(ZefoFormService);
  protected readonly amostras = AMOSTRAS;
  protected readonly estados = ESTADOS;
  protected readonly nome = nomeDoCampo;
  protected readonly ocupacoes = OCUPACOES;
  protected readonly simNao = SIM_NAO;

  constructor() {
    this.formService.validarEsquemaPadrao = false;
    this.formService.setEditionMode();
    // One pair of name and value for each state but 'vazio', whose fields thus stay empty: five
    // for each sample.
    const valores = AMOSTRAS.flatMap(({ valor }, indice) =>
      ESTADOS.filter((estado) => estado !== 'vazio').map((estado) => [nomeDoCampo(indice, estado), valor]),
    );
    this.formService.preencher(Object.fromEntries(valores));
  }

  ngAfterViewInit(): void {
    // The delay lets the fields get ready and enter themselves in `itemComponents`. A name not
    // found there would make the assignment below throw.
    setTimeout(() => {
      this.formService.processarValidacao();
      AMOSTRAS.forEach((_, indice) => {
        (this.formService.itemComponents.get(nomeDoCampo(indice, 'consultando')) as CampoComponent).loadingData = true;
      });
    }, 300);
  }
}
