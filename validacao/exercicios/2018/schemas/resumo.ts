/*
 * Describes the computed summary of a declaration and the indicators of how it was filled in and
 * sent. Small helpers turn lists of names into records of amounts, and `opcao` uses them to give
 * both taxation options the same frame. The result is registered under versioned names, one of
 * which the summary itself refers to.
 */
import { booleano, registro, texto } from '../../../common/schemas/campos';
import type { Esquema, Esquemas } from '../../../common/tipos';

/**
 * A reference by name, so the schema `valorMonetario` must be registered with the validator before
 * this one is compiled.
 */
const valor: Esquema = { $ref: 'valorMonetario' };
/**
 * Used for the tax to pay, the refund and the lines of the tax calculation; deductions, income and
 * tax paid use `valor` instead.
 */
const valorSemLimite: Esquema = { $ref: 'valorMonetarioSemLimite' };

/**
 * Gives every name the same schema: `valores(valor, 'rraTitular', 'rraDependentes')` is a record
 * with two fields, both of them `valor`. A misspelt name becomes a field of its own, since nothing
 * checks the names against another list.
 */
const valores = (esquema: Esquema, ...nomes: string[]): Esquema =>
  registro(Object.fromEntries(nomes.map((nome) => [nome, esquema])));

/** The figures of one taxation option; the complete one also has deductions. */
const opcao = (impostoDevido: string[], resto: Record<string, Esquema> = {}): Esquema =>
  registro({
    impostoPagar: valorSemLimite,
    impostoRestituir: valorSemLimite,
    ...resto,
    calculoImposto: registro({ impostoDevido: valores(valorSemLimite, ...impostoDevido) }),
  });

/**
 * `completa` passes its deductions as the second argument of `opcao`; `simplificada` passes none
 * and so has no `deducoes`. In `outrasInformacoes` only the `properties` of the inner record are
 * spread, because spreading the whole schema would turn its keywords into field names.
 * `rendaVariavel` can then stand beside the amounts as an object of its own.
 */
const resumo = registro({
  opcaoTributacaoMaisVantajosa: { $ref: 'opcaoTributacao-2018' },
  completa: opcao(
    [
      'baseCalculo',
      'impostoDevido',
      'deducaoIncentivo',
      'impostoDevidoI',
      'contribuicaoPatronal',
      'impostoDevidoII',
      'impostoDevidoRRA',
      'totalImpostoDevido',
      'aliquotaEfetiva',
    ],
    {
      deducoes: valores(
        valor,
        'contribuicaoPrevidenciaOficial',
        'contribuicaoPrevidenciaOficialRRA',
        'contribuicaoPrevidenciaComplementar',
        'dependentes',
        'despesasInstrucao',
        'despesasMedicas',
        'pensaoAlimenticia',
        'pensaoAlimenticiaJudicial',
        'pensaoAlimenticiaEscrituraPublica',
        'pensaoAlimenticiaJudicialRRA',
        'livroCaixa',
        'totalDeducoes',
        'valorAtualDisponivelECA',
        'valorTotalDisponivelECA',
      ),
    },
  ),
  simplificada: opcao([
    'descontoSimplificado',
    'baseCalculo',
    'impostoDevido',
    'impostoDevidoRRA',
    'totalImpostoDevido',
    'aliquotaEfetiva',
  ]),
  rendimentosTributaveis: valores(
    valor,
    'recebidoPessoaJuridicaTitular',
    'recebidoPessoaJuridicaDependentes',
    'recebidoPessoaFisicaTitular',
    'recebidoPessoaFisicaDependentes',
    'rraTitular',
    'rraDependentes',
    'totalRendimentosTributaveis',
  ),
  impostoPago: valores(
    valor,
    'impostoRetidoFonteTitular',
    'impostoRetidoFonteDependentes',
    'carneLeaoTitular',
    'carneLeaoDependentes',
    'impostoComplementar',
    'impostoRetidoRRA',
    'totalImpostoPago',
  ),
  outrasInformacoes: registro({
    ...valores(
      valor,
      'bensDireitosAnoCalendarioAnterior',
      'bensDireitosAnoCalendario',
      'dividasOnusAnoCalendarioAnterior',
      'dividasOnusAnoCalendario',
      'rendimentosIsentos',
      'rendimentosSujeitosTributacaoExclusiva',
      'rendimentosTributaveisExigibilidadeSuspensa',
      'depositosJudiciaisImposto',
      'doacoesEleitorais',
    ).properties,
    rendaVariavel: {
      type: 'object',
      properties: { rendaVariavelImpostoDevido: valor, rendaVariavelImpostoLei: valor, rendaVariavelImpostoPago: valor },
    },
  }),
});

/**
 * Shared by the fields for where the declaration was begun and where it was transmitted, so both
 * accept the same codes. They are strings: the number 1 is refused, '1' is accepted.
 */
const sistema: Esquema = { type: 'string', enum: ['1', '2', '3', '4', '5', '6', '7', '8', '9'] };

/**
 * The two `sistema` fields are independent, so a declaration may begin under one code and be sent
 * under another.
 */
const indicadores = registro({
  ondeFoiIniciada: sistema,
  utilizouPWK: booleano,
  utilizouAplicativo: booleano,
  utilizouWeb: booleano,
  utilizouRascunho: booleano,
  utilizouIVEX: booleano,
  utilizouPrePreenchida: booleano,
  utilizouAssistidaFontePagadora: booleano,
  utilizouAssistidaPlanoSaude: booleano,
  utilizouSalvarRecuperarOnline: booleano,
  ondeFoiTransmitida: sistema,
  possuiPendenciasErro: booleano,
  nomeSistemaOperacional: texto(14),
  versaoSistemaOperacional: texto(7),
});

/** What the back end computes and the client only reads. */
export const esquemasResumo: Esquemas = {
  'opcaoTributacao-2018': { type: 'string', enum: ['C', 'S'] },
  'resumo-2018': resumo,
  'indicadores-2018': indicadores,
};
