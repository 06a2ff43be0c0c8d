import { NgComponentOutlet } from '@angular/common';
import {
  AfterContentInit,
  ApplicationRef,
  booleanAttribute,
  Component,
  EventEmitter,
  forwardRef,
  inject,
  Input,
  OnDestroy,
  OnInit,
  Output,
  TemplateRef,
  Type,
  ViewChild,
} from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { IonIcon, IonSpinner } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { defer, finalize, Observable, Subject, Subscription } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { TecladoService } from '@services/dispositivo/teclado.service';
import { Campo } from '@services/formulario/campo';
import { ConsultasEmAndamento } from '@services/formulario/consultas-em-andamento';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { ProcessadorErrosValidacao } from '@services/validacao/processador-erros-validacao';

import { FieldErrorComponent } from '../field-error/field-error.component';
import { ConsultasCampoService, numeroCompleto } from '../obter-dados/consultas-campo.service';
import { FnObterDado, ObterDadosDirective, RespostaConsulta } from '../obter-dados/obter-dados.directive';
import { CampoBaseComponent } from './campo-base.component';
import { ConsultaDoCampo } from './consulta-do-campo';
import { ehValor } from './mascara/mascara';
import { EntradaComponent } from './partes/entrada.component';
import { PARTES, ParteCampo } from './partes/partes';
import { alvoDoFoco, irPara, proximoAlvo } from './proximo-campo';
import { RotuloAcompanhante } from './rotulo-dinamico';
import { validarDepois } from './validacao-adiada';

/** What a field tells when it is left; `valid`: no pendência stands against it. */
interface SaidaCampo {
  event: Event;
  value: unknown;
  valid: boolean;
}

let numero = 0;

/** Every field of a record page. It wears the name, the marks and the message; the part of its kind does the typing. */
@Component({
  selector: 'zefo-campo',
  imports: [NgComponentOutlet, IonIcon, IonSpinner, FieldErrorComponent],
  hostDirectives: [
    {
      directive: ObterDadosDirective,
      inputs: ['fnObterDado'],
      outputs: ['inicioObtencaoDado', 'dadoObtido', 'erroObtencaoDado'],
    },
  ],
  providers: [{ provide: CampoBaseComponent, useExisting: forwardRef(() => CampoComponent) }],
  templateUrl: './campo.component.html',
  host: {
    '[attr.tipo]': 'tipo',
    '[attr.nomecampo]': 'nomeCampo',
    '[class.consulta-pendente]': 'consultaPendente',
    '[class.acessado]': 'acessado',
    '[class.fechado]': 'fechado',
    '[class.erro]': 'exibirPendencia',
    '[class.aviso]': 'possuiAviso',
    '[style.display]': 'foraDoRegistro || tipo === "hidden" ? "none" : null',
    '(keydown.enter)': 'substituirEnterPorTab($event)',
    '(keydown.f1)': 'lerAviso($event)',
    '(keyup.tab)': 'mostrarInteiro()',
    '(keyup.shift.tab)': 'mostrarInteiro()',
    '(keyup.enter)': 'mostrarInteiro()',
  },
})
export class CampoComponent extends CampoBaseComponent implements Campo, OnInit, AfterContentInit, OnDestroy {
  @ViewChild('rotulo', { static: true }) readonly rotulo!: TemplateRef<void>;

  /** Why a look-up failed stands under the field as well, as long as it holds that value. */
  @Input({ transform: booleanAttribute }) mostrarFalha = false;

  /** What the answer about the value also depends on, such as the record's code: when that changes, the value is looked up again. */
  @Input()
  set consultaDependeDe(contexto: unknown) {
    if (this.contexto) {
      // The page is just being drawn.
      queueMicrotask(() => this.consulta.repetir({ mesmoNumero: true }));
    }
    this.contexto = { valor: contexto };
  }

  /** Asked before the record holds another choice; until then everything that depends on it stays. Only `true` lets it pass. */
  @Input() podeEscolher?: (valor: unknown) => boolean | Promise<boolean | undefined>;

  @Output() readonly perdeuFoco = new EventEmitter<SaidaCampo>();
  /** The user chose another option, or took the choice back ("" then). The form holds it already. */
  @Output() readonly alterado = new EventEmitter<unknown>();
  /** Somebody wants to choose, and there is nothing to choose from. */
  @Output() readonly semOpcoes = new EventEmitter<void>();
  /** An answer brought nothing for a related field: the page knows better. */
  readonly onAtualizaCampo = new Subject<{ campo: string; valorRetornado: RespostaConsulta }>();

  readonly idErro = `erro-campo-${++numero}`;
  readonly idRotulo = `rotulo-campo-${numero}`;
  readonly idMotivo = `motivo-campo-${numero}`;
  protected readonly entradas = { campo: this };
  private readonly notificacao = inject(NotificacaoService);
  protected readonly consulta = new ConsultaDoCampo(this, inject(ObterDadosDirective), this.notificacao);
  protected readonly consultas = inject(ConsultasCampoService);
  private readonly processador = inject(ProcessadorErrosValidacao);
  private readonly plataforma = inject(Plataforma);
  private readonly teclado = inject(TecladoService);
  private readonly assinaturas = new Subscription();
  private readonly emAndamento = inject(ConsultasEmAndamento);
  private readonly app = inject(ApplicationRef);
  private rotuloAcompanhante?: RotuloAcompanhante;
  private contexto?: { valor: unknown };

  constructor() {
    super();
    addIcons({ alertCircle });
  }

  override get exibirPendencia(): boolean {
    return this.consulta.falha !== undefined || super.exibirPendencia;
  }

  override get mensagemPendencia(): string | undefined {
    return this.consulta.falha ?? super.mensagemPendencia;
  }

  protected get parte(): Type<ParteCampo> | null {
    return PARTES[this.tipo];
  }

  ngOnInit(): void {
    // A choice has brought the field.
    this.novo = this.formService?.form.dirty ?? false;
    this.formService?.setItemComponents([this]);
    this.consulta.usar(this.fnConsulta());
    const { control, propriedade } = this;
    if (!control) {
      return;
    }
    this.assinaturas.add(control.valueChanges.subscribe(() => this.aoMudarValor()));
    if (propriedade?.dynamicLabel?.event) {
      this.rotuloAcompanhante = new RotuloAcompanhante(this, propriedade, this.processador);
      this.assinaturas.add(this.rotuloAcompanhante.acompanhar());
    }
  }

  ngAfterContentInit(): void {
    this.consulta.aposPreenchimento();
  }

  ngOnDestroy(): void {
    this.assinaturas.unsubscribe();
    this.consulta.encerrar();
    this.formService?.clearItemComponents([this], this.naPaginaDoRegistro);
  }

  /** The function that looks the field's value up; most fields have none. */
  protected fnConsulta(): FnObterDado | undefined {
    return { cpf: this.consultas.pessoa, dataNascimento: this.consultas.nascimento }[this.tipo as string];
  }

  habilitar(habilitado = true): void {
    this.desabilitado = !habilitado;
  }

  /** The page has put values into the form without telling anybody. */
  aposPreenchimento(): void {
    this.rotuloAcompanhante?.aplicar();
    this.consulta.aposPreenchimento();
  }

  aposValidacao(): void {
    this.consulta.aposValidacao();
  }

  focus(): void {
    const alvo = alvoDoFoco(this.elemento);
    irPara(alvo);
    if (alvo && this.parte === EntradaComponent) {
      this.teclado.abrir();
    }
  }

  /** Of what is typed into, browsers bring only the line with the cursor above the bar at the foot. */
  protected mostrarInteiro(): void {
    this.elemento.scrollIntoView?.({ block: 'nearest' });
  }

  /** Where Enter leads to. Not on iOS, which closes its keyboard when a program moves the cursor. */
  get seguinte(): HTMLElement | undefined {
    return this.plataforma.is('ios') ? undefined : proximoAlvo(this.elemento);
  }

  /** After the last field the keyboard makes room for what can be pressed next. */
  protected substituirEnterPorTab(evento: Event): void {
    const alvo = evento.target as HTMLElement;
    if (!alvo.matches('input, textarea[readonly], ion-radio') || (evento as KeyboardEvent).isComposing) {
      return;
    }
    if ((evento as KeyboardEvent).repeat) {
      // Slow hands hold it: one press leads to one field.
      evento.preventDefault();
      return;
    }
    const { seguinte } = this;
    if (seguinte) {
      evento.preventDefault();
      irPara(seguinte);
    } else if (this.plataforma.is('mobile')) {
      alvo.blur();
    }
  }

  /** The press is not one on the field below. */
  lerAviso(evento: Event, aviso = this.aviso): void {
    if (aviso) {
      evento.preventDefault();
      evento.stopPropagation();
      if (evento.type === 'keydown' && ehValor(this.propriedade)) {
        // It gets the keyboard back, and a new amount may come next.
        irPara(evento.target as HTMLElement);
      }
      this.notificacao.exibirMensagem(aviso);
    }
  }

  loadingObservable<T>(fonte: Observable<T>): Observable<T> {
    return defer(() => {
      this.loadingData = true;
      return fonte.pipe(
        finalize(() => (this.loadingData = false)),
        this.emAndamento.durante(),
      );
    });
  }

  /** From the part of the field: the text as it is being typed. */
  digitar(valor: string): void {
    if (valor !== this.control!.value) {
      this.control!.markAsDirty();
      this.control!.setValue(valor);
      if (this.consulta.ativa && numeroCompleto(valor)) {
        this.desenhar();
      }
    }
  }

  /** At once, not with the next frame: the key after a number's last digit, or after a choice, may be Tab, and leads to what there is. */
  private desenhar(): void {
    this.app.tick();
  }

  /** From the part of the field: the dash that ends the number, and the check digit, where it came with it. */
  passarDigito(digito: string): void {
    if (digito && !this.digito) {
      // A branch has no field for it. The mask tells it before the field has the new number.
      setTimeout(() => {
        const texto = `A agência ficou ${this.control!.value}, sem o dígito. Confira se o número está certo.`;
        this.notificacao.exibirAlertaRapido(texto);
      });
    }
    const campo = this.formService?.itemComponents.get(this.digito!);
    if (campo?.visivel) {
      if (digito) {
        campo.control!.markAsDirty();
        campo.control!.setValue(digito);
      }
      irPara(alvoDoFoco(campo.elemento));
    }
  }

  get restos(): readonly AbstractControl[] {
    const digito = this.digito && this.grupo?.controls[this.digito];
    // Another number has another check digit, which is typed after it.
    return digito && this.control?.dirty && !digito.dirty ? [digito] : [];
  }

  consultar(): void {
    this.consulta.repetir();
  }

  /** The value is checked when its field is left, never while it is being typed. */
  deixar(event: Event): void {
    const control = this.control!;
    const semBrancos = typeof control.value === 'string' ? control.value.trim() : control.value;
    if (semBrancos !== control.value) {
      // Stored by another program. Nobody sees what is wrong with it.
      control.setValue(semBrancos);
      if (this.possuiPendencia) {
        control.markAsDirty();
      }
    }
    this.marcarComoAcessado();
    control.markAsTouched();
    this.consulta.antesDeValidar();
    this.validar();
    if (this.digito !== undefined) {
      this.tirarZeros();
    }
    this.perdeuFoco.emit({ event, value: control.value, valid: !this.possuiPendencia });
    this.consulta.deixar();
  }

  /** Banks write more of them in front of their numbers than the rules have places for. */
  private tirarZeros(): void {
    const escrito = String(this.control!.value ?? '');
    const por = (numero: string) => {
      this.control!.setValue(numero);
      this.validar();
    };
    for (let zeros = 1; this.possuiPendencia && escrito[zeros - 1] === '0'; zeros++) {
      por(escrito.slice(zeros));
    }
    if (this.possuiPendencia && escrito.startsWith('0')) {
      por(escrito);
    }
  }

  /**
   * From the part of the field; gives whether the record holds the choice. The option that is chosen already changes nothing: pages
   * empty other fields after a new one.
   */
  escolher(valor: unknown): boolean | Promise<boolean> {
    if (valor === this.control!.value) {
      return true;
    }
    const pode = this.podeEscolher?.(valor) ?? true;
    return pode instanceof Promise ? pode.then((sim) => this.assumir(valor, sim)) : this.assumir(valor, pode);
  }

  private assumir(valor: unknown, pode = false): boolean {
    if (pode) {
      this.marcarComoAcessado();
      this.formService!.itemComponents.intacto = false;
      this.control!.markAsDirty();
      this.formService!.memoria.responder(this.control!, valor, () => this.alterado.emit(valor));
      this.desenhar();
    }
    return pode;
  }

  private aoMudarValor(): void {
    if (this.parte === EntradaComponent) {
      this.consulta.aoMudar();
      return;
    }
    if (this.formService) {
      validarDepois(this.formService);
    }
  }
}
