import { moeda, oculto, registro, texto } from '../../../common/schemas/campos';
import { acimaDeZero } from '../../../common/schemas/dinheiro';
import type { Esquemas } from '../../../common/tipos';
import { pagamento } from './pagamento';

/** The tax that the taxpayer paid himself during the year: one sum for each declaration. */
const impostoPagoRetido = registro(
  {
    id: texto(),
    tipo: oculto({ type: 'string', const: 'ImpostoPagoRetido', tipoUnicoNaLista: { lista: { $data: '/pagamentos' } } }),
    valorPago: { ...moeda, ...acimaDeZero },
    campoEscondido: texto(60),
    dataAtualizacao: oculto(texto()),
  },
  { required: ['tipo', 'valorPago'] },
);

export const pagamentos: Esquemas = { ...pagamento, 'impostoPagoRetido-2018': impostoPagoRetido };
