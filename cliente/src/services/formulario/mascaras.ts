import { AbstractControl } from '@angular/forms';

import { ControleCampo } from '@services/validacao/controles';
import { Mascara, PropriedadeEsquema } from '@services/validacao/esquema';

/** Changes how a field is typed while its page is open. */
export function alterarEsquema(controle: AbstractControl, mudanca: PropriedadeEsquema): void {
  Object.assign((controle as ControleCampo).jsonSchemaProperty, mudanca);
}

const CPF = '999.999.999-99';
const CNPJ = '99.999.999/9999-99';
const CPF_CNPJ: Mascara = [
  { format: 'cpf', maxLength: 14, value: CPF },
  { format: 'cnpj', maxLength: 18, value: CNPJ },
];

/** Whose number a field takes. */
export type Documento = 'cnpj' | 'cnpjFundo' | 'cpf' | 'cpfCnpj';

export const NOMES_DOCUMENTO: Record<Documento, string> = { cnpj: 'CNPJ', cnpjFundo: 'CNPJ', cpf: 'CPF', cpfCnpj: 'CPF/CNPJ' };

const ESQUEMAS: Record<Documento, PropriedadeEsquema> = {
  cnpj: { format: 'cnpj', ui: { mask: CNPJ } },
  cnpjFundo: { format: 'cnpj', ui: { mask: CNPJ } },
  cpf: { format: 'cpf', ui: { mask: CPF } },
  cpfCnpj: { format: 'tel', maxLength: 18, ui: { mask: CPF_CNPJ } },
};

/** Takes the place of what the schema itself says about it. Without a document any text can be typed. */
export function esquemaDoDocumento(documento?: Documento): PropriedadeEsquema {
  return { format: undefined, ui: undefined, dynamicLabel: undefined, ...(documento && ESQUEMAS[documento]) };
}

/** The document that a record's code asks for, by a table of codes; nothing when it asks for none. */
export function documentoDoCodigo(codigo: string, codigos: Partial<Record<Documento, readonly string[]>>): Documento | undefined {
  return (Object.keys(codigos) as Documento[]).find((documento) => codigos[documento]?.includes(codigo));
}
