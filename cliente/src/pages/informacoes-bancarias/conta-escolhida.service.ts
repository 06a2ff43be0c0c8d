import { computed, inject, Injectable } from '@angular/core';

import { OpcoesDominio } from '@pipes/opcoes-dominio';
import { InformacoesBancarias, TipoResultadoImposto } from '@services/declaracao/declaracao';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { alterarEsquema } from '@services/formulario/mascaras';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import {
  dadosBancariosPreenchidos,
  iniciarConta,
  TIPO_CONTA_CORRENTE,
  TIPO_CONTA_PAGAMENTO,
  TIPO_CONTA_PIX,
  TIPO_CONTA_POUPANCA,
  TIPOS_CONTA,
} from '@services/informacoes-bancarias/conta-bancaria';
import { formatoConta } from '@services/informacoes-bancarias/formato-conta';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { DA_CONTA } from './campos-pedidos';
import { contaDeMaiorSaldo, ContaDosBens, contasDosBens } from './contas-dos-bens';
import { FichaBancaria } from './ficha-bancaria.service';

/** What belongs to a bank, and goes with it. */
const SEM_CONTA = { agencia: '', tipoContaCaixa: '', operacao: '', conta: '', dvConta: '' };

/** The account that is debited or receives the refund, and those to choose from. */
@Injectable()
export class ContaEscolhida {
  private readonly ficha = inject(FichaBancaria);
  private readonly dominios = inject(DominioRestService);
  private readonly opcoesDominio = inject(OpcoesDominio);
  private readonly notificacao = inject(NotificacaoService);
  private readonly dashboard = inject(DashboardService);
  /** Whose account it is. */
  private banco?: string;
  private debitada = this.contaDebitada();
  /** For which the account in the form was given. */
  private resultado: TipoResultadoImposto = this.ficha.guardaRestituicao ? 'IAR' : this.ficha.resultado().tipo;

  /** Those that the schema of the exercise knows. */
  readonly tipos = TIPOS_CONTA.filter(({ value }) =>
    (this.ficha.controle('tipoConta')?.jsonSchemaProperty['enum'] as unknown[] | undefined)?.includes(value),
  );
  private readonly tabela = this.dominios.obter<ItemDominio[]>('bancos') ?? [];
  private readonly tabelaBens = this.dominios.obter<ItemDominio[]>('bancos-bens-direitos') ?? [];
  private readonly comDebito = this.tabela.filter(({ IAP }) => IAP);
  private readonly opcoes = {
    todos: computed(() => this.opcoesDominio.deItens(this.tabela)),
    comDebito: computed(() => this.opcoesDominio.deItens(this.comDebito)),
    comContaPagamento: computed(() => this.opcoesDominio.deItens(this.tabela.filter(({ contaPagamento }) => contaPagamento))),
  };

  /** The taxpayer's accounts among his assets that can be used here. */
  readonly dosBens = computed(() => {
    if (this.dashboard.ocultaFichaBens()) {
      return [];
    }
    const paraDebito = this.ficha.resultado().tipo === 'IAP';
    const bancos = paraDebito ? this.comDebito : this.tabela;
    const aceitos = bancos.filter(({ codigo }) => this.tabelaBens.some((banco) => banco.codigo === codigo));
    return contasDosBens(this.ficha.declaracao, aceitos, paraDebito);
  });

  get finalidade(): string {
    return this.ficha.resultado().tipo === 'IAP' ? 'Conta para débito automático' : 'Conta para crédito da restituição';
  }

  get bancos(): readonly OpcaoLista[] {
    const { todos, comDebito, comContaPagamento } = this.opcoes;
    if (this.ficha.resultado().tipo === 'IAP') {
      return comDebito();
    }
    return this.ficha.dados.tipoConta === TIPO_CONTA_PAGAMENTO ? comContaPagamento() : todos();
  }

  /** The finished choice in words; nothing while something is missing or wrong. */
  get descricao(): { onde: string; numeros: string[] } | undefined {
    const { tipoConta, banco, agencia, operacao, conta, dvConta } = this.ficha.pedida;
    if (tipoConta === TIPO_CONTA_PIX) {
      return { onde: 'Pix', numeros: [`CPF ${this.ficha.declaracao.cpf}`] };
    }
    const onde = rotulo(this.bancos, banco);
    if (!onde || DA_CONTA.some((campo) => this.ficha.pede(campo) && this.ficha.controle(campo).invalid)) {
      return undefined;
    }
    const numero = `${rotulo(this.tipos, tipoConta) ?? 'Conta'} ${[conta, dvConta].filter(Boolean).join('-')}`;
    return { onde, numeros: [`Agência ${agencia}`, operacao ? `Operação ${operacao}` : [], numero].flat() };
  }

  /** Another bank means another account; the first one belongs to the account that is there already. */
  trocarBanco(): void {
    if (this.banco) {
      this.ficha.definir(SEM_CONTA);
      this.banco = '';
    }
  }

  /** The refund's account comes back with the refund, whatever was said about a debit; until there is a second one, one serves both. */
  acompanharResultado(): void {
    const { tipo } = this.ficha.resultado();
    if (tipo !== this.resultado) {
      if (this.resultado === 'IAR') {
        this.ficha.reservarConta();
      } else {
        this.debitada = this.contaDebitada() ?? this.debitada;
      }
      const daConta = DA_CONTA.filter((campo) => this.ficha.existe(campo)).map((campo) => this.ficha.controle(campo));
      const trocar = () => {
        this.resultado = tipo;
        if (tipo === 'IAP' && ![undefined, '', TIPO_CONTA_CORRENTE].includes(this.ficha.dados.tipoConta)) {
          // No bank debits tax from savings.
          this.ficha.definir({ banco: '', ...SEM_CONTA });
        }
      };
      this.ficha.memoria.trocar('resultado', this.resultado, tipo, trocar, daConta);
    }
    this.acompanhar();
  }

  /** To be called after every answer that the rest of the account depends on. */
  acompanhar(): void {
    const { banco } = this.ficha.dados;
    if (banco && this.ficha.pede('banco') && this.tabela.length && !rotulo(this.bancos, banco)) {
      this.ficha.definir({ banco: '' });
    }
    if (this.ficha.existe('operacao')) {
      this.ficha.definir(iniciarConta(this.ficha.dados));
    }
    this.conferirBanco();
  }

  /** An account also comes back with a choice that is put right. */
  conferirBanco(): void {
    this.banco = this.ficha.dados.banco || this.banco;
    for (const [campo, formato] of Object.entries(formatoConta(this.ficha.exercicio, this.ficha.dados))) {
      alterarEsquema(this.ficha.controle(campo), formato);
    }
  }

  /** Proposes the account with the most money where none has been given yet. */
  propor(): void {
    const conta = contaDeMaiorSaldo(this.dosBens());
    // Who has chosen a kind of account is about to name his own.
    const respondida = this.ficha.pede('tipoConta') && this.ficha.dados.tipoConta;
    if (conta && this.ficha.pede('banco') && !respondida && !dadosBancariosPreenchidos(this.ficha.dados)) {
      this.usar(conta);
      this.notificacao.exibirAlertaRapido('Dados bancários recuperados de bens e dívidas', { botao: 'OK', duracao: 4000 });
    }
  }

  /** Banks debit current accounts alone. */
  private contaDebitada(): InformacoesBancarias | undefined {
    const { debitoAutomatico, banco, agencia, conta } = this.ficha.dados;
    return debitoAutomatico === true && conta ? { tipoConta: TIPO_CONTA_CORRENTE, banco, agencia, conta } : undefined;
  }

  /** An account among the assets, or one that was debited, is of one kind: for the other kind there is another one, or none that is known. */
  trocarTipo(): void {
    const { tipoConta, banco, agencia, conta } = this.ficha.dados;
    const contas = this.dosBens();
    const conhecidas = [...contas.map(({ dados }) => dados), this.debitada];
    const atual = conhecidas.find((dados) => dados?.banco === banco && dados?.agencia === agencia && dados?.conta === conta);
    const doTipo = (dados: InformacoesBancarias) =>
      (dados.tipoConta === TIPO_CONTA_POUPANCA) === (tipoConta === TIPO_CONTA_POUPANCA);
    if (atual && tipoConta && !doTipo(atual)) {
      const outra = contaDeMaiorSaldo(contas.filter(({ dados }) => doTipo(dados)));
      this.ficha.definir({ banco: '', ...SEM_CONTA, ...outra?.dados, tipoConta });
    }
  }

  usar({ dados }: ContaDosBens): void {
    this.ficha.definir(dados);
    this.acompanhar();
    this.ficha.validar();
  }
}

const rotulo = (opcoes: readonly OpcaoLista[], valor: unknown) => opcoes.find(({ value }) => value === valor)?.label;
