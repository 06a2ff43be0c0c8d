import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { ItemDominio } from '@services/dominio/item-dominio';

export interface OpcaoDominio {
  value: string;
  label: string;
}

/** A configuration is taken whole: what it leaves out counts as false or empty. */
export interface ConfiguracaoTipoDominio {
  exibirCodigo?: boolean;
  /** The field of the selected record that holds the code; `codigo` when empty. */
  nomeCampoCodigo?: string;
  /** The full description, whatever the user chose. */
  nomeCompletoNaLista?: boolean;
}

/** Monthly supplementary tax has no code that people know: its description stands alone. */
const SEM_CODIGO = '0246';

/** Turns the items of a domain table into options, or into the label of the selected one. */
@Pipe({ name: 'tipoDominio' })
@Injectable({ providedIn: 'root' })
export class TipoDominioPipe implements PipeTransform {
  private readonly plataforma = inject(ConfiguracaoPlataforma);

  transform(
    valor: ItemDominio[] | ItemDominio | null | undefined,
    selecionado?: object | null,
    configuracao: ConfiguracaoTipoDominio = { exibirCodigo: true },
  ): OpcaoDominio[] | string {
    if (!Array.isArray(valor)) {
      return valor ? this.formatar(valor, configuracao) : '';
    }
    const opcoes = valor.map((item) => ({ value: item.codigo, label: this.formatar(item, configuracao) }));
    if (!selecionado) {
      return opcoes;
    }
    const codigo = (selecionado as Record<string, unknown>)[configuracao.nomeCampoCodigo || 'codigo'];
    const achadas = opcoes.filter((opcao) => opcao.value === codigo);
    return achadas.length === 1 ? achadas[0].label : achadas;
  }

  formatar(item: ItemDominio, { exibirCodigo, nomeCompletoNaLista }: ConfiguracaoTipoDominio): string {
    const completo = nomeCompletoNaLista || this.plataforma.opcaoCompletoResumido() === 'completo';
    const descricao = this.obterDescricao(item, completo);
    return exibirCodigo && item.codigo !== SEM_CODIGO ? `${item.codigo} - ${descricao}` : descricao;
  }

  obterDescricao(item: ItemDominio, completo: boolean): string {
    return completo ? item.descricao : item.descricaoResumida || item.descricao;
  }
}
