/*
 * Holds the regular expressions that tell whether a text is written as its field demands, anchored
 * at both ends so that nothing may stand around the match.
 */
import type { Formatos } from './tipos';

/**
 * The whole group is optional, so an empty text passes, in `cpfCnpj` too. The anchors travel with
 * `source` and keep both alternatives there whole.
 */
const cpf = /^([0-9]{3}\.?[0-9]{3}\.?[0-9]{3}-?[0-9]{2})?$/;
const cnpj = /^[0-9]{2}\.?[0-9]{3}\.?[0-9]{3}\/?[0-9]{4}-?[0-9]{2}$/;

/** The written shape of texts. Check digits and real dates are the job of keywords on the same field. */
export const formats = {
  data: /^[0-9]{2}\/[0-9]{2}\/[0-9]{4}$/,
  numeroRecibo: /^[0-9]{12}$/,
  cpf,
  cnpj,
  cpfCnpj: new RegExp(`${cpf.source}|${cnpj.source}`),
  valorMonetario: /^-?[0-9]{1,3}(?:\.[0-9]{3})*,[0-9]{2}$/,
  valorSemSinal: /^[0-9]{1,3}(?:\.[0-9]{3})*,[0-9]{2}$/,
  nit: /^[0-9]{3}\.[0-9]{5}\.[0-9]{2}-[0-9]{1}$/,
  customEmail:
    /^[0-9a-zA-Z]{1}[_.-]?[0-9a-zA-Z]([_.-]?[0-9a-zA-Z])*@[0-9a-zA-Z]{1}[_.-]?[0-9a-zA-Z]([_.-]?[0-9a-zA-Z])*(\.){1}[a-zA-Z]{2,4}$/,
  area: /^-?[0-9]{1,3}(?:\.[0-9]{3})*,[0-9]{1}$/,
  nirf: /^[0-9]{1}\.?[0-9]{3}\.?[0-9]{3}-?[0-9]{1}$/,
  renavam: /^([0-9]{9,11})$/,
  numeroMeses: /^[0-9]{1,3},[0-9]{1}$/,
  cib: /^[0-9A-Za-z]{1}\.?[0-9A-Za-z]{3}\.?[0-9A-Za-z]{3}-?[0-9A-Za-z]{1}$/,
  nup: /^[0-9]{5}\.[0-9]{6}\/[0-9]{4}-[0-9]{2}$/,
} satisfies Formatos;
