import { apagarLetras, Estado, filtrar, posicaoApos, Regra } from './edicao';

export interface FormatoNumero {
  /** Two places that are always there and are typed first; else one, behind a typed comma. */
  valor: boolean;
  comSinal?: boolean;
  /** Longest text. */
  limite?: number;
}

const ALGARISMO = /[\d,]/;
/** Other programs write a loss with a longer dash, or in brackets. */
const MENOS = /[-−–—]/;
const NEGATIVO = /^(R\$)?[-−–—(]|[-−–—]$/;
/** A typed point, as in "1.2", is the comma of keypads that have none, unless it turns out to part the thousands of "1.250". */
const PONTO_ABERTO = /^\d{1,3}(\.\d{3})*\.\d{0,2}$/;

const comMilhares = (inteiros: string) => inteiros.replace(/\B(?=(\d{3})+$)/g, '.');

/**
 * Reads a number in whatever way it is written ("R$ 1.500", "1500.5", "-1.234,56", "120 m2") and writes it as records hold it;
 * nothing where the text is none. Amounts are text, made from their digits alone: they never become floating-point numbers.
 */
export function lerNumero(texto: string, { valor, comSinal }: FormatoNumero): string | undefined {
  const limpo = texto.replace(/\s/g, '');
  const numero = limpo.replace(/R\$|[-−–—()]/g, '').replace(/[.,]?([a-z]+[2²]?)?$/i, '');
  const [, inteiros, decimais = ''] = /^(\d{1,3}(?:[.,]\d{3})+|\d*)(?:[.,](\d{1,2}))?$/.exec(numero) ?? [];
  if (!inteiros && !decimais) {
    return undefined;
  }
  const casas = valor ? 2 : 1;
  const escrito = `${comMilhares(inteiros.replace(/\D/g, '').replace(/^0+/, '')) || '0'},${decimais.padEnd(2, '0').slice(0, casas)}`;
  return `${comSinal && NEGATIVO.test(limpo) && /[1-9]/.test(escrito) ? '-' : ''}${escrito}`;
}

/**
 * Numbers. The digits of an amount enter at the right, cents first, so that it is complete after every key and needs no comma on a
 * phone's keypad; whoever types one all the same says where the cents begin.
 */
export function numero(formato: FormatoNumero): Regra {
  const { valor, comSinal = false, limite = Infinity } = formato;
  const casas = valor ? 2 : 1;

  /** `antes` and `depois` hold digits, and the comma where it is known. */
  const escrever = (anterior: Estado, antes: string, depois: string, modo: string, negativo: boolean): Estado => {
    if (valor && !`${antes}${depois}`.includes(',')) {
      const todos = `${antes}${depois}`.padStart(3, '0');
      const corte = todos.length - depois.length;
      const virgula = todos.length - 2;
      antes = corte > virgula ? `${todos.slice(0, virgula)},${todos.slice(virgula, corte)}` : todos.slice(0, corte);
      depois = corte > virgula ? todos.slice(corte) : `${todos.slice(corte, virgula)},${todos.slice(virgula)}`;
    }
    // Zeros behind the cursor stay: they wait for the figure that is being replaced.
    antes = antes.replace(/^0+/, '');
    antes = /^(,|$)/.test(antes + depois) ? `0${antes}` : antes;
    const [inteiros, decimais] = `${antes}${depois}`.split(',');
    const sinal = negativo ? '-' : '';
    const fim = decimais === undefined ? '' : `,${valor ? decimais.padEnd(casas, '0') : decimais}`;
    const texto = `${sinal}${comMilhares(inteiros)}${fim}`;
    const cursor = posicaoApos(texto, antes.length, ALGARISMO);
    return lerNumero(texto, formato)!.length > limite ? anterior : { texto, de: cursor, ate: cursor, modo };
  };

  const vazio = (negativo: boolean): Estado => ({ texto: negativo ? '-' : '', de: +negativo, ate: +negativo });

  const trocarSinal = (estado: Estado, negativo: boolean): Estado => {
    const passo = negativo ? -1 : 1;
    const texto = negativo ? estado.texto.replace('-', '') : `-${estado.texto}`;
    return { ...estado, texto, de: Math.max(0, estado.de + passo), ate: Math.max(0, estado.ate + passo) };
  };

  /** Goes to the decimals, or begins them; what stands there is selected. */
  const virgula = (estado: Estado, antes: string, depois: string, negativo: boolean): Estado => {
    const { texto, de, ate, modo } = estado;
    const entrando = valor && modo === 'entrada' && de === ate && !depois;
    const existente = entrando ? 0 : texto.indexOf(',') + 1;
    if (existente && `${antes}${depois}`.includes(',')) {
      return modo === 'decimais' && de >= existente ? estado : { texto, de: existente, ate: texto.length, modo: 'decimais' };
    }
    if (depois.length > casas) {
      return estado;
    }
    const novo = escrever(estado, `${filtrar(antes, /\d/)},`, depois, 'decimais', negativo);
    return { ...novo, ate: novo.texto.length };
  };

  const algarismo = (estado: Estado, letra: string, antes: string, depois: string, negativo: boolean): Estado => {
    const { de, ate, modo } = estado;
    const [, decimais] = antes.split(',');
    if (decimais === undefined) {
      return escrever(estado, antes + letra, depois, antes || depois ? 'correcao' : 'entrada', negativo);
    }
    if (valor && !depois && de === ate && modo !== 'decimais') {
      return escrever(estado, filtrar(antes + letra, /\d/), '', modo ?? 'correcao', negativo);
    }
    // Zeros make room.
    const livres = casas - decimais.length - 1;
    const cabem = livres >= 0 && /^0*$/.test(depois.slice(livres));
    return cabem ? escrever(estado, antes + letra, depois.slice(0, livres), 'decimais', negativo) : estado;
  };

  return {
    digitar(estado, letra) {
      const { texto, de, ate, modo } = estado;
      const resto = texto.slice(0, de) + texto.slice(ate);
      const negativo = resto.includes('-');
      // Zero is as good as empty, as long as it isn't what somebody is just typing.
      const nada = !/\d/.test(resto) || (!modo && /^-?0(,0*)?$/.test(texto));
      const [antes, depois] = nada ? ['', ''] : [texto.slice(0, de), texto.slice(ate)].map((parte) => filtrar(parte, ALGARISMO));
      if (comSinal && MENOS.test(letra)) {
        return nada ? vazio(!negativo) : trocarSinal(estado, negativo);
      }
      if (letra === ',') {
        return virgula(nada ? { ...estado, texto: '', de: 0, ate: 0 } : estado, antes, depois, negativo);
      }
      if (!valor && de === texto.length) {
        if ((letra === '.' || (modo === 'ponto' && /\d/.test(letra))) && PONTO_ABERTO.test(texto + letra)) {
          return { texto: texto + letra, de: de + 1, ate: de + 1, modo: 'ponto' };
        }
        if (/m/i.test(letra) || (modo === 'unidade' && letra === '2')) {
          // "120m2"
          return { ...estado, modo: letra === '2' ? 'correcao' : 'unidade' };
        }
      }
      return /\d/.test(letra) ? algarismo(estado, letra, antes, depois, negativo) : estado;
    },

    apagar(estado, paraTras) {
      const { texto, de, ate, modo } = estado;
      const partes = apagarLetras(estado, paraTras, texto.endsWith(',') ? /[\d,-]/ : /[\d-]/);
      const resto = partes.join('');
      if (resto === texto) {
        return estado;
      }
      const negativo = resto.includes('-');
      const [antes, depois] = partes.map((parte) => filtrar(parte, ALGARISMO));
      const deCentavos = valor && antes.includes(',');
      const noFim = deCentavos && !depois && paraTras && ate - de === 1 && modo !== 'decimais';
      // Taking away the last figure empties the field instead of leaving zeros behind.
      if (!/[1-9]/.test(resto) && (noFim || !/\d/.test(resto) || !/[1-9]/.test(texto))) {
        return { ...vazio(negativo && /[1-9]/.test(texto)), modo: 'entrada' };
      }
      if (!valor && modo === 'ponto' && PONTO_ABERTO.test(resto)) {
        return { texto: resto, de: resto.length, ate: resto.length, modo };
      }
      return noFim
        ? escrever(estado, filtrar(antes, /\d/), '', modo ?? 'correcao', negativo)
        : escrever(estado, antes, depois, deCentavos ? 'decimais' : 'correcao', negativo);
    },

    colar(estado, texto) {
      const { de, ate } = estado;
      if (de !== ate && ate - de < estado.texto.length) {
        return [...texto].reduce((atual, letra) => this.digitar(atual, letra), estado);
      }
      const novo = lerNumero(texto, formato);
      return novo && novo.length <= limite ? { texto: novo, de: novo.length, ate: novo.length, modo: 'correcao' } : estado;
    },
  };
}
