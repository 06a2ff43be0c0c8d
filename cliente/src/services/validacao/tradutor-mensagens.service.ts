import { inject, Injectable } from '@angular/core';

import { Acervo } from '@services/rest/acervo.service';
import { escaparMarcacao } from '@services/texto/marcacao';

import { ErroValidacao } from './erro-validacao';
import { ConjuntoMensagens, MensagemValidacao } from './mensagem-validacao';

/** Where the back end has the texts that are common to all years. */
export const MENSAGENS_GERAIS = 'mensagens/gerais';

/** A list in which no message fits: the error is not shown. */
const SEM_TEXTO: MensagemValidacao = { texto: '', tipo: 'naoDefinido', prioridade: 10 };

export type ValoresMensagem = Record<string, unknown>;

/** Gives the text that belongs to a validation error or stands under a key. */
@Injectable({ providedIn: 'root' })
export class TradutorMensagensService {
  private conjuntoMensagens: ConjuntoMensagens = {};

  constructor() {
    // Login and look-ups speak before any declaration opens.
    inject(Acervo)
      .obter<ConjuntoMensagens>(MENSAGENS_GERAIS)
      .subscribe({ next: (gerais) => this.usar(gerais), error: () => undefined });
  }

  /** Puts the texts of all years, and over them those of an exercise, in the place of those before. */
  usar(gerais: ConjuntoMensagens, doExercicio?: ConjuntoMensagens): void {
    this.conjuntoMensagens = { ...gerais, ...doExercicio };
  }

  /** Without the general texts an error has no message, and nobody can tell whether it is a pendência. */
  get possuiMensagensGerais(): boolean {
    return 'gerais' in this.conjuntoMensagens;
  }

  traduzirMensagemErroValidacao(erro: ErroValidacao, valores?: ValoresMensagem): void {
    const chave = erro.chaveErroComPrefixo.replace(/\[\d+\]/, '');
    const geral = `gerais.${erro.chaveErro}`;
    const [, ficha, campo, regra] = /^(\w+)\/properties\/(\w+)\/(\w+)/.exec(erro.schemaPath) ?? [];
    const propria = this.mensagem(chave, erro);
    const encontrada =
      propria ??
      (ficha && this.mensagem(`${ficha}.${campo}.${regra}`, erro)) ??
      this.mensagem(geral, erro) ??
      (erro.error.usarMensagemValidacao && { texto: erro.error.message ?? '', tipo: 'pendencia', prioridade: 0 }) ??
      this.mensagem('gerais.invalido', erro);
    erro.mensagem = encontrada
      ? { ...encontrada, texto: preencher(encontrada.texto, valores), chave: propria ? chave : geral }
      : { prioridade: 10, chave, tipo: 'naoDefinido', texto: chave };
  }

  /** The text under a dotted key; the key itself where there is none. */
  obterTexto(chave: string, valores?: ValoresMensagem): string {
    const entrada = this.entrada(chave);
    const texto = typeof entrada === 'object' && 'texto' in entrada ? entrada['texto'] : entrada;
    return typeof texto === 'string' ? preencher(texto, valores) : chave;
  }

  /** Of several messages under one key, the one for the related field or for the rule that failed. */
  filtrarMensagens(mensagens: MensagemValidacao[], erro: ErroValidacao): MensagemValidacao | undefined {
    return mensagens.find((mensagem) =>
      erro.campoRelacionado ? mensagem.campoRelacionado === erro.campoRelacionado : mensagem.caminhoEsquema === erro.schemaPath,
    );
  }

  private mensagem(chave: string, erro: ErroValidacao): MensagemValidacao | undefined {
    const entrada = this.entrada(chave);
    if (Array.isArray(entrada)) {
      return this.filtrarMensagens(entrada, erro) ?? SEM_TEXTO;
    }
    return typeof entrada === 'object' && typeof entrada['texto'] === 'string' ? (entrada as MensagemValidacao) : undefined;
  }

  private entrada(chave: string): ConjuntoMensagens[string] | undefined {
    return chave
      .split('.')
      .reduce<ConjuntoMensagens[string] | undefined>(
        (nivel, nome) =>
          typeof nivel === 'object' && Object.hasOwn(nivel, nome) ? (nivel as ConjuntoMensagens)[nome] : undefined,
        this.conjuntoMensagens,
      );
  }
}

const LACUNA = String.raw`(?:\{\{|<%=)\s*(\w+)\s*(?:\}\}|%>)`;
const OBSERVACAO = new RegExp(String.raw`\s*\([^()]*${LACUNA}[^()]*\)`, 'g');

/**
 * Puts values in the place of `{{ name }}` and `<%= name %>`. The texts are served: they are never run as code. A remark in brackets
 * goes with the value that it lacks: a request without an answer has no code to tell.
 */
function preencher(texto: string, valores: ValoresMensagem = {}): string {
  return texto
    .replace(OBSERVACAO, (trecho, nome: string) => (valores[nome] === undefined ? '' : trecho))
    .replace(new RegExp(LACUNA, 'g'), (_trecho, nome: string) => escaparMarcacao(valores[nome]));
}
