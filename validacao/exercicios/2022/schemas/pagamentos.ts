/*
 * Builds the 2022 payment record, with a description added and one code moved from `aPessoa` to
 * `aQualquer`.
 */
import { texto } from '../../../common/schemas/campos';
import { inserir } from '../../../common/schemas/variante';
import type { Esquemas } from '../../../common/tipos';
import { type CodigosPagamento, camposPagamento, codigos2018, registroPagamento } from '../../2018/schemas/pagamento';

/**
 * It has to leave one list as well as enter the other, or it would still count as a payment to a
 * person.
 */
const arrendamentoRural = '76';

/** The land may be a company's too. */
const codigos: CodigosPagamento = {
  ...codigos2018,
  aPessoa: codigos2018.aPessoa.filter((codigo) => codigo !== arrendamentoRural),
  aQualquer: [...codigos2018.aQualquer, arrendamentoRural],
};

export const pagamentos: Esquemas = {
  'pagamento-2022': registroPagamento(inserir(camposPagamento(codigos), 'valorEFPC', { descricao: texto(512) }), codigos),
};
