/*
 * Shows the payments, donations and tax records of the declaration as one list. The base page and
 * `zefo-lista` run the list, while this class supplies the ways of sorting it and turns each
 * record into a row of icon, title, lines and amount. The texts come from pipes called in code and
 * from two code tables requested when the page is created. On entering, the page may also lead
 * straight on to a new payment for a family member.
 */
import { Component, inject } from '@angular/core';
import {
  bookOutline,
  happyOutline,
  heartOutline,
  medkitOutline,
  peopleOutline,
  receiptOutline,
  shieldCheckmarkOutline,
} from 'ionicons/icons';

import { ListaComponent } from '@components/lista/lista.component';
import { DespesaRealizadaComPipe } from '@pipes/despesa-realizada-com.pipe';
import { ImpostoComplementarPipe } from '@pipes/imposto-complementar.pipe';
import { NomeTiposPipe } from '@pipes/nome-tipos.pipe';
import { TipoDominioPipe } from '@pipes/tipo-dominio.pipe';
import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Pagamento } from '@services/declaracao/declaracao';
import { PENSOES } from '@services/declaracao/pensoes';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { ConfiguracaoLista } from '@services/formulario/configuracao-lista';
import { provideLista } from '@services/formulario/ficha.providers';
import { iconesPorCodigo, LinhaRegistro } from '@services/formulario/linha-registro';
import { ListaBasePage } from '@services/formulario/lista-base.page';
import { paginaDoTipo } from '@services/formulario/pagina-do-tipo';

/**
 * Read by `descreverItem` after donations and `ImpostoPagoRetido` have been set apart; a code that
 * is missing here gets the receipt icon.
 */
const ICONES = iconesPorCodigo([
  [bookOutline, '01', '02'],
  [medkitOutline, '09', '10', '12', '13', '14', '15', '17', '18', '19', '20', '21', '22'],
  [happyOutline, '11', '16'],
  [shieldCheckmarkOutline, '26', '36', '37', '38'],
  [peopleOutline, ...PENSOES],
]);

/** What the taxpayer paid and gave. */
@Component({
  selector: 'page-pagamentos',
  imports: [ListaComponent],
  providers: [provideLista('pagamentos')],
  template: `<zefo-lista [pagina]="this" />`,
  host: { class: 'ion-page' },
})
export class PagamentosPage extends ListaBasePage {
  readonly title = 'Pagamentos';
  /**
   * An entry holds a single direction, so `valorPago` is there twice, once ascending and once
   * descending.
   */
  protected override readonly configParams: ConfiguracaoLista = {
    pagina: this,
    items: [
      { label: 'Data de Atualização', value: 'dataAtualizacao', order: 'desc', check: true },
      { label: 'Código', value: 'codigo', order: 'asc' },
      { label: 'Valor pago', value: 'valorPago', order: 'asc' },
      { label: 'Valor pago', value: 'valorPago', order: 'desc' },
    ],
  };

  private readonly tipoDominio = inject(TipoDominioPipe);
  private readonly nomeTipos = inject(NomeTiposPipe);
  private readonly impostoComplementar = inject(ImpostoComplementarPipe);
  private readonly realizadaCom = inject(DespesaRealizadaComPipe);
  private readonly dinheiro = inject(ValorMonetarioPipe);
  /**
   * Must stay above `tabelas`, whose initial value already calls it: fields are initialised in the
   * order in which they are written.
   */
  private readonly dominios = inject(DominioRestService);
  /** What the codes of these types stand for. */
  private readonly tabelas: Record<string, ItemDominio[] | undefined> = {
    Pagamento: this.dominios.obter('tipos-pagamento'),
    Doacao: this.dominios.obter('tipos-doacoes'),
  };

  /** Whoever has paid one thing for a family member often has paid another. */
  async ionViewDidEnter(): Promise<void> {
    // Without an id there is nothing to follow up, and the page stays on the list.
    const idTerceiro = await this.oferecerOutro('Pagamento de terceiro incluído com sucesso!');
    if (idTerceiro) {
      // The new payment gets the id of the family member, and this page as the one it was opened
      // from.
      await this.pilha.push(await paginaDoTipo(this.tiposConfig, { id: 'Pagamento' }), {
        tipo: 'Pagamento',
        params: this.tiposConfig,
        isTelaCadastro: true,
        viewCtrl: { component: PagamentosPage },
        idTerceiro,
      });
    }
  }

  /**
   * When the code is found in a table, its description becomes the title and the record's name
   * moves to the first line. Otherwise the name is the title itself, and `item && nome` leaves
   * that line empty so that the name isn't shown twice.
   */
  descreverItem(pagamento: Pagamento): LinhaRegistro {
    const { tipo = '', codigo } = pagamento;
    const nome = this.nomeTipos.transform(pagamento, { exibirCodigo: !pagamento['tipoFundo'] });
    // Looks up by the exact kind. A `DoacaoECA` has no table, so its title is its name, though
    // `startsWith('Doacao')` still gives it the heart.
    const item = this.tabelas[tipo]?.find((outro) => outro.codigo === codigo);
    // Keeps a tax record out of the icon table: with code '01' it would otherwise get the book of
    // the payments instead of the receipt.
    const imposto = tipo === 'ImpostoPagoRetido';
    return {
      icone: tipo.startsWith('Doacao') ? heartOutline : (!imposto && ICONES[codigo!]) || receiptOutline,
      titulo: item ? this.tipoDominio.transform(item) : imposto ? this.impostoComplementar.transform() : nome,
      linhas: [
        item && nome,
        pagamento['nomeBeneficiario'] as string | undefined,
        pagamento['tipoFundo'] as string | undefined,
        this.realizadaCom.transform(pagamento),
      ],
      valores: [{ valor: this.dinheiro.transform(pagamento['valorPago']) ?? '' }],
    };
  }
}
