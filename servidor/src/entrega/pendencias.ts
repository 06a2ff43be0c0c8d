import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

import type { Configuracao } from '../configuracao';
import type { Declaracao } from '../declaracao/declaracao';
import type { Relogio } from '../relogio';
import { impedeEntrega } from '../sistema/mensagens/impede-entrega';

interface Regras {
  Vigilo: { hoje?: () => Date };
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
    this.regras ??= this.carregar();
    const erros = this.regras.validate(`declaracao-${declaracao.exercicio}`, declaracao) ?? [];
    return erros.filter(({ keyword }) => impedeEntrega(keyword, declaracao.exercicio)).length;
  }

  private carregar(): Regras {
    const regras = createContext({ structuredClone }) as unknown as Regras;
    runInContext(readFileSync(`${this.configuracao.construcao}/validacao/index.js`, 'utf8'), regras);
    regras.Vigilo.hoje = () => this.relogio.agora();
    return regras;
  }
}
