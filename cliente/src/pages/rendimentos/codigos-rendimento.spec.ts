/*
 * Checks the code table against the validation rules of each year. Every code is tried with
 * different payer numbers, and the pending fields that come back show what the rules accept or
 * require.
 */
import { exercicios, pendenciasDe } from '../../../testes/bundle';
import { CODIGOS, numerosAceitos, NUMEROS_DO_DOCUMENTO } from '../../../testes/codigos';
import { documentoDoPagador, RENDIMENTOS_POR_CODIGO } from './codigos-rendimento';

it.each(exercicios)(
  'takes for each code the payers whom the rules of %i take, and asks for the description that they want',
  (exercicio) => {
    for (const [schema, regras] of Object.entries(RENDIMENTOS_POR_CODIGO)) {
      // Only the first "r" changes: 'rendimentoIsento' becomes 'RendimentoIsento'.
      const tipo = schema.replace('r', 'R');
      const faltas = (codigo: string, numero = '') =>
        pendenciasDe(exercicio, 'rendimentos', [
          { tipo, codigo, rendimentoDe: 'T', valor: '1,00', cpfCnpjFontePagadora: numero, nomeFontePagadora: 'CELIA' },
        ]).join();
      // Leaves out codes that the year's rules reject.
      for (const codigo of CODIGOS.filter((outro) => !faltas(outro).includes('codigo'))) {
        const aceitos = numerosAceitos((numero) => !faltas(codigo, numero).includes('cpfCnpjFontePagadora'));
        const pedido = NUMEROS_DO_DOCUMENTO[documentoDoPagador(codigo, regras)];
        // Whatever the page asks for must be accepted.
        expect([schema, codigo, pedido.filter((documento) => !aceitos.includes(documento))]).toEqual([schema, codigo, []]);
        if (faltas(codigo).includes('cpfCnpjFontePagadora')) {
          // Where the payer is mandatory, the page must also offer every accepted kind.
          expect([schema, codigo, aceitos]).toEqual([schema, codigo, pedido]);
        }
        if (faltas(codigo).includes('descricao')) {
          expect(regras.descritos).toContain(codigo);
        }
      }
    }
  },
);
