import { AbstractControl } from '@angular/forms';

import { ControleCampo } from '@services/validacao/controles';
import { Mascara, PropriedadeEsquema } from '@services/validacao/esquema';

import { Campo } from './campo';

/** Changes how a field is typed while its page is open. */
export function alterarEsquema(controle: AbstractControl, mudanca: PropriedadeEsquema): void {
  Object.assign((controle as ControleCampo).jsonSchemaProperty, mudanca);
  controle.updateValueAndValidity({ onlySelf: true, emitEvent: false });
}

const CPF = '999.999.999-99';
const CNPJ = '99.999.999/9999-99';
const CPF_CNPJ: Mascara = [
  { format: 'cpf', maxLength: 14, value: CPF },
  { format: 'cnpj', maxLength: 18, value: CNPJ },
];

/** Which codes of a record ask for a company, a person, or either. */
export type CodigosPorDocumento = Partial<Record<'cnpj' | 'cnpjFundo' | 'cpf' | 'cpfCnpj', string[]>>;

const POR_DOCUMENTO: Record<keyof CodigosPorDocumento, { tipo: string; esquema: PropriedadeEsquema }> = {
  cnpj: { tipo: 'cnpj', esquema: { format: 'cnpj', ui: { mask: CNPJ } } },
  cnpjFundo: { tipo: 'cnpj', esquema: { format: 'cnpj', ui: { mask: CNPJ } } },
  cpf: { tipo: 'cpf', esquema: { format: 'cpf', ui: { mask: CPF } } },
  cpfCnpj: { tipo: 'tel', esquema: { format: 'tel', maxLength: 18, ui: { mask: CPF_CNPJ } } },
};

/** Gives the field of a counterpart the mask that the record's code asks for; tells whether the code asks for one. */
export function aplicarMascaraPorCodigo(
  codigo: string,
  codigos: CodigosPorDocumento,
  controle: AbstractControl,
  campo: Campo,
): boolean {
  const documento = (Object.keys(POR_DOCUMENTO) as (keyof CodigosPorDocumento)[]).find((nome) => codigos[nome]?.includes(codigo));
  const { tipo, esquema } = documento ? POR_DOCUMENTO[documento] : { tipo: 'tel', esquema: {} };
  campo.tipo = tipo;
  alterarEsquema(controle, { format: undefined, ui: undefined, ...esquema });
  return documento !== undefined;
}
