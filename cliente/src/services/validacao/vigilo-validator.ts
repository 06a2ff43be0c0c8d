import { inject, Injectable } from '@angular/core';

import { doExercicio } from '@services/ambiente/por-exercicio';
import { Relogio } from '@services/ambiente/relogio';
import { AppError } from '@services/rest/app-error';

import { ErroEsquema, Esquema, EsquemasRegistrados } from './esquema';
import { initVigiloValidator } from './init-vigilo-validator';
import { semCorrecao } from './registros-do-sistema';

/** What an exercise sets and pages reckon with, as the rules write it: "1.903,98". */
export interface ValoresExercicio {
  /** What people aged 65 and more may take of their pensions without tax: in a year, and in a month or of the 13th salary. */
  limiteAnualParcelaIsenta: string;
  limiteMensalParcelaIsenta: string;
  /** Deducted from a month's income from individuals for each dependant. */
  deducaoMensalPorDependente: string;
  /** Less tax is not collected. */
  impostoMinimo: number;
  maximoQuotas: number;
  quotaMinima: number;
}

/** What the validation bundle hands over once it has loaded. */
interface ConfiguracaoValidador {
  schemaValidator: { readonly schemas: EsquemasRegistrados } | null;
  validationFn: ((nomeSchema: string, dados: unknown) => ErroEsquema[] | null | undefined) | null;
  valores: Record<number, ValoresExercicio>;
}

export interface ResultadoEsquema {
  hasErrors: boolean;
  errors: ErroEsquema[];
}

/** The client's door to the validation bundle. Schemas are named as registered, year included: `dependente-2022`. */
@Injectable({ providedIn: 'root' })
export class VigiloValidator {
  private readonly relogio = inject(Relogio);

  readonly config: ConfiguracaoValidador = { schemaValidator: null, validationFn: null, valores: {} };
  /** The day that deadlines are held against. */
  readonly hoje = () => this.relogio.agora();
  /** Set once the bundle has loaded. */
  carregarRegras?: (exercicio: number) => Promise<void>;
  /** Whether those that this client knows include the exercise's own: it may have been published since. */
  temRegras?: (exercicio: number) => boolean;
  /** Looks for rules that have been corrected since, and fetches them; whatever opens a declaration next goes by them. */
  procurarNovas?: (exercicio: number) => Promise<void>;
  /** Newer ones are here. They wait until no declaration is open: its pages hold what the old ones say. */
  superadas = false;
  private renovacao?: Promise<{ error: string } | undefined>;

  get schemas(): EsquemasRegistrados {
    return this.config.schemaValidator?.schemas ?? {};
  }

  valoresDo(exercicio: number): ValoresExercicio {
    return doExercicio(this.config.valores, exercicio)!;
  }

  /** Empty texts count as missing: the bundle drops them from its own copy of the data. */
  validate(nomeSchema: string, dados: unknown): ResultadoEsquema {
    if (!this.config.validationFn) {
      throw new Error('the validation bundle has not loaded');
    }
    const errors = (this.config.validationFn(nomeSchema, dados) ?? []).filter((erro) => !semCorrecao(erro, dados));
    return { hasErrors: errors.length > 0, errors };
  }

  /** Fetches the rules of an exercise, once: without them none of its declarations can be checked. */
  async preparar(exercicio: number): Promise<void> {
    const conhecidas = this.carregarRegras;
    try {
      if (this.superadas || this.temRegras?.(exercicio) === false) {
        await this.renovar(exercicio, conhecidas);
        return;
      }
      await conhecidas?.(exercicio).catch((falha) => {
        // On a line that is dead there are no newer ones either.
        if (falha.cause?.name === 'AbortError') {
          throw falha;
        }
        return this.renovar(exercicio, conhecidas);
      });
    } catch {
      throw new AppError(`Não foi possível obter as regras de ${exercicio}. Verifique sua conexão e tente novamente.`);
    }
  }

  /** Clients stay open for days: new rules may have taken the place of those that this one knows. */
  private async renovar(exercicio: number, conhecidas: unknown): Promise<void> {
    if (this.carregarRegras === conhecidas) {
      this.renovacao ??= initVigiloValidator(this)().finally(() => (this.renovacao = undefined));
      const falha = await this.renovacao;
      if (falha) {
        throw new Error(falha.error);
      }
    }
    await this.carregarRegras!(exercicio);
  }

  getSchema(nomeSchema: string): Esquema | undefined {
    const esquema = Object.hasOwn(this.schemas, nomeSchema) ? this.schemas[nomeSchema]?.schema : undefined;
    return typeof esquema === 'object' ? esquema : undefined;
  }
}

const PRIMEIRO_EXERCICIO = 2018;

/** The name under which a schema is registered for an exercise: that of the year itself, or of the nearest one before. */
export function varianteDe(nome: string, exercicio: number, validador: VigiloValidator): string | undefined {
  for (let ano = exercicio; ano >= PRIMEIRO_EXERCICIO; ano--) {
    if (validador.getSchema(`${nome}-${ano}`)) {
      return `${nome}-${ano}`;
    }
  }
  return undefined;
}
