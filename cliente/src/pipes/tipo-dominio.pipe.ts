import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { ItemDominio } from '@services/dominio/item-dominio';

export interface ConfiguracaoTipoDominio {
  exibirCodigo?: boolean;
  /** The full description, whatever the user chose. */
  nomeCompletoNaLista?: boolean;
}

/** Monthly supplementary tax has no code that people know: its description stands alone. */
const SEM_CODIGO = '0246';

/** Names an item of a domain table, in the long or the short words that the user chose. */
@Pipe({ name: 'tipoDominio' })
@Injectable({ providedIn: 'root' })
export class TipoDominioPipe implements PipeTransform {
  private readonly plataforma = inject(ConfiguracaoPlataforma);

  transform(item: ItemDominio, { exibirCodigo, nomeCompletoNaLista }: ConfiguracaoTipoDominio = {}): string {
    const completo = nomeCompletoNaLista || this.plataforma.opcaoCompletoResumido() === 'completo';
    const descricao = (!completo && item.descricaoResumida) || item.descricao;
    return exibirCodigo && item.codigo !== SEM_CODIGO ? `${item.codigo} - ${descricao}` : descricao;
  }
}
