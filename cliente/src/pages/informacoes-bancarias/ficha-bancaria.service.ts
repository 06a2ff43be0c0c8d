import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import Decimal from 'decimal.js';
import { map, merge, startWith } from 'rxjs';

import { TipoDominioPipe } from '@pipes/tipo-dominio.pipe';
import { Relogio } from '@services/ambiente/relogio';
import { Declaracao, InformacoesBancarias, TipoResultadoImposto } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { alterarEsquema } from '@services/formulario/mascaras';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import {
  dadosBancariosPreenchidos,
  iniciarConta,
  TIPO_CONTA_PAGAMENTO,
  TIPOS_CONTA,
} from '@services/informacoes-bancarias/conta-bancaria';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { lerDinheiro } from '@services/texto/dinheiro';
import { ControleCampo } from '@services/validacao/controles';

import { contaDeMaiorSaldo, ContaDosBens, contasDosBens } from './contas-dos-bens';
import { CampoBancario, camposPedidos, fichaPedida, Situacao } from './ficha-pedida';
import { formatoConta } from './formato-conta';
import { isForaDoPrazo, opcoesDebito, Prazos, prazosDo } from './prazos';
import { quotasDe } from './quotas';

/** Below it there is no automatic debit. */
const MINIMO_DEBITO = 10;

export interface ResultadoImposto {
  tipo: TipoResultadoImposto;
  valor: Decimal;
}

/** What the chosen taxation option comes to. Without an option there is nothing to pay or to get back. */
function resultadoDe({ opcaoTributacao, resumo }: Declaracao): ResultadoImposto {
  const valores = opcaoTributacao && resumo?.[opcaoTributacao === 'S' ? 'simplificada' : 'completa'];
  const pagar = lerDinheiro(valores?.impostoPagar);
  const restituir = lerDinheiro(valores?.impostoRestituir);
  return pagar.gt(0) ? { tipo: 'IAP', valor: pagar } : { tipo: restituir.gt(0) ? 'IAR' : 'SSI', valor: restituir };
}

/** The bank record of the declaration on the screen: what it asks, what it offers, and what deadlines leave no choice about. */
@Injectable()
export class FichaBancaria {
  private readonly formService = inject(ZefoFormService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly dominios = inject(DominioRestService);
  private readonly processamento = inject(ProcessamentoComExercicioRestService);
  private readonly tipoDominio = inject(TipoDominioPipe);
  private readonly relogio = inject(Relogio);
  private readonly destruicao = inject(DestroyRef);

  readonly exercicio = this.declaracao.exercicio;
  readonly resultado = toSignal(
    merge(this.notificacao.eventoItemAlterouTributacao, this.declaracaoService.subjectRecarregar).pipe(
      startWith(null),
      map(() => resultadoDe(this.declaracao)),
    ),
    { requireSync: true },
  );
  readonly quotas = computed(() => quotasDe(this.resultado().valor));
  readonly opcoesDebito = computed(() => opcoesDebito(this.exercicio, this.prazos()));
  private readonly prazos = signal<Prazos | undefined>(undefined);
  private readonly bancos = this.tabela('bancos');
  private readonly bancosDosBens = this.tabela('bancos-bens-direitos');

  /** Those that the schema of the exercise knows. */
  readonly tiposConta = TIPOS_CONTA.filter(({ value }) =>
    (this.controle('tipoConta')?.jsonSchemaProperty['enum'] as unknown[] | undefined)?.includes(value),
  );

  private readonly comDebito = computed(() => this.bancos().filter(({ IAP }) => IAP));
  private readonly opcoesBancos = {
    todos: computed(() => this.opcoes(this.bancos())),
    comDebito: computed(() => this.opcoes(this.comDebito())),
    comContaPagamento: computed(() => this.opcoes(this.bancos().filter(({ contaPagamento }) => contaPagamento))),
  };

  /** The taxpayer's accounts among his assets that can be used here. */
  readonly contasDosBens = computed(() => {
    const aceitos = this.resultado().tipo === 'IAP' ? this.comDebito() : this.bancos();
    const dosBens = new Set(this.bancosDosBens().map(({ codigo }) => codigo));
    return contasDosBens(
      this.declaracao,
      aceitos.filter(({ codigo }) => dosBens.has(codigo)),
    );
  });

  /** To be called once the fields are on the screen. */
  iniciar(): void {
    this.notificacao.eventoItemAlterouTributacao
      .pipe(startWith(null), takeUntilDestroyed(this.destruicao))
      .subscribe(() => this.acompanharResultado());
    prazosDo(this.exercicio, this.processamento)
      .pipe(takeUntilDestroyed(this.destruicao))
      .subscribe({
        next: (prazos) => {
          this.prazos.set(prazos);
          this.aplicarPrazos();
        },
        error: () => this.notificacao.exibirAlertaRapido('Erro ao processar. Favor tente novamente'),
      });
  }

  get dados(): InformacoesBancarias {
    return this.formService.form.getRawValue();
  }

  /** The record as it will be sent. A bank that is not on offer counts as none, as on the screen. */
  get pedida(): InformacoesBancarias {
    const { banco = '' } = this.dados;
    const oferecido = this.listaBancos.some(({ value }) => value === banco);
    const pedida = fichaPedida({ ...this.dados, banco: oferecido ? banco : '' }, this.situacao);
    return this.existe('dataInicioCota')
      ? { ...pedida, dataInicioCota: this.prazos()?.primeiraQuota ?? this.dados.dataInicioCota }
      : pedida;
  }

  pede(campo: CampoBancario): boolean {
    return this.existe(campo) && camposPedidos(this.dados, this.situacao).has(campo);
  }

  existe(campo: string): boolean {
    return campo in this.formService.form.controls;
  }

  controle(campo: string): ControleCampo {
    return this.formService.form.controls[campo] as ControleCampo;
  }

  get finalidadeConta(): string {
    return { IAP: 'Conta para débito automático', IAR: 'Conta para crédito da restituição', SSI: '' }[this.resultado().tipo];
  }

  get listaBancos(): readonly OpcaoLista[] {
    const { todos, comDebito, comContaPagamento } = this.opcoesBancos;
    const restituicao = this.resultado().tipo !== 'IAP';
    return !restituicao ? comDebito() : this.dados.tipoConta === TIPO_CONTA_PAGAMENTO ? comContaPagamento() : todos();
  }

  // Automatic debit

  /** Its time has passed, or the only quota's has. Until the dates are here nothing is decided. */
  get debitoEncerrado(): boolean {
    return this.passou('entrega') || (this.passou('primeiraQuota') && this.dados.quotas === '1');
  }

  /** The start that deadline or number of quotas leave no choice about: true with the first quota, false with the second. */
  get inicioFixo(): boolean | undefined {
    return this.passou('primeiraQuota') ? false : this.dados.quotas === '1' ? true : undefined;
  }

  /** To be called after every answer about quotas and debit. */
  aplicarPrazos(): void {
    if (this.pede('debitoAutomatico') && this.debitoEncerrado) {
      this.definir('debitoAutomatico', false);
    }
    if (this.pede('debitoAutomaticoQuotaUnicaOuPrimeiraQuota') && this.inicioFixo !== undefined) {
      this.definir('debitoAutomaticoQuotaUnicaOuPrimeiraQuota', this.inicioFixo);
    }
    this.formService.processarValidacao();
  }

  private passou(prazo: keyof Prazos): boolean {
    const prazos = this.prazos();
    return prazos !== undefined && isForaDoPrazo(this.exercicio, prazos[prazo], this.relogio.agora());
  }

  // Account

  /** Proposes the account with the most money where none has been given yet. */
  proporConta(): void {
    const conta = contaDeMaiorSaldo(this.contasDosBens());
    if (conta && this.pede('banco') && !dadosBancariosPreenchidos(this.dados)) {
      this.usarConta(conta);
      this.notificacao.exibirAlertaRapido('Dados bancários recuperados de bens e dívidas', true, 'OK', false, 4000);
    }
  }

  usarConta({ dados }: ContaDosBens): void {
    this.definirTodos({ ...dados, tipoConta: '' });
    this.aplicarFormatos();
  }

  /** What depends on bank and kind of account: how the number is typed, and its operation code. */
  aplicarFormatos(): void {
    if (this.existe('operacao')) {
      this.definirTodos(iniciarConta(this.dados));
    }
    Object.entries(formatoConta(this.exercicio, this.dados)).forEach(([campo, formato]) =>
      alterarEsquema(this.controle(campo), formato),
    );
    this.formService.processarValidacao();
  }

  definirTodos(valores: InformacoesBancarias): void {
    Object.entries(valores).forEach(([campo, valor]) => this.definir(campo, valor));
  }

  /** Fills without a reaction, as what the page knows by itself; leaving the page saves it all the same. */
  private definir(campo: string, valor: unknown): void {
    if (this.existe(campo) && this.controle(campo).value !== valor) {
      this.controle(campo).setValue(valor, { emitEvent: false });
      this.controle(campo).markAsDirty();
    }
  }

  /** What was said about a refund answers nothing about tax to pay. */
  private acompanharResultado(): void {
    const { quotas, debitoAutomatico } = this.dados;
    if (this.resultado().tipo === 'IAP') {
      if (!quotas && debitoAutomatico !== true) {
        this.definir('debitoAutomatico', '');
      } else if (!this.quotas().some(({ value }) => value === quotas)) {
        this.definir('quotas', '');
      }
    }
    this.proporConta();
    this.aplicarPrazos();
    this.aplicarFormatos();
  }

  private get situacao(): Situacao {
    const { tipo, valor } = this.resultado();
    return { resultado: tipo, permiteDebito: valor.gte(MINIMO_DEBITO), comTipoContaCaixa: this.existe('tipoContaCaixa') };
  }

  private get declaracao(): Declaracao {
    return this.declaracaoService.declaracaoCorrente!;
  }

  private tabela(nome: string) {
    return toSignal(this.dominios.obter<ItemDominio[]>(nome), { initialValue: [] });
  }

  private opcoes(bancos: readonly ItemDominio[]): OpcaoLista[] {
    return bancos.map((banco) => ({ value: banco.codigo, label: this.tipoDominio.formatar(banco, { exibirCodigo: true }) }));
  }
}
