/*
 * Describes a donation made within the declaration to a fund for children or for elderly people.
 * Both kinds share the fields and the fund rules, and `tipo` selects the checks on the amount.
 * Those checks compare it with the tax due in the summary, so the summary must be part of the data
 * being validated.
 */
import type { LimitesDoacao } from '../../../common/keywords/doacoes/limites';
import type { Estatuto } from '../../../common/keywords/doacoes/somas';
import { moeda, oculto, registro, texto } from '../../../common/schemas/campos';
import { com, quando, seHouver } from '../../../common/schemas/condicoes';
import type { Esquema } from '../../../common/tipos';
import { acimaDoMinimo, camposFundo, limite, regrasFundo, valorDoado } from '../../2018/schemas/doacoes';
import type { ValoresExercicio } from '../../2018/valores';
import type { EsquemasPorValores } from '../../exercicio';

/**
 * Makes the result of one `tipo` case. `semDescontoSimplificado` is the name of a keyword, so each
 * kind can bring its own check.
 */
function regrasValor(tipoDoacao: Estatuto, semDescontoSimplificado: string, valores: ValoresExercicio): Esquema {
  // The path starts at the root of the data and is read at validation. With a share of 0,03 and
  // tax due of 10.000,00, the limit is 300,00.
  const limites: LimitesDoacao = {
    limite,
    tipoDoacao,
    impostoDevido: { $data: '/resumo/completa/calculoImposto/impostoDevido/impostoDevido' },
    parte: valores.doacaoPorEstatuto,
  };
  // `valorPago` is required here and not in the outer list, so the demand comes with the kind's
  // case. Both limit keywords share one object and so work from the same figures.
  return {
    required: ['valorPago'],
    properties: {
      valorPago: {
        ...acimaDoMinimo(valores),
        valorDoacaoEcaIdosoMaiorQueLimite: limites,
        validarLimiteMaximoPercentualDoacaoEcaIdoso: limites,
        [semDescontoSimplificado]: true,
      },
    },
  };
}

/** Children's funds, and from this year on those of elderly people. */
const doacaoNaDeclaracao = (valores: ValoresExercicio): Esquema =>
  registro(
    {
      id: texto(),
      codigo: {
        type: 'string',
        enum: ['91', '92'],
        options: [
          { label: 'Estatuto da Criança e Adolescente', value: '91' },
          { label: 'Estatuto da Pessoa Idosa', value: '92' },
        ],
      },
      tipo: { type: 'string', enum: ['DoacaoECA', 'DoacaoIdoso'] },
      ...camposFundo,
      cnpjBeneficiario: {
        ...camposFundo['cnpjBeneficiario'],
        valorCNPJUnicoNaLista: { $lista: '/pagamentos', tipo: ['DoacaoECA', 'DoacaoIdoso'] },
      },
      valorDisponivelDoacaoNaDeclaracao: { ...moeda, title: 'Valor Disponível para doação na declaração' },
      valorPago: valorDoado,
      dataAtualizacao: oculto(texto()),
    },
    {
      required: ['codigo', 'tipo', 'tipoFundo', 'cnpjBeneficiario'],
      switch: [
        ...regrasFundo,
        quando(seHouver({ tipo: 'DoacaoECA' }), regrasValor('DoacaoECA', 'validarDoacaoEcaDescontoSimplificado', valores)),
        quando(com({ tipo: 'DoacaoIdoso' }), regrasValor('DoacaoIdoso', 'validarDoacaoIdosoDescontoSimplificado', valores)),
      ],
    },
  );

/**
 * Kept as a function, because the minimum and the share come from the exercise's values.
 */
export const doacoes: EsquemasPorValores = { 'doacaoNaDeclaracao-2020': doacaoNaDeclaracao };
