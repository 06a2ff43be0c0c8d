import { inject, Injectable } from '@angular/core';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { BRASIL } from '@services/declaracao/pais';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { nomeRepresentacao, Representacao } from '@services/dominio/endereco-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { TabelaDominio } from '@services/dominio/tabelas-dominio';

interface OpcoesDescricao {
  /** Puts the code in front. */
  comCodigo?: boolean;
  /** For tables that hold a list for each group of codes. */
  grupo?: string;
}

/** What the codes of the identification stand for; absent where a table lacks the code. */
export interface DadosIdentificacao {
  nomeNaturezaOcupacao?: string;
  nomeOcupacaoPrincipal?: string;
  nomePais?: string;
  nomeCodExterior?: string;
}

/** Reads a declaration's codes aloud, for pages that show records and do not edit them. */
@Injectable({ providedIn: 'root' })
export class DescricoesService {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly dominios = inject(DominioRestService);

  /** The short description of a code, empty where the table lacks it. The tables come before any page of the declaration. */
  tipos(tabela: TabelaDominio, codigo: unknown, { comCodigo = false, grupo }: OpcoesDescricao = {}): string {
    const conteudo = this.dominios.obter<ItemDominio[] | Record<string, ItemDominio[]>>(tabela);
    const itens = Array.isArray(conteudo) ? conteudo : conteudo?.[grupo ?? ''];
    const item = itens?.find((outro) => outro.codigo === codigo);
    const descricao = item?.descricaoResumida || item?.descricao;
    return descricao && comCodigo ? `${item!.codigo} - ${descricao}` : (descricao ?? '');
  }

  obterDadosIdentificacao(): DadosIdentificacao {
    const { naturezaOcupacao, ocupacaoPrincipal, exterior, enderecoExterior } =
      this.declaracaoService.declaracaoCorrente?.identificacao ?? {};
    const { pais, codExt } = (exterior && enderecoExterior) || {};
    const representacao = this.dominios.obter<Representacao[]>('representacoes')?.find(({ codigo }) => codigo === codExt);
    return {
      nomeNaturezaOcupacao: this.nomear('naturezas-ocupacao', naturezaOcupacao),
      nomeOcupacaoPrincipal: this.nomear('ocupacoes-principais', ocupacaoPrincipal),
      nomePais: pais === BRASIL ? undefined : this.nomear('paises', pais),
      nomeCodExterior: representacao && nomeRepresentacao(representacao),
    };
  }

  private nomear(tabela: TabelaDominio, codigo: unknown): string | undefined {
    const item = comSubItens(this.dominios.obter<ItemDominio[]>(tabela) ?? []).find((outro) => outro.codigo === codigo);
    return item && `${item.codigo} - ${item.descricao}`;
  }
}

const comSubItens = (grupos: ItemDominio[]): ItemDominio[] => [...grupos, ...grupos.flatMap(({ subItens = [] }) => subItens)];
