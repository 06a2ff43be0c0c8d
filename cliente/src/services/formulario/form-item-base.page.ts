import { Directive, inject } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { PaginaDestino, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import { CamposDependentes, campoSemOutro } from './campos-dependentes';
import type { DynamicFieldsetConfig } from './dynamic-fieldset-config';
import { TransformadorPreValidacao } from './zefo-form.service';
import { OpcoesFecharTela, ZefoListFormBaseComponent } from './zefo-list-form-base.component';

/** The list page that a record returns to: a page, or a description that names it. */
export interface VistaLista {
  component: PaginaDestino | { name: string; dynamicPage?: boolean };
}

export const paginaDaLista = ({ component }: VistaLista): PaginaDestino =>
  typeof component === 'object' ? component.name : component;

/**
 * Base of a page that adds or edits one item of a list. It reads from its parameters which one, puts it into the declaration that
 * is checked, saves it and goes back to the list.
 */
@Directive()
export abstract class FormItemBasePage extends ZefoListFormBaseComponent {
  protected readonly parametros = inject(ParametrosPagina);
  protected readonly pilha = inject(Pilha);
  protected readonly dashboardService = inject(DashboardService);

  /** The dashboard shows "Salvar" and the way back in place of its menu. */
  readonly modalLike: boolean = true;

  /** Fields that are seldom right without another one. */
  protected camposDependentes: CamposDependentes = {};

  override readonly tipo = this.getItem()?.tipo || (this.parametros.get<string>('tipo') ?? '');
  override readonly adicionadoPorAtalho = this.inAditionMode && this.parametros.get('codigoAtalho') !== undefined;
  /** Another record opened the page and keeps this one: nothing is sent from here. */
  protected override readonly entregar = this.parametros.get<(registro: Registro) => void>('rendimentoIncluidoCallback');

  private mostrada = false;

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    this.formService.conferirGuardado();
  }

  /** The counter of pendências stands still: the faults of a record that is being typed are none of the declaration yet. */
  ionViewWillEnter(): void {
    this.dashboardService.desligarContadorPendencias(this.destruicao);
  }

  ionViewDidEnter(): void {
    this.validarTela();
    if (!this.mostrada && !this.form.dirty) {
      // By now its blocks are drawn, too.
      this.formService.conferirGuardado();
    }
    this.mostrada = true;
  }

  /** The declaration counts again as it is stored: what was typed here is saved or given up. */
  override async podeSair(): Promise<boolean> {
    const sair = await this.verificarAlteracoes();
    if (sair) {
      this.formService.verificarDeclaracao();
    }
    return sair;
  }

  override inicializar(): void {
    this.preencherDados();
    if (!this.formService.retomado) {
      this.form.markAsPristine();
    }
  }

  /** Writes the record into the form; when adding, what is known of it already. */
  preencherDados({ executarPosPreenchimento = true } = {}): void {
    this.preencherFormulario(this.formService.registroInicial ?? this.dadosConhecidos());
    if (executarPosPreenchimento) {
      this.getItemsChild().forEach((campo) => campo.aposPreenchimento());
    }
  }

  getItem(): Registro | undefined {
    return this.parametros.get<Registro>('item');
  }

  /** The stored record that the page edits. */
  getDadoItem(): Registro | undefined {
    return this.formService.original;
  }

  /** The block of fields that the chosen kind of record adds to the page. */
  getDynamicFieldSetConfig(): DynamicFieldsetConfig | null {
    return null;
  }

  override getTransformadorPreValidacao(): TransformadorPreValidacao {
    return (dados) => {
      const nomeLista = this.formService.nomeLista!;
      const item = this.formService.registro;
      item.tipo ||= this.tipo;
      const lista = (dados[nomeLista] ??= []) as Registro[];
      // What another record keeps may stand in the list as well.
      const guardado = item.id ? lista.findIndex(({ id }) => id === item.id) : -1;
      const indice = guardado < 0 && this.inAditionMode ? lista.length : guardado;
      if (indice >= 0) {
        lista[indice] = item;
      }
      this.formService.indiceItem = indice;
      return dados;
    };
  }

  /** The save button: asks first when a field stands without the one it depends on. */
  save(): void {
    const confirmar = () => this.notificacaoService.eventoItemClicouConfirmacao.next();
    const falta = campoSemOutro(this.formService.registro, this.camposDependentes);
    if (!falta) {
      confirmar();
      return;
    }
    this.notificacaoService.exibirCaixaMensagem({
      title: 'Atenção!',
      message: `<p>Foi informado <b>${falta.campo}</b> sem ${falta.outro}.</p>Confirma a informação?`,
      buttons: [
        { text: 'Confirmar', cssClass: 'primary', handler: confirmar },
        { text: 'Cancelar', cssClass: 'secondary', role: 'cancel' },
      ],
    });
  }

  /** Back to the list, past the choices that led to a new record. */
  async cancel(): Promise<boolean> {
    const abaixo = (await this.pilha.paginas()).slice(0, -1);
    return this.pilha.popTo(
      Math.max(
        0,
        abaixo.findLastIndex(({ instancia }) => !instancia.deEscolha),
      ),
    );
  }

  /** After a save the list takes the place of all that led here; otherwise one page back. */
  async fecharTela({ redirecionar = false }: OpcoesFecharTela = {}): Promise<boolean> {
    if (this.entregar) {
      return this.pilha.pop();
    }
    const vista = this.parametros.get<VistaLista>('viewCtrl');
    if (!vista) {
      throw new Error(
        `A página de lista precisa passar um "ViewController" como parâmetro de navegação para ${this.constructor.name} `,
      );
    }
    if (!redirecionar || !(await this.pilha.podeVoltar())) {
      return this.pilha.pop();
    }
    return this.pilha.setRoot(paginaDaLista(vista), this.getParametrosLista());
  }

  /** What the list is told of the record that led back to it. */
  protected getParametrosLista(): Record<string, unknown> {
    return Object.fromEntries(['params', 'idTerceiro'].map((nome) => [nome, this.parametros.get(nome)]));
  }

  /** From another record, a shortcut, or an option chosen on the way. */
  private dadosConhecidos(): object {
    const dados = [
      ...Object.entries(this.parametros.get<Registro>('valoresIniciais') ?? {}),
      ['codigo', this.parametros.get('codigoAtalho')],
      ['grupoBem', this.parametros.get('grupoBem')],
      [this.parametros.get<string>('nomeCampoSelecao'), this.parametros.get<{ value: unknown }>('item')?.value],
    ];
    return Object.fromEntries(dados.filter(([, valor]) => valor !== undefined));
  }
}
