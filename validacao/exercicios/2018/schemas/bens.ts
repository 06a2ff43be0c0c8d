import type { Esquemas } from '../../../common/tipos';

export const bens: Esquemas = {
  'bemContaBancaria-2018': {},
  'bemCpfCnpj-2018': {},
  'bemDireito-2018': {},
  'bemImovel-2018': {},
  'bemMovel-2018': {},
  'dividaOnus-2018': {},
  'dividaOnus.properties-2018': {},
};
