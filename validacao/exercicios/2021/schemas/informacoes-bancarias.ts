/*
 * Checks the bank details for a refund or for paying by direct debit. `regras2021` gets the refund
 * condition from its caller: 2021 passes the bare `IAR` result, 2022 a narrower one. An `IAP`
 * result asks for the debit choice and the quotas, and for the account only together with direct
 * debit. For bank 104 `tipoContaCaixa` then decides whether the operation code is required or
 * prohibited.
 */
import { registro, texto } from '../../../common/schemas/campos';
import { com, quando, sem, todas } from '../../../common/schemas/condicoes';
import { inserir } from '../../../common/schemas/variante';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';
import {
  bancosComAgenciaDeTresDigitos,
  bancosComDvDeUmCaractere,
  debitoAposPrazo,
  dvConta,
  numeroConta,
  temResultado,
} from '../../2018/schemas/informacoes-bancarias';
import { campos2020 } from '../../2020/schemas/informacoes-bancarias';

/**
 * `conta` and `dvConta` follow the spread and so override inherited ones. The check digit also
 * takes `tipoConta` here, a field that the account of an asset lacks. `dataInicioCota` has to be a
 * field because the rule on late debit reads its deadline from the data by `$data`.
 */
export const campos2021: Record<string, Esquema> = {
  ...inserir(campos2020, 'agencia', {
    tipoConta: { type: 'string', enum: ['0', '1', '2', '3'] },
    tipoContaCaixa: { type: 'string', enum: ['0', '1'] },
  }),
  conta: { ...numeroConta(20), validarTamanhoConta: true },
  dvConta: dvConta('validarDvContaBancaria-2021', 'banco', 'tipoContaCaixa', 'operacao', 'agencia', 'tipoConta', 'conta'),
  dataInicioCota: texto(),
};

/**
 * Frees such accounts from two bank limits: with a bank of one-character check digits, a longer
 * `dvConta` breaks the limit under type '1' but not under type '3'. The limit of three branch
 * digits works the same way.
 */
const contaPagamento = { tipoConta: '3' };

/** The rules of 2021 on, with the condition under which a refund goes to an account. */
export const regras2021 = (restituicaoEmConta: Esquema): Caso[] => [
  quando(temResultado('IAP'), { required: ['debitoAutomatico', 'quotas'] }),
  quando(com({ debitoAutomatico: true }), { required: ['quotas'] }),
  quando(todas(temResultado('IAP'), com({ debitoAutomatico: true })), { required: ['banco', 'agencia', 'conta', 'dvConta'] }),
  quando(restituicaoEmConta, { required: ['banco', 'agencia', 'conta', 'tipoConta'] }),
  quando(todas(com({ banco: bancosComDvDeUmCaractere }), sem(contaPagamento)), { properties: { dvConta: { maxLength: 1 } } }),
  quando(todas(com({ banco: bancosComAgenciaDeTresDigitos }), sem(contaPagamento)), {
    properties: { agencia: { maxLength: 3 } },
  }),
  debitoAposPrazo({ $data: './dataInicioCota' }),
  quando(com({ banco: '104', debitoAutomatico: true }), { required: ['tipoContaCaixa'] }),
  quando(com({ banco: '104', tipoConta: ['0', '1', '2'] }), { required: ['tipoContaCaixa'] }),
  quando(todas({ required: ['banco'] }, sem({ banco: '104' })), { prohibited: ['tipoContaCaixa'] }),
  quando(com({ banco: '104', tipoContaCaixa: '0' }), { required: ['operacao'] }),
  quando(com({ banco: '104', tipoContaCaixa: '1' }), { prohibited: ['operacao'] }),
  quando(com({ tipoConta: ['1', '2'] }), { required: ['dvConta'] }),
  quando(com({ debitoAutomatico: true }), { required: ['debitoAutomaticoQuotaUnicaOuPrimeiraQuota'] }),
];

/**
 * An `IAR` result is enough here to require bank, branch, account and account type.
 */
export const informacoesBancarias: Esquemas = {
  'informacoesBancarias-2021': registro(campos2021, { switch: regras2021(temResultado('IAR')) }),
};
