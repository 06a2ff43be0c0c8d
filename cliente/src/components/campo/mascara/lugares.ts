import { lerData } from '@services/texto/leitura';
import { VarianteMascara } from '@services/validacao/esquema';

import { apagarLetras, Estado, filtrar, posicaoApos, Regra, TRACO } from './edicao';

const DATA = '99/99/9999';

/** A number with its digit, maybe behind its name. A branch and an account are two, but "01-028415-4" has its kind in front. */
const COM_DIGITO = new RegExp(`^\\D*((?:\\d\\d-(?=\\d{4}))?[\\d.]+)\\s*(?:${TRACO.source}\\s*(\\w{0,2}))?\\s*$`);

const quantos = (mascara: string) => filtrar(mascara, /[9S]/).length;

/** Phones and browsers keep numbers with the country's code, people write a zero before the area's. */
const lerTelefone = (texto: string) =>
  texto
    .replace(/\D/g, '')
    .replace(/^0+/, '')
    .replace(/^55(?=\d{10,11}$)/, '');

/**
 * Numbers with a place for each figure, "999.999.999-99": the rest writes itself. Of several masks the shortest that holds what was
 * typed is taken, unless the record asks for one of them. `semDigito`: a dash ends the number.
 *
 * What the last key means for the next one (`modo`):
 * - `pais`: a phone's number begins with the country's code.
 * - `fim`: the dash has come.
 * - `troca`: something selected is being typed over, or was deleted first. The mouse may have missed the last figure, which goes when
 *   there is no place left.
 */
export function lugares(mascaras: readonly VarianteMascara[], { formato = '', semDigito = false } = {}): Regra {
  const pedida = mascaras.find(({ format }) => format && format === formato);
  const variantes = (pedida ? [pedida] : mascaras).map(({ value }) => value);
  const maximo = Math.max(...variantes.map(quantos));
  const letra = variantes[0].includes('S') ? /[0-9A-Za-z]/ : /\d/;
  const isData = variantes[0] === DATA;
  const isTelefone = variantes[0].startsWith('(');
  /** A dash ends no account before. A branch may be "1-9". */
  const menor = maximo > 4 ? 3 : 1;

  const escrever = (antes: string, depois: string, modo?: string): Estado => {
    const letras = [...antes, ...depois];
    const mascara = variantes.find((variante) => quantos(variante) >= letras.length)!;
    let texto = '';
    for (let i = 0; letras.length > 0; i++) {
      texto += /[9S]/.test(mascara[i]) ? letras.shift()! : mascara[i];
    }
    const cursor = posicaoApos(texto, antes.length, letra);
    return { texto, de: cursor, ate: cursor, modo };
  };

  const partes = ({ texto, de, ate }: Estado) => [texto.slice(0, de), texto.slice(ate)].map((parte) => filtrar(parte, letra));

  return {
    digitar(estado, tecla) {
      const [antes, depois] = partes(estado);
      if (isData && /[/.-]/.test(tecla) && !depois && [1, 3].includes(antes.length)) {
        return escrever(`${antes.slice(0, -1)}0${antes.slice(-1)}`, '');
      }
      if (isTelefone && !antes && /[+0]/.test(tecla)) {
        return { ...estado, modo: tecla === '+' ? 'pais' : undefined };
      }
      if (semDigito && antes.length >= menor && !depois && TRACO.test(tecla)) {
        return { ...estado, modo: 'fim', sobra: '' };
      }
      if (!letra.test(tecla) || estado.modo === 'fim') {
        return estado;
      }
      const modo = depois && estado.de < estado.ate ? 'troca' : estado.modo;
      const cheio = antes.length + depois.length === maximo;
      if (!cheio || (depois && modo === 'troca')) {
        return escrever(antes + tecla, cheio ? depois.slice(1) : depois, modo);
      }
      // A full number takes nothing more, but no mobile number begins like this: it was the country's code.
      const doPais = isTelefone && !depois && antes.startsWith('55') && (estado.modo === 'pais' || antes[2] !== '9');
      if (doPais) {
        return escrever(antes.slice(2) + tecla, '');
      }
      // What follows a full number is its check digit.
      return semDigito && !depois ? { ...estado, sobra: tecla } : estado;
    },

    apagar(estado, paraTras) {
      const [antes, depois] = apagarLetras(estado, paraTras, letra).map((parte) => filtrar(parte, letra));
      return escrever(antes, depois, depois && estado.de < estado.ate ? 'troca' : undefined);
    },

    colar(estado, colado) {
      const partesDele = semDigito ? COM_DIGITO.exec(colado) : [colado, colado];
      if (!partesDele) {
        return estado;
      }
      const [, texto, digito] = partesDele;
      const lido = isData ? lerData(texto) : isTelefone ? lerTelefone(texto) : filtrar(texto, letra);
      const [antes, depois] = partes(estado);
      if (antes.length + lido.length + depois.length <= maximo) {
        return { ...escrever(antes + lido, depois), sobra: digito };
      }
      // A whole number takes the place of the one that stands there.
      return variantes.some((variante) => quantos(variante) === lido.length) ? escrever(lido, '') : estado;
    },
  };
}
