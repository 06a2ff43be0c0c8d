/*
 * Adds the number of a digital process to the 2021 identification and requires it when
 * `naturezaOcupacao` is '62'.
 */
import { texto } from '../../../common/schemas/campos';
import { com, quando } from '../../../common/schemas/condicoes';
import { inserir } from '../../../common/schemas/variante';
import type { Esquemas } from '../../../common/tipos';
import { registroIdentificacao } from '../../2018/schemas/identificacao';
import { campos2021 } from '../../2021/schemas/identificacao';

/**
 * The length counts the separators of the mask: 17 digits, a point, a slash and a hyphen make 20.
 */
const campos2022 = inserir(campos2021, 'nitPisPasep', {
  processoDigital: { ...texto(20), format: 'nup', validarProcessoDigital: true, ui: { mask: '99999.999999/9999-99' } },
});

export const identificacao: Esquemas = {
  'identificacao-2022': registroIdentificacao(campos2022, 'enderecoExterior-2019', {
    switch: [quando(com({ naturezaOcupacao: '62' }), { required: ['processoDigital'] })],
  }),
};
