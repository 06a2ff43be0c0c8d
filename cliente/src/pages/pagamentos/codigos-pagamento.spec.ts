import { pendenciasDe } from '../../../testes/bundle';
import { tipoPagamento } from './codigos-pagamento';

const NUMEROS = { cpf: '195.738.402-60', cnpj: '11.444.777/0001-61' };
const ACEITOS = { cpf: ['cpf'], cnpj: ['cnpj'], cpfCnpj: ['cpf', 'cnpj'], cnpjFundo: ['cnpj'] };
const TODOS = Array.from({ length: 99 }, (_, numero) => String(numero + 1).padStart(2, '0'));

/** A payment with all that the page asks for, and nothing else. */
function preencher(codigo: string, exercicio: number, cpfCnpjBeneficiario = '') {
  const { recebedor, nitEmpregadoDomestico, parcelaNaoDedutivel } = tipoPagamento(codigo, exercicio);
  return {
    tipo: 'Pagamento',
    codigo,
    cpfCnpjBeneficiario,
    ...(recebedor
      ? { despesaRealizadaCom: 'T', nomeBeneficiario: 'CELIA ROCHA' }
      : { despesaRealizadaCom: 'A', idTerceiro: '4' }),
    valorPago: '100,00',
    ...(nitEmpregadoDomestico && { nitEmpregadoDomestico: '127.49301.85-0' }),
    ...(parcelaNaoDedutivel && { parcelaNaoDedutivel: '10,00' }),
  };
}

it.each([2018, 2021, 2022, 2023])(
  'asks for what the rules of %i want of each code, and takes the numbers that they take',
  (exercicio) => {
    const passa = (codigo: string, numero?: string) =>
      pendenciasDe(exercicio, 'pagamentos', [preencher(codigo, exercicio, numero)]).length === 0;
    const conhecidos = TODOS.filter((codigo) => tipoPagamento(codigo, exercicio).codigos.length > 0);
    expect(conhecidos).toEqual(
      TODOS.filter((codigo) => passa(codigo) || passa(codigo, NUMEROS.cpf) || passa(codigo, NUMEROS.cnpj)),
    );
    for (const codigo of conhecidos) {
      const { documento } = tipoPagamento(codigo, exercicio);
      const aceitos = Object.entries(NUMEROS).flatMap(([tipo, numero]) => (passa(codigo, numero) ? tipo : []));
      expect([codigo, documento ? aceitos : passa(codigo)]).toEqual([codigo, documento ? ACEITOS[documento] : true]);
    }
  },
);
