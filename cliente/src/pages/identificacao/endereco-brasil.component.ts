import { Component, inject } from '@angular/core';
import { map } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { FnObterDado } from '@components/obter-dados/obter-dados.directive';
import { EnderecoRestService } from '@services/dominio/endereco-rest.service';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideSubForm } from '@services/formulario/ficha.providers';
import { opcoesDe } from '@services/formulario/opcao-lista';
import { SubFormBaseComponent } from '@services/formulario/sub-form-base.component';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { ModoAcesso } from '@services/sessao/niveis';

const CEP = /^\d{5}-\d{3}$/;

const SEM_EFEITO =
  'Dados do endereço foram alterados. Selecione <b>SIM</b> no campo <b>Mudança nas informações de contato</b> para que esta alteração tenha efeito.';

/** An address in the country. The postcode brings the street, and alone decides on state and municipality. */
@Component({
  selector: 'endereco-brasil',
  imports: [CampoComponent],
  providers: [provideSubForm('enderecoBrasil')],
  templateUrl: './endereco-brasil.component.html',
  host: { '(focusout)': 'avisarSemEfeito($event)' },
})
export class EnderecoBrasilComponent extends SubFormBaseComponent {
  private readonly enderecos = inject(EnderecoRestService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly sessao = inject(AutenticacaoService).tokenSessao;

  protected readonly doCep = ['tipoLogradouro', 'logradouro', 'bairro', 'siglaUF', 'nomeUF', 'codigoMunicipio', 'nomeMunicipio'];
  protected readonly avisoEmail = textoInformativo('identificacao', 'texto-informativo-email');
  protected readonly tipos = opcoesDe(this.enderecos.obterTiposLogradouro(), ({ codigo, descricao }) => ({
    value: codigo,
    label: descricao,
  }));

  protected readonly consultarCep: FnObterDado = (cep) =>
    CEP.test(cep)
      ? this.enderecos.obterLogradouroPorCep(cep).pipe(
          map((endereco) => ({
            ...endereco,
            logradouro: endereco.nomeLogradouro,
            tipoLogradouro: this.tipoConhecido(endereco.tipoLogradouro),
          })),
        )
      : undefined;

  private tipoConhecido(tipo = ''): unknown {
    return this.tipos().find(({ value }) => String(value).toUpperCase() === tipo.toUpperCase())?.value;
  }

  /** In the agency's portal a new address counts only when the taxpayer says that something changed. */
  protected avisarSemEfeito({ target }: Event): void {
    const nome = (target as Element).closest('zefo-campo')?.getAttribute('nomecampo') ?? '';
    const guardado = this.declaracaoCorrente?.identificacao?.enderecoBrasil;
    const valor = this.form.controls[nome]?.value;
    if (
      this.sessao?.modoAcesso === ModoAcesso.IVEX &&
      guardado &&
      valor &&
      valor !== guardado[nome] &&
      this.form.parent?.get('mudouEndereco')?.value !== true
    ) {
      this.notificacao.exibirMensagem(SEM_EFEITO);
    }
  }
}
