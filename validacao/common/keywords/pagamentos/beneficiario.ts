import { type Referencia, lerPonteiro } from '../../json-pointer-functions';
import { itensCom } from '../../listas';
import type { Palavra, Registro } from '../../tipos';
import { seInformado } from '../se-informado';

const erro = (keyword: string, customDataPath: string) => [{ keyword, message: '', data: { customDataPath } }];

/** The company's answer to the look-up that these codes call for; a record without one passes. */
export const entidadeReconhecida =
  (lista: string, resposta: string): Palavra =>
  (parametros: Registro) => {
    const codigos: string[] = parametros[lista];
    const ler = (referencia: Referencia, registro: Registro) => lerPonteiro(referencia.$data, registro);
    return seInformado(
      (_cnpj, { currentObject }) =>
        ler(parametros[resposta], currentObject) !== false ||
        !codigos.includes(ler(parametros['codigoPagamento'], currentObject) as string),
    );
  };

/** What a missing beneficiary is called, by the payment's code. Other codes do without one. */
const faltas: [codigos: string[], keyword: string, naLista?: boolean][] = [
  [['09', '10', '11', '12', '13', '14'], 'validarObrigatoriedadeCpfPrestadorServico'],
  [['50'], 'validarObrigatoriedadeCpfEmpregadoDomestico'],
  [['66'], 'validarObrigatoriedadeCpfProfissional'],
  [['76'], 'validarObrigatoriedadeCpfArrendadorRural'],
  [['01', '21'], 'validarObrigatoriedadeCnpjInstituicao'],
  [['26'], 'validarObrigatoriedadeCnpjOperadora'],
  [['36'], 'validarObrigatoriedadeCnpjEntidade'],
  [['37'], 'validarObrigatoriedadeCnpjFundacao'],
  [['38'], 'validarObrigatoriedadeCnpjAdministradora'],
  [['60', '61', '62'], 'validarObrigatoriedadeCpfCnpjAdvEscritorio', true],
  [['70'], 'validarObrigatoriedadeCpfCnpjLocador', true],
  [['71'], 'validarObrigatoriedadeCpfCnpjAdministrador', true],
  [['72'], 'validarObrigatoriedadeCpfCnpjCorretor', true],
];

export const validarObrigatoriedadeCpfCnpjBeneficiario: Palavra =
  () =>
  (dado, { dataPath }) => {
    const { codigo, despesaRealizadaCom, cpfCnpjBeneficiario } = dado as Registro;
    const falta = faltas.find(([codigos]) => codigos.includes(codigo));
    if (!falta || !despesaRealizadaCom || cpfCnpjBeneficiario) {
      return true;
    }
    const [, keyword, naLista] = falta;
    // The message tables know some of these by the record's name, others by its place in the list.
    return erro(keyword, `${naLista ? dataPath : '.pagamento'}.cpfCnpjBeneficiario`);
  };

export const validarCpfBeneficiarioIgualCpfTitular: Palavra = () => (dado, contexto) => {
  const { cpfCnpjBeneficiario } = dado as Registro;
  return (
    !cpfCnpjBeneficiario ||
    cpfCnpjBeneficiario !== contexto.rootObject['cpf'] ||
    erro('validarCpfBeneficiarioIgualCpfTitular', `${contexto.dataPath}.cpfCnpjBeneficiario`)
  );
};

/** Alimony is paid to the very person that it is for. */
const pensoes = ['30', '31', '32', '33', '34'];

/** Nobody is paid for what was done for himself. */
export const validarCpfBeneficiarioIgualCpfDependenteOuAlimentando: Palavra = () => (dado, contexto) => {
  const { codigo, despesaRealizadaCom, idTerceiro, cpfCnpjBeneficiario } = dado as Registro;
  const proprio =
    ['D', 'A'].includes(despesaRealizadaCom) &&
    codigo &&
    !pensoes.includes(codigo) &&
    cpfCnpjBeneficiario &&
    idTerceiro &&
    itensCom(contexto.rootObject['terceiros'], 'id', idTerceiro).some(({ cpf }) => cpf === cpfCnpjBeneficiario);
  return !proprio || erro('validarCpfBeneficiarioIgualCpfDependenteOuAlimentando', `${contexto.dataPath}.cpfCnpjBeneficiario`);
};
