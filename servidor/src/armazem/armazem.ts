import { randomUUID } from 'node:crypto';
import { mkdir, readFile, readdir, rename, rm, writeFile } from 'node:fs/promises';

import { Recusa } from '../recusa';
import type { DocumentoExercicio } from './documento-exercicio';

/**
 * JSON documents on disk: one for each taxpayer and exercise, and small named ones.
 * A document is written whole beside the old one, down to the disk, and then takes its name: a kill or a power cut at any moment
 * leaves the one or the other.
 * Changes of one document wait for each other: each sees what the one before left.
 */
export class Armazem {
  private readonly filas = new Map<string, Promise<unknown>>();

  /** `porEmOrdem` gets every exercise that is read, before anybody else does. */
  constructor(
    private readonly pasta: string,
    private readonly porEmOrdem: (documento: DocumentoExercicio) => void = () => {},
  ) {}

  async lerExercicio(cpf: string, exercicio: string | number): Promise<DocumentoExercicio | undefined> {
    const documento = await this.ler<DocumentoExercicio>(chaveExercicio(cpf, exercicio));
    if (documento) {
      this.receber(documento, cpf, exercicio);
    }
    return documento;
  }

  /** `mudanca` gets the stored document, or an empty one, and changes it in place; if it throws, nothing is written. */
  alterarExercicio<R>(
    cpf: string,
    exercicio: string | number,
    mudanca: (documento: DocumentoExercicio) => R | Promise<R>,
  ): Promise<R> {
    const vazio: DocumentoExercicio = { cpf, exercicio: Number(exercicio), entregas: [] };
    return this.alterar(chaveExercicio(cpf, exercicio), vazio, (documento) => {
      this.receber(documento, cpf, exercicio);
      return mudanca(documento);
    });
  }

  /** For a list: an exercise that can't be read says so, and an empty one stands for what isn't there. */
  async consultarExercicio(cpf: string, exercicio: number): Promise<DocumentoExercicio> {
    const vazio = { cpf, exercicio, entregas: [] };
    try {
      return (await this.lerExercicio(cpf, exercicio)) ?? vazio;
    } catch (erro) {
      if (erro instanceof DocumentoDanificado) {
        return { ...vazio, danificado: true };
      }
      throw erro;
    }
  }

  /** Copies that a kill has kept from taking their name. Nothing may be writing yet. */
  async removerSobras(): Promise<void> {
    for (const pasta of [`${this.pasta}/declaracoes`, `${this.pasta}/nomeados`]) {
      const nomes = await readdir(pasta).catch(() => []);
      await Promise.all(nomes.filter((nome) => !nome.endsWith('.json')).map((nome) => rm(`${pasta}/${nome}`)));
    }
  }

  lerNomeado<T>(nome: string): Promise<T | undefined> {
    return this.ler(`nomeados/${validar(nome)}`);
  }

  /** As `alterarExercicio`; `inicial` is what a document that isn't there yet begins as. */
  alterarNomeado<T extends object, R>(nome: string, inicial: T, mudanca: (documento: T) => R | Promise<R>): Promise<R> {
    return this.alterar(`nomeados/${validar(nome)}`, inicial, mudanca);
  }

  /** Forgets every document. */
  async esvaziar(): Promise<void> {
    await Promise.allSettled(this.filas.values());
    await rm(`${this.pasta}/declaracoes`, { recursive: true, force: true });
    await rm(`${this.pasta}/nomeados`, { recursive: true, force: true });
  }

  private receber(documento: DocumentoExercicio, cpf: string, exercicio: string | number): void {
    if (!ehDocumento(documento)) {
      throw new DocumentoDanificado();
    }
    this.porEmOrdem(Object.assign(documento, { cpf, exercicio: Number(exercicio) }));
  }

  private async ler<T>(chave: string): Promise<T | undefined> {
    try {
      return JSON.parse(await readFile(`${this.pasta}/${chave}.json`, 'utf8'));
    } catch (erro) {
      if ((erro as NodeJS.ErrnoException).code === 'ENOENT') {
        return undefined;
      }
      throw erro instanceof SyntaxError ? new DocumentoDanificado() : erro;
    }
  }

  private alterar<T extends object, R>(chave: string, inicial: T, mudanca: (documento: T) => R | Promise<R>): Promise<R> {
    const vez = (this.filas.get(chave) ?? Promise.resolve()).then(async () => {
      const documento = (await this.ler<T>(chave)) ?? structuredClone(inicial);
      const resultado = await mudanca(documento);
      await this.gravar(chave, documento);
      return resultado;
    });
    const fim = vez
      .catch(() => undefined)
      .then(() => {
        if (this.filas.get(chave) === fim) {
          this.filas.delete(chave);
        }
      });
    this.filas.set(chave, fim);
    return vez;
  }

  private async gravar(chave: string, documento: object): Promise<void> {
    const arquivo = `${this.pasta}/${chave}.json`;
    const novo = `${arquivo}.${randomUUID()}`;
    await mkdir(arquivo.slice(0, arquivo.lastIndexOf('/')), { recursive: true });
    try {
      await writeFile(novo, JSON.stringify(documento), { flush: true });
      await rename(novo, arquivo);
    } catch (erro) {
      await rm(novo, { force: true });
      throw erro;
    }
  }
}

/** The file is there, but what it holds is no document. It is left as it is: someone may still read something out of it. */
class DocumentoDanificado extends Recusa {
  constructor() {
    super(422, 'Os dados guardados desta declaração estão danificados. Entre em contato com o suporte.');
  }
}

const ehObjeto = (valor: unknown) => typeof valor === 'object' && valor !== null && !Array.isArray(valor);

/** Has its declarations where they belong. What they hold is read as far as it can be. */
const ehDocumento = (documento: DocumentoExercicio): boolean => {
  const { emPreenchimento, entregas } = documento;
  return (
    ehObjeto(documento) &&
    (!emPreenchimento || ehObjeto(emPreenchimento)) &&
    (!entregas || (Array.isArray(entregas) && entregas.every((entrega) => ehObjeto(entrega?.declaracao))))
  );
};

const chaveExercicio = (cpf: string, exercicio: string | number) => `declaracoes/${validar(cpf)}-${validar(String(exercicio))}`;

/** Names become file names: nothing but letters, digits and hyphens ever does. */
function validar(nome: string): string {
  if (!/^[a-z0-9]+(-[a-z0-9]+)*$/i.test(nome)) {
    throw new RangeError('Not the name of a document');
  }
  return nome;
}
