import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import Decimal from 'decimal.js';
import { map, merge, startWith } from 'rxjs';

import { Declaracao, InformacoesBancarias, TipoResultadoImposto } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { Memoria } from '@services/formulario/memoria';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { comValor, Respostas, respostasDe, RespostasBancarias } from '@services/informacoes-bancarias/respostas-bancarias';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { impostoCobrado, resultadoDaOpcao } from '@services/resumo/imposto-cobrado';
import { lerDinheiro } from '@services/texto/dinheiro';
import { caminhosDoErro } from '@services/validacao/caminho-erro';
import { ControleCampo } from '@services/validacao/controles';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';
import { ValoresExercicio, VigiloValidator } from '@services/validacao/vigilo-validator';

import { CampoBancario, camposPedidos, DA_CONTA } from './campos-pedidos';

interface ResultadoImposto {
  tipo: TipoResultadoImposto;
  /** Without a balance: the tax that is too small to be collected. */
  valor: Decimal;
  /** The back end has worked it out: without a figure nobody knows that there is nothing to pay. */
  calculado: boolean;
}

/** What the chosen taxation option comes to. Without an option there is nothing to pay or to get back. */
function resultadoDe(declaracao: Declaracao, limites: ValoresExercicio): ResultadoImposto {
  const { opcaoTributacao } = declaracao;
  const { impostoPagar, impostoRestituir } = (opcaoTributacao && resultadoDaOpcao(declaracao)) || {};
  const pagar = lerDinheiro(impostoPagar);
  const restituir = lerDinheiro(impostoRestituir);
  if (impostoCobrado(impostoPagar, limites)) {
    return { tipo: 'IAP', valor: pagar, calculado: true };
  }
  return restituir.gt(0)
    ? { tipo: 'IAR', valor: restituir, calculado: true }
    : { tipo: 'SSI', valor: pagar, calculado: !opcaoTributacao || Boolean(impostoPagar && impostoRestituir) };
}

/**
 * What is changed as a whole: half an account of here and half of one from elsewhere would be nobody's, and who wants a debit wants it
 * from the account that he sees.
 */
const JUNTOS: CampoBancario[][] = [['quotas'], ['debitoAutomaticoQuotaUnicaOuPrimeiraQuota'], ['debitoAutomatico', ...DA_CONTA]];
const CAMPOS = JUNTOS.flat();

const escolher = (campos: CampoBancario[], registro: InformacoesBancarias = {}): InformacoesBancarias =>
  Object.fromEntries(campos.map((campo) => [campo, registro[campo] ?? '']));

const iguais = (campos: CampoBancario[], um: InformacoesBancarias = {}, outro: InformacoesBancarias = {}): boolean =>
  campos.every((campo) => (um[campo] ?? '') === (outro[campo] ?? ''));

const emTexto = (registro?: InformacoesBancarias): string => JSON.stringify(escolher(CAMPOS, registro));

/** The bank record on the screen, and the result that it is about. */
@Injectable()
export class FichaBancaria {
  private readonly formService = inject(ZefoFormService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly validador = inject(ValidadorDeclaracaoService);

  readonly exercicio = this.declaracao.exercicio;
  readonly limites = inject(VigiloValidator).valoresDo(this.exercicio);
  readonly resultado = toSignal(
    merge(inject(NotificacaoService).eventoItemAlterouTributacao, this.declaracaoService.subjectRecarregar).pipe(
      startWith(null),
      map(() => resultadoDe(this.declaracao, this.limites)),
    ),
    { requireSync: true },
  );

  /** The form holds one part of the answers, that of the present result; the other one waits here. */
  private readonly respostas = inject(RespostasBancarias);
  private parte = this.parteDoResultado;
  private readonly memorias: Partial<Record<keyof Respostas, Memoria>> = {};
  private conferida?: { conta: string; aceita: InformacoesBancarias };

  /** Its taxpayer has left without what couldn't be saved. */
  desistiu = false;

  /** As this page knows it: its own saves change it, a load replaces it. */
  private conhecida = this.declaracao;
  private conhecidas: Respostas;

  constructor() {
    const { retomado, guardadoAntes } = this.formService;
    if (retomado) {
      this.conhecida = { ...this.declaracao, informacoesBancarias: guardadoAntes };
    }
    this.respostas.incluir(respostasDe(this.conhecida.informacoesBancarias));
    this.conhecidas = { ...this.respostas };
    if (retomado) {
      this.respostas.incluir(respostasDe(this.dados));
      this.juntarGuardadas();
    }
    this.mostrar();
    this.formService.memoria = this.novaMemoria();
    this.declaracaoService.subjectRecarregar.pipe(takeUntilDestroyed()).subscribe(() => {
      this.recolher();
      this.juntarGuardadas();
      this.mostrar();
    });
    inject(DestroyRef).onDestroy(() => {
      this.recolher();
      const guardadas = (this.respostas.lidas = respostasDe(this.declaracaoService.declaracaoCorrente?.informacoesBancarias));
      if (this.desistiu) {
        this.respostas[this.parte] = guardadas[this.parte];
      }
    });
  }

  get declaracao(): Declaracao {
    return this.declaracaoService.declaracaoCorrente!;
  }

  /** All that the form holds, also what no longer counts: going back to an earlier answer brings it back. */
  get dados(): InformacoesBancarias {
    return this.formService.form.getRawValue();
  }

  /** The record as it is shown beside the button and delivered. */
  get pedida(): InformacoesBancarias {
    const { dados } = this;
    const campos = this.existe('dataInicioCota') ? [...this.campos, 'dataInicioCota'] : this.campos;
    return {
      debitoAutomatico: false,
      debitoAutomaticoQuotaUnicaOuPrimeiraQuota: false,
      ...Object.fromEntries(campos.map((campo) => [campo, dados[campo]])),
    };
  }

  /** The record as it is stored, to be compared. */
  get guardada(): string {
    return emTexto(this.declaracao.informacoesBancarias);
  }

  /** The record as the screen shows it, to be compared. */
  get mostrada(): string {
    return emTexto(this.pedida);
  }

  /** The refund's account; nothing where that of a debit may have been stored in its place. */
  get restituicao(): InformacoesBancarias | undefined {
    return this.respostas.restituicao;
  }

  /**
   * The refund's account is asked, as a debit's may have been stored in its place. Until it is given the debit stays stored: it alone
   * tells the next visit that there may have been another account.
   */
  get semResposta(): boolean {
    return this.parte === 'restituicao' && !this.restituicao && iguais(DA_CONTA, this.dados);
  }

  /** The record until it is delivered: the refund may come back, so its account stays wherever it can be told from a debit's. */
  get rascunho(): InformacoesBancarias {
    const { pedida } = this;
    if (this.resultado().tipo === 'IAR') {
      return pedida;
    }
    const restituicao = this.semPendencia(this.parte === 'restituicao' ? this.dados : this.restituicao);
    const juntas = { ...restituicao, ...pedida };
    return iguais(DA_CONTA, respostasDe(juntas).restituicao, restituicao) ? juntas : pedida;
  }

  /**
   * The page itself has something to save: an answer that has come back, or that it knows. Whoever only looks at the page changes nothing:
   * what it has emptied is asked again, and stays stored until then, as does a debit until the refund has an account.
   */
  get porGuardar(): boolean {
    if (this.prazoMudou) {
      return true;
    }
    const { rascunho, declaracao } = this;
    const comConta = this.parte === 'restituicao' && Boolean(rascunho.tipoConta || rascunho.banco);
    return CAMPOS.some((campo) => {
      const [valor, guardado] = [rascunho, declaracao.informacoesBancarias].map((registro) => registro?.[campo] ?? '');
      return valor !== '' && valor !== guardado && (valor || this.pede(campo) || (comConta && guardado));
    });
  }

  /** The last day for a debit of the first quota was put off since the record was saved: the rules hold it against the day that stands there. */
  get prazoMudou(): boolean {
    const [daqui, guardado] = [this.pedida, this.declaracao.informacoesBancarias ?? {}].map(
      ({ debitoAutomaticoQuotaUnicaOuPrimeiraQuota, dataInicioCota }) =>
        debitoAutomaticoQuotaUnicaOuPrimeiraQuota && dataInicioCota,
    );
    return Boolean(daqui && guardado && daqui !== guardado);
  }

  /** An account that shows nowhere must leave no pendência: what is wrong with it is asked again with the next refund. */
  private semPendencia(dados: InformacoesBancarias = {}): InformacoesBancarias {
    const pedidos = camposPedidos(dados, this.situacao('IAR'));
    const inteira = comValor(Object.fromEntries(pedidos.map((campo) => [campo, dados[campo]])));
    const conta = JSON.stringify(inteira);
    if (this.conferida?.conta !== conta) {
      const { tipoConta: _, dvConta: __, ...numero } = inteira;
      this.conferida = { conta, aceita: [inteira, numero].find((parte) => !this.temErros(parte)) ?? {} };
    }
    return this.conferida.aceita;
  }

  private temErros(conta: InformacoesBancarias): boolean {
    const dados = { ...this.declaracao, informacoesBancarias: { ...conta, debitoAutomatico: false } };
    const { errors } = this.validador.vigiloValidator.validate(this.validador.resolveSchemaName(dados, 'declaracao'), dados);
    const comErro = errors.map((erro) => caminhosDoErro(erro).dados);
    return DA_CONTA.some((campo) => comErro.includes(`.informacoesBancarias.${campo}`));
  }

  pede(campo: CampoBancario): boolean {
    return this.campos.includes(campo);
  }

  /** The exercise knows the field. */
  existe(campo: string): boolean {
    return campo in this.formService.form.controls;
  }

  controle(campo: string): ControleCampo {
    return this.formService.form.controls[campo] as ControleCampo;
  }

  /** Fills in what the page knows by itself. No field reacts; leaving the page saves it. */
  definir(valores: InformacoesBancarias): void {
    for (const [campo, valor] of Object.entries(valores)) {
      if (this.existe(campo) && this.controle(campo).value !== valor) {
        this.controle(campo).setValue(valor, { emitEvent: false });
      }
    }
  }

  /** Of the answers of one part. The kind is asked on its own: it also has to be put right. */
  private novaMemoria(): Memoria {
    const daConta = DA_CONTA.filter((campo) => campo !== 'tipoConta' && this.existe(campo));
    return this.formService.novaMemoria(daConta.map((campo) => this.controle(campo)));
  }

  get memoria(): Memoria {
    return this.formService.memoria;
  }

  validar(): void {
    this.formService.processarValidacao();
  }

  /** Another result asks for the other part of the answers; gives whether it does. */
  acompanharResultado(): boolean {
    const antes = this.parte;
    const agora = this.parteDoResultado;
    if (agora !== antes) {
      this.recolher();
      this.parte = agora;
      // What stood there with former answers belongs to its part, too.
      this.memorias[antes] = this.memoria;
      this.formService.memoria = this.memorias[agora] ?? this.novaMemoria();
      this.mostrar();
      for (const campo of this.formService.itemComponents) {
        campo.marcarComoNaoAcessado();
      }
    }
    return agora !== antes;
  }

  private get parteDoResultado(): keyof Respostas {
    return this.resultado().tipo === 'IAP' ? 'pagamento' : 'restituicao';
  }

  private recolher(): void {
    const dados = comValor(escolher(CAMPOS, this.dados));
    // A refund's account that is asked, and was not given yet, is still an unknown one.
    if (this.respostas[this.parte] || Object.keys(dados).length) {
      this.respostas[this.parte] = dados;
    }
  }

  private mostrar(): void {
    this.definir(escolher(CAMPOS, this.respostas[this.parte]));
  }

  /** What another device has changed counts here, too, unless it was changed on this page. */
  private juntarGuardadas(): void {
    const antes = { ...this.conhecidas, ...respostasDe(this.conhecida.informacoesBancarias) };
    this.conhecida = this.declaracao;
    const agora = (this.conhecidas = { ...antes, ...respostasDe(this.conhecida.informacoesBancarias) });
    for (const parte of ['pagamento', 'restituicao'] as const) {
      for (const campos of JUNTOS) {
        const daqui = this.respostas[parte];
        // The account below "Pix" is none that anybody has given.
        const pedidos = camposPedidos(daqui ?? {}, this.situacao(parte === 'pagamento' ? 'IAP' : 'IAR'));
        const dados = campos.filter((campo) => pedidos.includes(campo));
        if (!iguais(campos, antes[parte], agora[parte]) && iguais(dados, antes[parte], daqui)) {
          this.respostas[parte] = comValor({ ...daqui, ...escolher(campos, agora[parte]) });
        }
      }
    }
  }

  private get campos(): CampoBancario[] {
    return camposPedidos(this.dados, this.situacao(this.resultado().tipo)).filter((campo) => this.existe(campo));
  }

  private situacao(resultado: TipoResultadoImposto) {
    return { resultado, comTipoContaCaixa: this.existe('tipoContaCaixa') };
  }
}
