/*
 * Gathers the 2018 schemas of assets and their complements into one table by name, and adds that
 * of debts, which is defined here.
 */
import { moeda, oculto, registro, somente, texto } from '../../../common/schemas/campos';
import type { Esquemas } from '../../../common/tipos';
import { bemContaBancaria } from './bem-conta-bancaria';
import { bemCpfCnpj } from './bem-cpf-cnpj';
import { bemDireito } from './bem-direito';
import { bemImovel } from './bem-imovel';
import { bemMovel } from './bem-movel';

/**
 * Debts have no complement and no country, so no case depends on their code.
 */
const dividaOnus = registro(
  {
    id: texto(),
    tipo: { type: 'string', const: 'DividaOnus' },
    codigo: { type: 'string', enum: ['11', '12', '13', '14', '15', '16'] },
    discriminacao: texto(512),
    situacaoAnoCalendarioAnterior: moeda,
    situacaoAnoCalendario: moeda,
    valorPago: moeda,
    campoEscondido: texto(60),
    dataAtualizacao: oculto(texto()),
  },
  { requerido: ['tipo', 'codigo', 'discriminacao'] },
);

/**
 * The asset schema refers to its complements by these names, so all of them must stay in the
 * table. A repeated key would silently replace the earlier schema.
 */
export const bens: Esquemas = {
  ...bemDireito,
  ...bemImovel,
  ...bemMovel,
  ...bemContaBancaria,
  ...bemCpfCnpj,
  'dividaOnus-2018': dividaOnus,
  'dividaOnus.properties-2018': somente('id', 'tipo', 'codigo', 'discriminacao', 'situacaoAnoCalendario', 'situacaoAnoAnterior'),
};
