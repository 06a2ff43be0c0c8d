import { MaskitoElement, MaskitoOptions, MaskitoPostprocessor, MaskitoPreprocessor } from '@maskito/core';

import { Estado, Regra, VAZIO } from './edicao';

type EstadoDoElemento = ReturnType<MaskitoPostprocessor>;

/** Maskito hears the keys, whatever browser and keyboard they come from, and takes them back; what they do is up to the rule. */
export class Digitacao {
  readonly opcoes: MaskitoOptions = {
    mask: /^[^]*$/,
    preprocessors: [(pedido, acao) => this.editar(pedido, acao)],
    postprocessors: [() => this.mostrar()],
    plugins: [(entrada) => this.acompanharComposicao(entrada)],
  };
  /** As the last key has left the field. */
  private estado = VAZIO;
  private seguinte = VAZIO;
  /** What keys have left there once may be brought back. */
  private readonly escritos = new Set<string>();
  /** Keys that the field has just not taken. Who hasn't looked takes them back before he goes on, and means no figure before them. */
  private recusadas = 0;
  /** What stood there before a phone's keyboard began to compose a word. */
  private antesDaPalavra?: Estado;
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
      const { estado } = this;
      const recusada = this.recusadas > 0 && acao === 'deleteBackward' && this.vemDepois(estado, atual);
      this.recusadas = recusada ? this.recusadas - 1 : 0;
      this.seguinte = recusada ? estado : this.regra.apagar(atual, acao === 'deleteBackward');
    } else if (acao === 'insert') {
      this.seguinte = data.length === 1 ? this.regra.digitar(atual, data) : this.regra.colar(atual, data);
      this.sobra = this.seguinte.sobra;
      this.recusadas = this.seguinte === atual && /^[\p{L}\d]$/u.test(data) ? this.recusadas + 1 : 0;
    } else {
      this.seguinte = this.conferir(atual);
    }
    return pedido;
  }

  private mostrar(): EstadoDoElemento {
    const { texto, de, ate } = (this.estado = this.seguinte);
    this.escritos.add(texto);
    return { value: texto, selection: [de, ate] };
  }

  /** The text may have changed without a key that could be heard: composed, filled in by the browser, or taken back. */
  private conferir(atual: Estado): Estado {
    const { antesDaPalavra: antes } = this;
    if (antes) {
      this.antesDaPalavra = undefined;
      const palavra = atual.texto.slice(antes.de, atual.texto.length - (antes.texto.length - antes.ate));
      return palavra ? this.por(antes, palavra) : antes;
    }
    if (!atual.texto || this.escritos.has(atual.texto)) {
      return atual;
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
    const { estado } = this;
    const lugares = [estado.de === de, estado.ate === ate];
    const ali = estado.texto === texto && (apagando ? lugares.includes(true) : !lugares.includes(false));
    return { texto, de, ate, modo: ali ? estado.modo : undefined };
  }

  /** The key deletes where the last one has left the cursor. */
  private vemDepois({ texto, ate }: Estado, atual: Estado): boolean {
    return texto === atual.texto && ate === atual.ate && atual.ate - atual.de === 1;
  }

  private acompanharComposicao(entrada: MaskitoElement): () => void {
    const iniciar = () => {
      const { value, selectionStart, selectionEnd } = entrada;
      this.antesDaPalavra = this.ler({ value, selection: [selectionStart ?? 0, selectionEnd ?? 0] });
    };
    entrada.addEventListener('compositionstart', iniciar);
    return () => entrada.removeEventListener('compositionstart', iniciar);
  }
}
