import { registro, texto } from '../../../common/schemas/campos';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { regras } from '../../2018/schemas/informacoes-bancarias';
import { campos2019, regrasOperacao, tamanhoConta2019 } from '../../2019/schemas/informacoes-bancarias';

/** The page's choice among the accounts found in the assets: no value of the declaration. */
export const campos2020: Record<string, Esquema> = { bancoBensDireitos: texto(), ...campos2019 };

const tamanhoConta = { ...tamanhoConta2019, '047': 10, '104': 10, '389': 10 };

export const informacoesBancarias: Esquemas = {
  'informacoesBancarias-2020': registro(campos2020, { switch: [...regras('10/06/', tamanhoConta), ...regrasOperacao] }),
};
