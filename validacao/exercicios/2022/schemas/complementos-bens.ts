import { registro, texto } from '../../../common/schemas/campos';
import { quando } from '../../../common/schemas/condicoes';
import { inserir } from '../../../common/schemas/variante';
import type { Esquemas } from '../../../common/tipos';
import { registroCpfCnpj } from '../../2018/schemas/bem-cpf-cnpj';
import { camposImovel, regrasImovel } from '../../2018/schemas/bem-imovel';
import { registroVeiculo } from '../../2018/schemas/bem-movel';
import { exigir, noBem, noBrasil } from '../../2018/schemas/condicoes-bem';
import { dadosDaConta, regrasConta } from '../../2020/schemas/bem-conta-bancaria';
import { campos2021, regrasCaixa } from '../../2021/schemas/bem-conta-bancaria';

const imovel = camposImovel({ cib: { ...texto(11), format: 'cib', validarCIB: true, ui: { mask: 'S.SSS.SSS-S' } } });
const construcao = ['16'];

const conta = 'bemContaBancaria-2022';
const creditos = ['05'];

/** What the pages by group and code write beside an asset. */
export const complementos: Esquemas = {
  'bemImovel-2022': registro(
    // A building site is registered under a number of twelve digits, with its separators.
    inserir(imovel, 'unidadeArea', { ceiCno: texto(15) }),
    { switch: [...regrasImovel('cib'), quando({ not: noBem({ codigo: construcao }) }, { prohibited: ['ceiCno'] })] },
  ),
  'bemMovel-2022': registroVeiculo({ terrestre: '01', aeronave: '02', embarcacao: '03' }, { required: ['renavam'] }),
  [conta]: registro(inserir(campos2021, 'cnpj', { nome: texto() }), {
    // Banks abroad have neither our codes nor our branches and check digits.
    switch: [quando(noBrasil, exigir(conta, ...dadosDaConta)), ...regrasConta(conta, regrasCaixa(conta))],
  }),
  'bemCpfCnpj-2022': registroCpfCnpj(noBem({ grupoBem: creditos })),
};
