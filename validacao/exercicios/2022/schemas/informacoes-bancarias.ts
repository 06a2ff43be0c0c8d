import { registro } from '../../../common/schemas/campos';
import { sem, todas } from '../../../common/schemas/condicoes';
import type { Esquemas } from '../../../common/tipos';
import { temResultado } from '../../2018/schemas/informacoes-bancarias';
import { campos2021, regras2021 } from '../../2021/schemas/informacoes-bancarias';

const pix = '4';

/** A refund by Pix goes to the taxpayer's CPF: it needs no account. */
export const informacoesBancarias: Esquemas = {
  'informacoesBancarias-2022': registro(
    { ...campos2021, tipoConta: { type: 'string', enum: ['0', '1', '2', '3', pix] } },
    { switch: regras2021(todas(temResultado('IAR'), sem({ tipoConta: pix }))) },
  ),
};
