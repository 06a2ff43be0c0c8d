/*
 * Lists the assets and debts of the declaration together and supplies what the shared list needs:
 * sorting, filters, the text of each row and the question before a deletion. Both kinds are
 * records told apart by `tipo`, which selects the table of types, the icon and the labels. The
 * exercise decides the rest: columns show the two years before it, and groups and linked incomes
 * count from 2022 on.
 */
import { Component, inject } from '@angular/core';
import { businessOutline, cardOutline, carOutline, homeOutline, receiptOutline, walletOutline } from 'ionicons/icons';

import { ListaComponent } from '@components/lista/lista.component';
import { NomeTiposPipe } from '@pipes/nome-tipos.pipe';
import { TipoDominioPipe } from '@pipes/tipo-dominio.pipe';
import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { SEM_VALOR_NO_ANO, semValorNoAno } from '@services/declaracao/bens';
import { Registro } from '@services/declaracao/declaracao';
import { BRASIL } from '@services/declaracao/pais';
import { dinheiroDe } from '@services/declaracao/parcela-isenta';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { ConfiguracaoLista } from '@services/formulario/configuracao-lista';
import { provideLista } from '@services/formulario/ficha.providers';
import { LinhaRegistro } from '@services/formulario/linha-registro';
import { ListaBasePage, PerguntaExclusao } from '@services/formulario/lista-base.page';

import { TabelaTiposBens, tiposDoGrupo } from './tipos-bens';

const COM_GRUPOS_DESDE = 2022;
const COM_RENDIMENTOS =
  'Existem registros de rendimento vinculado a um ou mais Bens. A exclusão do Bem excluirá os registros associados. Deseja realmente excluir?';

/** By the group of an asset. Before there were groups its code began with their number, but for the first houses. */
const ICONES: Partial<Record<string, string>> = {
  0: homeOutline,
  1: homeOutline,
  2: carOutline,
  4: walletOutline,
  6: cardOutline,
  7: walletOutline,
  8: walletOutline,
};
/**
 * Group 04 becomes 4 and gives the wallet; the plus sign drops the leading zero. Without a group,
 * code 12 is judged by its first digit, 1, and gives the house. An empty code, or a number without
 * an entry, falls back to the building.
 */
const iconeBem = ({ grupoBem, codigo = '' }: Registro) => ICONES[grupoBem ? String(+grupoBem) : codigo[0]] ?? businessOutline;

/** What the taxpayer owns and owes. */
@Component({
  selector: 'page-bens-dividas',
  imports: [ListaComponent],
  providers: [provideLista('bens')],
  template: `<zefo-lista [pagina]="this" />`,
  host: { class: 'ion-page' },
})
export class BensDividasPage extends ListaBasePage {
  readonly title = 'Bens e Dívidas';
  private readonly nomeTipos = inject(NomeTiposPipe);
  private readonly dinheiro = inject(ValorMonetarioPipe);
  private readonly tipoDominio = inject(TipoDominioPipe);
  private readonly dominios = inject(DominioRestService);
  private readonly tiposBens = this.dominios.obter<TabelaTiposBens>('tipos-bens-direitos');
  private readonly tiposDividas = this.dominios.obter<ItemDominio[]>('tipos-dividas-onus');

  /**
   * Sorting uses the code alone before 2022 and group with code from then on. The last filter
   * matches no `tipo`, so it brings its own test in `mostra`.
   */
  protected override readonly configParams: ConfiguracaoLista = {
    pagina: this,
    items: [
      { label: 'Data de Atualização', value: 'dataAtualizacao', order: 'desc', check: true },
      this.exercicio < COM_GRUPOS_DESDE
        ? { label: 'Código', value: 'codigo', order: 'asc' }
        : { label: 'Grupo - Código', value: 'chaveGrupoCodigo', order: 'asc' },
    ],
    filtrar: [
      { label: 'Bens e Direitos', value: 'BemDireito' },
      { label: 'Dívidas e Ônus Reais', value: 'DividaOnus' },
      { label: `Sem valor em 31/12/${this.exercicio - 1}`, value: SEM_VALOR_NO_ANO, mostra: semValorNoAno },
    ],
  };

  /** The back end deletes the incomes of an asset with it. */
  protected override perguntaExclusao(itens: Registro[]): PerguntaExclusao {
    // Records without a key add nothing to the set. If undefined got in, a debt would match any
    // income that belongs to no asset.
    const chaves = new Set<unknown>(itens.flatMap(({ chaveBem }) => chaveBem || []));
    const { rendimentos = [] } = this.declaracaoService.declaracaoCorrente!;
    // Incomes are looked for in two places: on the asset itself, and in the declaration's own
    // list, where they point to it by key. Either is enough for the warning.
    const comRendimentos =
      itens.some(({ dadosRendimentos }) => (dadosRendimentos as unknown[] | undefined)?.length) ||
      rendimentos.some(({ chaveBem }) => chaves.has(chaveBem));
    // Last year's declaration has it: missing here, it would be fortune that went nowhere.
    const tinha = itens.some((item) => dinheiroDe(item, 'situacaoAnoCalendarioAnterior').gt(0));
    const manter = `Se foi vendido ou encerrado, ou se a dívida foi paga, não exclua: informe 0,00 em 31/12/${this.exercicio - 1}.<br><br>`;
    // The title comes first, then two independent warnings. Each is undefined when it does not
    // apply, and both can appear together.
    return [
      'Exclusão',
      this.exercicio >= COM_GRUPOS_DESDE && comRendimentos ? COM_RENDIMENTOS : undefined,
      tinha ? manter : undefined,
    ];
  }

  descreverItem(item: Registro): LinhaRegistro {
    const bem = item.tipo === 'BemDireito';
    // Codes are unique only within a group, so the table of assets is narrowed to the item's group
    // before the search. Debts have one flat table.
    const tipos = bem ? tiposDoGrupo(this.tiposBens, item['grupoBem']) : this.tiposDividas;
    const tipo = tipos?.find(({ codigo }) => codigo === item.codigo);
    // With exercise 2023 the two columns are 2021 and 2022. A missing or empty amount is shown as
    // 0,00.
    const valor = (ano: number, campo: string) => ({
      nome: `${bem ? 'Valor' : 'Saldo'} em ${ano}`,
      valor: this.dinheiro.transform(item[campo] || '0,00')!,
    });
    // A type that is not found, for instance while its table is absent, leaves the title empty and
    // the row still appears. The country is added for assets only, and only in the full
    // description.
    return {
      icone: bem ? iconeBem(item) : receiptOutline,
      titulo: tipo ? this.tipoDominio.transform(tipo) : '',
      linhas: [
        this.nomeTipos.transform(item),
        item['discriminacao'] as string,
        bem && this.descricaoCompleta ? this.pais(item['paisLocalizacao']) : undefined,
      ],
      valores: [valor(this.exercicio - 2, 'situacaoAnoCalendarioAnterior'), valor(this.exercicio - 1, 'situacaoAnoCalendario')],
    };
  }

  /**
   * Brazil is named without the table, so it shows even when the countries are not there. An
   * unknown code gives undefined, and the row has no country.
   */
  private pais(codigo: unknown): string | undefined {
    const paises = this.dominios.obter<ItemDominio[]>('paises');
    return codigo === BRASIL ? 'Brasil' : paises?.find((pais) => pais.codigo === codigo)?.descricao;
  }
}
