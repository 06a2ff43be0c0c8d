import { Component, inject } from '@angular/core';
import { map } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { CAMPOS_DO_CEP, consultaCep } from '@components/endereco/consulta-cep';
import { FnObterDado } from '@components/obter-dados/obter-dados.directive';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideSubForm } from '@services/formulario/ficha.providers';
import { SubFormBaseComponent } from '@services/formulario/sub-form-base.component';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { ModoAcesso } from '@services/sessao/niveis';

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
  private readonly consultarEndereco = consultaCep();
  private readonly notificacao = inject(NotificacaoService);
  private readonly sessao = inject(AutenticacaoService).tokenSessao;
  private avisado?: Promise<unknown>;

  protected readonly doCep = ['tipoLogradouro', ...CAMPOS_DO_CEP];
  protected readonly avisoEmail = textoInformativo('identificacao', 'texto-informativo-email');
  protected readonly tipos = opcoesDominio('tipos-logradouro');

  protected readonly consultarCep: FnObterDado = (cep) =>
    this.consultarEndereco(cep)?.pipe(
      map((endereco) => ({ ...endereco, tipoLogradouro: this.tipoConhecido(endereco['tipoLogradouro'] as string) })),
    );

  /** The rules judge one that comes before the table. */
  private tipoConhecido(tipo = ''): unknown {
    const procurado = tipo.toUpperCase();
    const tipos = this.tipos();
    return tipos.length ? tipos.find(({ value }) => String(value).toUpperCase() === procurado)?.value : procurado;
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
      // The dialog itself takes the cursor out of the field into which it has gone on.
      this.avisado ??= this.notificacao.exibirMensagem(SEM_EFEITO).onDescartado.finally(() => (this.avisado = undefined));
    }
  }
}
