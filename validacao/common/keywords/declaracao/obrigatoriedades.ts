/*
 * Builds the keywords that demand a field of the identification when other data of the declaration
 * call for it. `exigir` makes the keyword from a field, an error name and a condition; the
 * conditions look at the declaration's type or at its income records.
 */
import { itensCom } from '../../listas';
import type { Palavra, Registro } from '../../tipos';

/** A field of the identification that other records of the declaration make necessary. */
const exigir =
  (campo: string, keyword: string, necessario: (identificacao: Registro, declaracao: Registro) => boolean): Palavra =>
  () =>
  (dado) => {
    const declaracao = dado as Registro;
    const { identificacao } = declaracao;
    // The condition is asked last, only when there is an identification and its field is empty.
    // The keyword stands on the declaration, so `customDataPath` leads the error to the field.
    return (
      !identificacao ||
      Boolean(identificacao[campo]) ||
      !necessario(identificacao, declaracao) || [{ keyword, data: { customDataPath: `.identificacao.${campo}` } }]
    );
  };

/** Income from individuals of that occurrence. */
const rendimentosPF = ({ rendimentos }: Registro, codigoOcorrencia: string) =>
  itensCom(rendimentos, 'codigoOcorrencia', codigoOcorrencia).filter(({ tipo }) => tipo === 'RendimentoPF');

/** Health professionals and lawyers: they have a registration, and name who paid them. */
export const ocupacoesComRegistro = ['225', '226', '229', '241', '255', '355'];
const trabalhadorAutonomo = '11';

export const validarObrigatoriedadeRegistroProfissional = exigir(
  'registroProfissional',
  'validarObrigatoriedadeRegistroProfissional',
  ({ ocupacaoPrincipal }, declaracao) =>
    ocupacoesComRegistro.includes(ocupacaoPrincipal) && rendimentosPF(declaracao, '01').length > 0,
);

/**
 * Two ways lead here: occupation nature '11' with income of occurrence '01', or, whatever the
 * nature, one record of occurrence '05' without `idTerceiro`.
 */
export const validarObrigatoriedadeNitPisPasepIdentificacao = exigir(
  'nitPisPasep',
  'validarObrigatoriedadeNitPisPasepIdentificacao',
  ({ naturezaOcupacao }, declaracao) =>
    (naturezaOcupacao === trabalhadorAutonomo && rendimentosPF(declaracao, '01').length > 0) ||
    rendimentosPF(declaracao, '05').some(({ idTerceiro }) => !idTerceiro),
);

export const validarObrigatoriedadeRecibo = exigir(
  'numeroReciboAnterior',
  'validarObrigatoriedadeRecibo',
  (_identificacao, { tipo }) => tipo === 'R',
);
