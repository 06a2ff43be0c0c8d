/*
 * Shows one setting as a radio field and saves the chosen answer. The page parameter opcao decides
 * which schema the form is built on, which field is shown, where the present value is read and
 * which service call stores the new one. A valid form goes from adicionarItem to gravar, which
 * waits for the back end before it touches the declaration in memory, the platform's text size or
 * the page stack.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { firstValueFrom } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { ConfiguracaoPlataforma, OpcaoTextos } from '@services/ambiente/configuracao-plataforma';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { JsonSchemaFormConfig } from '@services/formulario/json-schema-form-config';
import { ZefoFormBaseComponent } from '@services/formulario/zefo-form-base.component';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { explicarFalha } from '@services/notificacao/explicar-falha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';

import { Opcao } from './opcoes';

/**
 * Calls inject, so it works only in an injection context: here the provider's factory and a field
 * initializer. The page can't be opened without the parameter opcao.
 */
const opcaoPedida = () => inject(ParametrosPagina).get<Opcao>('opcao')!;

/** Asks for one setting of the declaration. */
@Component({
  selector: 'page-configuracao-form',
  imports: [IonContent, CampoComponent],
  providers: [
    { provide: JsonSchemaFormConfig, useFactory: () => JsonSchemaFormConfig.for({ nomeSchema: opcaoPedida().schema }) },
    ZefoFormService,
  ],
  template: `
    <ion-content>
      <div class="column stack">
        <p>{{ opcao.explicacao }}</p>
        <zefo-campo tipo="radio" label="Selecione uma opção:" [nomeCampo]="opcao.campo" [opcoes]="opcao.opcoes" />
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class ConfiguracaoFormPage extends ZefoFormBaseComponent {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly dashboardService = inject(DashboardService);
  private readonly configuracaoPlataforma = inject(ConfiguracaoPlataforma);
  private readonly carregando = inject(LoadingIndicator);
  private readonly pilha = inject(Pilha);

  protected readonly opcao = opcaoPedida();
  /**
   * Reads opcao, so it must stay below that field: initializers run in the order they are written.
   */
  readonly title = this.opcao.titulo;
  readonly modalLike = true;

  constructor() {
    super();
    this.formService.validarEsquemaPadrao = false;
  }

  ionViewWillEnter(): void {
    this.dashboardService.desligarContadorPendencias(this.destruicao);
  }

  override inicializar(): void {
    const { entrada, campo } = this.opcao;
    // Either level may be missing in a declaration that has never stored this setting; the result
    // is then undefined.
    const gravada = (this.declaracaoCorrente?.configuracao?.[entrada] as Record<string, unknown> | undefined)?.[campo];
    const padrao = entrada === 'textosCompletoResumido' ? this.configuracaoPlataforma.textosPadrao : null;
    // Because of ??, a stored false or empty text is kept, and just null or undefined gives way to
    // the default.
    this.setValue(campo, gravada ?? padrao);
  }

  async adicionarItem(): Promise<void> {
    this.marcarTodosOsCamposComoAcessados();
    this.validar();
    if (this.estaValido()) {
      await this.gravar(this.formControl(this.opcao.campo).value);
    }
  }

  private async gravar(valor: unknown): Promise<void> {
    const { entrada, campo, gravar } = this.opcao;
    try {
      await firstValueFrom(gravar(this.declaracaoService, valor as never).pipe(this.carregando.durante()));
    } catch (falha) {
      explicarFalha(this.notificacaoService, falha, 'Atenção!', 'Não foi possível salvar a opção.');
      // The page stays open with the answer still chosen, and the declaration in memory keeps its
      // old value.
      return;
    }
    if (this.declaracaoCorrente) {
      // Replaces the whole entry: 'resumido' gives textosCompletoResumido = {
      // opcaoCompletoResumido: 'resumido' }. The configuration is created first if there was none.
      (this.declaracaoCorrente.configuracao ??= {})[entrada] = { [campo]: valor } as never;
    }
    if (entrada === 'textosCompletoResumido') {
      this.configuracaoPlataforma.opcaoCompletoResumido.set(valor as OpcaoTextos);
    }
    this.form.markAsPristine();
    this.notificacaoService.exibirMensagem('Atualização realizada com sucesso!', 'Sucesso');
    await this.pilha.pop();
  }
}
