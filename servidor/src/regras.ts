import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

import { semCorrecao } from '@services/validacao/registros-do-sistema';

import type { Configuracao } from './configuracao';
import type { Relogio } from './relogio';
import type { ErroRegra } from './sistema/mensagens/impede-entrega';

export interface Esquema {
  type?: string;
  $ref?: string;
  properties?: Record<string, Esquema>;
  patternProperties?: Record<string, Esquema>;
  items?: Esquema;
  [palavra: string]: unknown;
}

interface Pacote {
  Vigilo: { hoje?: () => Date; regras: object; registry: { schemas: Record<string, Esquema> } };
  validate(nome: string, dados: object): ErroRegra[] | undefined;
}

/** The rules that the client applies: the built validation bundle, run with this back end's clock. Each script is read on its first use. */
export class Regras {
  private carregado?: Pacote;

  constructor(
    private readonly configuracao: Pick<Configuracao, 'construcao'>,
    private readonly relogio: Relogio,
  ) {}

  get esquemas(): Record<string, Esquema> {
    return this.pacote.Vigilo.registry.schemas;
  }

  /** What is wrong with a declaration, as far as somebody can mend it. */
  validar(declaracao: { exercicio: number }): ErroRegra[] {
    const nome = `declaracao-${declaracao.exercicio}`;
    if (!(nome in this.pacote.Vigilo.regras)) {
      this.executar(declaracao.exercicio);
    }
    return (this.pacote.validate(nome, declaracao) ?? []).filter((erro) => !semCorrecao(erro, declaracao));
  }

  private get pacote(): Pacote {
    if (!this.carregado) {
      this.carregado = createContext({ structuredClone }) as unknown as Pacote;
      this.executar('index');
      this.carregado.Vigilo.hoje = () => this.relogio.agora();
    }
    return this.carregado;
  }

  private executar(script: string | number): void {
    runInContext(readFileSync(`${this.configuracao.construcao}/validacao/${script}.js`, 'utf8'), this.carregado!);
  }
}
