import { caminhoNormalizado, semExercicio } from './caminho-erro';
import { ErroEsquema } from './esquema';
import { MensagemValidacao } from './mensagem-validacao';

const CHAVES: Record<string, string> = {
  required: 'obrigatorio',
  requerido: 'obrigatorio',
  type: 'obrigatorio',
  format: 'formato',
  pattern: 'formato',
  enum: 'valorInvalido',
};

/** One fault of the declaration, told by the record, item and field that it concerns. */
export class ErroValidacao {
  /** `dependente.cpf`, `identificacao.enderecoBrasil.cep`. */
  readonly dataPath: string;
  readonly schemaPath: string;
  /** The record: `dependente`. */
  readonly ficha: string;
  /** The list that holds the record and its place there; absent for single records. */
  readonly colecao?: string;
  readonly indiceItem?: number;
  /** An object inside the record, `enderecoBrasil`, or a list there with the row. */
  readonly subFicha?: string;
  readonly subFichaIndiceItem?: number;
  readonly nome?: string;
  readonly campoRelacionado?: string;
  mensagem?: MensagemValidacao;

  constructor(
    caminho: string,
    readonly error: ErroEsquema,
    caminhoEsquema = error.schemaPath,
  ) {
    this.schemaPath = semExercicio(caminhoEsquema);
    this.campoRelacionado = error.data?.relatedDataPath;
    let dataPath = caminhoNormalizado(caminho, caminhoEsquema);
    const partes = dataPath.split('.');
    const [raiz] = this.schemaPath.split('/');
    const posicao = /^\.?(\w+)\[(\d+)\]/.exec(error.dataPath);
    if (posicao) {
      this.colecao = posicao[1];
      this.indiceItem = Number(posicao[2]);
    }
    const indices = [...error.dataPath.matchAll(/\[(\d+)\]/g)];
    if (partes.length > 2 || (partes.length === 2 && indices.length > 1)) {
      const ultima = partes[partes.length - 1];
      this.ficha = partes[0];
      this.subFicha = partes[1];
      this.nome = partes[1] === ultima ? undefined : ultima;
      if (!this.nome && error.keyword === 'required') {
        this.nome = error.params?.missingProperty;
        dataPath += `.${this.nome}`;
      }
      if (indices.length > 1) {
        this.subFichaIndiceItem = Number(indices[indices.length - 1][1]);
      }
    } else {
      this.ficha = raiz && raiz !== '#' ? raiz : partes[0];
      this.nome = partes[1];
    }
    this.ficha = this.ficha.replace(/\[.*$/, '');
    this.dataPath = dataPath;
  }

  /** What is wrong, in the words of the message sets. */
  get chaveErro(): string {
    return CHAVES[this.error.keyword] ?? this.error.keyword;
  }

  get fieldDataPath(): string {
    return this.dataPath.replace(/\w+\[\d+\]/, this.ficha);
  }

  get chaveErroComPrefixo(): string {
    return `${this.fieldDataPath}.${this.chaveErro}`;
  }

  get isPendencia(): boolean {
    return this.mensagem?.tipo === 'pendencia';
  }

  get isAviso(): boolean {
    return this.mensagem?.tipo === 'aviso';
  }

  get isErro(): boolean {
    return this.mensagem?.tipo === 'erro';
  }

  get isFalha(): boolean {
    return this.mensagem?.tipo === 'falha';
  }

  get isAlert(): boolean {
    return this.mensagem?.tipo === 'alert';
  }

  /** A page corrects what it alerts to before it saves: a stored record with such a fault came from elsewhere, and can't be delivered. */
  get impedeEntrega(): boolean {
    return this.isPendencia || this.isAlert;
  }

  /** Says the same to the user. */
  isEqual(outro?: ErroValidacao | null): boolean {
    return outro != null && JSON.stringify(outro.mensagem) === JSON.stringify(this.mensagem);
  }

  /** For the development log. */
  toString(): string {
    const { keyword, message, params, dataPath, schemaPath } = this.error;
    return `${keyword}: ${message} ${dataPath} ${JSON.stringify(params ?? {})} on => schema: '${schemaPath}'`;
  }
}
