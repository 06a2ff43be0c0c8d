/*
 * Loads what is needed to list the payment forms of one declaration, and loads it again when the
 * taxpayer comes back to the page. Each load fetches the extract, the processing dates and the
 * payment data together and puts them into three signals, from which the forms and the messages
 * are computed. Just the first load shows the loading indicator and ends the visit when it fails;
 * a failed reload leaves what is on the screen.
 */
import { Component, computed, DestroyRef, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { barcodeOutline, informationCircle } from 'ionicons/icons';
import { catchError, forkJoin, NEVER, Observable, of, Subscription, take, tap } from 'rxjs';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { ContribuinteComponent } from '@components/contribuinte/contribuinte.component';
import { abertoPorPortal } from '@services/ambiente/portal';
import { telaCelular } from '@services/ambiente/tela-celular';
import { DadosDarfs } from '@services/declaracao/darf';
import { DarfsService } from '@services/declaracao/darfs.service';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { DatasProcessamento } from '@services/dominio/processamento';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { deVolta } from '@services/extrato/de-volta';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { escaparMarcacao } from '@services/texto/marcacao';

import { DarfComponent } from './darf.component';
import { formulariosDa, mensagemDarf, outroDarf, ParametroExtrato, semFormularios } from './formularios';

/**
 * Compares by JSON text, so that a reload with the same content doesn't notify the signals and the
 * forms aren't computed anew. The order of the keys counts: the same data in another order is
 * taken as a change.
 */
const igual = (um: unknown, outro: unknown) => JSON.stringify(um) === JSON.stringify(outro);

/** The payment forms of a delivered declaration. */
@Component({
  selector: 'page-darfs',
  imports: [CabecalhoComponent, ContribuinteComponent, DarfComponent, IonButton, IonContent, IonIcon],
  templateUrl: './darfs.page.html',
  styles: `
    .darfs {
      max-width: 1000px;
      margin: auto;
    }
    .topo {
      align-items: start;
    }
  `,
})
export class DarfsPage implements OnInit {
  private readonly parametros = inject(ParametrosPagina);
  private readonly darfs = inject(DarfsService);
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly processamento = inject(ProcessamentoComExercicioRestService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly pilha = inject(Pilha);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly destruicao = inject(DestroyRef);
  private readonly noPortal = abertoPorPortal();
  /** Another window may have amended it since the page before was opened. */
  protected readonly declaracao = signal(this.parametros.get<DeclaracaoExtrato>('declaracao')!, { equal: igual });
  /**
   * May be missing; it narrows the list to the kind of form that was asked for, and outroDarf then
   * mentions the other one.
   */
  private readonly parametroExtrato = this.parametros.get<ParametroExtrato>('parametroExtrato');
  protected readonly celular = telaCelular();

  private readonly nivelAcesso = this.sessao.getTokenSessao()?.nivelAcesso;
  private readonly datas = signal<Partial<DatasProcessamento>>({}, { equal: igual });
  /** Nothing until the back end has listed them. */
  readonly dadosDarf = signal<DadosDarfs | undefined>(undefined, { equal: igual });
  /**
   * Computed when first read. The assertion on dadosDarf holds only if nobody reads this,
   * mensagemDarf or semFormularios before the payment data has arrived.
   */
  readonly formularios = computed(() =>
    formulariosDa(this.declaracao(), this.dadosDarf()!, this.datas(), this.parametroExtrato, this.nivelAcesso),
  );
  readonly mensagemDarf = computed(() =>
    mensagemDarf(this.dadosDarf()!, this.formularios(), this.declaracao().situacaoProcessamento?.codigo, this.nivelAcesso),
  );
  readonly semFormularios = computed(() => semFormularios(this.declaracao(), this.dadosDarf()!, this.nivelAcesso));
  readonly outroDarf = computed(() => outroDarf(this.dadosDarf()!, this.parametroExtrato));

  /**
   * The first load, kept so that the subscription in the constructor can drop it. Its late answer
   * would overwrite newer data, and its late failure would take the taxpayer off the page.
   */
  private carga?: Subscription;

  constructor() {
    addIcons({ barcodeOutline, informationCircle });
    // An amount that another window has changed must not be paid from here. Without an answer the forms stay: they may still be paid.
    // The first request may still be on its way by then, and fail.
    deVolta(this, NEVER, () => this.carregar()).subscribe(() => this.carga?.unsubscribe());
  }

  ngOnInit(): void {
    // The DestroyRef is passed by hand because ngOnInit runs outside an injection context.
    // Standing last, takeUntilDestroyed also ends the indicator's part of the chain when the page
    // goes away.
    this.carga = this.carregar()
      .pipe(this.carregando.durante(), takeUntilDestroyed(this.destruicao))
      .subscribe({ error: (falha) => this.desistir(falha) });
  }

  /**
   * An arrow function in a field, so that this stays bound when the function is handed on as a
   * value.
   */
  readonly voltar = (): void => {
    void (this.noPortal ? this.fluxo.sairDoPortal() : this.pilha.pop());
  };

  private carregar(): Observable<unknown> {
    // Taken before the request as the fallback: if the extract can't be fetched, the load goes on
    // with the declaration already shown.
    const anterior = this.declaracao();
    const { exercicio } = anterior;
    const atual = this.extrato.obterPorExercicio(this.sessao.getTokenSessao()!, exercicio).pipe(catchError(() => of(anterior)));
    // As the page before this one has shown them: newer ones would hold the forms up.
    const datas = this.processamento.obter('datas', exercicio).pipe(take(1));
    // Emits once, after all three have completed, and fails as soon as one fails. As a failed
    // extract request is replaced by the earlier declaration, an error comes from the dates or
    // from the payment data.
    return forkJoin([atual, datas, this.darfs.obterDados(exercicio)]).pipe(
      tap(([declaracao, datas, dados]) => {
        // The signals are set in one go and dadosDarf last, so the forms never appear with payment
        // data but without their declaration and dates.
        this.declaracao.set(declaracao);
        this.datas.set(datas);
        this.dadosDarf.set(dados);
      }),
    );
  }

  private desistir(falha: unknown): void {
    // A failure without a status, such as a lost connection, counts as 0 and gets the general
    // message.
    const status = statusDe(falha) ?? 0;
    // The taxpayer has been told already, so there is neither a second message nor a move to
    // another page.
    if (status === 401 && falhaAvisada(falha)) {
      return;
    }
    // Only the 4xx range is quoted: a 404 shows the back end's own text, escaped, while a 500 or 0
    // gives false. An empty text also falls through to the general message.
    const dito = status >= 400 && status < 500 && escaparMarcacao(textoFalha(falha));
    // The page is left once the message has been dismissed, so that it can be read. Outside a
    // portal this goes to the root of the stack, not one page back as voltar does.
    void this.notificacao
      .exibirMensagem(dito || 'Não foi possível carregar os dados dos DARFs. Tente novamente mais tarde!', 'Erro')
      .onDescartado.then(() => void (this.noPortal ? this.fluxo.sairDoPortal() : this.pilha.popToRoot()));
  }
}
