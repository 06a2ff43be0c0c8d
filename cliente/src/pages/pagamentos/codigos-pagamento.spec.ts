/*
 * Checks the page's tables of payment and donation codes against the validation rules of each
 * exercise. Records are built from what the tables say is asked for, then run through
 * `pendenciasDe`; no pending items means accepted. A table that asks for too little, or for the
 * wrong kind of number, makes a test fail.
 */
import { exercicios, pendenciasDe } from '../../../testes/bundle';
import { CODIGOS, numerosAceitos, NUMEROS_DO_DOCUMENTO } from '../../../testes/codigos';
import { documentoDaDoacao, tipoPagamento } from './codigos-pagamento';

/** A payment with all that the page asks for, and nothing else. */
function preencher(codigo: string, exercicio: number, cpfCnpjBeneficiario = '') {
  // The fields follow the table's row: a row without `recebedor` gets a chosen person instead of a
  // name. Spreading an undefined flag adds nothing.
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

describe.each(exercicios)('in %i', (exercicio) => {
  const aceito = (registro: object) => pendenciasDe(exercicio, 'pagamentos', [registro]).length === 0;
  // Such a bare record has other things missing too, so just the complaint about the code itself
  // is looked for.
  const existe = (codigo: string) =>
    !pendenciasDe(exercicio, 'pagamentos', [{ tipo: 'Pagamento', codigo }]).includes('codigo: enum');

  it('asks of each payment for what the rules want, and takes the numbers that they take', () => {
    for (const codigo of CODIGOS.filter(existe)) {
      const { codigos, documento } = tipoPagamento(codigo, exercicio);
      const passa = (numero?: string) => aceito(preencher(codigo, exercicio, numero));
      // The fallback for unknown codes has an empty `codigos`, so a code missing from the table
      // fails here.
      expect(codigos).toContain(codigo);
      if (documento) {
        // The code is put on both sides so that a failure names it.
        expect([codigo, NUMEROS_DO_DOCUMENTO[documento]]).toEqual([codigo, numerosAceitos(passa)]);
        // Without a number the rules say what is missing (`faltas`). Only of "other" payments the payee may have none.
        expect({ codigo, passaSemNumero: passa() }).toEqual({ codigo, passaSemNumero: codigo === '99' });
      } else {
        expect([codigo, passa()]).toEqual([codigo, true]);
      }
    }
  });

  it('takes of each donation the numbers that the rules take', () => {
    const doacao = { tipo: 'Doacao', nomeBeneficiario: 'MUSEU', valorPago: '10,00' };
    // Codes that aren't donations are tried as well: they have no document, so the rules must
    // accept no number for them.
    for (const codigo of CODIGOS) {
      const numeros = numerosAceitos((cpfCnpjBeneficiario) => aceito({ ...doacao, codigo, cpfCnpjBeneficiario }));
      expect([codigo, NUMEROS_DO_DOCUMENTO[documentoDaDoacao(codigo)!] ?? []]).toEqual([codigo, numeros]);
    }
  });
});
