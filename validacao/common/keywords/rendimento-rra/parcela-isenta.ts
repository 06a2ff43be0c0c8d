/*
 * Checks the exempt part of accumulated income by the person's age and by the month's sum. Both
 * checks go through `seInformado`, so an empty part passes, and both pick the error's keyword by
 * whether `idTerceiro` is set. The monthly check reads its sums from `parcelasDoMes`, which is
 * keyed by month and person.
 */
import { convertFromMoneyStringToNumber, paraDecimal } from '../../common-functions';
import { type Referencia, resolveDataPath } from '../../json-pointer-functions';
import { itensCom } from '../../listas';
import { pessoaDe, somasDe } from '../../somas';
import type { Contexto, ErroPalavra, Palavra } from '../../tipos';
import { idadeNoAnoCalendario } from '../geral/idades';
import { seInformado } from '../se-informado';

const erro = (keyword: string, { dataPath }: Contexto): ErroPalavra => ({
  keyword,
  message: '',
  data: { customDataPath: dataPath, schemaPath: `rendimentoRRA/parcelaIsenta/${keyword}` },
});

interface Idade {
  idade: number;
  exercicio: Referencia;
  dataNascimento: Referencia;
}

/** Part of what a person gets is exempt from that age on, which counts at the end of the calendar year. An unknown age passes. */
export const validarIdadeParcelaIsenta65Anos: Palavra = ({ idade, exercicio, dataNascimento }: Idade) =>
  seInformado((parcela, contexto) => {
    const { idTerceiro } = contexto.currentObject;
    const dependente = itensCom(contexto.rootObject['terceiros'], 'id', idTerceiro).find(({ tipo }) => tipo === 'Dependente');
    // With `idTerceiro` set, only the dependant's date counts: a dependant who isn't found gives
    // no date, and the taxpayer's is not used instead.
    const nascimento = idTerceiro ? dependente?.['dataNascimento'] : resolveDataPath(dataNascimento, contexto).result;
    const anos = idadeNoAnoCalendario(nascimento, resolveDataPath(exercicio, contexto).result) ?? Infinity;
    const keyword = idTerceiro ? 'validarIdadeDependenteParcelaIsenta65Anos' : 'validarIdadeParcelaIsenta65Anos';
    // With a limit of 65, a person of 64 fails only on a part above zero.
    return anos >= idade || !paraDecimal(parcela).greaterThan(0) || [erro(keyword, contexto)];
  });

/** Each person's exempt parts that join the year's other income, by month. */
const parcelasDoMes = somasDe((registro) => {
  const { tipo, opcaoTributacao, mes, parcelaIsenta } = registro;
  return tipo === 'RendimentoRRA' && opcaoTributacao === 'A'
    ? [{ valor: parcelaIsenta, somas: [`${mes} ${pessoaDe(registro)}`] }]
    : [];
});

/** A person's exempt parts of a month stay within its limit. */
export const validarValorMensalParcelaIsenta65: Palavra = ({ valor }: { valor: string }) => {
  const limite = paraDecimal(valor);
  // Made once for each keyword value, not at each check. Only the maximum of decimals is set, so
  // 2000 reads "2.000" and 1903.98 reads "1.903,98".
  const texto = new Intl.NumberFormat('pt-BR', { maximumFractionDigits: 2 }).format(convertFromMoneyStringToNumber(valor)!);
  return seInformado((parcela, contexto) => {
    const { mes, idTerceiro } = contexto.currentObject;
    const soma = parcelasDoMes(contexto.rootObject['rendimentos']).de(`${mes} ${pessoaDe(contexto.currentObject)}`);
    const keyword = idTerceiro ? 'validarValorMensalDependenteParcelaIsenta65Anos' : 'validarValorMensalParcelaIsenta65';
    // A zero part passes even in a month over the limit, so the error falls on records that add to
    // the sum.
    return (
      paraDecimal(parcela).isZero() ||
      soma.lessThanOrEqualTo(limite) || [
        {
          ...erro(keyword, contexto),
          usarMensagemValidacao: true,
          message: `Valores mensais que excederem a R$ ${texto} devem ser totalizados e informados em Rendimentos recebidos.`,
        },
      ]
    );
  });
};
