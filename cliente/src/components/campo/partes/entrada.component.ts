import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon, IonInput, IonTextarea } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { eyeOffOutline, eyeOutline } from 'ionicons/icons';

import { aoDeixarCampo } from '@services/navegacao/foco-pagina';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import type { CampoComponent } from '../campo.component';
import { ehValor, moldar, pedeLetras, perdeSinal, valorDigitado } from '../mascara/mascara';
import { MascaraDirective } from '../mascara/mascara.directive';
import { TipoCampo } from '../tipo-campo';
import { apontarNoTexto } from './apontar-no-texto';
import { AvisoDoCampoComponent } from './aviso-do-campo.component';
import { EstadoDaEntradaDirective } from './estado-da-entrada.directive';

type Teclado = 'text' | 'email' | 'decimal' | 'numeric';

const TECLADOS: Partial<Record<TipoCampo, Teclado>> = {
  email: 'email',
  tel: 'decimal',
  cpf: 'numeric',
  cnpj: 'numeric',
  dataNascimento: 'numeric',
};

const NAO_COUBE = 'O texto não coube inteiro. Confira onde ele termina.';
/** The first eleven figures of a company's number may be somebody's CPF. */
const SO_CPF = 'Um CPF tem 11 algarismos, e o seguinte ficou de fora. Confira o número.';
const TAMANHO_CPF = '999.999.999-99'.length;

const letras = (texto: string) => texto.replace(/[^\p{L}\d]/gu, '').toUpperCase();

const algarismos = (texto: string) => texto.replace(/\D/g, '');

/** A value that is typed, in one line or several. */
@Component({
  selector: 'zefo-entrada',
  imports: [
    NgTemplateOutlet,
    IonButton,
    IonIcon,
    IonInput,
    IonTextarea,
    MascaraDirective,
    AvisoDoCampoComponent,
    EstadoDaEntradaDirective,
  ],
  templateUrl: './entrada.component.html',
  host: { '[style.display]': "'contents'" },
})
export class EntradaComponent {
  @Input({ required: true }) campo!: CampoComponent;
  private readonly notificacao = inject(NotificacaoService);
  protected readonly apontar = apontarNoTexto;
  protected senhaVisivel = false;
  /** What a phone's keyboard writes on its Enter key. */
  protected enter: 'next' | 'done' = 'next';
  private emLinhas = false;
  /** Since the cursor came. */
  private digitado = false;
  private antesDoDitado = '';
  /** The full text for which this has been said. */
  private semLugar?: string;
  private mostrado = { valor: undefined as unknown, texto: '' };

  constructor() {
    addIcons({ eyeOffOutline, eyeOutline });
  }

  /** Keypads for numbers have no letters, and some no minus sign. */
  protected get teclado(): Teclado {
    return pedeLetras(this.campo.propriedade) ? 'text' : (TECLADOS[this.campo.tipo] ?? 'text');
  }

  /** There nobody can move along a name that is too long for its line: it wraps. The box stays as it is while the cursor is in it. */
  protected get fechadoComTexto(): boolean {
    const { fechado, tipo, elemento } = this.campo;
    if (!elemento.contains(document.activeElement)) {
      this.emLinhas = fechado && ['texto', 'email'].includes(tipo) && this.texto !== '';
    }
    return this.emLinhas;
  }

  /** Of free text. A mask has places of its own. */
  protected get limite(): number | undefined {
    const { max, propriedade } = this.campo;
    return propriedade?.ui?.mask ? undefined : (max ?? propriedade?.maxLength);
  }

  /** The stored value as it is typed. */
  protected get texto(): string {
    const valor: unknown = this.campo.control?.value ?? '';
    if (valor !== this.mostrado.valor) {
      this.mostrado = { valor, texto: String(valor) };
    }
    return this.mostrado.texto;
  }

  /** What is being typed is left to the mask of the input: a phone's keyboard may still be composing it. */
  protected digitar({ value, event }: { value?: string | null; event?: Event }): void {
    const { propriedade, elemento } = this.campo;
    // Some browsers fill in a whole address, and move the cursor into none of its fields.
    const preenchido = !elemento.contains(document.activeElement);
    const texto = preenchido ? moldar(value ?? '', propriedade) : (value ?? '');
    const valor = valorDigitado(texto, propriedade);
    this.mostrado = { valor, texto };
    this.digitado = true;
    this.campo.digitar(valor);
    if (preenchido) {
      this.encerrar(event!);
    }
  }

  /** What comes whole, pasted, dropped, or from a phone's list of suggestions, and the letter for which there is no place any more. */
  protected conferirInserido({ target, data, isComposing }: InputEvent): void {
    const entrada = target as HTMLInputElement;
    const { value, selectionStart, selectionEnd, readOnly } = entrada;
    if (isComposing || readOnly) {
      return;
    }
    this.conferirTexto(entrada, value, data);
    const deCpf = this.campo.propriedade?.format === 'cpf';
    const cheio = value.length >= (deCpf ? TAMANHO_CPF : (this.limite ?? Infinity)) && selectionStart === selectionEnd;
    if (cheio && data?.length === 1 && this.semLugar !== value) {
      this.semLugar = value;
      this.notificacao.exibirAlertaRapido(deCpf ? SO_CPF : NAO_COUBE);
    }
  }

  /** A phone's keyboard puts dictated words there by and by, and the mask reads them at the end. */
  protected acompanharDitado({ type, target, data }: CompositionEvent): void {
    const entrada = target as HTMLInputElement;
    if (type === 'compositionstart') {
      this.antesDoDitado = entrada.value;
    } else {
      this.conferirTexto(entrada, this.antesDoDitado, data);
    }
  }

  /** The browser cuts what doesn't fit, and half a number is another number. A mask refuses it, and what stood there stays. */
  private conferirTexto(entrada: HTMLInputElement, antes: string, texto: string | null): void {
    if (texto && perdeSinal(texto, this.campo.propriedade)) {
      this.notificacao.exibirAlertaRapido('Este campo não aceita valores negativos: o sinal ficou de fora.');
      return;
    }
    const novo = letras(texto ?? '');
    if (novo.length < 2) {
      return;
    }
    setTimeout(() => {
      const { value, readOnly } = entrada;
      const moldado = this.campo.propriedade?.ui?.mask && /\d/.test(novo) && algarismos(value) === algarismos(novo);
      const igual = letras(value).includes(novo) || moldado;
      if (readOnly || igual) {
        return;
      }
      if (value.length >= (this.limite ?? Infinity)) {
        this.notificacao.exibirAlertaRapido(NAO_COUBE);
      } else if (value === antes) {
        this.notificacao.exibirAlertaRapido('Este texto não serve neste campo. Nada mudou.');
      }
    });
  }

  protected deixar(evento: Event): void {
    aoDeixarCampo(evento, () => this.encerrar(evento));
  }

  private encerrar(evento: Event): void {
    // The blank that a phone puts behind a word stays: another one may follow.
    if (this.campo.propriedade?.ui?.mask) {
      this.mostrado = { valor: undefined, texto: '' };
    }
    this.campo.deixar(evento);
    if (this.digitado && this.texto && ehValor(this.campo.propriedade)) {
      this.notificacao.falado.next(`${this.campo.nomeInteiro}: ${this.texto}`);
    }
    this.digitado = false;
  }
}
