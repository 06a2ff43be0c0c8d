/*
 * Offers the ways to begin a declaration and passes the chosen one on. A session of level `OURO`
 * or `PRATA` asks for the pre-filled data as soon as the page starts, and the answer lands in two
 * signals that begin as if a blank start were the one thing possible. Going on with a begun
 * declaration passes through the workflow service, while the pre-filled and blank starts run as
 * actions that also take the session token. The declaration itself comes from the page parameters;
 * `podeEntrar` refuses entry without it.
 */
import { Component, computed, inject, OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton, IonContent } from '@ionic/angular';
import { catchError, EMPTY } from 'rxjs';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { ContribuinteComponent } from '@components/contribuinte/contribuinte.component';
import { ThrottleClickDirective } from '@components/entrada/throttle-click.directive';
import { RodapeComponent } from '@components/rodape/rodape.component';
import { SafePipe } from '@pipes/safe.pipe';
import { abertoPorPortal } from '@services/ambiente/portal';
import { telaCelular } from '@services/ambiente/tela-celular';
import { DeclaracaoExtrato, emPreenchimento } from '@services/declaracao/declaracao-extrato';
import { ConsultaPrePreenchida, PrePreenchidaService } from '@services/declaracao/pre-preenchida.service';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { AcaoFactory } from '@services/fluxo/acao-factory';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { NivelAcessoGov } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';

/** Where the taxpayer chooses what his new declaration begins with. */
@Component({
  selector: 'relatorio-iniciar-declaracao',
  imports: [CabecalhoComponent, ContribuinteComponent, IonButton, IonContent, RodapeComponent, SafePipe, ThrottleClickDirective],
  providers: [PrePreenchidaService],
  templateUrl: './relatorio-iniciar-declaracao.page.html',
  styles: `
    .opcoes {
      max-width: 900px;
      margin: auto;
    }
    .iniciada {
      grid-column: 1 / -1;
    }
    .nivel {
      font-size: var(--q-text-lg);
    }
    .nivel b {
      display: inline-block;
      text-transform: capitalize;
    }
  `,
})
export class RelatorioIniciarDeclaracaoPage implements CicloPagina, OnInit {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly consulta = inject(PrePreenchidaService);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly acoes = inject(AcaoFactory);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly janelas = inject(WindowOpennerService);
  private readonly pilha = inject(Pilha);
  protected readonly declaracaoExtrato = inject(ParametrosPagina).get<DeclaracaoExtrato>('declaracaoExtrato')!;
  protected readonly celular = telaCelular();
  protected readonly noPortal = abertoPorPortal();
  /** A portal opens this page also for what has been begun, and again after a reload; elsewhere a question comes before it. */
  protected readonly iniciada = this.noPortal && emPreenchimento(this.declaracaoExtrato);

  /**
   * Read once, when the page is created: a level that changes later in the session does not reach
   * this field or the text below it.
   */
  readonly nivel = this.autenticacao.tokenSessao?.nivelAcessoGov;
  readonly textoNivel = this.textos.texto('selos', `selo-${this.nivel}`) ?? 'Mensagem não cadastrada';
  /** What the agency already knows, or why it can't be had; nothing while it is asked for or when this account has no right to it. */
  readonly prePreenchida = signal<ConsultaPrePreenchida | undefined>(undefined);
  /** Starting in blank is all that is left. */
  protected readonly soEmBranco = signal(true);

  /**
   * A failed request ends as an empty stream, so the signal stays undefined. Without the catch,
   * `toSignal` would throw the error again at each read and break the rendering.
   */
  private readonly links = toSignal(
    inject(ProcessamentoComExercicioRestService)
      .obter('links')
      .pipe(catchError(() => EMPTY)),
  );
  /**
   * Undefined until the links arrive, after a failed request, and when no entry has the section
   * `ajuda-selos`; `evoluir` needs it to be there.
   */
  readonly linkSeloAjuda = computed(() => this.links()?.['outros-links'].find(({ secao }) => secao === 'ajuda-selos')?.url);

  podeEntrar(): boolean {
    // Without a session this is undefined, which `Boolean` below turns into a plain refusal.
    const permitida = this.autenticacao.tokenSessao?.permissions.includes(PermissaoSessao.LISTAR_DECLARACOES);
    return Boolean(permitida && this.declaracaoExtrato);
  }

  ngOnInit(): void {
    // For other levels no request goes out here, and the signals keep their first values: no
    // answer, and a blank start alone.
    if (this.nivel === NivelAcessoGov.OURO || this.nivel === NivelAcessoGov.PRATA) {
      void this.consultarPP();
    }
  }

  async consultarPP(): Promise<void> {
    // Cleared before the wait, so that the page doesn't say a blank start is all there is while
    // the answer is still open. This matters for a repeated call too.
    this.soEmBranco.set(false);
    const consulta = await this.consulta.consultar(this.declaracaoExtrato);
    // No answer, or one with neither `dados` nor `repetivel`, gives true. An answer without
    // `dados` but with `repetivel` gives false, so the pre-filled way is not yet ruled out.
    this.soEmBranco.set(!consulta?.dados && !consulta?.repetivel);
    // Set in the same stretch as the signal above, with no wait between them, so the two are not
    // rendered out of step.
    this.prePreenchida.set(consulta);
  }

  texto(secao: string): string {
    // Trimmed first, and then `||` instead of `??`: a text that holds nothing but spaces counts as
    // missing too.
    return this.textos.texto('iniciar-declaracao', secao)?.trim() || 'Mensagem não cadastrada';
  }

  continuar(): void {
    this.fluxo.continuarDeclaracao(this.declaracaoExtrato);
  }

  continuarPP(): void {
    this.executar(TipoAcao.INICIAR_CONTINUAR_PRE_PREENCHIDA);
  }

  iniciarEmBranco(): void {
    this.executar(TipoAcao.INICIAR_ZERADA);
  }

  /** The page that tells how an account reaches a higher level. */
  evoluir(): void {
    this.janelas.abrirJanelaNavegador(this.linkSeloAjuda()!);
  }

  voltar(): void {
    void this.pilha.pop();
  }

  private executar(codigo: TipoAcao): void {
    // The token is read at the press and not when the page opens, so the action runs with the
    // session as it is then.
    void this.acoes.executar(codigo, this.autenticacao.tokenSessao!, this.declaracaoExtrato);
  }
}
