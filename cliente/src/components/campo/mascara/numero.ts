import { comMilhares, lerNumero } from '@services/texto/leitura';

import { apagarLetras, Estado, filtrar, posicaoApos, Regra, TRACO } from './edicao';

export interface FormatoNumero {
  /** Decimals. Two are always there and are typed first; a single one is typed behind its comma. */
  casas: 1 | 2;
  comSinal?: boolean;
  /** Longest text. */
  limite?: number;
}

const ALGARISMO = /[\d,]/;
/** Brokers write a loss as "300,25 D" or "(300,25)". */
const PERDA = /[d(]/i;
/** A typed point, as in "1.2", is the comma of keypads that have none, unless it turns out to part the thousands of "1.250". */
const PONTO_ABERTO = /^\d{1,3}(\.\d{3})*\.\d{0,2}$/;

/** Puts the comma before the last two digits, wherever the cursor stands among them. */
function comCentavos(antes: string, depois: string): [string, string] {
  const todos = (antes + depois).padStart(3, '0');
  const texto = `${todos.slice(0, -2)},${todos.slice(-2)}`;
  const corte = texto.length - depois.length - (depois.length < 2 ? 0 : 1);
  return [texto.slice(0, corte), texto.slice(corte)];
}

/** What is typed on both sides of the cursor, or of what is selected: digits, and the comma where it is known. */
interface Lados {
  antes: string;
  depois: string;
  negativo: boolean;
}

/**
 * The digits of an amount enter at the right, cents first, so that it is complete after every key and needs no comma on a phone's
 * keypad; whoever types one all the same says where the cents begin. Other numbers are typed as they are read.
 *
 * What the last key means for the next one (`modo`):
 * - `entrada`: the number, or its end, is typed anew. Until a comma comes, its last two digits are the cents.
 * - `fim`: its end was deleted with comma and cents, and may be typed anew.
 * - `ponta`: its last figures were deleted one by one. Those typed there now are its new end, with or without a comma. Who begins with one
 *   has deleted the former comma, too, as he reads the amount (`lido`).
 * - `decimais`: somebody works on what stands behind the comma, which has its fixed places.
 * - `correcao`: a figure was put in or taken out. What is zero now is just being typed.
 * - `ponto`: a typed point may still part thousands or begin the decimal.
 * - `unidade`: "m" was typed, and a 2 behind it belongs to it.
 */
export function numero(formato: FormatoNumero): Regra {
  const { casas, comSinal = false, limite = Infinity } = formato;
  const valor = casas === 2;

  const escrever = ({ antes, depois, negativo }: Lados, modo: string): Estado => {
    if (valor && !`${antes}${depois}`.includes(',')) {
      [antes, depois] = comCentavos(antes, depois);
    }
    // Zeros behind the cursor stay: they wait for the figure that is being replaced.
    antes = antes.replace(/^0+/, '');
    antes = /^(,|$)/.test(antes + depois) ? `0${antes}` : antes;
    const [inteiros, decimais] = `${antes}${depois}`.split(',');
    const fim = decimais === undefined ? '' : `,${valor ? decimais.padEnd(casas, '0') : decimais}`;
    const texto = `${negativo ? '-' : ''}${comMilhares(inteiros)}${fim}`;
    const cursor = Math.max(+negativo, posicaoApos(texto, antes.length, ALGARISMO));
    return { texto, de: cursor, ate: cursor, modo };
  };

  const vazio = (negativo: boolean): Estado => ({ texto: negativo ? '-' : '', de: +negativo, ate: +negativo, modo: 'entrada' });

  const trocarSinal = (estado: Estado, { negativo }: Lados): Estado => {
    const passo = negativo ? -1 : 1;
    const texto = negativo ? estado.texto.replace('-', '') : `-${estado.texto}`;
    return { ...estado, texto, de: Math.max(0, estado.de + passo), ate: Math.max(0, estado.ate + passo) };
  };

  /** Goes behind the comma, or puts it there. The decimals are selected: what is typed next takes their place. */
  const digitarVirgula = (estado: Estado, lados: Lados): Estado => {
    const { texto, de, modo, lido } = estado;
    const { antes, depois } = modo === 'ponta' && lido && !lido.includes(',') ? { antes: lido, depois: '' } : lados;
    if (!`${antes}${depois}`.includes(',') || (modo === 'entrada' && !depois)) {
      const novo = escrever({ ...lados, antes: `${filtrar(antes, /\d/)},` }, 'decimais');
      return depois.length > casas ? estado : { ...novo, ate: novo.texto.length };
    }
    const decimais = texto.indexOf(',') + 1;
    return modo === 'decimais' && de >= decimais ? estado : { texto, de: decimais, ate: texto.length, modo: 'decimais' };
  };

  /** The point of a number pad is its comma, unless three figures follow: then it has parted thousands. */
  const digitarPonto = (estado: Estado, lados: Lados): Estado => {
    const novo = /^(,\d*)?$/.test(lados.depois) ? digitarVirgula(estado, lados) : estado;
    const milhares = estado.modo === 'ponto' || /^-?\d{1,3},/.test(novo.texto);
    return novo !== estado && milhares ? { ...novo, modo: 'ponto' } : novo;
  };

  const digitarAlgarismo = ({ de, ate, modo }: Estado, lados: Lados, letra: string): Estado | undefined => {
    const { antes, depois } = lados;
    const [, decimais] = antes.split(',');
    if (valor && modo === 'ponto' && decimais?.length === casas) {
      return escrever({ ...lados, antes: filtrar(antes + letra, /\d/), depois: ',' }, modo);
    }
    if (modo === 'fim') {
      return escrever({ ...lados, antes: antes + letra, depois: '' }, 'entrada');
    }
    if (decimais === undefined) {
      return escrever({ ...lados, antes: antes + letra }, depois ? 'correcao' : 'entrada');
    }
    if (valor && !depois && de === ate && modo !== 'decimais') {
      return escrever({ ...lados, antes: filtrar(antes + letra, /\d/) }, modo === 'ponta' ? 'entrada' : (modo ?? 'correcao'));
    }
    // Zeros make room.
    const livres = casas - decimais.length - 1;
    const cabe = livres >= 0 && /^0*$/.test(depois.slice(livres));
    const seguinte = modo === 'ponto' ? modo : 'decimais';
    return cabe ? escrever({ ...lados, antes: antes + letra, depois: depois.slice(0, livres) }, seguinte) : undefined;
  };

  /** Whoever goes elsewhere has typed the point for a comma. */
  const lerPonto = (estado: Estado): Estado =>
    !valor && estado.modo !== 'ponto' && PONTO_ABERTO.test(estado.texto)
      ? { ...estado, texto: estado.texto.replace(/\.(?=\d*$)/, ',') }
      : estado;

  /** Whoever has selected past the comma has missed the cent that is left behind. */
  const comCentavosInteiros = (estado: Estado): Estado => {
    const { texto, de, ate } = estado;
    return valor && /,\d/.test(texto.slice(de, ate)) ? { ...estado, ate: texto.length } : estado;
  };

  const digitar = (estado: Estado, letra: string): Estado => {
    const { texto, de, ate, modo } = comCentavosInteiros(estado);
    const resto = texto.slice(0, de) + texto.slice(ate);
    // Zero is as good as empty, unless somebody is just typing it.
    const nada = !/\d/.test(resto) || (!modo && /^-?[0.]+(,0*)?$/.test(texto));
    const lados = {
      antes: nada ? '' : filtrar(texto.slice(0, de), ALGARISMO),
      depois: nada ? '' : filtrar(texto.slice(ate), ALGARISMO),
      negativo: resto.includes('-'),
    };
    if (comSinal && (TRACO.test(letra) || (PERDA.test(letra) && !lados.negativo))) {
      return nada ? vazio(true) : trocarSinal(estado, lados);
    }
    if (letra === ',') {
      return digitarVirgula(estado, lados);
    }
    if (valor && letra === '.') {
      return digitarPonto(estado, lados);
    }
    if (!valor && de === texto.length) {
      if ((letra === '.' || (modo === 'ponto' && /\d/.test(letra))) && PONTO_ABERTO.test(texto + letra)) {
        return { texto: texto + letra, de: de + 1, ate: de + 1, modo: 'ponto' };
      }
      if (/m/i.test(letra) || (modo === 'unidade' && letra === '2')) {
        return { ...estado, modo: 'unidade' };
      }
    }
    return (/\d/.test(letra) && digitarAlgarismo(estado, lados, letra)) || estado;
  };

  return {
    digitar(estado, letra) {
      const novo = digitar(lerPonto(estado), letra);
      return (lerNumero(novo.texto, formato)?.length ?? 0) > limite ? estado : novo;
    },

    apagar(anterior, paraTras) {
      const estado = comCentavosInteiros(lerPonto(anterior));
      const { texto, de, ate, modo } = estado;
      const partes = apagarLetras(estado, paraTras, texto.endsWith(',') ? /[\d,-]/ : /[\d-]/);
      const resto = partes.join('');
      if (resto === texto) {
        // A key that is held down has taken all there was: the zeros behind are no amount, and shouldn't look like one.
        return paraTras && texto && !/[1-9]/.test(texto) ? vazio(texto.startsWith('-')) : estado;
      }
      const [antes, depois] = partes.map((parte) => filtrar(parte, ALGARISMO));
      const lados = { antes, depois, negativo: resto.includes('-') };
      const emCentavos = antes.includes(',') && !/decimais|ponto/.test(modo ?? '');
      const noFim = valor && emCentavos && !depois && paraTras && ate - de === 1;
      // Taking away the last figure empties the field instead of leaving zeros behind.
      if (!/[1-9]/.test(resto) && (noFim || !/\d/.test(resto) || !/[1-9]/.test(texto))) {
        return vazio(lados.negativo && /[1-9]/.test(texto));
      }
      if (valor && antes && !depois && texto.slice(de, ate).includes(',')) {
        return escrever({ ...lados, depois: ',' }, 'fim');
      }
      if (modo === 'ponto' && PONTO_ABERTO.test(resto)) {
        return { texto: resto, de: resto.length, ate: resto.length, modo };
      }
      return noFim
        ? {
            ...escrever({ ...lados, antes: filtrar(antes, /\d/) }, modo === 'entrada' ? modo : 'ponta'),
            lido: (estado.lido ?? texto).slice(0, -1),
          }
        : escrever(lados, 'correcao');
    },

    colar(estado, texto) {
      const { de, ate } = estado;
      const lido = lerNumero(texto, formato);
      const selecionado = estado.texto.slice(de, ate);
      const resto = estado.texto.slice(0, de) + estado.texto.slice(ate);
      // Who dictates in two breaths goes on behind the first: nobody can tell what the whole was to be.
      if (de === ate && /[1-9]/.test(estado.texto.slice(0, de)) && /^( +\d{1,3}(?![\d.])|\s*,\d)/.test(texto)) {
        return estado;
      }
      // Some figures for others. A whole amount takes the place of the old one, also where the mouse has missed an end of it.
      if (lido && /^[\d.]+$/.test(selecionado) && /\d/.test(resto) && /^\d+$/.test(texto)) {
        return [...texto].reduce(digitar, estado);
      }
      const novo = lido && resto === '-' && !lido.startsWith('-') ? `-${lido}` : lido;
      return novo && novo.length <= limite ? { texto: novo, de: novo.length, ate: novo.length, modo: 'correcao' } : estado;
    },
  };
}
