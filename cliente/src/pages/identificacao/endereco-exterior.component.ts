import { Component, computed, inject } from '@angular/core';

import { CampoComponent } from '@components/campo/campo.component';
import { opcoesPaises } from '@components/endereco/paises';
import { BRASIL, EnderecoRestService } from '@services/dominio/endereco-rest.service';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideSubForm } from '@services/formulario/ficha.providers';
import { opcoesDe } from '@services/formulario/opcao-lista';
import { SubFormBaseComponent } from '@services/formulario/sub-form-base.component';

/** An address abroad, and who acts for the taxpayer in the country. */
@Component({
  selector: 'endereco-exterior',
  imports: [CampoComponent],
  providers: [provideSubForm('enderecoExterior')],
  templateUrl: './endereco-exterior.component.html',
})
export class EnderecoExteriorComponent extends SubFormBaseComponent {
  protected readonly doProcurador = ['situacaoCadastral', 'anoObito', 'isMia'];
  protected readonly avisoEmail = textoInformativo('identificacao', 'texto-informativo-email');
  private readonly todos = opcoesPaises();
  protected readonly paises = computed(() => this.todos().filter(({ value }) => value !== BRASIL));
  protected readonly representacoes = opcoesDe(
    inject(EnderecoRestService).obterRepresentacoes(),
    ({ codigo, cidade, pais, representacao }) => ({ value: codigo, label: [cidade, pais, representacao].join(', ') }),
  );
}
