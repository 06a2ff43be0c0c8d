import { AfterViewInit, ChangeDetectorRef, DestroyRef, Directive, ElementRef, inject, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl, FormGroup } from '@angular/forms';
import { filter, firstValueFrom } from 'rxjs';

import { Declaracao } from '@services/declaracao/declaracao';
import { CicloPagina } from '@services/navegacao/pagina';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { LoggerFactory } from '@services/registro/logger-factory';
import { escaparMarcacao } from '@services/texto/marcacao';
import { GrupoFicha } from '@services/validacao/controles';

import { Campo } from './campo';
import { ausente } from './campo-ausente';
import { ExibidorPendenciaCampoService } from './exibidor-pendencia-campo.service';
import { digitando, primeiroInvalido, rolarAte } from './foco';
import { perguntarSaida } from './perguntar-saida';
import { ficarQuietaSobToque } from './quieta-sob-toque';
import type { SubFormBaseComponent } from './sub-form-base.component';
import { TransformadorPreValidacao, ZefoFormService } from './zefo-form.service';

const log = LoggerFactory('ZefoFormBaseComponent');

const SUBSTITUIDOS = 'Estes dados também foram alterados em outro lugar. Ficou o que você informou aqui; confira se está certo:';

/** Base of every record page. A page says in `providers` which record it shows, and overrides the hooks where it has rules. */
@Directive({ host: { '[class.edit-mode]': 'inEditionMode', '[class.add-mode]': 'inAditionMode' } })
export abstract class ZefoFormBaseComponent implements OnInit, AfterViewInit, CicloPagina {
  readonly formService = inject(ZefoFormService);
  readonly notificacaoService = inject(NotificacaoService);
  protected readonly destruicao = inject(DestroyRef);
  private readonly detector = inject(ChangeDetectorRef);
  protected readonly indicador = inject(LoadingIndicator);
  private readonly elemento: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly exibidorPendencia = inject(ExibidorPendenciaCampoService);

  constructor() {
    ficarQuietaSobToque();
  }

  ngOnInit(): void {
    this.formService.configurarTransformacaoPreValidacao(this.getTransformadorPreValidacao());
    // A record that waits below, for a person who is being added, is not to be saved with him.
    this.notificacaoService.eventoItemClicouConfirmacao
      .pipe(
        filter(() => !this.elemento.closest('.ion-page-hidden')),
        takeUntilDestroyed(this.destruicao),
      )
      .subscribe(() => this.adicionarItem());
  }

  ngAfterViewInit(): void {
    this.inicializar();
  }

  // Hooks: what a page overrides where it has rules of its own.

  /** The fields are on the screen: fill them, follow them, hide them. */
  inicializar(): void {
    // For pages with something to prepare.
  }

  /** Puts the record into the copy of the declaration that is checked. */
  getTransformadorPreValidacao(): TransformadorPreValidacao {
    return (dados) => dados;
  }

  /** The user asked to save. */
  abstract adicionarItem(): void | Promise<void>;

  isFormAlterado(): boolean {
    return this.form.dirty;
  }

  podeSair(): Promise<boolean> {
    return this.verificarAlteracoes();
  }

  // What pages and templates use.

  get form(): GrupoFicha {
    return this.formService.form;
  }

  get inEditionMode(): boolean {
    return this.formService.inEditionMode;
  }

  get inAditionMode(): boolean {
    return this.formService.inAditionMode;
  }

  /** The record exists: there is no way back to adding. */
  setEditionMode(): void {
    this.formService.setEditionMode();
  }

  get declaracaoCorrente(): Declaracao | null {
    return this.formService.declaracaoCorrente;
  }

  /** The taxpayer declares interests abroad; null while he has not said. */
  get interesseExterior(): boolean | null {
    return this.declaracaoCorrente?.configuracao?.interesseExterior?.opcaoInteresseExterior ?? null;
  }

  formControl(nome: string): AbstractControl;
  formControl(nome: string, estrito: false): AbstractControl | null;
  formControl(nome: string, estrito = true): AbstractControl | null {
    return this.form.get(nome) ?? ausente(nome, estrito);
  }

  campoComponent(nome: string): Campo;
  campoComponent(nome: string, estrito: false): Campo | null;
  campoComponent(nome: string, estrito = true): Campo | null {
    return this.formService.itemComponents.get(nome) ?? ausente(nome, estrito);
  }

  getItemsChild(): Campo[] {
    return [...this.formService.itemComponents];
  }

  getSubform(nome: string): SubFormBaseComponent | undefined {
    return [...this.formService.subForms].find((subForm) => subForm.getNomeForm() === nome);
  }

  /** Sets a value that the page knows and nobody typed: no field reacts to it. */
  setValue(nome: string, valor: unknown): void {
    this.formControl(nome).setValue(valor, { emitEvent: false });
    this.campoComponent(nome, false)?.aposPreenchimento();
  }

  preencherFormulario(valores: object, validar = false): void {
    this.formService.preencher(valores, validar);
  }

  limparCampos(grupo?: FormGroup, manter?: string[]): void {
    this.formService.limparCampos(grupo, manter);
  }

  validar(): void {
    this.formService.processarValidacao();
  }

  /** For the page that comes to the front: what was chosen above it may ask for other fields, which are drawn first. */
  protected validarTela(): void {
    this.detector.detectChanges();
    this.validar();
  }

  estaValido(): boolean {
    return !this.form.invalid;
  }

  marcarTodosOsCamposComoAcessados(): void {
    this.getItemsChild().forEach((campo) => campo.marcarComoAcessado());
    Object.values(this.form.controls).forEach((controle) => controle.markAsTouched());
  }

  /** Sends a single record. It fails when the back end does, and says "saved" to nobody then. */
  async salvar(pedido = this.formService.salvar()): Promise<void> {
    await firstValueFrom(pedido.pipe(this.indicador.durante('Salvando...')));
    this.formService.processarValidacao();
    this.notificacaoService.horaSalvamento = new Date();
  }

  /** Two have changed the same: whoever saved last reads what has given way. */
  protected async avisarSubstituidos(): Promise<void> {
    const { substituidos } = this.formService;
    if (substituidos.length) {
      this.formService.substituidos = [];
      const campos = substituidos.map((campo) => `<li>${escaparMarcacao(campo)}</li>`).join('');
      await this.notificacaoService.exibirMensagem(`${SUBSTITUIDOS}<ul>${campos}</ul>`, 'Atenção!').onDescartado;
    }
  }

  /** More than what was typed here would be lost: says what. */
  get aPerder(): string {
    return '';
  }

  /** Asks before typed changes are lost; gives whether the page may be left. */
  async verificarAlteracoes(): Promise<boolean> {
    return !this.isFormAlterado() || perguntarSaida(this.notificacaoService, undefined, this.aPerder);
  }

  /** Leads to what keeps the record from being saved; says it where no field shows it. */
  focarCampoInvalido(): void {
    const campo = primeiroInvalido(this.getItemsChild());
    const erro = this.formService.errorsHandler.primeiroErro;
    if (campo) {
      // What was still being looked up may have taken long: who types again is left where he is.
      if (!digitando()) {
        campo.focus();
      }
      void rolarAte(campo.elemento);
    } else if (erro) {
      log(`${this.formService.nome}: a página não tem campo para ${erro.dataPath}`, 'error');
      this.exibidorPendencia.exibirPendencia(erro);
    }
  }
}
