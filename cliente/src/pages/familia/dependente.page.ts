import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { Registro } from '@services/declaracao/declaracao';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideFicha } from '@services/formulario/ficha.providers';
import { AlertFactory } from '@services/notificacao/alert-factory';

import { FamiliarBasePage } from './familiar-base.page';
import { PessoaComponent } from './pessoa.component';

const IDENTIDADE = ['cpf', 'nome', 'dataNascimento'];

/** Somebody who depends on the taxpayer. Since 2022 the record also tells how to reach him. */
@Component({
  selector: 'page-dependente',
  imports: [IonContent, CampoComponent, PessoaComponent],
  providers: [provideFicha('dependente', 'terceiros')],
  templateUrl: './dependente.page.html',
  host: { class: 'ion-page' },
})
export class DependentePage extends FamiliarBasePage {
  readonly title = 'Dependente';
  protected readonly parentescos = opcoesDominio('tipos-dependencia');
  protected readonly avisoEmail = textoInformativo('dependente', 'texto-informativo-email');
  protected readonly avisoMoraComTitular = textoInformativo('dependente', 'texto-reside-titular');

  protected get moraNoExterior(): boolean {
    return this.form.value['inEnderecoTitular'] === true && this.declaracaoCorrente?.identificacao?.exterior === true;
  }

  override preencherDados(): void {
    super.preencherDados();
    this.setValue('exercicio', String(this.declaracaoCorrente!.exercicio));
  }

  /** Another person may have taken the place of the one whom the records concern. */
  protected override perguntarVinculos() {
    const { pagamentos, rendimentos, bens, rendaVariavel, terceiros = [] } = this.declaracaoCorrente!;
    const id = this.getDadoItem()?.id;
    // With his alimony recipients goes what is theirs.
    const ids = [id, ...terceiros.filter(({ idTerceiro }) => idTerceiro === id).map((alimentando) => alimentando.id)];
    const vinculos = [pagamentos, rendimentos, bens, rendaVariavel, terceiros].map((lista?: Registro[]) =>
      Boolean(lista?.some(({ idTerceiro }) => idTerceiro && ids.includes(idTerceiro))),
    );
    return vinculos.includes(true) && !this.mesmaPessoa && IDENTIDADE.some((nome) => this.mudou(nome))
      ? this.notificacaoService.perguntar((manter, excluir) =>
          AlertFactory.confirmacaoAtualizacaoDependente(manter, excluir, ...vinculos),
        )
      : undefined;
  }

  /** Then only a slip of the pen was put right. Some years have small children without CPF. */
  private get mesmaPessoa(): boolean {
    const [antes, agora] = [this.getDadoItem() ?? {}, this.form.getRawValue()];
    const prova = antes['cpf'] ? 'cpf' : 'dataNascimento';
    return Boolean(antes[prova]) && antes[prova] === agora[prova];
  }

  /** A value in the place of another; capitals make no difference. */
  private mudou(nome: string): boolean {
    const [antes, agora] = [this.getDadoItem()?.[nome], this.form.getRawValue()[nome]].map((valor) =>
      String(valor ?? '').toUpperCase(),
    );
    return Boolean(antes && agora) && antes !== agora;
  }
}
