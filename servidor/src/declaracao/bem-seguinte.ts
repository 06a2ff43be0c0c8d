import { tiposBensDireitos } from '../sistema/dominios/bens';
import type { ItemDominio } from '../sistema/dominios/tabela';
import type { Registro } from './declaracao';

/** Group and code that took the place of each code in 2022. */
const CLASSES = new Map(
  `01 0101, 02 0102, 03 0103, 11 0111, 12 0112, 13 0113, 14 0114, 15 0115, 16 0116, 17 0117, 18 0118, 19 0199,
   21 0201, 22 0202, 23 0203, 24 0204, 25 0205, 26 0299, 29 0299, 31 0301, 32 0302, 39 0399, 41 0401, 45 0402,
   46 0405, 47 0404, 49 0499, 51 0501, 52 0502, 53 0599, 54 0599, 59 0599, 61 0601, 62 0601, 63 0610, 64 0611,
   69 0699, 71 0701, 72 0701, 73 0703, 74 0704, 79 0799, 80 0707, 81 0801, 82 0802, 89 0899, 91 9901, 92 9902,
   93 9903, 94 9904, 95 9905, 96 9907, 97 9906, 99 9999`
    .split(/,\s+/)
    .map((par) => par.split(' ') as [string, string]),
);

/** Where two codes became one it is the first of them, and what the group calls "others" ends in 9. */
const CODIGOS_ANTIGOS = new Map(
  [...CLASSES]
    .filter(([codigo, classe]) => !classe.endsWith('99') || codigo.endsWith('9'))
    .reverse()
    .map(([codigo, classe]) => [classe, codigo]),
);

/** An asset of an exercise that had no groups. Newer programs write them all the same, and "01" of a group is another thing there. */
export function comCodigoAntigo(bem: Registro): Registro {
  const { grupoBem, codigo, chaveGrupoCodigo: _, ...restante } = bem;
  if (!grupoBem) {
    return bem;
  }
  // Where there was none, the rules ask for it.
  const antigo = CODIGOS_ANTIGOS.get(`${grupoBem}${codigo}`);
  return { ...restante, ...(antigo && { codigo: antigo, chaveGrupoCodigo: `00${antigo}` }) };
}

/** What the new exercise calls the kind of an asset. Some years know no crypto assets: they are among the others then. */
function classificar(codigo: unknown, exercicio: number): Registro {
  if (exercicio !== 2022) {
    const conhecido = exercicio > 2022 || (tiposBensDireitos(exercicio) as ItemDominio[]).some((tipo) => tipo.codigo === codigo);
    return conhecido ? {} : { codigo: '99', chaveGrupoCodigo: '0099' };
  }
  const chaveGrupoCodigo = CLASSES.get(String(codigo));
  return chaveGrupoCodigo ? { grupoBem: chaveGrupoCodigo.slice(0, 2), codigo: chaveGrupoCodigo.slice(2), chaveGrupoCodigo } : {};
}

const CAIXA = '104';

/** What is written beside the asset, in the words of the new exercise. */
function complementoSeguinte(complemento: Registro, exercicio: number): Registro {
  const { registro, nirf, ...restante } = complemento;
  const { banco, operacao, tipoContaCaixa } = complemento;
  const contaAntiga = banco === CAIXA && Boolean(operacao) && !tipoContaCaixa;
  return {
    ...restante,
    // New accounts of the Caixa, which came in 2021, have no operation code.
    ...(contaAntiga && exercicio >= 2021 && { tipoContaCaixa: '0' }),
    ...(registro !== undefined && exercicio < 2019 && { registro }),
    ...(nirf !== undefined && { [exercicio < 2022 ? 'nirf' : 'cib']: nirf }),
  };
}

const BRASIL = '105';

/** Since 2020 savings are in Brazil, and all accounts abroad of one kind. */
const contaNoExterior = ({ codigo, paisLocalizacao = BRASIL }: Registro, exercicio: number): boolean =>
  (exercicio === 2020 || exercicio === 2021) && codigo === '41' && paisLocalizacao !== BRASIL;

/** Last year's asset as this year begins with it: what it was worth is now the earlier of the two values. */
export function bemSeguinte(bem: Registro, exercicio: number): Registro {
  const { situacaoAnoCalendario, dadosComplementares, ...restante } = bem;
  for (const campo of ['valorPago', 'dadosRendimentos', 'dataAtualizacao']) {
    delete restante[campo];
  }
  return {
    // Since 2020 assets say whose they are; before, all were the taxpayer's.
    ...(exercicio >= 2020 && bem.tipo === 'BemDireito' && { bemDireitoDe: 'T' }),
    ...restante,
    ...(bem.tipo === 'BemDireito' && classificar(bem['codigo'], exercicio)),
    ...(contaNoExterior(bem, exercicio) && { codigo: '62' }),
    ...(dadosComplementares !== undefined && {
      dadosComplementares: complementoSeguinte(dadosComplementares as Registro, exercicio),
    }),
    situacaoAnoCalendarioAnterior: situacaoAnoCalendario || '0,00',
  };
}
