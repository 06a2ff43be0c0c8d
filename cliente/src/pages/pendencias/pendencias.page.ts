import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronForwardOutline, returnDownForwardOutline, warning } from 'ionicons/icons';
import { merge } from 'rxjs';

import { ClickOutside } from '@components/entrada/click-outside';
import { NomeLista } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { rolarAte } from '@services/formulario/foco';
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { ZefoFormBaseComponent } from '@services/formulario/zefo-form-base.component';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { sanearMarcacao } from '@services/texto/marcacao';
import { ErroValidacao } from '@services/validacao/erro-validacao';
import { DECLARACAO_NAO_VERIFICADA, ProcessadorErrosValidacao } from '@services/validacao/processador-erros-validacao';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import { destinoDaPendencia } from './destino-pendencia';
import { obterNomeExibicao } from './nomes-fichas';
import { ordenarErrosValidacao } from './ordenar-erros';

/** The field that puts right what a whole record lacks. */
const CAMPO_DA_FICHA: Record<string, string> = { identificacao: 'exterior' };

const SEM_PAGINA =
  'Este dado vem com a declaração e não se preenche aqui. Feche a declaração e abra-a de novo. Se a pendência continuar, confira seu cadastro do CPF.';

/** Who amends because of a letter from the agency looks for its points here. */
const DA_ENTREGUE =
  'Se a declaração já entregue ficou com pendências, veja quais são em "Extrato do processamento", na página do exercício.';

/** What stands between the declaration and its delivery; each line leads to the field that it is about. */
@Component({
  selector: 'page-pendencias',
  imports: [IonContent, IonIcon],
  templateUrl: './pendencias.page.html',
  host: { class: 'ion-page' },
})
export class PendenciasPage implements CicloPagina {
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly processador = inject(ProcessadorErrosValidacao);
  private readonly validador = inject(ValidadorDeclaracaoService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly dashboardService = inject(DashboardService);
  private readonly notificacaoService = inject(NotificacaoService);
  private readonly fieldOutside = inject(ClickOutside);

  protected fichas = this.pendencias();
  protected readonly obterNomeExibicao = obterNomeExibicao;

  constructor() {
    addIcons({ chevronForwardOutline, returnDownForwardOutline, warning });
    // The taxation option can be changed beside the list, and another device may have put something right.
    merge(this.notificacaoService.eventoItemAlterouTributacao, this.declaracaoService.subjectRecarregar)
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.fichas = this.pendencias()));
  }

  async podeEntrar(): Promise<boolean> {
    const ha = this.processador.sumarioErrosValidacao.pendencias > 0;
    if (!ha && !(await this.mostrarFaltaNaPagina())) {
      const retificadora = this.declaracaoService.declaracaoCorrente?.tipo === 'R';
      this.notificacaoService.exibirMensagem(`Não há pendências${retificadora ? `<br><br>${DA_ENTREGUE}` : ''}`);
    }
    return ha;
  }

  protected texto({ mensagem }: ErroValidacao): string {
    return sanearMarcacao(mensagem?.texto);
  }

  async exibirPagina(ficha: string, erro: ErroValidacao): Promise<void> {
    if (ficha === DECLARACAO_NAO_VERIFICADA) {
      this.fichas = this.pendencias();
      return;
    }
    if (erro.colecao === 'bens' && this.dashboardService.recusaFichaBens()) {
      return;
    }
    const { colecao, indiceItem } = erro;
    // Once the page has come its place may be another's.
    const item = indiceItem == null ? undefined : { ...this.declaracaoService.obterLista(colecao as NomeLista)[indiceItem] };
    const destino = await destinoDaPendencia(this.parametros.get<PaginaMenu[]>('pages') ?? [], ficha, erro);
    if (!destino) {
      this.notificacaoService.exibirMensagem(SEM_PAGINA, 'Atenção!');
      return;
    }
    const { pagina, deLista, parametros } = destino;
    const abriu = await (deLista ? this.pilha.push(pagina, { ...parametros, item }) : this.pilha.setRoot(pagina, parametros));
    if (abriu && ficha !== 'resumo') {
      await this.exibirCampo(erro);
    }
  }

  /** What the open page alone counts, such as a record that nobody has begun yet, is shown there. */
  private async mostrarFaltaNaPagina(): Promise<boolean> {
    const pagina = (await this.pilha.ativa())?.instancia;
    if (!(pagina instanceof ZefoFormBaseComponent)) {
      return false;
    }
    pagina.marcarTodosOsCamposComoAcessados();
    pagina.validar();
    if (!pagina.estaValido()) {
      pagina.focarCampoInvalido();
    }
    return !pagina.estaValido();
  }

  /** Puts the cursor into the field, and frames it until the user does anything else. */
  private async exibirCampo({ ficha, subFicha, subFichaIndiceItem, nome = CAMPO_DA_FICHA[ficha] }: ErroValidacao): Promise<void> {
    const pagina = (await this.pilha.ativa())?.instancia;
    if (!(pagina instanceof ZefoFormBaseComponent)) {
      return;
    }
    // Who comes from here wants to see all that is missing.
    pagina.marcarTodosOsCamposComoAcessados();
    const onde = (subFicha && pagina.getSubform(subFicha)) || pagina;
    // A fault in a row of a list shows on the field that opens the list.
    const nomes = subFichaIndiceItem === undefined ? [nome, subFicha] : [subFicha];
    const campo = nomes.map((candidato) => candidato && onde.campoComponent(candidato, false)).find(Boolean);
    if (!campo) {
      return;
    }
    const { elemento } = campo;
    campo.focus();
    await rolarAte(elemento);
    elemento.classList.add('focused');
    this.fieldOutside.listen(elemento, () => {
      elemento.classList.remove('focused');
      this.fieldOutside.clearEvents();
    });
  }

  /** The declaration may have been fetched again a moment ago, and not been checked since. */
  private pendencias() {
    const declaracao = this.declaracaoService.declaracaoCorrente;
    this.validador.validar(declaracao);
    return ordenarErrosValidacao(this.processador.mensagensTraduzidas, (nome) => this.validador.camposDe(declaracao, nome));
  }
}
