import { pendenciasDe } from '../../../testes/bundle';
import { documentoDoPagador, RENDIMENTOS_POR_CODIGO } from './codigos-rendimento';

const NUMEROS = { cpf: '195.738.402-60', cnpj: '11.444.777/0001-61' };
const ACEITOS = { cpf: ['cpf'], cnpj: ['cnpj'], cpfCnpj: ['cpf', 'cnpj'], cnpjFundo: ['cnpj'] };
const TODOS = Array.from({ length: 99 }, (_, numero) => String(numero + 1).padStart(2, '0'));

it.each([2018, 2021, 2022, 2023])(
  'takes for each code the payers whom the rules of %i take, and asks for the description that they want',
  (exercicio) => {
    for (const [schema, regras] of Object.entries(RENDIMENTOS_POR_CODIGO)) {
      const tipo = schema.replace('r', 'R');
      const faltas = (codigo: string, numero = '') =>
        pendenciasDe(exercicio, 'rendimentos', [
          { tipo, codigo, rendimentoDe: 'T', valor: '1,00', cpfCnpjFontePagadora: numero, nomeFontePagadora: 'CELIA' },
        ]).join();
      for (const codigo of TODOS.filter((outro) => !faltas(outro).includes('codigo'))) {
        const aceitos = Object.entries(NUMEROS).flatMap(([documento, numero]) =>
          faltas(codigo, numero).includes('cpfCnpjFontePagadora') ? [] : documento,
        );
        const pedido = ACEITOS[documentoDoPagador(codigo, regras)];
        expect([schema, codigo, pedido.filter((documento) => !aceitos.includes(documento))]).toEqual([schema, codigo, []]);
        if (faltas(codigo).includes('cpfCnpjFontePagadora')) {
          expect([schema, codigo, aceitos]).toEqual([schema, codigo, pedido]);
        }
        if (faltas(codigo).includes('descricao')) {
          expect(regras.descritos).toContain(codigo);
        }
      }
    }
  },
);
