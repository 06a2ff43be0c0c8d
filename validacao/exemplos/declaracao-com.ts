import { Modulo11Caso, calcularModulo11 } from '../common/modulo-functions';
import type { Registro } from '../common/tipos';
import { exemplo } from '.';

/** A declaration holds one of these, or one for each fund. */
const unicos = ['Conjuge', 'ImpostoPagoRetido', 'DoacaoECA', 'DoacaoIdoso'];

const listas = ['terceiros', 'rendimentos', 'pagamentos', 'bens', 'rendaVariavel'];

/** The n-th valid CPF: persons who differ in nothing else must not share one. */
export function cpf(n: number): string {
  const digito = (numero: string) =>
    numero + calcularModulo11(numero, Modulo11Caso.CASO_DOIS, undefined, [2, 3, 4, 5, 6, 7, 8, 9, 10, 11]);
  return digito(digito(String(100000000 + n)));
}

/** The sample declaration with its records repeated until there are that many, each kind as often as the others. */
export function declaracaoCom(total: number): Registro {
  const declaracao = exemplo(2022);
  const modelos = listas.flatMap((lista) => (declaracao[lista] as Registro[]).map((registro) => ({ lista, registro })));
  const repetidos = modelos.filter(({ registro }) => !unicos.includes(registro['tipo']));
  for (let n = modelos.length; n < total; n++) {
    const { lista, registro } = repetidos[n % repetidos.length];
    declaracao[lista].push({ ...registro, id: `n${n}`, ...(lista === 'terceiros' && { cpf: cpf(n) }) });
  }
  return declaracao;
}
