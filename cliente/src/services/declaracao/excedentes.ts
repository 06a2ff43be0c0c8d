import { lerDinheiro } from '@services/texto/dinheiro';

import { Registro } from './declaracao';
import { lerMarca, MARCA, marcar } from './marca';
import { dinheiroDe, mesmaPessoa } from './parcela-isenta';

/** What has passed on to an income, and from which exempt one: none where nothing of that was exempt. */
interface Origem {
  passou: Registro;
  idIsento: string;
}

/** An income that already holds an excess. */
export interface Excedente {
  registro: Registro;
  /** And nothing else. */
  inteiro: boolean;
}

/** An income's amounts, for a sentence. */
export const quantiaDe = ({ rendimentoRecebidoPJ, decimoTerceiroSalario }: Registro): string =>
  [
    [rendimentoRecebidoPJ, ''],
    [decimoTerceiroSalario, ' de 13º salário'],
  ]
    .filter(([valor]) => !lerDinheiro(valor as string).isZero())
    .map(([valor, deQue]) => `R$ ${valor}${deQue}`)
    .join(' e ') || 'R$ 0,00';

/** For the income that takes in what has passed the exempt part of a pension. */
export const marcaDoExcedente = ({ rendimentoRecebidoPJ, decimoTerceiroSalario }: Registro, idIsento = ''): Registro => ({
  [MARCA]: marcar([rendimentoRecebidoPJ, decimoTerceiroSalario, idIsento]),
});

function origemDe(registro: Registro): Origem | undefined {
  const [rendimentoRecebidoPJ, decimoTerceiroSalario, idIsento] = lerMarca(registro);
  return idIsento === undefined ? undefined : { passou: { rendimentoRecebidoPJ, decimoTerceiroSalario }, idIsento };
}

const todos = (passou: Registro, vale: (nome: string) => boolean): boolean => Object.keys(passou).every(vale);

/** What has passed an exempt part and is all of this income. Other amounts may have been typed since. */
export function passouDaParcela(registro: Registro): Registro | undefined {
  const { passou } = origemDe(registro) ?? {};
  return passou && todos(passou, (nome) => dinheiroDe(registro, nome).eq(dinheiroDe(passou, nome))) ? passou : undefined;
}

/** The income that a pension's exempt part has passed on to, also where the record has got another code since. */
export function excedenteDe(isento: Registro, rendimentos: Registro[]): Excedente | undefined {
  const registro = isento.id && rendimentos.find((outro) => origemDe(outro)?.idIsento === isento.id);
  if (!registro) {
    return undefined;
  }
  const { passou } = origemDe(registro)!;
  // An amount that was cleared had not passed after all.
  const ouNada = (nome: string) => [dinheiroDe(passou, nome), 0].some((valor) => dinheiroDe(registro, nome).eq(valor));
  return { registro, inteiro: todos(passou, ouNada) };
}

/** Incomes that one payer has paid to the person of an exempt one. */
const daMesmaFonte = (isento: Registro, rendimentos: Registro[]): Registro[] =>
  rendimentos.filter(
    (outro) =>
      outro.tipo === 'RendimentoPJ' &&
      mesmaPessoa(outro, isento) &&
      outro['cpfCnpjFontePagadora'] === isento['cpfCnpjFontePagadora'],
  );

/** An excess of which no exempt record is left: this may be the same pension, entered again. */
export const temExcedenteSolto = (isento: Registro, rendimentos: Registro[]): boolean =>
  daMesmaFonte(isento, rendimentos).some((outro) => {
    const origem = origemDe(outro);
    return origem && !rendimentos.some((um) => um.id === origem.idIsento);
  });

/** What the payer's paper has as taxed, as far as it was entered. */
export const tributadosNoInforme = (isento: Registro, rendimentos: Registro[]): Registro[] =>
  daMesmaFonte(isento, rendimentos).filter((outro) => !origemDe(outro) && quantiaDe(outro) !== quantiaDe({}));
