import { MaskitoElement, MaskitoOptions, MaskitoPostprocessor, MaskitoPreprocessor } from '@maskito/core';

import { Estado, Regra, VAZIO } from './edicao';

type EstadoDoElemento = ReturnType<MaskitoPostprocessor>;

/** The comma was typed, and not all of its cents. */
const faltamCentavos = ({ texto, de, ate, modo }: Estado): boolean =>
  /decimais|ponto/.test(modo ?? '') && (de < ate || /^0+$/.test(texto.slice(de)));

const centavosDe = ({ texto }: Estado): string => texto.slice(texto.indexOf(','));

/** Maskito hears the keys, whatever browser and keyboard they come from, and takes them back; what they do is up to the rule. */
export class Digitacao {
  readonly opcoes: MaskitoOptions = {
    mask: /^[^]*$/,
    preprocessors: [(pedido, acao) => this.editar(pedido, acao)],
    postprocessors: [() => this.mostrar()],
    plugins: [(entrada) => this.acompanharComposicao(entrada), (entrada) => this.segurarCursor(entrada)],
  };
  /** As the last key has left the field. */
  private estado = VAZIO;
  private seguinte = VAZIO;
  /** Where the cents are still being typed, though a figure before them is put right meanwhile. */
  private centavos?: Estado;
  /** What keys have left there once may be brought back: who undoes a figure goes on with the comma. */
  private readonly escritos = new Map<string, Estado>();
  /**
   * What each key has found since the cursor came to its place. Backspace takes the last key back, whatever that has made of the text:
   * who types from paper hasn't seen it.
   */
  private anteriores: Estado[] = [];
  /** What stood there before a phone's keyboard began to compose a word, and where the word comes, whatever the last key has meant. */
  private antesDaPalavra?: { estado: Estado; de: number; depois: string };
  private sobra?: string;

  constructor(private readonly regra: Regra) {}

  /** What was typed or pasted behind the end of the value. */
  tirarSobra(): string | undefined {
    const { sobra } = this;
    this.sobra = undefined;
    return sobra;
  }

  private editar(pedido: Parameters<MaskitoPreprocessor>[0], acao: Parameters<MaskitoPreprocessor>[1]): typeof pedido {
    const { elementState, data } = pedido;
    const apagando = acao !== 'insert' && acao !== 'validation';
    const atual = this.ler(elementState, apagando);
    if (apagando) {
      const anterior = acao === 'deleteBackward' && this.tiraUltima(atual) ? this.anteriores.pop() : undefined;
      this.anteriores = anterior ? this.anteriores : [];
      this.seguinte = anterior ?? this.regra.apagar(atual, acao === 'deleteBackward');
    } else if (acao === 'insert') {
      this.anteriores = this.antesDe(atual, data);
      this.seguinte = data.length === 1 ? this.regra.digitar(atual, data) : this.regra.colar(atual, data);
      this.sobra = this.seguinte.sobra;
    } else {
      if (atual.texto !== this.estado.texto) {
        this.anteriores = [];
      }
      this.seguinte = this.conferir(atual);
    }
    return pedido;
  }

  private mostrar(): EstadoDoElemento {
    const estado = (this.estado = this.seguinte);
    const { texto, de, ate, modo } = estado;
    const continuam = modo === 'correcao' && centavosDe(this.centavos ?? VAZIO) === centavosDe(estado);
    if (faltamCentavos(estado)) {
      this.centavos = estado;
    } else if (!continuam) {
      this.centavos = undefined;
    }
    this.escritos.set(texto, estado);
    return { value: texto, selection: [de, ate] };
  }

  /** The text may have changed without a key that could be heard: composed, filled in by the browser, or taken back. */
  private conferir(atual: Estado): Estado {
    const { antesDaPalavra: antes } = this;
    if (antes) {
      this.antesDaPalavra = undefined;
      const palavra = atual.texto.slice(antes.de, atual.texto.length - antes.depois.length);
      return palavra ? this.por(antes.estado, palavra) : antes.estado;
    }
    const escrito = this.escritos.get(atual.texto);
    if (escrito || !atual.texto) {
      return escrito?.de === atual.de && escrito.ate === atual.ate ? escrito : atual;
    }
    const posto = this.por(VAZIO, atual.texto);
    return posto.texto ? posto : this.estado;
  }

  /** It stands there as it is read: "R$ 85" was dictated, and no key has shaped it. */
  private por(antes: Estado, texto: string): Estado {
    return texto.length > 1 ? this.regra.colar(antes, texto) : this.regra.digitar(antes, texto);
  }

  /** What the last key meant holds until somebody puts the cursor elsewhere. A key that deletes comes with what it takes selected. */
  private ler({ value: texto, selection: [de, ate] }: EstadoDoElemento, apagando = false): Estado {
    const { estado, centavos } = this;
    // An amount that was cleared up to its comma begins anew.
    const esperam = centavos?.texto === texto || /[1-9].*,/.test(texto);
    if (!apagando && centavos && esperam && estado.texto === texto && de === ate && ate === texto.length) {
      // Who has typed the comma, and presses behind the amount on his way back from his papers, still means its cents.
      const passo = texto.length - centavos.texto.length;
      return { ...centavos, texto, de: centavos.de + passo, ate: centavos.ate + passo };
    }
    const lugares = [estado.de === de, estado.ate === ate];
    const ali = estado.texto === texto && (apagando ? lugares.includes(true) : !lugares.includes(false));
    return { texto, de, ate, ...(ali && { modo: estado.modo, lido: estado.lido }) };
  }

  private antesDe(atual: Estado, letra: string): Estado[] {
    if (letra.length > 1) {
      return [];
    }
    const { texto, de, ate } = this.estado;
    const segue = texto === atual.texto && de === atual.de && ate === atual.ate;
    // What was selected is gone with the key that came instead.
    const achou = segue || atual.de === atual.ate ? atual : this.regra.apagar(atual, true);
    return [...(segue ? this.anteriores : []), achou];
  }

  /** The cursor is where the last key has left it. A comma may have selected the cents. */
  private tiraUltima(atual: Estado): boolean {
    const { texto, de, ate } = this.estado;
    return texto === atual.texto && ate === atual.ate && (de < ate ? de === atual.de : ate - atual.de <= 1);
  }

  private acompanharComposicao(entrada: MaskitoElement): () => void {
    const iniciar = () => {
      const { value } = entrada;
      const [de, ate] = [entrada.selectionStart ?? 0, entrada.selectionEnd ?? 0];
      this.antesDaPalavra = { estado: this.ler({ value, selection: [de, ate] }), de, depois: value.slice(ate) };
    };
    entrada.addEventListener('compositionstart', iniciar);
    return () => entrada.removeEventListener('compositionstart', iniciar);
  }

  /** Old web views put the cursor where the deleted figure stood, after all that the page has done. */
  private segurarCursor(entrada: MaskitoElement): () => void {
    const devolver = () => {
      const { texto, de, ate } = this.estado;
      const { value, selectionStart: inicio, selectionEnd: fim } = entrada;
      // Whoever has selected something since is to keep it.
      if (value === texto && inicio === fim && inicio !== ate && entrada.matches(':focus')) {
        entrada.setSelectionRange(de, ate);
      }
    };
    const aoMudar = (mudanca: Event) => (mudanca as InputEvent).inputType === 'deleteContentBackward' && setTimeout(devolver);
    entrada.addEventListener('input', aoMudar);
    return () => entrada.removeEventListener('input', aoMudar);
  }
}
