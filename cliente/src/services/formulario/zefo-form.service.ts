import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl, FormGroup } from '@angular/forms';
import { BehaviorSubject, filter, merge, Observable, switchMap, tap } from 'rxjs';

import { Declaracao, NomeFicha, NomeLista, Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { FichaDeclaracao } from '@services/declaracao/ficha-declaracao';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { GrupoFicha } from '@services/validacao/controles';
import { ErroValidacao } from '@services/validacao/erro-validacao';
import { NotificadorErrosValidacaoService } from '@services/validacao/notificador-erros-validacao.service';
import { ResultadoValidacao, ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';
import { VigiloFormBuilder } from '@services/validacao/vigilo-form-builder';

import { Campo } from './campo';
import { copiar, mesclar } from './copia';
import { FormErrorsHandler } from './form-errors-handler';
import { JsonSchemaFormConfig } from './json-schema-form-config';
import { limparCampos } from './limpar-campos';
import { semLinhasVazias } from './linhas';
import { Memoria } from './memoria';
import { comValores, MudancasDeFora } from './mudancas-de-fora';
import { RegistroCampos } from './registro-campos';
import type { SubFormBaseComponent } from './sub-form-base.component';

type Dados = Record<string, unknown>;

/** A record of a list as it was being typed, and what it was compared with. */
export interface RegistroDigitado {
  registro: Registro;
  mudancas: object;
  /** By schema, the values of the blocks that other answers have taken off the page. */
  blocos?: Record<string, Registro | undefined>;
}
export type TransformadorPreValidacao = (dados: Dados) => Dados;

/** The form of one record page. The page provides it, and everything inside the page works on the same instance. */
@Injectable()
export class ZefoFormService {
  private readonly config = inject(JsonSchemaFormConfig);
  private readonly vigiloFormBuilder = inject(VigiloFormBuilder);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly validador = inject(ValidadorDeclaracaoService);
  private readonly notificador = inject(NotificadorErrosValidacaoService);
  private readonly parametros = inject(ParametrosPagina, { optional: true });
  private readonly destruicao = inject(DestroyRef);

  /** The stored record, as it was when the page opened; none when it adds one. */
  readonly original: Registro | undefined;
  /** What the page opened with. */
  readonly registroInicial: Registro | undefined;
  /** What its taxpayer was typing when the client ended: the page goes on with that, changed and unsaved as it was. */
  readonly retomado = this.parametros?.get<RegistroDigitado>('retomado');
  readonly form: GrupoFicha;
  readonly errorsHandler: FormErrorsHandler;
  readonly itemComponents: RegistroCampos;
  memoria: Memoria;
  readonly subForms = new Set<SubFormBaseComponent>();

  /** `false`: the record is checked apart from the declaration, as the settings are. */
  validarEsquemaPadrao = true;
  inEditionMode = false;

  /** The declaration that the record was last compared with. Over a later one it is not saved. */
  comparada = this.declaracaoCorrente;
  /** Place of the record in its list, which others may change while the page is open. */
  private readonly indice = new BehaviorSubject(-1);
  private readonly mudancasDeFora = new MudancasDeFora();
  /** What others had changed, too, and the last save has replaced. */
  substituidos: string[] = [];
  private encerrado = false;
  private verificando = false;
  /** What the last check of the declaration came to, if it took in what was typed here. */
  private doRascunho: ResultadoValidacao | null = null;
  private transformador: TransformadorPreValidacao = (dados) => dados;
  /** By schema, the forms of the blocks that have stood on the page. What was typed in one waits there until it comes back. */
  readonly blocos = new Map<string, GrupoFicha>();

  constructor() {
    this.original = this.registroGuardado();
    this.registroInicial = this.retomado?.registro ?? this.original;
    this.inEditionMode = this.isRegistroDeLista && this.original !== undefined;
    this.form = this.vigiloFormBuilder.build(this.resolveSchemaName(this.nome), this.registroInicial);
    this.itemComponents = new RegistroCampos(this.form, this.original !== undefined);
    this.memoria = this.novaMemoria();
    this.errorsHandler = new FormErrorsHandler(this.nome, this.form, this.itemComponents);
    const daPosicao = this.indice.pipe(switchMap((indice) => this.errosDoRegistro(`${this.nomeLista}[${indice}]`)));
    merge(this.errosDoRegistro(this.nome), this.errosDoRegistro('geral'), daPosicao)
      .pipe(takeUntilDestroyed())
      .subscribe((erro) => this.errorsHandler.setError(erro));
    if (this.retomado) {
      Object.assign(this.mudancasDeFora, this.retomado.mudancas);
      this.comparada = null;
      this.form.markAsDirty();
    }
    // The declaration was checked as it is stored, while this record is being typed.
    inject(NotificacaoService)
      .eventoItemAlterouTributacao.pipe(
        filter(() => this.doRascunho !== null),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.processarValidacao());
    this.destruicao.onDestroy(() => {
      this.encerrado = true;
      // The page that came in its place may have checked what stands there.
      if (this.doRascunho && this.doRascunho === this.validador.emissorResultadoValidacao.value) {
        this.verificarDeclaracao();
      }
    });
  }

  get nome(): string {
    return this.config.nomeSchema;
  }

  get nomeLista(): NomeLista | undefined {
    return this.config.nomeLista;
  }

  get isRegistroDeLista(): boolean {
    return this.config.isRegistroDeLista;
  }

  get inAditionMode(): boolean {
    return !this.inEditionMode;
  }

  /** For the parameter `retomado` of the page that goes on with the record. One that there is only once waits as it is sent. */
  get digitado(): RegistroDigitado {
    const registro = this.isRegistroDeLista ? this.registro : (this.getFichaDeclaracao().conteudo as Registro);
    const blocos = [...this.blocos].map(([schema, bloco]) => [
      schema,
      bloco.parent === this.form ? undefined : bloco.getRawValue(),
    ]);
    return {
      registro: semLinhasVazias(this.itemComponents.semRestos(registro)),
      mudancas: this.mudancasDeFora,
      blocos: { ...this.retomado?.blocos, ...Object.fromEntries(blocos) },
    };
  }

  /**
   * An answer has taken a filled block off the page, and nothing stands in its place yet but what was carried over from there: it may be
   * a slip.
   */
  get emTroca(): boolean {
    const blocos = [...this.blocos.values()];
    const preenchidos = ({ value }: GrupoFicha) => Object.entries(value as Registro).filter(([, valor]) => valor);
    const fora = blocos.filter(({ parent }) => parent !== this.form).flatMap(preenchidos);
    const levado = ([nome, valor]: [string, unknown]) => fora.some(([outro, deLa]) => outro === nome && deLa === valor);
    return fora.length > 0 && blocos.some((bloco) => bloco.parent === this.form && preenchidos(bloco).every(levado));
  }

  /** The stored record with which the page was last compared, also by whom was typing it when the client ended. */
  get guardadoAntes(): Registro {
    return this.mudancasDeFora.guardado;
  }

  /** For a page whose form holds something else by turns, or `juntos`, fields that are one thing. */
  novaMemoria(juntos?: AbstractControl[]): Memoria {
    return new Memoria(this.form, this.itemComponents, juntos);
  }

  /** The record as it is checked and saved: what doesn't show is empty. */
  get registro(): Registro {
    return this.itemComponents.registro;
  }

  get declaracaoCorrente(): Declaracao | null {
    return this.declaracaoService.declaracaoCorrente;
  }

  /** The record stands there in the declaration that is checked next: the errors of that item are its own. */
  set indiceItem(indice: number) {
    this.indice.next(indice);
  }

  setEditionMode(): void {
    this.inEditionMode = true;
  }

  setItemComponents(campos: Campo[]): void {
    campos.forEach((campo) => this.itemComponents.incluir(campo));
  }

  /** `daPagina` false: another page edited these values for this one, and they stay. */
  clearItemComponents(campos: Campo[], daPagina = true): void {
    campos.forEach((campo) => this.itemComponents.retirar(campo, daPagina));
  }

  configurarTransformacaoPreValidacao(transformador: TransformadorPreValidacao): void {
    this.transformador = transformador;
  }

  /** Fills without telling the fields; with `validar` they hear of it once, at the end. */
  preencher(valores: object, validar = false): void {
    this.form.patchValue(valores as Dados, { emitEvent: false, onlySelf: true });
    if (validar) {
      this.form.updateValueAndValidity();
      this.processarValidacao();
    }
  }

  /** Checks the declaration as it would be with this record saved; the errors are on the fields when it returns. */
  processarValidacao(): void {
    if (this.encerrado) {
      // A field may be left, or a save answered, when the page has already gone.
      this.verificarDeclaracao();
      return;
    }
    this.limparErros();
    const esquema = this.validarEsquemaPadrao ? undefined : this.nome;
    const dados = this.transformador(this.dadosParaValidar());
    this.verificando = true;
    this.validador.validar(dados, esquema);
    this.doRascunho = esquema ? null : this.validador.emissorResultadoValidacao.value;
    this.verificando = false;
    for (const campo of this.itemComponents) {
      campo.aposValidacao();
    }
    if (esquema && !this.validador.isFicha(esquema)) {
      this.verificarDeclaracao();
    }
  }

  /** Checks the declaration as it is stored: what was typed here counts no longer. */
  verificarDeclaracao(): void {
    this.doRascunho = null;
    if (this.declaracaoCorrente) {
      this.validador.validar(this.declaracaoCorrente);
    }
  }

  /** With `deFora`, what another window has changed in a single record. */
  getFichaDeclaracao(deFora: Registro = {}): FichaDeclaracao {
    const nome = this.nome as NomeFicha;
    const conteudo = this.transformador({ [nome]: comValores(this.registro, deFora) })[nome] as Registro;
    return { nome, conteudo };
  }

  /** The page shows the record as it is stored: what differs later was changed here, or in another window. */
  conferirGuardado(): void {
    if (this.retomado) {
      return;
    }
    const { registro } = this;
    this.comparada = this.declaracaoCorrente;
    // A new one begins with what the page has filled in, wherever it is begun.
    this.mudancasDeFora.conferir(this.guardado ?? (this.isRegistroDeLista ? registro : {}), registro);
  }

  /** Sends a single record; nothing happens until somebody subscribes. `emCurso`: somebody is still at work on it. */
  salvar({ emCurso = false } = {}): Observable<unknown> {
    const { registro } = this;
    const { deFora, substituidos } = this.mudancasDeFora.comparar(this.guardado ?? {}, registro);
    const ficha = this.getFichaDeclaracao(deFora);
    if (emCurso) {
      ficha.conteudo = this.itemComponents.semRestos(ficha.conteudo as Registro);
    }
    this.substituidos = this.nomear(substituidos);
    this.mudancasDeFora.enviar(ficha.conteudo, deFora);
    return this.declaracaoService.atualizarFichaDeclaracao(ficha, true).pipe(
      // The page may hold more by now.
      tap(() => this.mudancasDeFora.conferir(this.guardado ?? {}, registro, (caminho) => !(caminho in deFora))),
    );
  }

  /** What is sent from here is no change of others. */
  enviar(registro: Registro): void {
    this.mudancasDeFora.enviar(registro);
  }

  /**
   * Puts what other windows have changed in the record of a list beside what was changed here. Gives whether anything is left to save:
   * where nothing was changed here, the record stays as they have it.
   */
  juntarMudancas(): boolean {
    const { guardado, registro } = this;
    this.comparada = this.declaracaoCorrente;
    if (!guardado) {
      return true;
    }
    const { deFora, substituidos, mudouAqui, mudouLa } = this.mudancasDeFora.comparar(guardado, registro);
    if (!mudouAqui) {
      return !mudouLa;
    }
    this.substituidos = this.nomear(substituidos);
    const juntos = comValores(registro, deFora);
    const controles = Object.entries(deFora).map(([caminho, valor]) => {
      const [nome, linhas] = caminho.split('#');
      const controle = this.form.get(nome);
      controle?.patchValue(linhas === undefined ? valor : juntos[nome], { emitEvent: false });
      return controle;
    });
    if (controles.length) {
      // What the page works out from them follows.
      this.preencher({}, true);
      [...this.itemComponents]
        .filter(({ control = null }) => controles.includes(control))
        .forEach((campo) => campo.aposPreenchimento());
      this.mudancasDeFora.conferir(guardado, this.registro, (caminho) => caminho in deFora);
    }
    return true;
  }

  /** For the taxpayer: the fields of this page, with the amounts that have given way. What no field shows says nothing to him. */
  private nomear(substituidos: Registro): string[] {
    return Object.entries(substituidos).flatMap(([caminho, valor]) => {
      const [nome, dono] = caminho.split('#');
      const campo = dono === undefined ? this.itemComponents.doControle(this.form.get(nome)) : this.itemComponents.get(nome);
      const pessoa = dono && this.declaracaoCorrente?.terceiros?.find(({ id }) => id === dono)?.nome;
      const la = Array.isArray(valor) ? (valor[0] as Registro)['valor'] : valor;
      const dinheiro = /,\d\d$/.test(String(la)) ? ` (lá: ${String(la)})` : '';
      return campo?.visivel && campo.label ? [`${campo.nomeInteiro}${pessoa ? ` de ${pessoa}` : ''}${dinheiro}`] : [];
    });
  }

  private get guardado(): Registro | undefined {
    if (!this.nomeLista) {
      return this.declaracaoCorrente?.[this.nome as NomeFicha] as Registro | undefined;
    }
    const id: unknown = this.form.controls['id']?.value;
    return id ? (this.declaracaoCorrente?.[this.nomeLista] as Registro[] | undefined)?.find((item) => item.id === id) : undefined;
  }

  /** Empties fields, which count as new afterwards: nothing is held against them until the user has been there again. */
  limparCampos(grupo: FormGroup = this.form, manter: string[] = []): void {
    limparCampos(grupo, manter);
    for (const campo of this.itemComponents) {
      if ((grupo === this.form || campo.control?.parent === grupo) && !manter.includes(campo.nomeCampo)) {
        campo.marcarComoNaoAcessado();
      }
    }
  }

  limparErros(): void {
    this.errorsHandler.clearErrors();
  }

  /**
   * The errors published under a name, without those of other items of the list. Whoever else checks the declaration finds the record
   * as it is stored, not as it is typed here.
   */
  errosDoRegistro(nome: string): Observable<ErroValidacao> {
    const daqui = ({ indiceItem }: ErroValidacao) => nome === 'geral' || indiceItem == null || indiceItem === this.indice.value;
    return this.notificador.escutar(nome).pipe(filter((erro) => this.verificando && daqui(erro)));
  }

  resolveSchemaName(nome: string): string {
    return this.validador.resolveSchemaName(this.declaracaoCorrente, nome);
  }

  private registroGuardado(): Registro | undefined {
    if (!this.nomeLista) {
      return this.declaracaoCorrente?.[this.nome as NomeFicha] as Registro | undefined;
    }
    const lista: Registro[] = this.declaracaoCorrente?.[this.nomeLista] ?? [];
    const item = this.parametros?.get<Registro>('item');
    // Other programs may have stored it without an id: then its place has to do.
    return item?.id ? lista.find(({ id }) => id === item.id) : lista[this.parametros?.get<number>('indiceItem') ?? -1];
  }

  private dadosParaValidar(): Dados {
    const valores: Dados = this.registro;
    if (!this.declaracaoCorrente) {
      return valores;
    }
    const { dadosAnteriores: _, ...declaracao } = this.declaracaoCorrente;
    const dados: Dados = copiar(declaracao);
    if (!this.nomeLista) {
      const registro = mesclar(dados[this.nome], valores) as Dados;
      // A block that has gone, such as the address that is not in use, is stored still.
      const { properties, patternProperties } = this.form.jsonSchema as { properties?: object; patternProperties?: object };
      const nomes = Object.keys({ ...properties, ...patternProperties }).map((nome) => nome.replace(/[$^]/g, ''));
      nomes.filter((nome) => !(nome in valores)).forEach((nome) => delete registro[nome]);
      dados[this.nome] = registro;
    }
    return dados;
  }
}
