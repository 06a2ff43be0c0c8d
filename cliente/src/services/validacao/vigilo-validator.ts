import { inject, Injectable } from '@angular/core';

import { Relogio } from '@services/ambiente/relogio';

import { ErroEsquema, Esquema, EsquemasRegistrados } from './esquema';

/** What the validation bundle hands over once it has loaded. */
export interface ConfiguracaoValidador {
  schemaValidator: { readonly schemas: EsquemasRegistrados; getSchema?: (nome: string) => unknown; errors?: unknown } | null;
  validationFn: ((nomeSchema: string, dados: unknown) => ErroEsquema[] | null | undefined) | null;
}

export interface ResultadoEsquema {
  hasErrors: boolean;
  errors: ErroEsquema[];
}

/** The client's door to the validation bundle. Schemas are named as registered, year included: `dependente-2022`. */
@Injectable({ providedIn: 'root' })
export class VigiloValidator {
  private readonly relogio = inject(Relogio);

  readonly config: ConfiguracaoValidador = { schemaValidator: null, validationFn: null };
  /** The day that deadlines are held against. */
  readonly hoje = () => this.relogio.agora();
  /** Settles when the bundle has loaded or failed to. */
  initPromise?: Promise<{ error: string } | undefined>;

  get schemas(): EsquemasRegistrados {
    return this.config.schemaValidator?.schemas ?? {};
  }

  /** Empty texts count as missing: the bundle drops them from its own copy of the data. */
  validate(nomeSchema: string, dados: unknown): ResultadoEsquema {
    if (!this.config.validationFn) {
      throw new Error('the validation bundle has not loaded');
    }
    const errors = this.config.validationFn(nomeSchema, dados) ?? [];
    return { hasErrors: errors.length > 0, errors };
  }

  /** Compiles a schema's rules, which its first check would do otherwise. */
  compilar(nomeSchema: string): void {
    this.config.schemaValidator?.getSchema?.(nomeSchema);
  }

  getSchema(nomeSchema: string): Esquema | undefined {
    const esquema = Object.hasOwn(this.schemas, nomeSchema) ? this.schemas[nomeSchema]?.schema : undefined;
    return typeof esquema === 'object' ? esquema : undefined;
  }
}
