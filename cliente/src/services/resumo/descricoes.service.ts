import { inject, Injectable } from '@angular/core';
import { catchError, combineLatest, map, Observable, of, startWith, take } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { BRASIL, EnderecoRestService } from '@services/dominio/endereco-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { TabelaDominio } from '@services/dominio/tabelas-dominio';

interface OpcoesDescricao {
  /** Puts the code in front. */
  comCodigo?: boolean;
  /** For tables that hold a list for each group of codes. */
  grupo?: string;
}

/** What the codes of the identification stand for; absent where a table lacks the code or does not come. */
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
  private readonly enderecos = inject(EnderecoRestService);

  /** The short description of a code, empty where the table lacks it. The tables come before any page of the declaration. */
  tipos(tabela: TabelaDominio, codigo: unknown, { comCodigo = false, grupo }: OpcoesDescricao = {}): string {
    let itens: ItemDominio[] | undefined;
    this.dominios
      .obter<ItemDominio[] | Record<string, ItemDominio[]>>(tabela)
      .pipe(take(1))
      .subscribe((conteudo) => (itens = Array.isArray(conteudo) ? conteudo : conteudo[grupo ?? '']));
    const item = itens?.find((outro) => outro.codigo === codigo);
    const descricao = item?.descricaoResumida || item?.descricao;
    return descricao && comCodigo ? `${item!.codigo} - ${descricao}` : (descricao ?? '');
  }

  /** Delivers what is known at once, and again with every answer. */
  obterDadosIdentificacao(): Observable<DadosIdentificacao> {
    const { exercicio = 0, identificacao } = this.declaracaoService.declaracaoCorrente ?? {};
    const { naturezaOcupacao, ocupacaoPrincipal, exterior, enderecoExterior } = identificacao ?? {};
    const naturezas = this.dominios.obter<ItemDominio[]>('naturezas-ocupacao');
    const ocupacoes = this.dominios.obter<ItemDominio[]>('ocupacoes-principais').pipe(map(comSubItens));
    const nomes = {
      nomeNaturezaOcupacao: naturezas.pipe(map((itens) => nomear(itens, naturezaOcupacao))),
      nomeOcupacaoPrincipal: ocupacoes.pipe(map((itens) => nomear(itens, ocupacaoPrincipal))),
      nomePais: exterior ? this.obterPais(exercicio, enderecoExterior?.['pais']) : of(undefined),
      nomeCodExterior: exterior ? this.obterRepresentacao(enderecoExterior?.['codExt']) : of(undefined),
    };
    const semFalha = Object.entries(nomes).map(([nome, fonte]) => [
      nome,
      fonte.pipe(
        startWith(undefined),
        catchError(() => of(undefined)),
      ),
    ]);
    return combineLatest(Object.fromEntries(semFalha) as typeof nomes);
  }

  private obterPais(exercicio: number, codigo: unknown): Observable<string | undefined> {
    return this.enderecos.obterPaises(exercicio).pipe(map((paises) => (codigo === BRASIL ? undefined : nomear(paises, codigo))));
  }

  private obterRepresentacao(codigo: unknown): Observable<string | undefined> {
    return this.enderecos.obterRepresentacoes().pipe(
      map((representacoes) => {
        const achada = representacoes.find((outra) => outra.codigo === codigo);
        return achada && `${achada.cidade}, ${achada.pais}, ${achada.representacao}`;
      }),
    );
  }
}

function nomear(itens: { codigo: string; descricao: string }[], codigo: unknown): string | undefined {
  const item = itens.find((outro) => outro.codigo === codigo);
  return item && `${item.codigo} - ${item.descricao}`;
}

const comSubItens = (grupos: ItemDominio[]): ItemDominio[] => [...grupos, ...grupos.flatMap(({ subItens = [] }) => subItens)];
