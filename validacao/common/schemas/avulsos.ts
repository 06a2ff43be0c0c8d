/*
 * Holds the schemas of standalone forms in one table, keyed by schema name. They are built with
 * `registro`, so a member that a form doesn't list is refused. Fields shared with other records
 * come from `campos`, and a form spreads one to add its own rules, as `mudancaPerfil` does with
 * `cpf`. `captcha` and `commonSchema` require nothing, so their fields are checked only when
 * present. In `selecaoTitularDependentePF` the `switch` asks for `idTerceiro` when `rendimentoDe`
 * is "D"; with "T" it may be absent.
 */
import type { Esquemas } from '../tipos';
import { booleano, cpf, data, registro, texto } from './campos';

/**
 * The spread makes a new object, so the added date check stays out of the shared `data` field.
 * Both `login` and `usuarioAcompanharDeclaracao` use this one, and a change here reaches both.
 */
const dataNascimentoTitular = { ...data, validarDataNascimento: true };

/** Settings, captcha, and forms that exist before any declaration is loaded. */
export const avulsos: Esquemas = {
  configurarTextoCompletoResumido: registro(
    { opcaoCompletoResumido: { type: 'string', enum: ['completo', 'resumido'] } },
    { required: ['opcaoCompletoResumido'] },
  ),
  configurarInteresseExterior: registro({ opcaoInteresseExterior: booleano }, { required: ['opcaoInteresseExterior'] }),
  configurarIdadeNaturezaOcupacao: registro(
    { opcaoIdadeNaturezaOcupacao: booleano },
    { required: ['opcaoIdadeNaturezaOcupacao'] },
  ),

  captcha: registro({ respostaCaptcha: texto() }),

  login: registro({ cpf, dataNascimentoTitular, categoria: texto() }, { required: ['cpf', 'dataNascimentoTitular'] }),
  usuarioAcompanharDeclaracao: registro({ cpf, dataNascimentoTitular }, { required: ['cpf', 'dataNascimentoTitular'] }),
  ativarDispositivos: registro(
    {
      cpf,
      nomeDispositivo: { type: 'string', minLength: 8, maxLength: 20 },
      codigoAtivacao: { type: 'string', minLength: 6, maxLength: 6, ui: { mask: '999999' } },
    },
    { required: ['cpf', 'nomeDispositivo', 'codigoAtivacao'] },
  ),
  commonSchema: registro({
    cpf: { type: 'string', maxLength: 14, format: 'cpf', validarCPF: true },
    nitPisPasep: { type: 'string', maxLength: 14, format: 'nit', validarNitPisPasep: true },
    cnpj: { type: 'string', format: 'cnpj', validarCNPJ: true },
    email: { type: 'string', maxLength: 90, format: 'customEmail' },
    nirf: { type: 'string', maxLength: 11, format: 'nirf', validarNIRF: true },
    agencia: texto(),
    conta: texto(),
    dvConta: texto(),
  }),

  selecaoTitularDependentePF: registro(
    {
      rendimentoDe: {
        type: 'string',
        enum: ['T', 'D'],
        options: [
          { label: 'Titular', value: 'T' },
          { label: 'Dependente', value: 'D' },
        ],
      },
      idTerceiro: texto(),
    },
    {
      required: ['rendimentoDe'],
      switch: [{ if: { properties: { rendimentoDe: { const: 'D' } } }, then: { required: ['idTerceiro'] } }],
    },
  ),
  mudancaPerfil: registro(
    {
      cpfAutorizar: { ...cpf, title: 'CPF', cpfDeOutraPessoa: ['cpfAutorizador', 'cpfLogadoQAB'] },
      cpfAutorizador: texto(),
      cpfLogadoQAB: texto(),
    },
    { required: ['cpfAutorizar'] },
  ),
};
