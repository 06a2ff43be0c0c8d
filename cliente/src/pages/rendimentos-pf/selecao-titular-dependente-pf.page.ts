/*
 * Runs the import as one sequence started by the button. The declaration is reloaded, replacing
 * existing months is put to the user, the request is sent, the occupation may be saved, and a
 * second reload comes before the outcome is shown and the list opens. The chosen person is read
 * from the form whenever needed, and `importando` blocks a second start meanwhile. Requests pass
 * through `enviar`, and the texts of questions and outcomes through `texto`.
 */
import { Component, inject } from '@angular/core';
import { IonButton, IonContent } from '@ionic/angular';
import { defaultIfEmpty, firstValueFrom, Observable, switchMap } from 'rxjs';

import { MesesRendimentoPFService, PessoaRendimento } from '@components/month-proxy/meses-rendimento-pf.service';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { TitularRendimentoPipe } from '@pipes/titular-rendimento.pipe';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { refazer } from '@services/declaracao/refazer';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { provideFicha } from '@services/formulario/ficha.providers';
import { ZefoFormBaseComponent } from '@services/formulario/zefo-form-base.component';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { corpoJson, foiRecusado } from '@services/rest/erro-rest';
import { falhaAvisada } from '@services/rest/texto-falha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { NivelAcesso } from '@services/sessao/niveis';
import { escaparMarcacao } from '@services/texto/marcacao';

import {
  desfechoImportacao,
  ERRO_IMPORTACAO,
  ERRO_OCUPACAO,
  MENSAGENS,
  ResultadoImportacaoCarneLeao,
} from './resultado-importacao';

/**
 * Shown when a failure doesn't tell whether the import took place, so it asks for a look at the
 * list instead of a new attempt.
 */
const SEM_RESPOSTA =
  'Não houve resposta, e os dados do carnê-leão podem ter sido importados no lugar dos que estavam lá. Confira a lista antes de importar de novo.';

/** Brings one person's monthly self-employment records into the declaration, in place of those that it has of him. */
@Component({
  selector: 'page-selecao-titular-dependente-pf',
  imports: [IonButton, IonContent, RendimentoDeComponent],
  providers: [provideFicha('selecaoTitularDependentePF')],
  template: `
    <ion-content>
      <div class="column fields">
        <rendimento-de label="Importar dados do" [formService]="formService" />
        <ion-button class="caps half" [disabled]="!podeImportarCarneLeao" (click)="importarCarneLeao()">Importar</ion-button>
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class SelecaoTitularDependentePFPage extends ZefoFormBaseComponent {
  readonly title = 'Importar Carnê-Leão';
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  /**
   * A session must exist before this page is created: the level, the year and the taxpayer's own
   * number are all read from it.
   */
  private readonly sessao = inject(AutenticacaoStorage).getTokenSessao()!;
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly meses = inject(MesesRendimentoPFService);
  private readonly titular = inject(TitularRendimentoPipe);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly analytics = inject(AnalyticsService);
  private readonly carregando = inject(LoadingIndicator);
  private importando = false;

  constructor() {
    super();
    this.formService.validarEsquemaPadrao = false;
  }

  /** Whose months were open. */
  override inicializar(): void {
    this.preencherFormulario(this.parametros.get<object>('valoresIniciais') ?? {});
  }

  podeEntrar(): boolean {
    return this.sessao.nivelAcesso === NivelAcesso.CERTIFICADO;
  }

  /** The choice of a person is nothing to be lost. */
  override isFormAlterado(): boolean {
    return false;
  }

  adicionarItem(): void {
    // No record is saved here.
  }

  /**
   * The taxpayer needs no id, while a dependant counts only once one is chosen: type 'D' with an
   * empty `idTerceiro` keeps the button disabled.
   */
  protected get podeImportarCarneLeao(): boolean {
    const { tipo, idTerceiro } = this.pessoa;
    return !this.importando && (tipo === 'T' || Boolean(idTerceiro));
  }

  protected async importarCarneLeao(): Promise<void> {
    this.importando = true;
    // The flag is cleared on every way out, early returns and errors included; otherwise the
    // button would stay disabled.
    await this.importar().finally(() => (this.importando = false));
  }

  /**
   * A failed reload, a declined question or a failed request ends this early. Only a response
   * leads on to the occupation and the final message.
   */
  private async importar(): Promise<void> {
    const { tipo: rendimentoDe, idTerceiro } = this.pessoa;
    // Escaped here because `perguntar` places the name inside markup.
    const nome = escaparMarcacao(this.titular.transform({ rendimentoDe, idTerceiro }));
    // Another device may have entered what would go without a question.
    const atual = await this.recarregar().then(
      () => true,
      (falha) => this.explicarFalha(falha),
    );
    // `explicarFalha` returns nothing, so a failed reload leaves `atual` undefined. The import
    // then stops before anything is replaced, and the page stays open.
    if (!atual) {
      return;
    }
    // The months are looked up after the reload, so the question rests on fresh data. With no
    // months there is nothing to replace and the import goes ahead unasked; any answer but yes
    // leaves the page without importing.
    if (this.meses.registros(this.pessoa).length > 0 && !(await this.perguntar('informativo-importacao', nome))) {
      await this.pilha.pop();
      return;
    }
    const pedido = this.declaracaoService.importarCarneLeao<ResultadoImportacaoCarneLeao>(this.cpf);
    const resposta = await this.enviar(pedido).catch((falha) => {
      // A refusal, or a failure with a JSON body, is an answer: it is explained and the page stays
      // open for another try. Other failures leave the result unknown and lead to the list.
      if (foiRecusado(falha) || corpoJson(falha)) {
        return this.explicarFalha(falha);
      }
      // It may have worked: the list shows what there is now.
      this.notificacaoService.exibirMensagem(SEM_RESPOSTA);
      this.notificacaoService.abrirPagina.next('rendimentos');
    });
    // Both branches of the catch yield undefined, so every failure ends here, already reported.
    if (!resposta) {
      return;
    }
    // An empty body is treated as a refusal: 'ER' without a message makes `desfechoImportacao`
    // return `ERRO_IMPORTACAO`.
    const resultado = resposta.body ?? { codigo: 'ER' };
    const { IMPORTAR_CARNE_LEAO_TITULAR, IMPORTAR_CARNE_LEAO_DEPENDENTE } = TipoAcaoAnalytics;
    // Logged for any response, even one whose code is a refusal, since the outcome is only worked
    // out further down.
    this.analytics.logEvent(
      this.pessoa.tipo === 'T' ? IMPORTAR_CARNE_LEAO_TITULAR : IMPORTAR_CARNE_LEAO_DEPENDENTE,
      this.sessao.exercicio,
    );
    // Comes before the second reload, so that the declaration loaded there can already hold the
    // new occupation.
    await this.atualizarOcupacaoPrincipal(resultado);
    // What has come stands in the list when it opens. Should this fail, the list asks again.
    await this.recarregar().catch(() => null);
    await this.avisar(desfechoImportacao(resultado));
    this.notificacaoService.abrirPagina.next('rendimentos');
  }

  /** The identification is the taxpayer's own. Only another occupation is worth a question; a registration that is missing there takes the place of nothing. */
  private async atualizarOcupacaoPrincipal(resultado: ResultadoImportacaoCarneLeao): Promise<void> {
    const { ocupacaoPrincipal, registroProfissional } = resultado;
    const conhecida = this.declaracaoCorrente!.identificacao;
    const outra = ocupacaoPrincipal !== conhecida?.['ocupacaoPrincipal'];
    const falta = registroProfissional && !conhecida?.['registroProfissional'];
    // The order matters: for a dependant, or without an occupation in the answer, no question
    // appears. With the same occupation on both sides and no registration stored, the imported one
    // is saved unasked. If another occupation is declined, its registration is not saved either.
    if (this.pessoa.tipo !== 'T' || !ocupacaoPrincipal || !(outra ? await this.perguntar('substituicao-ocupacao') : falta)) {
      return;
    }
    // The record is written whole: all else in it stays as another window may have left it.
    const pedido = this.declaracaoService.obterDeclaracao(this.sessao).pipe(
      switchMap(({ identificacao }) => {
        // `identificacao` is the copy just fetched, not the one compared above; the two imported
        // fields are laid over it last.
        const conteudo = { ...identificacao, ocupacaoPrincipal, registroProfissional };
        return this.declaracaoService.atualizarFichaDeclaracao({ nome: 'identificacao', conteudo }, true);
      }),
      refazer(),
    );
    // Whatever else has told of the failure: the import is called a success next.
    await this.enviar(pedido).catch(() => this.avisar(ERRO_OCUPACAO));
  }

  private recarregar(): Promise<unknown> {
    // `firstValueFrom` rejects when a stream completes without a value. The null keeps such a
    // reload from looking like a failure.
    return this.enviar(this.declaracaoService.atualizarDeclaracao().pipe(defaultIfEmpty(null)));
  }

  private get pessoa(): PessoaRendimento {
    const { rendimentoDe, idTerceiro } = this.form.getRawValue();
    return { tipo: rendimentoDe, idTerceiro };
  }

  /** Of the person whose records are imported. */
  private get cpf(): string {
    const { tipo, idTerceiro } = this.pessoa;
    // Reads the loaded declaration, so the dependant must be in it; an unknown id ends as an empty
    // string.
    const dependente = this.declaracaoCorrente!.terceiros?.find(({ id }) => id === idTerceiro);
    // The taxpayer's number comes from the session, a dependant's from the declaration with
    // everything but digits removed.
    return tipo === 'T' ? this.sessao.sub : (dependente?.cpf ?? '').replace(/\D/g, '');
  }

  private explicarFalha(falha: unknown): void {
    // Avoids a second message for a failure that the user has already been told about.
    if (!falhaAvisada(falha)) {
      this.notificacaoService.exibirMensagem(ERRO_IMPORTACAO);
    }
  }

  /**
   * Takes the first value and then unsubscribes; an error of the request rejects the promise, so
   * callers handle failures themselves.
   */
  private enviar<T>(pedido: Observable<T>): Promise<T> {
    return firstValueFrom(pedido.pipe(this.carregando.durante()));
  }

  private perguntar(chave: string, sobre = ''): Promise<boolean | undefined> {
    // `sobre` goes in as markup, so callers must escape it. When it is empty, the bold paragraph
    // is left out altogether.
    const mensagem = `${sobre && `<p><b>${sobre}</b></p>`}${this.texto(chave)}`;
    return this.notificacaoService.perguntar((sim, nao) => AlertFactory.confirmacao('Aviso', mensagem, sim, nao));
  }

  /**
   * Resolves once the message is dismissed, which is why the list doesn't open over the import's
   * outcome.
   */
  private avisar(chave: string): Promise<unknown> {
    return this.notificacaoService.exibirMensagem(this.texto(chave), 'Aviso').onDescartado;
  }

  private texto(chave: string): string {
    // A served text wins over the local one. What is no key, such as `ERRO_OCUPACAO` or a message
    // from the back end, is shown as it stands, escaped.
    return this.textos.texto('carne-leao', chave) ?? MENSAGENS[chave] ?? escaparMarcacao(chave);
  }
}
