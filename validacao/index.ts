import type { ValidateFunction } from 'ajv';

import { comId, criarVerificacao } from './common/load-functions';
import { gerais } from './common/validador/gerais';
import { criarValidate, validatorOptions } from './common/validador/validate';
import type { Esquemas } from './common/tipos';
import { valoresPorExercicio } from './exercicios';
import { modulos } from './modulos';

const juntar = (membro: 'schemas' | 'keywords' | 'formats') => Object.assign({}, ...modulos.map((modulo) => modulo[membro]));
const [schemas, keywords, formats] = [juntar('schemas'), { ...juntar('keywords'), ...gerais }, juntar('formats')];

/** The compiled rules by the name of their schema. The script of an exercise adds its own. */
const regras: Record<string, ValidateFunction> = {};

/** What the client reads after the script has run; running it again replaces all three. */
Object.assign(globalThis, {
  Vigilo: {
    registry: { schemas, keywords, formats },
    valores: valoresPorExercicio,
    validatorOptions,
    regras,
    verificacao: (palavra: string, valor: unknown, id?: string) => criarVerificacao(keywords[palavra], valor, id),
  },
  schemaValidator: {
    schemas: Object.fromEntries(
      Object.entries(schemas as Esquemas).map(([nome, esquema]) => [nome, { schema: comId(nome, esquema) }]),
    ),
  },
  validate: criarValidate((nome) => regras[nome]),
});
