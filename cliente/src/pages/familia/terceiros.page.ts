/*
 * Lists the family members of the declaration and describes each as a row with icon, title, lines
 * and, for some types, an add button. The base class runs the list and calls on this page for the
 * row, the question before a deletion and the follow-up after it. The add button hands the person
 * to the popover in the template, which takes its menu from the same page configuration.
 */
import { Component, inject, viewChild } from '@angular/core';
import { addOutline, happyOutline, heartOutline, peopleOutline, schoolOutline } from 'ionicons/icons';

import { ListaComponent } from '@components/lista/lista.component';
import { CpfNomePipe } from '@pipes/cpf-nome.pipe';
import { NomeTiposPipe } from '@pipes/nome-tipos.pipe';
import { TipoDominioPipe } from '@pipes/tipo-dominio.pipe';
import { ehConjuge, respostaSobreConjuge } from '@services/declaracao/conjuge';
import { Registro, Terceiro } from '@services/declaracao/declaracao';
import { perguntaExclusaoTerceiro, perguntaExclusaoTerceiros } from '@services/declaracao/exclusao-terceiros';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { provideLista } from '@services/formulario/ficha.providers';
import { iconesPorCodigo, LinhaRegistro } from '@services/formulario/linha-registro';
import { ListaBasePage, PerguntaExclusao } from '@services/formulario/lista-base.page';
import { PaginaMenu } from '@services/formulario/pagina-menu';

import { TerceiroIncluirPopoverComponent } from './terceiro-incluir-popover.component';

/** Payments and incomes can belong to these. */
const COM_REGISTROS: (string | undefined)[] = ['Dependente', 'Alimentando'];

/**
 * Each row puts an icon before the codes that show it: '24' gets happyOutline. Codes listed
 * nowhere fall back on the type in descreverItem.
 */
const ICONES = iconesPorCodigo([
  [heartOutline, '11', '52'],
  [happyOutline, '21', '24', '41'],
  [schoolOutline, '22', '25'],
]);

/** The taxpayer's dependants, alimony recipients, spouse and estate administrator. */
@Component({
  selector: 'page-terceiros',
  imports: [ListaComponent, TerceiroIncluirPopoverComponent],
  providers: [provideLista('terceiros')],
  template: ` <zefo-lista [pagina]="this"><terceiro-incluir-popover [menu]="menu" /></zefo-lista> `,
  host: { class: 'ion-page' },
})
export class TerceirosPage extends ListaBasePage {
  readonly title = 'Familiares';
  /**
   * Without configured pages the menu is empty, and the popover then finds no entry to open.
   */
  protected readonly menu = (this.tiposConfig.pages ?? []) as readonly PaginaMenu[];
  private readonly incluir = viewChild.required(TerceiroIncluirPopoverComponent);
  private readonly nomeTipos = inject(NomeTiposPipe);
  private readonly cpfNome = inject(CpfNomePipe);
  private readonly tipoDominio = inject(TipoDominioPipe);
  /**
   * May be undefined, hence the optional call in descreverItem; rows then take their title from
   * the type.
   */
  private readonly parentescos = inject(DominioRestService).obter<ItemDominio[]>('tipos-dependencia');

  /**
   * With a kinship found for the code, that is the title and the type name moves to the first
   * line. Without one, the type name is the title and the first line stays undefined, so it never
   * appears twice.
   */
  descreverItem(pessoa: Terceiro): LinhaRegistro {
    const nomeTipo = this.nomeTipos.transform(pessoa);
    const parentesco = this.parentescos?.find(({ codigo }) => codigo === pessoa.codigo);
    // Can end up as false or an empty string, which the row below turns into undefined.
    const nascimento = this.descricaoCompleta && pessoa.dataNascimento && `Data de nascimento: ${pessoa.dataNascimento}`;
    return {
      icone: ICONES[pessoa.codigo!] ?? (pessoa.tipo === 'Conjuge' ? heartOutline : peopleOutline),
      titulo: parentesco ? this.tipoDominio.transform(parentesco) : nomeTipo,
      linhas: [parentesco && nomeTipo, this.cpfNome.transform(pessoa), nascimento || undefined],
      valores: [],
      botao: COM_REGISTROS.includes(pessoa.tipo) ? this.botaoIncluir(pessoa) : undefined,
    };
  }

  /**
   * Exactly one person gets the question made for a single record; any other count goes to the one
   * for several.
   */
  protected override perguntaExclusao(pessoas: Terceiro[]): PerguntaExclusao {
    const { declaracaoCorrente } = this.declaracaoService;
    return pessoas.length === 1
      ? perguntaExclusaoTerceiro(declaracaoCorrente, pessoas[0])
      : perguntaExclusaoTerceiros(declaracaoCorrente, pessoas);
  }

  protected override aposExcluir(pessoas: Registro[]): void {
    // Worked out on the declaration as it now stands, but shown only if one of the deleted people
    // counted as a spouse. Deleting an alimony recipient alone, say, brings no notice about the
    // spouse.
    const resposta = respostaSobreConjuge(this.declaracaoService.declaracaoCorrente!);
    if (resposta && pessoas.some((pessoa) => ehConjuge(pessoa as Terceiro))) {
      this.notificacaoService.exibirMensagem(resposta, 'Atenção!');
    }
  }

  /**
   * The popover is looked up on the press, not while the row is described: a required view child
   * throws when it is read before the view has created it.
   */
  private botaoIncluir(pessoa: Terceiro): LinhaRegistro['botao'] {
    const acao = (evento: Event) => this.incluir().abrir(evento, pessoa);
    return { icone: addOutline, rotulo: `Adicionar registro de ${pessoa.nome}`, acao };
  }
}
