/*
 * Describes the computed summary of a declaration: the tax under each of two options, and the
 * incomes, tax paid and other totals that stand beside them. It holds types alone and does nothing
 * at run time. Groups and values are optional at every level, so readers need `?.` all the way
 * down. The values are strings and must be parsed before they are added or compared: as text,
 * "1.000,00" sorts before "200,00".
 */
import { OpcaoTributacao } from './declaracao';

/** Money as text: "1.234,56". */
type Valores<Nomes extends string> = Partial<Record<Nomes, string>>;

/** The figures that the back end computes after every change; nothing in the client writes them. */
export interface Resumo {
  opcaoTributacaoMaisVantajosa?: OpcaoTributacao;
  /**
   * The intersection puts nested groups beside the two amounts; `Valores` alone admits nothing but
   * strings.
   */
  completa?: Valores<'impostoPagar' | 'impostoRestituir'> & {
    deducoes?: Valores<
      | 'contribuicaoPrevidenciaOficial'
      | 'contribuicaoPrevidenciaOficialRRA'
      | 'contribuicaoPrevidenciaComplementar'
      | 'dependentes'
      | 'despesasInstrucao'
      | 'despesasMedicas'
      | 'pensaoAlimenticia'
      | 'pensaoAlimenticiaJudicial'
      | 'pensaoAlimenticiaEscrituraPublica'
      | 'pensaoAlimenticiaJudicialRRA'
      | 'livroCaixa'
      | 'totalDeducoes'
      | 'valorAtualDisponivelECA'
      | 'valorTotalDisponivelECA'
    >;
    calculoImposto?: {
      /**
       * The name occurs twice on the way to the tax: this group, then a value in it, as in
       * `calculoImposto.impostoDevido.impostoDevido`.
       */
      impostoDevido?: Valores<
        | 'baseCalculo'
        | 'impostoDevido'
        | 'deducaoIncentivo'
        | 'impostoDevidoI'
        | 'contribuicaoPatronal'
        | 'impostoDevidoII'
        | 'impostoDevidoRRA'
        | 'totalImpostoDevido'
        | 'aliquotaEfetiva'
      >;
    };
  };
  simplificada?: Valores<'impostoPagar' | 'impostoRestituir'> & {
    /**
     * Same path as in `completa`, but not the same names: `descontoSimplificado` exists only here,
     * `deducaoIncentivo` only there.
     */
    calculoImposto?: {
      impostoDevido?: Valores<
        'descontoSimplificado' | 'baseCalculo' | 'impostoDevido' | 'impostoDevidoRRA' | 'totalImpostoDevido' | 'aliquotaEfetiva'
      >;
    };
  };
  rendimentosTributaveis?: Valores<
    | 'recebidoPessoaJuridicaTitular'
    | 'recebidoPessoaJuridicaDependentes'
    | 'recebidoPessoaFisicaTitular'
    | 'recebidoPessoaFisicaDependentes'
    | 'rraTitular'
    | 'rraDependentes'
    | 'totalRendimentosTributaveis'
  >;
  impostoPago?: Valores<
    | 'impostoRetidoFonteTitular'
    | 'impostoRetidoFonteDependentes'
    | 'carneLeaoTitular'
    | 'carneLeaoDependentes'
    | 'impostoComplementar'
    | 'impostoRetidoRRA'
    | 'totalImpostoPago'
  >;
  outrasInformacoes?: Valores<
    | 'bensDireitosAnoCalendarioAnterior'
    | 'bensDireitosAnoCalendario'
    | 'dividasOnusAnoCalendarioAnterior'
    | 'dividasOnusAnoCalendario'
    | 'rendimentosIsentos'
    | 'rendimentosSujeitosTributacaoExclusiva'
    | 'rendimentosTributaveisExigibilidadeSuspensa'
    | 'depositosJudiciaisImposto'
    | 'doacoesEleitorais'
  > & {
    rendaVariavel?: Valores<'rendaVariavelImpostoDevido' | 'rendaVariavelImpostoLei' | 'rendaVariavelImpostoPago'>;
  };
}
