import { type Referencia, lerPonteiro } from '../../json-pointer-functions';
import { itensCom } from '../../listas';
import type { Palavra, Registro } from '../../tipos';
import { unicoNaLista } from '../geral/listas';
import { seInformado } from '../se-informado';

/** At most one record of that kind in the list. */
export const tipoUnicoNaLista: Palavra = ({ lista }: { lista: Referencia }) =>
  seInformado((tipo, { rootObject }) => itensCom(lerPonteiro(lista.$data, rootObject), 'tipo', tipo).length <= 1);

export const nitUnicoNaLista: Palavra = (unicidade) =>
  seInformado((nit, contexto) => unicoNaLista('nitPisPasep', nit, unicidade, contexto));

/** The CPF was already used in a delivered declaration, as far as a look-up told. */
export const validarCPFTransmitido: Palavra =
  ({ isValidTrasnmitido }: { isValidTrasnmitido: Referencia }) =>
  (_cpf, { currentObject }) =>
    lerPonteiro(isValidTrasnmitido.$data, currentObject) !== true;

export const validarCPFDependenteIgualCPFTitular: Palavra = () => (dado, contexto) => {
  const { cpf } = dado as Registro;
  return (
    !cpf ||
    cpf !== contexto.rootObject['cpf'] || [
      {
        keyword: 'validarCPFDependenteIgualCPFTitular',
        message: '',
        data: {
          customDataPath: `${contexto.dataPath}.cpf`,
          schemaPath: 'dependente/cpf/validarCPFDependenteIgualCPFTitular',
        },
      },
    ]
  );
};

/** A dependant whose monthly income from individuals carries social security needs a NIT. */
export const validarObrigatoriedadeNitPisPasepDependente: Palavra = () => (dado, contexto) => {
  const { id, nitPisPasep } = dado as Registro;
  const exige =
    id &&
    itensCom(contexto.rootObject['rendimentos'], 'idTerceiro', id).some(
      ({ tipo, codigoOcorrencia }) => tipo === 'RendimentoPF' && codigoOcorrencia === '05',
    );
  return (
    !exige ||
    Boolean(nitPisPasep) || [
      {
        keyword: 'validarObrigatoriedadeNitPisPasepDependente',
        message: '',
        data: {
          customDataPath: `${contexto.dataPath}.nitPisPasep`,
          // The message tables know the text under the CPF rule's name.
          schemaPath: 'dependente/nitPisPasep/validarCPFDependenteIgualCPFTitular',
        },
      },
    ]
  );
};
