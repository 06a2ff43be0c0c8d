import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

import type { Configuracao } from '../configuracao';
import type { Declaracao } from '../declaracao/declaracao';
import type { Relogio } from '../relogio';
import { impedeEntrega } from '../sistema/mensagens/impede-entrega';

interface Regras {
  Vigilo: { hoje?: () => Date; regras: object };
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
    const erros = this.regrasDe(declaracao.exercicio).validate(`declaracao-${declaracao.exercicio}`, declaracao) ?? [];
    return erros.filter(({ keyword }) => impedeEntrega(keyword, declaracao.exercicio)).length;
  }

  private regrasDe(exercicio: number): Regras {
    if (!this.regras) {
      this.regras = createContext({ structuredClone }) as unknown as Regras;
      this.executar('index');
      this.regras.Vigilo.hoje = () => this.relogio.agora();
    }
    if (!(`declaracao-${exercicio}` in this.regras.Vigilo.regras)) {
      this.executar(exercicio);
    }
    return this.regras;
  }

  private executar(script: string | number): void {
    runInContext(readFileSync(`${this.configuracao.construcao}/validacao/${script}.js`, 'utf8'), this.regras!);
  }
}
