/*
 * Supplies the lists from which an address abroad is filled in: the countries other than BRASIL,
 * and the representations labelled through nomeRepresentacao. Both are computed from domain
 * tables, while the form handling comes from SubFormBaseComponent, tied to the sub-form
 * enderecoExterior.
 */
import { Component, computed, inject } from '@angular/core';

import { CampoComponent } from '@components/campo/campo.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { BRASIL } from '@services/declaracao/pais';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { nomeRepresentacao, Representacao } from '@services/dominio/endereco-rest.service';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideSubForm } from '@services/formulario/ficha.providers';
import { SubFormBaseComponent } from '@services/formulario/sub-form-base.component';

/** An address abroad, and who acts for the taxpayer in the country. */
@Component({
  selector: 'endereco-exterior',
  imports: [CampoComponent],
  providers: [provideSubForm('enderecoExterior')],
  templateUrl: './endereco-exterior.component.html',
})
export class EnderecoExteriorComponent extends SubFormBaseComponent {
  private readonly dominios = inject(DominioRestService);
  protected readonly doProcurador = ['situacaoCadastral', 'anoObito', 'isMia'];
  protected readonly avisoEmail = textoInformativo('identificacao', 'texto-informativo-email');
  private readonly todos = opcoesDominio('paises');
  protected readonly paises = computed(() => this.todos().filter(({ value }) => value !== BRASIL));
  /**
   * While obter has no table to give, the list is empty instead of failing at map. Each option
   * carries the codigo as its value.
   */
  protected readonly representacoes = computed(() =>
    (this.dominios.obter<Representacao[]>('representacoes') ?? []).map((representacao) => ({
      value: representacao.codigo,
      label: nomeRepresentacao(representacao),
    })),
  );
}
