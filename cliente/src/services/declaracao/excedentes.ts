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

/** An amount that was cleared since had not passed after all. */
const confere = (registro: Registro, passou: Registro, ouNada = false): boolean =>
  Object.keys(passou).every((nome) => {
    const valor = dinheiroDe(registro, nome);
    return valor.eq(dinheiroDe(passou, nome)) || (ouNada && valor.isZero());
  });

/** What has passed an exempt part and is all of this income. Other amounts may have been typed since. */
export function passouDaParcela(registro: Registro): Registro | undefined {
  const { passou } = origemDe(registro) ?? {};
  return passou && confere(registro, passou) ? passou : undefined;
}

/** The income that a pension's exempt part has passed on to, also where the record has got another code since. */
export function excedenteDe(isento: Registro, rendimentos: Registro[]): Excedente | undefined {
  const registro = isento.id && rendimentos.find((outro) => origemDe(outro)?.idIsento === isento.id);
  return registro ? { registro, inteiro: confere(registro, origemDe(registro)!.passou, true) } : undefined;
}

/** What else one payer has paid to the person of an exempt income. */
export const daMesmaFonte = (isento: Registro, rendimentos: Registro[] = []): Registro[] =>
  rendimentos.filter(
    (outro) =>
      outro.id !== isento.id && mesmaPessoa(outro, isento) && outro['cpfCnpjFontePagadora'] === isento['cpfCnpjFontePagadora'],
  );

/** An excess of which no exempt record is left: this may be the same pension, entered again. */
export const temExcedenteSolto = (isento: Registro, rendimentos: Registro[]): boolean =>
  daMesmaFonte(isento, rendimentos).some((outro) => {
    const origem = outro.tipo === 'RendimentoPJ' && origemDe(outro);
    return origem && !rendimentos.some((um) => um.id === origem.idIsento);
  });

/** The income stands as taxed in the payer's paper, as far as it was entered. */
export const ehTributadoNoInforme = (rendimento: Registro): boolean =>
  rendimento.tipo === 'RendimentoPJ' && !origemDe(rendimento) && quantiaDe(rendimento) !== quantiaDe({});
