import { computed, inject, Injectable } from '@angular/core';

import { OpcoesDominio } from '@pipes/opcoes-dominio';
import { InformacoesBancarias } from '@services/declaracao/declaracao';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { alterarEsquema } from '@services/formulario/mascaras';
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

  /** Those among the assets at banks that can be used here, also his dependants'. */
  private readonly declaradas = computed(() => {
    if (this.dashboard.ocultaFichaBens()) {
      return [];
    }
    const bancos = this.paraDebito ? this.comDebito : this.tabela;
    const aceitos = bancos.filter(({ codigo }) => this.tabelaBens.some((banco) => banco.codigo === codigo));
    return contasDosBens(this.ficha.declaracao, aceitos);
  });
  /** The taxpayer's own. No bank debits tax from savings. */
  readonly dosBens = computed(() =>
    this.declaradas().filter((conta) => !conta.de && !(this.paraDebito && doTipo(conta, TIPO_CONTA_POUPANCA))),
  );

  private get paraDebito(): boolean {
    return this.ficha.resultado().tipo === 'IAP';
  }

  get finalidade(): string {
    return this.paraDebito ? 'Conta para débito automático' : 'Conta para crédito da restituição';
  }

  get bancos(): readonly OpcaoLista[] {
    const { todos, comDebito, comContaPagamento } = this.opcoes;
    if (this.paraDebito) {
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
    // Payment accounts may go without, and who has typed the digit along with the number should see it.
    const numero = `${rotulo(this.tipos, tipoConta) ?? 'Conta'} ${conta}${dvConta ? `-${dvConta}` : ' (sem dígito)'}`;
    return { onde, numeros: [`Agência ${agencia}`, operacao ? `Operação ${operacao}` : [], numero].flat() };
  }

  /** What the assets say of that account where it isn't one of his: it may have been taken from one that was put right since. */
  get aConferir(): string | undefined {
    const { dados } = this.ficha;
    const mesma = ({ dados: daqui }: ContaDosBens) =>
      daqui.banco === dados.banco && (['agencia', 'conta'] as const).every((campo) => mesmoNumero(daqui[campo], dados[campo]));
    const declaradas = this.declaradas().filter(mesma);
    const comTipo = this.paraDebito || this.ficha.pede('tipoConta');
    const doMesmoTipo = (conta: ContaDosBens) => !comTipo || doTipo(conta, this.paraDebito ? '' : dados.tipoConta);
    if (!this.ficha.pede('conta') || declaradas.some((conta) => !conta.de && doMesmoTipo(conta))) {
      return undefined;
    }
    const [declarada] = declaradas;
    if (declarada?.de) {
      return `Nos bens, esta conta é de ${this.ficha.declaracao.terceiros?.find(({ id }) => id === declarada.de)?.nome}.`;
    } else if (declarada && semZeros(declarada.dados.conta!) === semZeros(dados.conta!)) {
      return `Nos bens, esta conta ${declarada.dados.tipoConta === TIPO_CONTA_POUPANCA ? 'é' : 'não é'} poupança.`;
    }
    // Where the Caixa has given an account another number, the assets may have the old one.
    const doBanco = this.dosBens().filter(
      (conta) =>
        conta.dados.banco === dados.banco &&
        conta.dados.tipoContaCaixa === (dados.tipoContaCaixa ?? '') &&
        doTipo(conta, dados.tipoConta),
    );
    const outra = contaDeMaiorSaldo(doBanco)?.dados;
    const numero = [outra?.conta, outra?.dvConta].filter(Boolean).join('-');
    return outra && `Nos bens há outra conta sua neste banco: ${numero}, agência ${outra.agencia}.`;
  }

  /** Another bank means another account; the first one belongs to the account that is there already. */
  trocarBanco(): void {
    if (this.banco) {
      this.ficha.definir(SEM_CONTA);
      this.banco = '';
    }
  }

  /** Another result has an account of its own. */
  acompanharResultado(): void {
    if (this.ficha.acompanharResultado()) {
      this.banco = '';
    }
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

  /**
   * Proposes an account where none has been given yet: for a debit the refund's, else the one with the most money. A refund may have had
   * one that only gave way to a debit's: then it is asked.
   */
  propor(): void {
    const { dados, restituicao } = this.ficha;
    const { paraDebito } = this;
    // Who has chosen a kind of account is about to name his own.
    const respondida = this.ficha.pede('tipoConta') && dados.tipoConta;
    if (!this.ficha.pede('banco') || respondida || dadosBancariosPreenchidos(dados) || !(restituicao || paraDebito)) {
      return;
    }
    const conta = contaDeMaiorSaldo(this.dosBens());
    if (paraDebito && restituicao && this.podeDebitar(restituicao)) {
      this.usar({ dados: restituicao });
    } else if (conta) {
      this.usar(conta);
      // Unless one comes back that was given before.
      queueMicrotask(() => {
        if (this.ficha.dados.conta === conta.dados.conta) {
          this.notificacao.exibirAlertaRapido('Dados bancários recuperados de bens e dívidas', { botao: 'OK', duracao: 4000 });
        }
      });
    }
  }

  /** Banks debit current accounts alone, and not all of them do. */
  private podeDebitar({ tipoConta = TIPO_CONTA_CORRENTE, banco, conta }: InformacoesBancarias): boolean {
    return tipoConta === TIPO_CONTA_CORRENTE && Boolean(conta && rotulo(this.opcoes.comDebito(), banco));
  }

  /**
   * An account among the assets is of one kind: for the other kind there is another one, or none that is known. Some banks give savings the
   * number of the current account.
   */
  trocarTipo(): void {
    const { dados } = this.ficha;
    const { tipoConta } = dados;
    const deMesmoNumero = ({ dados: { banco, agencia, conta } }: ContaDosBens) =>
      banco === dados.banco && agencia === (dados.agencia ?? '') && conta === dados.conta;
    // What one of both leaves out tells no accounts apart.
    const semDiferenca = (conta: ContaDosBens) =>
      (['operacao', 'dvConta'] as const).every((campo) => {
        const [deLa, daqui] = [conta.dados[campo], dados[campo]];
        return !deLa || !daqui || deLa === daqui;
      });
    const contas = this.dosBens();
    const atuais = contas.filter((conta) => deMesmoNumero(conta) && semDiferenca(conta));
    if (tipoConta && atuais.length > 0 && !atuais.some((conta) => doTipo(conta, tipoConta))) {
      const outras = contas.filter((conta) => doTipo(conta, tipoConta));
      const outra = outras.find(deMesmoNumero) ?? contaDeMaiorSaldo(outras);
      this.ficha.definir({ banco: '', ...SEM_CONTA, ...outra?.dados, tipoConta });
    }
  }

  usar({ dados }: Pick<ContaDosBens, 'dados'>): void {
    // The kind is asked of a refund's account alone, and brings none back now that was typed before.
    this.ficha.memoria.esquecer(this.ficha.controle('tipoConta'));
    this.ficha.definir(this.ficha.pede('tipoConta') ? dados : { ...dados, tipoConta: '' });
    this.acompanhar();
    this.ficha.validar();
  }
}

const rotulo = (opcoes: readonly OpcaoLista[], valor: unknown) => opcoes.find(({ value }) => value === valor)?.label;

const doTipo = ({ dados }: ContaDosBens, tipoConta?: string): boolean =>
  (dados.tipoConta === TIPO_CONTA_POUPANCA) === (tipoConta === TIPO_CONTA_POUPANCA);

const semZeros = (numero: string) => numero.replace(/^0+/, '');

/** With an operation code, zeros or a check digit beside it, it is still that one. */
const mesmoNumero = (um = '', outro = ''): boolean => um.includes(semZeros(outro)) || outro.includes(semZeros(um));
