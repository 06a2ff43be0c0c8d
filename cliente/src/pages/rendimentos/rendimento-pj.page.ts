import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { firstValueFrom } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { DA_FONTE_PAGADORA } from '@components/cpf-cnpj/fonte-pagadora';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { Registro } from '@services/declaracao/declaracao';
import { passouDaParcela, quantiaDe } from '@services/declaracao/excedentes';
import { MARCA } from '@services/declaracao/marca';
import { dinheiroDe } from '@services/declaracao/parcela-isenta';
import { avisoTrabalho } from '@services/declaracao/rendimentos';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';

const AINDA_ISENTO =
  'O rendimento foi salvo, mas o isento que ele substitui não pôde ser excluído. Exclua-o na lista, ou ele contará duas vezes.';

const VALORES = ['rendimentoRecebidoPJ', 'decimoTerceiroSalario'];

const COMO_NO_INFORME =
  'Informe os rendimentos tributáveis do ano, como estão no informe: sem o 13º salário, a participação nos lucros e a parcela isenta da aposentadoria.';

/** What a company, or a person who pays in the way of one, paid in the year. */
@Component({
  selector: 'page-rendimento-pj',
  imports: [IonContent, CampoComponent, CpfCnpjComponent, RendimentoDeComponent],
  providers: [provideFicha('rendimentoPJ', 'rendimentos')],
  template: `
    <ion-content>
      <div class="column fields">
        <rendimento-de
          [formService]="formService"
          [bloqueado]="excedente && 'É de quem recebeu o rendimento isento que excedeu o limite.'"
        />
        <cpf-cnpj
          nomeCampo="cpfCnpjFontePagadora"
          label="CPF/CNPJ da fonte pagadora"
          class="third"
          [camposRelacionados]="daFonte"
        />
        <zefo-campo nomeCampo="nomeFontePagadora" label="Nome da fonte pagadora" class="two-thirds" />
        @if (passou) {
          <p class="note is-info">
            {{ quantiaDe(passou) }} passaram da parcela isenta. Se você informou lá só a parcela isenta, e não a pensão inteira, o
            que o informe já traz como tributável vai em outro registro, com a previdência e o IR na fonte.
          </p>
        }
        @if (!passou && nota) {
          <p class="note is-info">{{ nota }}</p>
        }
        <zefo-campo tipo="tel" nomeCampo="rendimentoRecebidoPJ" label="Rendimento recebido" class="half" />
        <zefo-campo tipo="tel" nomeCampo="contribuicaoPrevidenciaria" label="Previdência oficial" class="half" />
        <zefo-campo tipo="tel" nomeCampo="impostoRetido" label="IR na fonte" class="half" />
        <zefo-campo tipo="tel" nomeCampo="decimoTerceiroSalario" label="13º salário" class="half" />
        <zefo-campo tipo="tel" nomeCampo="irrfSobreDecimoTerceiroSalario" label="IRRF sobre o 13º salário" class="half" />
        <p class="note is-info">
          Participação nos lucros vai em Tributação Exclusiva. Previdência complementar, pensão alimentícia e plano de saúde
          descontados no informe vão em Pagamentos.
        </p>
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class RendimentoPJPage extends FormItemBasePage {
  readonly title = 'Recebidos de Pessoas Jurídicas';
  protected readonly daFonte = DA_FONTE_PAGADORA;
  protected readonly quantiaDe = quantiaDe;
  /** Is to take in what has just passed the exempt part of a person's pension. */
  protected readonly excedente = this.parametros.get('vindoDeRendimentoIsento') === true;
  /** That, or what passed it when the record was saved. */
  protected readonly passou = this.excedente
    ? this.parametros.get<Registro>('valoresIniciais')!
    : passouDaParcela(this.getDadoItem() ?? {});
  private readonly aConferir = this.parametros.get<string>('conferir');

  override inicializar(): void {
    super.inicializar();
    const { passou } = this;
    if (this.excedente && passou) {
      const antes = this.getDadoItem();
      if (this.aConferir) {
        this.notificacaoService.exibirMensagem(this.aConferir, 'Atenção!');
      }
      if (antes && !this.formService.retomado) {
        // What passed the limit before was put right. Amounts that were typed since stay.
        this.preencherFormulario(this.aConferir ? { [MARCA]: passou[MARCA] } : passou);
      }
      if (!antes || (!this.aConferir && quantiaDe(antes) !== quantiaDe(passou))) {
        // It stands nowhere else: nobody gives it up without a question.
        this.form.markAsDirty();
      }
    }
  }

  /** A stored income may be what passed an exempt part, which no paper has: nobody is to type the paper over it. */
  protected get nota(): string {
    const doTrabalho = avisoTrabalho(this.declaracaoCorrente!, this.form.value as Registro, 'deEmpresas');
    return [this.inAditionMode && COMO_NO_INFORME, doTrabalho].filter(Boolean).join(' ');
  }

  override get aPerder(): string {
    const oQue = this.inEditionMode ? 'O novo valor do que' : 'O que';
    // An income that holds more was changed by hand.
    return this.excedente && this.passou && !(this.inEditionMode && this.aConferir)
      ? `${oQue} passou da parcela isenta (${quantiaDe(this.passou)}) ainda não foi salvo.`
      : '';
  }

  protected override async aposSalvar(): Promise<void> {
    this.conferir = this.avisoExcedente();
    await this.excluirSubstituido();
  }

  /** The payer's paper has lines of the same names: typed over the excess, they would take its place. */
  private avisoExcedente(): string {
    const { passou } = this;
    const { registro } = this.formService;
    const outro = this.excedente && passou && VALORES.some((nome) => !dinheiroDe(registro, nome).eq(dinheiroDe(passou, nome)));
    return outro
      ? `Confira se está neste rendimento o que passou da parcela isenta (${quantiaDe(passou)}). Se você informou lá só a parcela isenta, isso se soma ao que o informe já traz como tributável.`
      : '';
  }

  /** The exempt income that this one has been, as long as both are stored. */
  private get substituido(): Registro | undefined {
    const substituido = this.parametros.get<Registro>('substituido');
    return substituido && this.listController.getLista().find(({ id }) => id === substituido.id);
  }

  protected override get falta(): boolean {
    return this.substituido !== undefined;
  }

  /** Only now may it go. A client that ends meanwhile has it to do when it starts again. */
  private async excluirSubstituido(): Promise<void> {
    const { substituido } = this;
    if (!substituido) {
      return;
    }
    this.form.markAsDirty();
    const excluido = firstValueFrom(this.notificacaoService.eventoItemFinalizouSalvamento);
    this.listController.confirmarExclusaoItem(substituido);
    if (!(await excluido)) {
      await this.notificacaoService.exibirMensagem(AINDA_ISENTO, 'Atenção!').onDescartado;
    }
    this.form.markAsPristine();
  }
}
