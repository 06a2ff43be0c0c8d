import { pessoa } from '../../../common/schemas/campos';
import { com, quando } from '../../../common/schemas/condicoes';
import type { Caso, Esquema } from '../../../common/tipos';

/** What the records of income have in common: whose it is, and who paid it. */

export const beneficiario: Record<string, Esquema> = {
  rendimentoDe: { type: 'string', enum: ['T', 'D'] },
  idTerceiro: pessoa,
};

export const exigirDependente: Caso = quando(com({ rendimentoDe: 'D' }), { required: ['idTerceiro'] });

export const pagador = (regra: Esquema): Esquema => ({ properties: { cpfCnpjFontePagadora: regra } });

/** Conditions on the payer's number. A record without one meets both. */
export const pagadorPessoa = pagador({ format: 'cpf' });
export const pagadorEmpresa = pagador({ format: 'cnpj' });

const naoEhDaFamilia = (filtro: object): Esquema => ({
  diferenteDe: { nomeCampo: 'cpf', lista: { $data: '/terceiros' }, filtro },
});

export const diferenteDosDependentes = naoEhDaFamilia({ tipo: 'Dependente' });
export const diferenteDoBeneficiario = naoEhDaFamilia({ id: { $data: './idTerceiro' } });
