import { type Code, type Name, _, stringify } from 'ajv';
import { and, getProperty, not, or } from 'ajv/dist/compile/codegen/index.js';

import type { Esquema } from '../tipos';

type Traducao = (valor: unknown, objeto: Name) => Code | undefined;

/** All parts as one expression; nothing when one of them has none. */
function juntar(operador: typeof and, partes: (Code | undefined)[]): Code | undefined {
  return partes.every((parte) => parte !== undefined) ? operador(...partes) : undefined;
}

function varias(operador: typeof and): Traducao {
  return (esquemas, objeto) => {
    const partes = (esquemas as Esquema[]).map((esquema) => expressao(esquema, objeto));
    return juntar(operador, partes);
  };
}

const valorDe: Record<string, (campo: Code, valor: unknown) => Code> = {
  const: (campo, valor) => _`${campo} === ${stringify(valor)}`,
  enum: (campo, valores) => or(...(valores as unknown[]).map((valor) => _`${campo} === ${stringify(valor)}`)),
};

const regras: Record<string, Traducao> = {
  required: (nomes, objeto) => and(...(nomes as string[]).map((nome) => _`${objeto}${getProperty(nome)} !== undefined`)),
  properties: (campos, objeto) =>
    juntar(
      and,
      Object.entries(campos as Record<string, Esquema>).map(([nome, esquema]) => {
        const campo = _`${objeto}${getProperty(nome)}`;
        const [[regra, valor], ...outras] = Object.entries(esquema);
        return outras.length === 0 && regra in valorDe ? or(_`${campo} === undefined`, valorDe[regra](campo, valor)) : undefined;
      }),
    ),
  not: (esquema, objeto) => {
    const condicao = expressao(esquema as Esquema, objeto);
    return condicao && not(condicao);
  },
  allOf: varias(and),
  anyOf: varias(or),
};

/**
 * A condition on the values of an object's fields as one expression, which is much less to compile and to run than a schema.
 * Nothing when the condition asks for anything else.
 */
export function expressao(condicao: Esquema, objeto: Name): Code | undefined {
  return juntar(
    and,
    Object.entries(condicao).map(([regra, valor]) => regras[regra]?.(valor, objeto)),
  );
}
