import { registro, texto } from '../../../common/schemas/campos';
import type { Esquema } from '../../../common/tipos';
import { regras } from '../../2018/schemas/informacoes-bancarias';
import { campos2019, regrasOperacao } from '../../2019/schemas/informacoes-bancarias';
import type { EsquemasPorValores } from '../../exercicio';

/** The page's choice among the accounts found in the assets: no value of the declaration. */
export const campos2020: Record<string, Esquema> = { bancoBensDireitos: texto(), ...campos2019 };

export const informacoesBancarias: EsquemasPorValores = {
  'informacoesBancarias-2020': (valores) => registro(campos2020, { switch: [...regras(valores), ...regrasOperacao] }),
};
