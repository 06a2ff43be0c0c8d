/*
 * Handles the personal part of the identification form: option lists, labels that depend on the
 * declaration, and the answer about having a spouse. The fields live in the shared form service,
 * while the spouse is a separate record among the relatives, so the answer and that record must be
 * kept in step. Answering no leads through a question and a deletion before the answer is
 * accepted, and a deletion reported by the list controller corrects the answer in turn.
 */
import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { firstValueFrom } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { Relogio } from '@services/ambiente/relogio';
import { conjugeDependente } from '@services/declaracao/conjuge';
import { Declaracao, Terceiro } from '@services/declaracao/declaracao';
import { provideLista } from '@services/formulario/ficha.providers';
import { ListController } from '@services/formulario/list-controller';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { escaparMarcacao } from '@services/texto/marcacao';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { NaturezaOcupacao, naturezaPara } from './naturezas-ocupacao';
import { tituloCompleto } from './titulo-eleitoral';

const ESPOLIO = '81';
/** Retired with an illness that a digital case has recognised. */
const COM_PROCESSO = '62';
const COM_REGISTRO_PROFISSIONAL = ['225', '226', '229', '241', '255', '355'];

/** Health, spouse, occupation and the numbers by which others know the taxpayer. */
@Component({
  selector: 'identificacao-dados-pessoais',
  imports: [IonButton, CampoComponent],
  providers: [provideLista('terceiros')],
  templateUrl: './dados-pessoais.component.html',
  // Beside the answers, not beside their question.
  styles: `
    ion-button {
      align-self: start;
    }
    @container (min-width: 58ch) {
      ion-button {
        margin-top: calc(1.35em + 6px + var(--q-2));
      }
    }
  `,
})
export class DadosPessoaisComponent {
  readonly abrirConjuge = output<Terceiro | undefined>();

  private readonly formService = inject(ZefoFormService);
  private readonly familiares = inject(ListController);
  private readonly notificacao = inject(NotificacaoService);
  private readonly relogio = inject(Relogio);

  protected readonly avisoRecibo = inject(TradutorMensagensService).obterTexto(
    'identificacao.numeroReciboAnterior.avisoNumeroReciboAnterior',
  );
  /**
   * Given as a function, so the stored code and the filter are read from the declaration when
   * opcoesDominio calls it. The code goes along with the filter, which depends on the declaration
   * and today's date.
   */
  protected readonly naturezas = opcoesDominio<NaturezaOcupacao>('naturezas-ocupacao', () => ({
    codigo: this.declaracao.identificacao?.naturezaOcupacao,
    filtro: naturezaPara(this.declaracao, this.relogio.hoje()),
  }));
  protected readonly ocupacoes = opcoesDominio('ocupacoes-principais');

  /**
   * Whenever a relative is deleted and no spouse record remains, the answer becomes no. While one
   * remains, the ?? stops before setValue and the answer is left alone.
   */
  constructor() {
    // A deletion without an answer may turn out to have been made.
    this.familiares.itemExcluido.subscribe(() => this.conjuge ?? this.campos['possuiConjuge'].setValue(false));
  }

  protected get campos() {
    return this.formService.form.controls;
  }

  protected get declaracao(): Declaracao {
    return this.formService.declaracaoCorrente!;
  }

  /**
   * Finds only a record of type Conjuge. A spouse entered as a dependant is not found here;
   * lembrarDependente looks for that one.
   */
  protected get conjuge(): Terceiro | undefined {
    return this.declaracao.terceiros?.find(({ tipo }) => tipo === 'Conjuge');
  }

  protected get espolio(): boolean {
    return this.campos['naturezaOcupacao'].value === ESPOLIO;
  }

  protected get comProcesso(): boolean {
    return this.campos['naturezaOcupacao'].value === COM_PROCESSO;
  }

  protected get comRegistroProfissional(): boolean {
    return COM_REGISTRO_PROFISSIONAL.includes(this.campos['ocupacaoPrincipal'].value);
  }

  /**
   * For a declaration of 2024, type O names the receipt of 2023 and type R that of 2024. Any other
   * type gives undefined.
   */
  protected get labelRecibo(): string | undefined {
    const { tipo, exercicio } = this.declaracao;
    return {
      O: `Nº do recibo da última declaração entregue do exercício de ${exercicio - 1}`,
      R: `Nº do recibo da declaração anterior do exercício de ${exercicio}`,
    }[tipo as string];
  }

  /** Without a spouse is only who has none among his relatives: the answer holds once she has been deleted. */
  protected readonly podeResponderConjuge = (possui: unknown): boolean | Promise<boolean> =>
    possui !== false || (this.conjuge ? this.excluirConjuge(this.conjuge) : this.lembrarDependente());

  /**
   * Resolves to true only after the user has agreed and the deletion has been reported as done. A
   * refusal or a failed deletion gives false, so the answer no is not accepted while the record
   * still stands.
   */
  private async excluirConjuge(conjuge: Terceiro): Promise<boolean> {
    const sim = await this.notificacao.perguntar((sim, nao) => AlertFactory.confirmacaoExclusaoConjuteIdentificacao(sim, nao));
    if (!sim) {
      return false;
    }
    // Subscribes before the deletion starts, since firstValueFrom listens from the moment it is
    // called. Asked for afterwards, an outcome reported at once could be missed and the wait would
    // go on.
    const excluido = firstValueFrom(this.notificacao.eventoItemFinalizouSalvamento);
    this.familiares.confirmarExclusaoItem(conjuge);
    return (await excluido) && this.lembrarDependente();
  }

  /** Of a spouse there may be another entry, or that one alone. */
  private lembrarDependente(): true {
    const dependente = conjugeDependente(this.declaracao);
    if (dependente) {
      // The name is escaped because it becomes part of a message text; characters of markup in it
      // are to show as typed.
      const texto = `${escaparMarcacao(dependente.nome ?? '')} continua como dependente. Se não deve constar da declaração, exclua também o dependente, em Familiares.`;
      this.notificacao.exibirMensagem(texto, 'Atenção!');
    }
    // The notice is not awaited and never blocks the answer. The fixed true also lets
    // excluirConjuge and podeResponderConjuge return this result directly.
    return true;
  }

  /**
   * Only the estate choice empties the main occupation; every other choice leaves it as it is.
   */
  protected aoEscolherNatureza(): void {
    if (this.espolio) {
      this.campos['ocupacaoPrincipal'].setValue('');
    }
  }

  /**
   * The completed number is written back first, so that the validation judges it and not the
   * shorter text that was typed.
   */
  protected completarTitulo(): void {
    this.campos['tituloEleitoral'].setValue(tituloCompleto(this.campos['tituloEleitoral'].value));
    this.formService.processarValidacao();
  }
}
