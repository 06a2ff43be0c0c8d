import { booleanAttribute, Directive, ElementRef, inject, Input, numberAttribute } from '@angular/core';
import { FormGroup } from '@angular/forms';

import { MESES } from '@services/declaracao/meses';
import { TabelaEndereco } from '@services/dominio/tabelas-dominio';
import { ErroControle, ERRO_VALIDACAO } from '@services/formulario/form-errors-handler';
import { OpcaoLista, opcoesEscolhiveis, SIM_NAO } from '@services/formulario/opcao-lista';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { ZefoSubFormService } from '@services/formulario/zefo-sub-form.service';
import { ControleCampo } from '@services/validacao/controles';
import { ErroValidacao } from '@services/validacao/erro-validacao';
import { PropriedadeEsquema } from '@services/validacao/esquema';

import { TipoCampo } from './tipo-campo';
import { validar, validarDepois } from './validacao-adiada';

/**
 * What a field is and what stands against its value. Everything is read from the form whenever it is asked for: pages also fill
 * forms without telling anybody, and whoever has just validated sees the outcome at once.
 */
@Directive()
export abstract class CampoBaseComponent {
  /** Keeps what is shown in the right group: the given one, else that of the sub-form around, else the page's. */
  @Input() form?: FormGroup;
  private readonly formServiceDaPagina = inject(ZefoFormService, { optional: true });
  @Input() formService = this.formServiceDaPagina;
  readonly subFormService = inject(ZefoSubFormService, { optional: true });
  readonly elemento: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input() tipo: TipoCampo = 'texto';
  @Input() label = '';
  /** The part of its name that tells it from the field beside it: a year. */
  @Input() destaque = '';
  /** The control that the field edits. */
  @Input() nomeCampo = '';
  /** The choices of a list. */
  @Input() lista: readonly OpcaoLista[] = [];
  /** The table of the choices, where the page opens without it. */
  @Input() tabela?: TabelaEndereco;
  /** The answers that stand on the page, when they are neither in the schema nor "Sim" and "Não". */
  @Input() opcoes?: readonly OpcaoLista[];
  /** Fields that the look-up of this one fills. */
  @Input() camposRelacionados: readonly string[] | { preencher: readonly string[] } = [];
  /** The value has no check digit: a dash ends it, and leads to the field of this name, if there is one. */
  @Input() digito?: string;
  @Input({ transform: booleanAttribute }) readonly = false;
  /** Closed; a text says why. */
  @Input({ transform: (valor: boolean | string) => valor === '' || valor }) desabilitado: boolean | string = false;
  @Input({ transform: booleanAttribute }) multiLinhas = false;
  @Input({ transform: numberAttribute }) linhas = 3;
  /** Longest text; the field then tells how much is left. */
  @Input({ transform: numberAttribute }) max?: number;
  /** A text that a button beside the field opens. */
  @Input() mensagemAviso = '';
  @Input({ transform: booleanAttribute }) showSearch = true;
  @Input({ transform: booleanAttribute }) priorizada = false;
  @Input() prioritarios: readonly unknown[] = [];
  /** A value that is shown but can no longer be chosen. */
  @Input() omitirValorNaLista?: unknown;
  /** Whether a choice can be taken back. */
  @Input({ transform: booleanAttribute }) limparSelecao = true;

  /** The user has been in the field. */
  acessado = false;
  /** A look-up that fills this field is on its way. */
  consultaPendente = false;
  /** A look-up of this field's own value is on its way. */
  loadingData = false;
  avisoAtual: ErroValidacao | null = null;
  alertValidacao: ErroValidacao | null = null;

  /** It came up, or was emptied, while the record was being changed. */
  protected novo = false;
  private retirado?: boolean;

  /** Takes the field and its value out of the record, until the page wants them back. */
  @Input({ transform: booleanAttribute })
  set removed(retirado: boolean) {
    if (this.formService && this.retirado !== undefined && this.retirado !== retirado) {
      this.marcarComoNaoAcessado();
      validarDepois(this.formService);
    }
    this.retirado = retirado;
  }

  get removed(): boolean {
    return this.retirado ?? false;
  }

  get grupo(): FormGroup | undefined {
    const doSubForm = this.subFormService?.form;
    return this.form ?? (doSubForm && this.nomeControle in doSubForm.controls ? doSubForm : this.formService?.form);
  }

  get control(): ControleCampo | undefined {
    return this.grupo?.controls[this.nomeControle] as ControleCampo | undefined;
  }

  get propriedade(): PropriedadeEsquema | undefined {
    return this.control?.jsonSchemaProperty;
  }

  get nomeInteiro(): string {
    return [this.label, this.destaque].filter(Boolean).join(' ');
  }

  get respostas(): readonly OpcaoLista[] {
    return this.opcoes ?? this.propriedade?.options ?? SIM_NAO;
  }

  /** Nothing can be typed or chosen now. Looking its value up closes no field: somebody may be putting it right. */
  get fechado(): boolean {
    return !!this.desabilitado || this.readonly || this.subFormService?.fechado === true;
  }

  /** Closed for an answer that is still to come, which may be that the name has to be typed: who does so already loses nothing. */
  get soLeitura(): boolean {
    return this.fechado && !(this.desabilitado === true && this.consultaPendente && !this.readonly);
  }

  /** The choice that the record holds, with its label: the bare code while the table is still to come. */
  get opcaoEscolhida(): OpcaoLista | undefined {
    const valor: unknown = this.control?.value;
    const opcoes = this.tipo === 'mes' ? MESES : opcoesEscolhiveis(this.lista);
    const falta = this.tabela && opcoes.length === 0 && valor;
    return falta ? { value: valor, label: String(valor) } : opcoes.find(({ value }) => value === valor);
  }

  get pendenciaAtual(): ErroValidacao | undefined {
    return this.erroAtual?.raw;
  }

  /** What is new, the record or the field, is not held against the user before he has been there. */
  get possuiPendencia(): boolean {
    return (
      this.erroAtual !== undefined && (this.acessado || !(this.novo || this.formService?.inAditionMode || this.porPreencher))
    );
  }

  /** A single record has always been there: what is empty in it may never have been reached. */
  private get porPreencher(): boolean {
    return this.formService?.isRegistroDeLista === false && ['', null, undefined].includes(this.control?.value);
  }

  get motivo(): string | undefined {
    return typeof this.desabilitado === 'string' ? this.desabilitado : undefined;
  }

  /** Nobody is asked to fill in what a look-up gives: neither while it runs nor while the field waits, closed, for another one. */
  get exibirPendencia(): boolean {
    return this.possuiPendencia && !this.consultaPendente && !(this.desabilitado && this.control?.value === '');
  }

  get mensagemPendencia(): string | undefined {
    return this.erroAtual?.texto;
  }

  get possuiAviso(): boolean {
    return this.avisoAtual?.isAviso ?? false;
  }

  /** The notice of the last check, else the fixed one of the page. A pendência speaks first. */
  get aviso(): string | undefined {
    return this.possuiAviso ? this.avisoAtual?.mensagem?.texto : this.exibirPendencia ? undefined : this.mensagemAviso;
  }

  /** The choice can be taken back. */
  get podeLimpar(): boolean {
    return this.limparSelecao && !this.fechado && this.opcaoEscolhida !== undefined;
  }

  /** What its buttons do can also be done with these keys, as a screen reader is told: Tab doesn't stop at them. */
  get teclas(): string {
    return [this.aviso && 'F1', this.podeLimpar && 'Delete'].filter(Boolean).join(' ');
  }

  /**
   * The schema of the exercise lacks the field, or shows it only for certain values of another one, which may stand in the group
   * above ("/codigo").
   */
  get escondido(): boolean {
    const [regra] = Object.entries(this.propriedade?.showWhen ?? {});
    if (!regra) {
      return !this.control;
    }
    const [nome, esperado] = regra;
    const grupo = nome.startsWith('/') ? (this.grupo?.parent ?? this.grupo) : this.grupo;
    const valor = grupo?.get(nome.replace('/', ''))?.value;
    return Array.isArray(esperado) ? !esperado.includes(valor) : esperado !== valor;
  }

  get foraDoRegistro(): boolean {
    return this.escondido || this.removed;
  }

  get visivel(): boolean {
    return !this.foraDoRegistro && this.tipo !== 'hidden' && this.tipo !== 'label';
  }

  /** The record that it edits is the one of its own page. */
  protected get naPaginaDoRegistro(): boolean {
    return this.formService === this.formServiceDaPagina;
  }

  marcarComoAcessado(): void {
    this.acessado = true;
  }

  marcarComoNaoAcessado(): void {
    this.acessado = false;
    this.novo = true;
  }

  marcarComoConsultaPendente(): void {
    this.consultaPendente = true;
  }

  desmarcarComoConsultaPendente(): void {
    this.consultaPendente = false;
  }

  abstract habilitar(habilitado?: boolean): void;

  /** Checks the declaration with what the form holds now. */
  validar(): void {
    if (this.formService) {
      validar(this.formService);
    }
  }

  protected get erroAtual(): ErroControle | undefined {
    return this.control?.errors?.[ERRO_VALIDACAO];
  }

  private get nomeControle(): string {
    return this.nomeCampo.split('.')[1] ?? this.nomeCampo;
  }
}
