import { paraDecimal } from '../../common-functions';
import { anosEntre, lerData } from '../../datas';
import { lerPonteiro } from '../../json-pointer-functions';
import { itensCom } from '../../listas';
import type { Palavra, Registro } from '../../tipos';
import { seInformado } from '../se-informado';

/** Relationship of parents, grandparents and great-grandparents. */
const codigoPaisAvos = '31';

interface Soma {
  campos: string[];
  /** Codes of that kind of income which don't count. */
  exceto?: string[];
}

const somados: Record<string, Soma> = {
  // Losses of earlier months that were made good are nothing earned.
  RendimentoIsento: { campos: ['valor'], exceto: ['22', '98', '99'] },
  RendimentoPF: { campos: ['valor'] },
  RendimentoPJ: { campos: ['rendimentoRecebidoPJ', 'decimoTerceiroSalario'] },
  RendimentoTribExclusiva: { campos: ['valor'], exceto: ['01', '08'] },
  RendimentoRRA: { campos: ['valor'] },
};

/** The months of income from individuals also hold what was deducted from it and the tax paid on it. */
const PAGOS = ['Deducao', 'CarneLeao'];

/** Since then "99" is what the taxpayer himself calls "Outros". */
const OUTROS_DESDE = 2022;

const valores = ({ tipo, codigo, tipoOcorrencia, ...rendimento }: Registro, exercicio: number) => {
  const soma = somados[tipo];
  const outros = codigo === '99' && exercicio >= OUTROS_DESDE;
  const conta = soma && (outros || !soma.exceto?.includes(codigo)) && !PAGOS.includes(tipoOcorrencia);
  return conta ? soma.campos.map((campo) => rendimento[campo]) : [];
};

/** The income declared for the person stays within the limit. A person not yet saved has none. */
export const validarTipoDependencia31: Palavra = ({ valorDependencia31, $$id }: { valorDependencia31: string; $$id: string }) =>
  seInformado((codigo, { rootObject, currentObject }) => {
    const id = lerPonteiro($$id, currentObject);
    if (codigo !== codigoPaisAvos || !id) {
      return true;
    }
    return itensCom(rootObject['rendimentos'], 'idTerceiro', id)
      .filter(({ rendimentoDe }) => rendimentoDe === 'D')
      .flatMap((rendimento) => valores(rendimento, Number(rootObject['exercicio'])))
      .reduce((total, valor) => total.plus(paraDecimal(valor)), paraDecimal('0'))
      .lessThanOrEqualTo(paraDecimal(valorDependencia31));
  });

const diferencaMinima = 10;

/** The person was born at least ten years before the taxpayer. */
export const validarTipoDependencia31DNtitularDNdependente: Palavra =
  () =>
  (dado, { rootObject }) => {
    const { codigo, dataNascimento } = dado as Registro;
    const nascimento = lerData(dataNascimento);
    const titular = lerData(rootObject['dataNascimento']);
    return (
      codigo !== codigoPaisAvos ||
      nascimento === undefined ||
      titular === undefined ||
      anosEntre(nascimento, titular) >= diferencaMinima || [
        {
          keyword: 'validarTipoDependencia31DNtitularDNdependente',
          message: '',
          data: { customDataPath: '.dependente.dataNascimento' },
        },
      ]
    );
  };
