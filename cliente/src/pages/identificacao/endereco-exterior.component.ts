import { Component, inject } from '@angular/core';
import { map } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { EnderecoRestService } from '@services/dominio/endereco-rest.service';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideSubForm } from '@services/formulario/ficha.providers';
import { opcoesDe } from '@services/formulario/opcao-lista';
import { SubFormBaseComponent } from '@services/formulario/sub-form-base.component';

const BRASIL = '105';

/** An address abroad, and who acts for the taxpayer in the country. */
@Component({
  selector: 'endereco-exterior',
  imports: [CampoComponent],
  providers: [provideSubForm('enderecoExterior')],
  templateUrl: './endereco-exterior.component.html',
})
export class EnderecoExteriorComponent extends SubFormBaseComponent {
  private readonly enderecos = inject(EnderecoRestService);

  protected readonly doProcurador = ['situacaoCadastral', 'anoObito', 'isMia'];
  protected readonly avisoEmail = textoInformativo('identificacao', 'texto-informativo-email');
  protected readonly paises = opcoesDe(
    this.enderecos
      .obterPaises(this.declaracaoCorrente!.exercicio)
      .pipe(map((paises) => paises.filter(({ codigo }) => codigo !== BRASIL))),
    ({ codigo, descricao }) => ({ value: codigo, label: `${codigo} - ${descricao}` }),
  );
  protected readonly representacoes = opcoesDe(
    this.enderecos.obterRepresentacoes(),
    ({ codigo, cidade, pais, representacao }) => ({ value: codigo, label: [cidade, pais, representacao].join(', ') }),
  );
}
