/*
 * Builds keywords that compare a CPF field with the dependant's own. The first passes a third
 * argument because its error name differs from its field.
 */
import type { Palavras } from '../../tipos';
import { diferenteDoDependente } from './diferente-do-dependente';

export const rendimentos: Palavras = {
  cpfFontePagadoraDiferenteDependente: diferenteDoDependente('rendimentoPJ', 'cpfCnpjFontePagadora', 'cpfFontePagadora'),
  cpfTitularPagamentoDiferenteDependente: diferenteDoDependente('rendimentoPF', 'cpfTitularPagamento'),
  cpfBeneficiarioServicoDiferenteDependente: diferenteDoDependente('rendimentoPF', 'cpfBeneficiarioServico'),
};
