import { bancos, bancos2021 } from '../../bancos-functions';
import { type Referencia, resolveDataPath } from '../../json-pointer-functions';
import type { Contexto, Palavra } from '../../tipos';
import { seInformado } from '../se-informado';

/** Where the parts of the account are read, beside its check digit. */
type Partes = Partial<Record<'banco' | 'agencia' | 'conta' | 'operacao' | 'tipoConta' | 'tipoContaCaixa', Referencia>>;

/** The parts that the record holds; a reference that reaches nothing reads nothing. */
function lerPartes(partes: Partes, contexto: Contexto): Record<string, string | undefined> {
  const lidas = Object.entries(partes).map(([parte, referencia]) => [parte, resolveDataPath(referencia, contexto).result]);
  return Object.fromEntries(lidas.filter(([, valor]) => typeof valor === 'string'));
}

const validarConta =
  (regras: typeof bancos, dispensada: (conta: Record<string, string | undefined>) => boolean): Palavra =>
  (partes: Partes) =>
    seInformado((dvConta, contexto) => {
      const lidas = lerPartes(partes, contexto);
      const { banco, agencia = '', conta } = lidas;
      return (
        !banco ||
        !conta ||
        !Object.hasOwn(regras, banco) ||
        dispensada(lidas) ||
        regras[banco]({ ...lidas, agencia, conta, dvConta })
      );
    });

export const validarDvContaBancaria = validarConta(bancos, () => false);

/** Savings accounts of bank 001 and payment accounts have no check digit that we know. */
export const validarDvContaBancaria2021 = validarConta(
  bancos2021,
  ({ banco, tipoConta }) => tipoConta === '3' || (banco === '001' && tipoConta === '2'),
);
