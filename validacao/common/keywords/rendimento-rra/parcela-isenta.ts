import { convertFromMoneyStringToNumber, paraDecimal } from '../../common-functions';
import { type Referencia, resolveDataPath } from '../../json-pointer-functions';
import { itensCom } from '../../listas';
import { somasDe } from '../../somas';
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
    const nascimento = idTerceiro ? dependente?.['dataNascimento'] : resolveDataPath(dataNascimento, contexto).result;
    const anos = idadeNoAnoCalendario(nascimento, resolveDataPath(exercicio, contexto).result) ?? Infinity;
    const keyword = idTerceiro ? 'validarIdadeDependenteParcelaIsenta65Anos' : 'validarIdadeParcelaIsenta65Anos';
    return anos >= idade || !paraDecimal(parcela).greaterThan(0) || [erro(keyword, contexto)];
  });

/** Exempt parts that join the year's other income, by month: of everybody, and of each dependant. */
const parcelasDoMes = somasDe(({ tipo, opcaoTributacao, mes, idTerceiro, parcelaIsenta }) =>
  tipo === 'RendimentoRRA' && opcaoTributacao === 'A'
    ? [{ valor: parcelaIsenta, somas: idTerceiro ? [mes, `${mes} ${idTerceiro}`] : [mes] }]
    : [],
);

/** The exempt parts of a month stay within its limit: a dependant's own, or with the taxpayer's those of everybody. */
export const validarValorMensalParcelaIsenta65: Palavra = ({ valor }: { valor: string }) => {
  const limite = paraDecimal(valor);
  const texto = new Intl.NumberFormat('pt-BR', { maximumFractionDigits: 2 }).format(convertFromMoneyStringToNumber(valor)!);
  return seInformado((_parcela, contexto) => {
    const { mes, idTerceiro } = contexto.currentObject;
    const soma = parcelasDoMes(contexto.rootObject['rendimentos']).de(idTerceiro ? `${mes} ${idTerceiro}` : mes);
    const keyword = idTerceiro ? 'validarValorMensalDependenteParcelaIsenta65Anos' : 'validarValorMensalParcelaIsenta65';
    return (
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
