import { Decimal } from 'decimal.js';

import { paraDecimal } from '../../common-functions';
import { pessoaDe, somasDe } from '../../somas';
import type { Palavra, Registro } from '../../tipos';
import { seInformado } from '../se-informado';

const acumulada = (soma: string) => `RRA ${soma}`;
const doAjuste = (soma: string) => `ajuste ${soma}`;

/** The exempt part of what people of 65 and more receive stands in two kinds of record. */
const parcelasIsentas = somasDe((registro: Registro) => {
  const { tipo, codigo, valor, parcelaIsenta, opcaoTributacao } = registro;
  const pessoa = pessoaDe(registro);
  if (tipo === 'RendimentoIsento' && codigo === '10') {
    return [{ valor, somas: [pessoa, doAjuste(pessoa)] }];
  }
  const somas = opcaoTributacao === 'E' ? [pessoa] : [pessoa, doAjuste(pessoa)];
  return tipo === 'RendimentoRRA' && parcelaIsenta
    ? [{ valor: parcelaIsenta, somas: somas.flatMap((soma) => [soma, acumulada(soma)]) }]
    : [];
});

const emReais = new Intl.NumberFormat('pt-BR', { minimumFractionDigits: 2 });
const reais = (valor: Decimal) => `R$ ${emReais.format(valor.toNumber())}`;

interface LimiteAnual {
  valor: string;
  /** Accumulated income that is taxed at its source has no share: its exempt part is taxed with the rest. */
  soAjusteAnual?: boolean;
}

/**
 * A person's exempt parts stay within the year's limit; the error tells whether accumulated income has a share in them, how much is
 * left for this one, and where the rest belongs.
 */
export const valorMonetarioMaiorQueLimiteAnual: Palavra = ({ valor, soAjusteAnual }: LimiteAnual) => {
  const limite = paraDecimal(valor);
  return seInformado((texto, { rootObject, currentObject }) => {
    const parcela = paraDecimal(texto);
    // A record from which all has been taken has no share in what the others hold.
    if (parcela.isZero()) {
      return true;
    }
    const somas = parcelasIsentas(rootObject['rendimentos']);
    const pessoa = pessoaDe(currentObject);
    const soma = soAjusteAnual ? doAjuste(pessoa) : pessoa;
    const total = somas.de(soma);
    const sozinha = parcela.greaterThan(limite);
    if (!sozinha && total.lessThanOrEqualTo(limite)) {
      return true;
    }
    const resto = reais(Decimal.max(0, limite.minus(total).plus(parcela)));
    const tributavel = currentObject['tipo'] === 'RendimentoRRA' ? 'Rendimentos recebidos' : 'Recebidos de Pessoas Jurídicas';
    return [
      {
        keyword:
          !sozinha && somas.tem(acumulada(soma))
            ? 'validarParcelaIsentaRRARendimentoIsento'
            : 'valorMonetarioMaiorQueLimiteAnual',
        usarMensagemValidacao: true,
        message: `A parcela isenta vai até ${reais(limite)} no ano, e para este rendimento restam ${resto}. Informe o que passar disso em ${tributavel}.`,
      },
    ];
  });
};

const decimosTerceiros = somasDe((registro: Registro) =>
  registro['tipo'] === 'RendimentoIsento' && registro['codigo'] === '10'
    ? [{ valor: registro['decimoTerceiroSalario'], somas: [pessoaDe(registro)] }]
    : [],
);

/** A person's 13th salaries are exempt up to the limit of a month. */
export const decimoTerceiroIsentoMaiorQueLimite: Palavra = ({ valor }: { valor: string }) =>
  seInformado(
    (texto, { rootObject, currentObject }) =>
      paraDecimal(texto).isZero() ||
      decimosTerceiros(rootObject['rendimentos']).de(pessoaDe(currentObject)).lessThanOrEqualTo(paraDecimal(valor)),
  );
