/*
 * Checks that a field emptied in an example declaration stops the delivery with the text of that
 * very field, through the real rules and `impedimento`.
 */
import { expect, it } from 'vitest';

import { exemplo } from '../../../../validacao/exemplos';
import type { Registro } from '../../../../validacao/common/tipos';
import { validate } from '../../../../validacao/validate';
import { impedimento } from './impede-entrega';

// Each deletion reaches a different lookup: plain record, address inside the identification, row
// of a list.
it.each<[string, (declaracao: ReturnType<typeof exemplo>) => unknown, string]>([
  [
    'a block of the record',
    ({ bens }) => delete bens.find((bem: Registro) => bem.dadosComplementares?.banco).dadosComplementares.banco,
    'Escolha o banco da conta.',
  ],
  ['an address', ({ identificacao }) => delete identificacao.enderecoBrasil.cep, 'Informe o CEP.'],
  [
    'a row',
    ({ rendimentos }) =>
      delete rendimentos.find(({ pensaoAlimenticia }: Registro) => pensaoAlimenticia?.length).pensaoAlimenticia[0].idTerceiro,
    'Escolha o alimentando que recebeu a pensão.',
  ],
])('names an empty field of %s as its page does', (_, esvaziar, texto) => {
  const declaracao = exemplo(2023);
  esvaziar(declaracao);
  const erros = validate('declaracao-2023', declaracao)!;
  // Other errors may come along, so the text only has to be among them.
  expect(erros.map((erro) => impedimento(erro as never, 2023))).toContain(texto);
});
