import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

import type { Configuracao } from '../configuracao';
import type { Declaracao } from '../declaracao/declaracao';
import type { Relogio } from '../relogio';
import { impedeEntrega } from '../sistema/mensagens/impede-entrega';

interface Regras {
  schemaValidator: { getSchema(nome: string): unknown };
  validate(nome: string, dados: object): { keyword: string }[] | undefined;
}

/** Applies the rules that the client applies: the built validation bundle, run with this back end's clock. */
export class Pendencias {
  private regras?: Regras;

  constructor(
    private readonly configuracao: Configuracao,
    private readonly relogio: Relogio,
  ) {}

  contar({ dadosAnteriores: _, ...declaracao }: Declaracao): number {
    const { schemaValidator, validate } = (this.regras ??= this.carregar());
    let exercicio = declaracao.exercicio;
    while (exercicio > 2018 && !schemaValidator.getSchema(`declaracao-${exercicio}`)) {
      exercicio--;
    }
    const erros = validate(`declaracao-${exercicio}`, declaracao) ?? [];
    return erros.filter(({ keyword }) => impedeEntrega(keyword, declaracao.exercicio)).length;
  }

  private carregar(): Regras {
    const contexto = createContext({ structuredClone, agora: () => this.relogio.agora().getTime() });
    runInContext(
      `Date = class extends Date {
        constructor(...partes) { super(...(partes.length ? partes : [agora()])); }
        static now() { return agora(); }
      };`,
      contexto,
    );
    runInContext(readFileSync(`${this.configuracao.construcao}/validacao/index.js`, 'utf8'), contexto);
    return contexto as unknown as Regras;
  }
}
