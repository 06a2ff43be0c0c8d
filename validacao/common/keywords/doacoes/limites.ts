import { Decimal } from 'decimal.js';

import { paraDecimal } from '../../common-functions';
import { type Referencia, resolveDataPath } from '../../json-pointer-functions';
import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';
import { type Estatuto, outras, totais } from './somas';

/** With the other donations to these statutes' funds the amount stays within what the summary leaves for them. */
export const valorDisponivel =
  (...tipos: Estatuto[]): Palavra =>
  ({ limite }: { limite: Referencia }) =>
    seInformado((valor, contexto) => {
      const disponivel = resolveDataPath(limite, contexto).result;
      return !disponivel || outras(tipos, contexto).plus(paraDecimal(valor)).lessThanOrEqualTo(paraDecimal(disponivel));
    });

const textos: Record<Estatuto, string> = {
  DoacaoECA: 'O Valor disponível para doação ao ECA não pode ultrapassar o valor de R$ ',
  DoacaoIdoso: 'O Valor disponível para doação ao estatuto do idoso não pode ultrapassar o valor de R$ ',
};

const emReais = new Intl.NumberFormat('pt-BR', { maximumFractionDigits: 2 });

interface PartePorEstatuto {
  impostoDevido: Referencia;
  tipoDoacao: Estatuto;
  /** Share of the tax due. */
  parte: string;
}

/** Each statute's donations stay within a share of the tax due. The text tells what is left of it beside the saved ones. */
export const validarLimiteMaximoPercentualDoacaoEcaIdoso: Palavra = ({ impostoDevido, tipoDoacao, parte }: PartePorEstatuto) =>
  seInformado((_valor, contexto) => {
    const imposto = paraDecimal(resolveDataPath(impostoDevido, contexto).result);
    const limite = imposto.times(paraDecimal(parte));
    const { todas, salvas } = totais(tipoDoacao, contexto);
    // Less than a cent too much would read as "-0".
    const resto = limite.minus(salvas).toDecimalPlaces(2, Decimal.ROUND_DOWN).plus(0);
    return (
      !imposto.greaterThan(0) ||
      todas.lessThanOrEqualTo(limite) || [
        {
          keyword: `validarLimiteMaximoPercentual${tipoDoacao}`,
          usarMensagemValidacao: true,
          message: textos[tipoDoacao] + emReais.format(resto.toNumber()),
          data: {
            customDataPath: contexto.dataPath,
            schemaPath: `doacaoNaDeclaracao/${contexto.propertyName}/validarLimiteMaximoPercentualDoacaoEcaIdoso`,
          },
        },
      ]
    );
  });
