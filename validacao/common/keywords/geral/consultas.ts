/*
 * Turns registry answers already stored in the record into errors on a CPF, a CNPJ or a birth
 * date. The schema names the members by pointer, and `lerPonteiro` reads them straight from the
 * record, so these pointers begin with "/" and not with "./". An answer that isn't there raises no
 * error.
 */
import { type Referencia, lerPonteiro } from '../../json-pointer-functions';
import type { ErroPalavra, Palavra } from '../../tipos';
import { seInformado } from '../se-informado';

const canceladoOuNulo = ['1', '5', '8', '9'];
const falecido = '3';

interface ConsultaCpf {
  validarMia: boolean;
  isMia: Referencia;
  situacaoCadastral?: Referencia;
  anoObito?: Referencia;
  exercicio?: Referencia;
}

/** What the registry answered about the CPF, as the record keeps it. No keyword asks the back end. */
export const cpfValidoNaBase: Palavra = ({ validarMia, isMia, situacaoCadastral, anoObito, exercicio }: ConsultaCpf) =>
  seInformado((_cpf, { currentObject, rootObject }) => {
    // Errors add up: a CPF can be reported for its status and for `mia` at once. An empty list
    // means that nothing was found.
    const erros: ErroPalavra[] = [];
    const acusar = (keyword: string) => erros.push({ keyword, message: '' });
    const situacao = lerPonteiro(situacaoCadastral?.$data, currentObject);
    if (canceladoOuNulo.includes(String(situacao))) {
      acusar('cpfCanceladoOuNulo');
    }
    const obito = lerPonteiro(anoObito?.$data, currentObject);
    const ano = lerPonteiro(exercicio?.$data, rootObject);
    // For exercise 2020 a death in 2018 is reported and one in 2019 is not, since 2019 is not
    // below 2020 - 1.
    if (situacao === falecido && obito && ano && Number(obito) < Number(ano) - 1) {
      acusar('cpfFalecido');
    }
    const mia = lerPonteiro(isMia.$data, currentObject);
    // Strict comparisons keep a missing answer apart from false: undefined raises neither error.
    if (mia === false) {
      acusar('cpfNaoExiste');
    } else if (mia === true && validarMia) {
      acusar('cpfMia');
    }
    return erros;
  });

export const cnpjValidoNaBase: Palavra = ({ cnpjInexistente }: { cnpjInexistente: Referencia }) =>
  seInformado(
    (_cnpj, { currentObject }) =>
      !lerPonteiro(cnpjInexistente.$data, currentObject) || [{ keyword: 'cnpjNaoExiste', message: '' }],
  );

/** The typed birth date is the one that the registry holds: their fingerprints are compared, when both are known. */
export const dataNascimentoValidaNaBase: Palavra =
  ({ valorBase, valorDigitado }: { valorBase: Referencia; valorDigitado: Referencia }) =>
  (_data, { currentObject }) => {
    const base = lerPonteiro(valorBase.$data, currentObject);
    const digitado = lerPonteiro(valorDigitado.$data, currentObject);
    return !base || !digitado || base === digitado;
  };
