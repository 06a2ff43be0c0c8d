import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

import { ErroEsquema, Esquema } from './esquema';
import { ResultadoEsquema, varianteDe, VigiloValidator } from './vigilo-validator';

export interface ResultadoValidacao {
  /** Absent when the run broke off: nothing is known about the data. */
  resultado?: ResultadoEsquema;
  isFicha: boolean;
  falha?: unknown;
}

/** Schemas that are checked apart from the declaration and say nothing about it as a whole. */
const FORA_DA_DECLARACAO = [
  'configurarTextoCompletoResumido',
  'configurarInteresseExterior',
  'configurarIdadeNaturezaOcupacao',
  'doacaoNaDeclaracao',
  'rendaVariavel',
  'selecaoTitularDependentePF',
];

/** Checks the declaration, or one record, against the schema of its exercise. Listeners have run when `validar` returns. */
@Injectable({ providedIn: 'root' })
export class ValidadorDeclaracaoService {
  readonly vigiloValidator = inject(VigiloValidator);
  readonly esquemaPadrao = 'declaracao';
  readonly emissorResultadoValidacao = new BehaviorSubject<ResultadoValidacao | null>(null);
  /** What was checked last. Nothing of a declaration stays in memory for this. */
  private conferido?: WeakRef<object>;

  validar(dados: object | null, nomeSchema?: string | null): void {
    const nome = nomeSchema ?? this.esquemaPadrao;
    const isFicha = this.isFicha(nome);
    this.conferido = dados && nome === this.esquemaPadrao ? new WeakRef(dados) : undefined;
    try {
      const parte = nome === this.esquemaPadrao ? undefined : (dados as Record<string, object> | null)?.[nome];
      const resultado = this.vigiloValidator.validate(this.resolveSchemaName(dados, nome), parte ?? dados);
      this.emissorResultadoValidacao.next({ resultado, isFicha });
    } catch (falha) {
      this.emissorResultadoValidacao.next({ isFicha, falha });
    }
  }

  /** What is wrong with a declaration; nothing when nobody can tell. One that was opened a moment ago has just been checked. */
  errosDe(declaracao: object): ErroEsquema[] | undefined {
    if (this.conferido?.deref() !== declaracao) {
      this.validar(declaracao);
    }
    return this.emissorResultadoValidacao.value?.resultado?.errors;
  }

  /** The variant of the declaration's exercise or of the nearest earlier one; schemas common to all years have a bare name. */
  resolveSchemaName(declaracao: object | null | undefined, nome: string): string {
    const { exercicio } = (declaracao ?? {}) as { exercicio?: number | string };
    const variante = varianteDe(nome, Number(exercicio), this.vigiloValidator) ?? (this.vigiloValidator.getSchema(nome) && nome);
    if (!variante) {
      throw new Error(`JsonSchema ${nome} não encontrado`);
    }
    return variante;
  }

  getSchema(declaracao: object | null | undefined, nome: string): Esquema {
    return this.vigiloValidator.getSchema(this.resolveSchemaName(declaracao, nome))!;
  }

  /** The fields of a record in the order of the screen; none where the exercise has no such record. */
  camposDe(declaracao: object | null | undefined, nome: string): string[] {
    try {
      return Object.keys(this.getSchema(declaracao, nome).properties ?? {});
    } catch {
      return [];
    }
  }

  isFicha(nome?: string | null): boolean {
    return !FORA_DA_DECLARACAO.includes(nome ?? '');
  }
}
