/*
 * Builds, for one code, a check that passes only while both the entered gain and the person's sum
 * for that code are within the limit. Sums are keyed by code and person, so both places must build
 * the key alike.
 */
import { paraDecimal } from '../../common-functions';
import { pessoaDe, somasDe } from '../../somas';
import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';

const ganhosSalvos = somasDe((registro) =>
  registro['tipo'] === 'RendimentoIsento' && registro['id'] != null
    ? [{ valor: registro['valor'], somas: [`${registro['codigo']} ${pessoaDe(registro)}`] }]
    : [],
);

/** What a person gained in the year under that code stays within the limit. */
export const limiteGanhos =
  (codigo: string): Palavra =>
  ({ valor }: { valor: string }) => {
    const limite = paraDecimal(valor);
    return seInformado((texto, { rootObject, currentObject }) => {
      const ganho = paraDecimal(texto);
      const salvos = ganhosSalvos(rootObject['rendimentos']).de(`${codigo} ${pessoaDe(currentObject)}`);
      // A record without an id is left out of the saved sums, so its gain is added here: 300 saved
      // and 50 entered are checked as 350.
      const total = currentObject['id'] == null ? salvos.plus(ganho) : salvos;
      return ganho.lessThanOrEqualTo(limite) && total.lessThanOrEqualTo(limite);
    });
  };
