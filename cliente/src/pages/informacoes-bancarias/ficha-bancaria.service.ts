import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import Decimal from 'decimal.js';
import { map, merge, startWith } from 'rxjs';

import { Declaracao, InformacoesBancarias, TipoResultadoImposto } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { Memoria } from '@services/formulario/memoria';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { impostoCobrado, resultadoDaOpcao } from '@services/resumo/imposto-cobrado';
import { lerDinheiro } from '@services/texto/dinheiro';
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

const contaDe = (registro: InformacoesBancarias): InformacoesBancarias =>
  Object.fromEntries(DA_CONTA.filter((campo) => registro[campo]).map((campo) => [campo, registro[campo]]));

/** The account of a debit goes with the debit. */
const contaDaRestituicao = ({ debitoAutomatico, ...registro }: InformacoesBancarias = {}): InformacoesBancarias =>
  debitoAutomatico === true ? {} : contaDe(registro);

const iguais = (campos: CampoBancario[], um: InformacoesBancarias = {}, outro: InformacoesBancarias = {}): boolean =>
  campos.every((campo) => (um[campo] || '') === (outro[campo] || ''));

const emTexto = (registro: InformacoesBancarias = {}): string =>
  JSON.stringify(JUNTOS.flat().map((campo) => registro[campo] ?? ''));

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

  /** The refund's account while there is no refund. */
  private guardavel = contaDaRestituicao(this.declaracao.informacoesBancarias);
  private conferida?: { conta: InformacoesBancarias; aceita: InformacoesBancarias };

  /** As this page knows it: its own saves change it, a load replaces it. */
  private conhecida = this.declaracao;

  constructor() {
    this.declaracaoService.subjectRecarregar.pipe(takeUntilDestroyed()).subscribe(() => this.acompanharGuardada());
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

  /** The record until it is delivered: it keeps the refund's account while none is asked, for the refund may come back. */
  get rascunho(): InformacoesBancarias {
    const { pedida } = this;
    const emUso = this.pede('tipoConta') || this.pede('banco');
    return emUso ? pedida : { ...this.semPendencia(this.guardavel), ...pedida };
  }

  /** The delivery that went without the refund's account has failed, or the one of a debit was stored in its place. */
  get contaPorGuardar(): boolean {
    const { rascunho, declaracao } = this;
    return (['tipoConta', 'banco'] as const).some((campo) => rascunho[campo] && !declaracao.informacoesBancarias?.[campo]);
  }

  /** The record came with an account that no debit needs. */
  get guardaRestituicao(): boolean {
    return Object.keys(this.guardavel).length > 0;
  }

  /** To be called while the refund's account still stands in the form, maybe beside what "Pix" has hidden. */
  reservarConta(): void {
    const { dados } = this;
    const pedidos = camposPedidos(dados, { resultado: 'IAR', comTipoContaCaixa: this.existe('tipoContaCaixa') });
    this.guardavel = contaDe(Object.fromEntries(pedidos.map((campo) => [campo, dados[campo]])));
  }

  /** An account that shows nowhere must leave no pendência: what is wrong with it is asked again with the next refund. */
  private semPendencia(conta: InformacoesBancarias): InformacoesBancarias {
    if (this.conferida?.conta !== conta) {
      const { tipoConta: _, dvConta: __, ...numero } = conta;
      this.conferida = { conta, aceita: [conta, numero].find((parte) => !this.temErros(parte)) ?? {} };
    }
    return this.conferida.aceita;
  }

  private temErros(conta: InformacoesBancarias): boolean {
    const dados = { ...this.declaracao, informacoesBancarias: { ...conta, debitoAutomatico: false } };
    const { errors } = this.validador.vigiloValidator.validate(this.validador.resolveSchemaName(dados, 'declaracao'), dados);
    return errors.some(({ dataPath }) => DA_CONTA.some((campo) => dataPath === `.informacoesBancarias.${campo}`));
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
        this.marcar(campo);
      }
    }
  }

  get memoria(): Memoria {
    return this.formService.memoria;
  }

  /** Keeps the answer where it is possible, and takes the other one meanwhile. */
  admitir(campo: string, possivel: (resposta: unknown) => boolean, outra: unknown): void {
    const controle = this.controle(campo);
    const antes: unknown = controle.value;
    this.memoria.admitir(controle, possivel, outra);
    if (controle.value !== antes) {
      this.marcar(campo);
    }
  }

  /** Whoever only looks at the page changes nothing: an answer that the page has emptied is asked again, and stays stored until then. */
  private marcar(campo: string): void {
    const { value } = this.controle(campo);
    if (value !== '' && value !== this.declaracao.informacoesBancarias?.[campo as CampoBancario]) {
      this.controle(campo).markAsDirty();
    }
  }

  validar(): void {
    this.formService.processarValidacao();
  }

  /** What another device has changed shows here, too, unless it was changed on this page. */
  private acompanharGuardada(): void {
    const antes = this.conhecida.informacoesBancarias;
    const { informacoesBancarias: agora = {} } = (this.conhecida = this.declaracao);
    const conta = contaDaRestituicao(agora);
    if (!iguais(DA_CONTA, antes, agora) && Object.keys(conta).length) {
      this.guardavel = conta;
    }
    for (const campos of JUNTOS) {
      if (!iguais(campos, antes, agora) && iguais(campos, antes, this.dados)) {
        this.formService.preencher(Object.fromEntries(campos.map((campo) => [campo, agora[campo] ?? ''])));
      }
    }
  }

  private get campos(): CampoBancario[] {
    const situacao = { resultado: this.resultado().tipo, comTipoContaCaixa: this.existe('tipoContaCaixa') };
    return camposPedidos(this.dados, situacao).filter((campo) => this.existe(campo));
  }
}
