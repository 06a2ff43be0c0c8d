import { computed, inject, Injectable, Signal } from '@angular/core';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { codigosOferecidos, EscolhaCodigo } from '@services/dominio/codigos-oferecidos';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { TabelaDominio } from '@services/dominio/tabelas-dominio';
import { OpcaoLista } from '@services/formulario/opcao-lista';

import { ConfiguracaoTipoDominio, TipoDominioPipe } from './tipo-dominio.pipe';

const COMPLETO: ConfiguracaoTipoDominio = { exibirCodigo: true, nomeCompletoNaLista: true };

/** Tables that read otherwise than "code - description", short or full as the taxpayer likes it. */
const FORMATOS: Partial<Record<TabelaDominio, ConfiguracaoTipoDominio>> = {
  'tipos-rendimento-isento': COMPLETO,
  'tipos-dependencia': COMPLETO,
  'tipos-doacoes': COMPLETO,
  'naturezas-ocupacao': COMPLETO,
  'ocupacoes-principais': COMPLETO,
  'codigos-ocorrencia-rendimento-pf': {},
  'tipos-doacoes-eca': {},
  'tipos-doacoes-idoso': {},
  'tipos-logradouro': {},
};

/** The person may be named by his `id` alone. */
export type EscolhaOpcao<T extends ItemDominio = ItemDominio> = Omit<EscolhaCodigo, 'interesseExterior' | 'filtro'> & {
  idTerceiro?: string;
  filtro?: (item: T) => boolean;
};

/** The one way from a domain table to choices, for pages that add a record and for fields alike. */
@Injectable({ providedIn: 'root' })
export class OpcoesDominio {
  private readonly dominios = inject(DominioRestService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly tipoDominio = inject(TipoDominioPipe);

  obter<T extends ItemDominio>(tabela: TabelaDominio, escolha: EscolhaOpcao<T> = {}): OpcaoLista[] {
    const itens = this.dominios.obter<readonly T[]>(tabela) ?? [];
    const { terceiros, configuracao } = this.declaracaoService.declaracaoCorrente ?? {};
    const pessoa = escolha.idTerceiro && terceiros?.find(({ id }) => id === escolha.idTerceiro);
    const oferecidos = codigosOferecidos(tabela, itens, {
      quem: pessoa ? (pessoa.tipo === 'Alimentando' ? 'A' : 'D') : undefined,
      interesseExterior: configuracao?.interesseExterior?.opcaoInteresseExterior,
      ...(escolha as EscolhaCodigo),
    });
    return this.deItens(oferecidos, FORMATOS[tabela]);
  }

  /** For tables that are parted or narrowed otherwise. */
  deItens(itens: readonly ItemDominio[], formato: ConfiguracaoTipoDominio = { exibirCodigo: true }): OpcaoLista[] {
    return itens.map((item) => ({
      value: item.codigo,
      label: this.tipoDominio.transform(item, formato),
      descricao: item.descricao,
      ...(item.subItens && { subItens: this.deItens(item.subItens, formato) }),
    }));
  }
}

/** The options of a field that takes the code of a domain table. They follow the signals that `escolha` reads. */
export function opcoesDominio<T extends ItemDominio>(
  tabela: TabelaDominio,
  escolha?: () => EscolhaOpcao<T>,
): Signal<readonly OpcaoLista[]> {
  const opcoes = inject(OpcoesDominio);
  return computed(() => opcoes.obter(tabela, escolha?.()));
}
