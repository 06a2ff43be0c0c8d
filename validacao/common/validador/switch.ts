import { type CodeKeywordDefinition, type KeywordCxt, Name, _ } from 'ajv';
import { resetErrorsCount } from 'ajv/dist/compile/errors.js';

import type { Caso } from '../tipos';
import { expressao } from './condicao';

/**
 * An ordered list of cases: the first whose `if` holds (or that has none) decides by its `then`; `continue` lets the next be tried.
 * Written as generated code, not as nested `if`s, so that errors keep a short schema path and no wrapper error joins them.
 */
export const definicaoSwitch: CodeKeywordDefinition = {
  keyword: 'switch',
  post: true,
  schemaType: 'array',
  code(cxt: KeywordCxt) {
    const { gen, it, data } = cxt;
    const casos = cxt.schema as Caso[];
    const decidido = gen.let('decidido', false);
    const ehObjeto = gen.const('ehObjeto', _`${data} && typeof ${data} == "object" && !Array.isArray(${data})`);

    const subesquema = (indice: number, membro: 'if' | 'then') => ({
      schema: casos[indice][membro] as object,
      schemaPath: _`${it.schemaPath}.switch[${indice}].${new Name(membro)}`,
      topSchemaRef: it.topSchemaRef,
      errSchemaPath: `${it.errSchemaPath}/switch/${indice}/${membro}`,
    });

    const aplicar = (indice: number) => {
      const { then, continue: continua } = casos[indice];
      if (then === false) {
        cxt.error();
      } else if (then !== true) {
        cxt.subschema(subesquema(indice, 'then'), gen.name('valido'));
      }
      if (!continua) {
        gen.assign(decidido, true);
      }
    };

    casos.forEach((caso, indice) =>
      gen.if(_`!${decidido}`, () => {
        if (caso.if === undefined) {
          aplicar(indice);
          return;
        }
        const simples = expressao(caso.if, data);
        if (simples) {
          // What is no object has no fields that could differ.
          gen.if(_`!${ehObjeto} || ${simples}`, () => aplicar(indice));
          return;
        }
        const vale = gen.name('vale');
        const antes = gen.const('antes', new Name('errors'));
        cxt.subschema({ ...subesquema(indice, 'if'), compositeRule: true, createErrors: false, allErrors: false }, vale);
        resetErrorsCount(gen, antes);
        gen.if(vale, () => aplicar(indice));
      }),
    );
  },
};
