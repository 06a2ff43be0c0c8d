import { NgTemplateOutlet } from '@angular/common';
import { ApplicationRef, Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon, IonInput } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronDownOutline, closeCircleOutline } from 'ionicons/icons';
import { Subject } from 'rxjs';

import { TabelaEndereco } from '@services/dominio/tabelas-dominio';
import { TabelasEnderecos } from '@services/dominio/tabelas-enderecos.service';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import { TiposConfig } from '@services/formulario/tipos-config';
import { Navegador } from '@services/navegacao/navegador';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { escreve } from '@services/navegacao/teclas';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import type { CampoComponent } from '../campo.component';
import { AvisoDoCampoComponent } from './aviso-do-campo.component';
import { escolherNaPagina, opcaoDigitada } from './escolher-na-pagina';
import { EstadoDaEntradaDirective } from './estado-da-entrada.directive';

const SEM_TABELA =
  'Não foi possível carregar as opções deste campo. Verifique sua conexão e toque no campo novamente. O que já foi informado continua guardado.';

/** Milliseconds after which Tab doesn't wait for the list any more. */
const PACIENCIA = 3000;

/** A value chosen on a page of its own: one option of a list, or a month. */
@Component({
  selector: 'zefo-escolha',
  imports: [NgTemplateOutlet, IonButton, IonIcon, IonInput, AvisoDoCampoComponent, EstadoDaEntradaDirective],
  templateUrl: './escolha.component.html',
  host: { '[style.display]': "'contents'", '(keydown)': 'teclar($event)' },
})
export class EscolhaComponent {
  @Input({ required: true }) campo!: CampoComponent;
  private readonly pilha = inject(Pilha, { optional: true }) ?? inject(Navegador).ativa;
  private readonly parametros = inject(ParametrosPagina, { optional: true });
  private readonly tabelas = inject(TabelasEnderecos);
  private readonly carregando = inject(LoadingIndicator);
  private readonly notificacao = inject(NotificacaoService);
  private readonly app = inject(ApplicationRef);
  private abrindo = false;
  /** Letters that were typed before the list was there: it looks for them. */
  private digitado = '';
  /** Until the list has an answer. */
  private resposta?: Subject<OpcaoLista>;
  private pedida = 0;

  constructor() {
    addIcons({ chevronDownOutline, closeCircleOutline });
  }

  protected get escolhido(): string {
    return this.campo.opcaoEscolhida?.label ?? '';
  }

  /** Opens the page once, however often it is pressed meanwhile. */
  protected async abrir(): Promise<void> {
    if (this.abrindo || this.campo.fechado) {
      return;
    }
    this.abrindo = true;
    this.campo.marcarComoAcessado();
    try {
      const { tabela } = this.campo;
      if (tabela && this.campo.lista.length === 0 && !(await this.buscarTabela(tabela))) {
        return;
      }
      if (this.campo.tipo !== 'mes' && this.campo.lista.length === 0) {
        this.campo.semOpcoes.emit();
        return;
      }
      this.resposta = new Subject();
      this.pedida = performance.now();
      const dados = { title: this.titulo, digitado: () => this.digitado };
      const opcao = await escolherNaPagina(this.pilha, this.campo, dados, this.resposta);
      this.resposta = undefined;
      // The next key doesn't wait until the page has closed, nor for what follows from the choice.
      this.campo.focus();
      if (opcao) {
        await this.campo.escolher(opcao.value);
      }
    } finally {
      this.abrindo = false;
      this.resposta = undefined;
      this.digitado = '';
    }
  }

  private async buscarTabela(tabela: TabelaEndereco): Promise<boolean> {
    const descobrir = this.carregando.showLoadingIndicator();
    const chegou = await this.tabelas.buscar(tabela).finally(descobrir);
    if (chegou) {
      // The page hands the choices to the field when it is drawn.
      this.app.tick();
    } else {
      this.notificacao.exibirMensagem(SEM_TABELA, 'Atenção!');
    }
    return chegou;
  }

  /** Its button goes with the choice: the keyboard stays at the field. */
  protected async limpar(evento: Event): Promise<void> {
    evento.stopPropagation();
    if (this.campo.podeLimpar) {
      await this.campo.escolher('');
      this.campo.focus();
    }
  }

  /** The page is called what the new record is called. */
  private get titulo(): string | undefined {
    return this.parametros?.get<TiposConfig>('params')?.tipos?.[this.parametros.get<string>('tipo') ?? '']?.title;
  }

  /** As in the browser's own lists: Enter goes on to the next field, and what is typed is looked for. */
  protected teclar(evento: KeyboardEvent): void {
    if (this.campo.fechado) {
      return;
    }
    if (this.resposta && (evento.key === 'Escape' || (evento.key === 'Tab' && evento.timeStamp - this.pedida > PACIENCIA))) {
      // Whoever no longer waits for the list gets the keyboard back, and no list.
      this.resposta.complete();
    } else if (this.resposta && ['Enter', 'Tab', ' '].includes(evento.key)) {
      this.responderAntes(evento);
    } else if ([' ', 'ArrowDown'].includes(evento.key)) {
      evento.preventDefault();
      void this.abrir();
    } else if (escreve(evento)) {
      evento.preventDefault();
      this.digitado += evento.key;
      void this.abrir();
    } else if (['Delete', 'Backspace'].includes(evento.key)) {
      void this.limpar(evento);
    }
  }

  /** The former list is still closing, and this one waits for it: its keys come here, and do what they would do there. */
  private responderAntes(evento: KeyboardEvent): void {
    evento.preventDefault();
    evento.stopPropagation();
    const opcao = evento.key === 'Enter' && this.digitado && opcaoDigitada(this.campo, this.digitado);
    if (opcao) {
      this.resposta?.next(opcao);
      this.resposta?.complete();
    } else if (evento.key === ' ' && this.digitado) {
      this.digitado += ' ';
    }
  }
}
