import { Recusa } from '../recusa';
import { CAMPOS_MONETARIOS } from './campos-monetarios';
import type { Declaracao, Registro } from './declaracao';
import { type Lista, TIPOS_REGISTRO } from './tipos-registro';

export type FichaUnica = 'identificacao' | 'informacoesBancarias';

const FICHAS_UNICAS: readonly string[] = ['identificacao', 'informacoesBancarias'] satisfies FichaUnica[];

export const ehFichaUnica = (nome: string): nome is FichaUnica => FICHAS_UNICAS.includes(nome);

const tiposDa = (nome: string, exercicio: number) =>
  TIPOS_REGISTRO.filter(({ lista, desde = 0 }) => lista === nome && exercicio >= desde);

export function conferirLista(nome: string, { exercicio }: Pick<Declaracao, 'exercicio'>): Lista {
  const [tipo] = tiposDa(nome, exercicio);
  if (!tipo) {
    throw new Recusa(404, 'A declaração não tem esta ficha.');
  }
  return tipo.lista;
}

export function conferirTipo(registro: Registro, lista: Lista, exercicio: number): void {
  if (!tiposDa(lista, exercicio).some(({ tipo }) => tipo === registro.tipo)) {
    throw new Recusa(400, 'O tipo do registro não existe nesta ficha');
  }
}

const MONETARIO = /^-?\d{1,3}(\.\d{3})*,\d{2}$/;
/** An asset holds its incomes, and those the alimony taken from them: nothing goes deeper. */
export const PROFUNDIDADE = 5;
/** Characters of a record as JSON: the largest that the screens can make has a tenth of them. */
const TAMANHO = 100_000;
/** As it is sent, a character has four bytes at most. A body above it is refused before anybody looks at its members. */
export const LIMITE_REGISTRO = 4 * TAMANHO;

/** The client writes "Thu Dec 22 2022 10:15:00 GMT-0300", and yet sorts some lists by this text: only ISO 8601 sorts as text. */
function escreverMomento(texto: unknown): string {
  const momento = new Date(String(texto));
  return (Number.isNaN(momento.getTime()) ? new Date() : momento).toISOString();
}

/**
 * The record as it will be stored: without nulls and empty texts, which the rules of the client would take for values.
 * An amount in any other form than "1.234,56" is refused: the lists could not show it.
 */
export function conferirRegistro(corpo: unknown): Registro {
  const registro = conferirNivel(corpo, PROFUNDIDADE);
  if (JSON.stringify(registro).length > TAMANHO) {
    throw new Recusa(400, 'O registro enviado é grande demais');
  }
  return registro;
}

function conferirNivel(corpo: unknown, niveis: number): Registro {
  if (typeof corpo !== 'object' || corpo === null || Array.isArray(corpo) || niveis === 0) {
    throw new Recusa(400, 'O registro enviado não tem o formato esperado');
  }
  const registro: Registro = {};
  for (const [nome, valor] of Object.entries(corpo)) {
    if (valor === null || valor === '') {
      continue;
    }
    if (CAMPOS_MONETARIOS.has(nome) && !(typeof valor === 'string' && valor.length <= 17 && MONETARIO.test(valor))) {
      throw new Recusa(400, `O valor informado em "${nome}" não é um valor monetário válido`);
    }
    if (nome === 'banco' && !/^\d{3}$/.test(String(valor))) {
      throw new Recusa(400, 'O banco informado não existe');
    }
    if (nome === 'dataAtualizacao') {
      registro[nome] = escreverMomento(valor);
    } else if (Array.isArray(valor)) {
      registro[nome] = valor.map((item) => conferirNivel(item, niveis - 1));
    } else {
      registro[nome] = typeof valor === 'object' ? conferirNivel(valor, niveis - 1) : valor;
    }
  }
  return registro;
}
