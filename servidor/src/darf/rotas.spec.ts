/*
 * Checks that donations stay distinct from the list of forms to the barcode, by storing one
 * delivery with four donations and reading it back through the routes. They are asked for by `id`
 * and, as older clients do, by fund and amount.
 */
import { expect, it } from 'vitest';

import { exemplo } from '../../../validacao/exemplos';
import { CPF, ServidorDeTeste } from '../../testes/servidor-de-teste';
import { Armazem } from '../armazem/armazem';
import type { Entrega } from '../armazem/documento-exercicio';

it('gives each donation a form and a barcode of its own, also to one fund and of one amount', async () => {
  const servidor = await ServidorDeTeste.abrir('2018-04-10');
  const [nacional, estadual] = ['32.100.200/0001-02', '38.100.200/0001-99'];
  const pagamentos = [
    { id: 'a', cnpjBeneficiario: nacional, valorPago: '100,00' },
    { id: 'b', cnpjBeneficiario: nacional, valorPago: '250,00' },
    { id: 'c', cnpjBeneficiario: nacional, valorPago: '100,00' },
    { id: 'd', cnpjBeneficiario: estadual, valorPago: '100,00' },
  ].map((doacao) => ({ tipo: 'DoacaoECA', ...doacao }));
  const declaracao = { ...exemplo(2018), resumo: undefined, exercicio: 2018, pagamentos };
  await new Armazem(servidor.pasta).alterarExercicio(CPF, 2018, (documento) => {
    documento.entregas = [{ declaracao, recibo: '123456789091', dataHora: '2018-04-10T12:00:00Z' } as unknown as Entrega];
  });
  const pedir = await servidor.entrar({ exercicio: 2018 });
  const linha = async (parametros: object) => {
    const consulta = new URLSearchParams(parametros as Record<string, string>);
    const { corpo } = await pedir('GET', `salvar-recuperar/codBarras/${CPF}/2018/eca?${consulta}`);
    // Without the check digits after the hyphens, the four fields join into the 44 digits of the
    // code.
    return Object.values<string>(corpo).join('').replaceAll(/-\d/g, '');
  };
  // Digits 4 to 14, counted from 0, are the amount: 100,00 stands there as 00000010000.
  const centavos = (codigo: string) => Number(codigo.slice(4, 15));

  const { darfsECA } = (await pedir('GET', `salvar-recuperar/darfs/${CPF}/2018`)).corpo;
  const linhas: string[] = [];
  for (const { idDoacao, valor, numeroReferencia } of darfsECA) {
    linhas.push(await linha({ idDoacao }));
    expect(centavos(await linha({ cnpjFundo: numeroReferencia, valorDarf: valor }))).toBe(valor * 100);
  }
  expect(linhas.map(centavos)).toEqual([100_00, 250_00, 100_00, 100_00]);
  // Donations a, c and d have one amount, and the code holds no fund, so the form's number at its
  // end is what tells them apart.
  expect(new Set(linhas).size).toBe(4);
  // The due date 30/04/2018 turned round, then the revenue code 5330.
  expect(linhas[0].slice(19, 31)).toBe('201804305330');
  await servidor.fechar();
});
