import { NomeLista } from '@services/declaracao/declaracao';

interface OpcoesFormulario {
  /** The record's schema, without year: `rendimentoPJ`. */
  nomeSchema: string;
  /** The declaration's list that holds the record; absent for a single record. */
  nomeLista?: NomeLista;
}

/** What a record page says about itself; everything else follows from the schema. */
export class JsonSchemaFormConfig {
  private constructor(readonly config: OpcoesFormulario) {}

  static for(config: OpcoesFormulario): JsonSchemaFormConfig {
    return new JsonSchemaFormConfig(config);
  }

  get nomeSchema(): string {
    return this.config.nomeSchema;
  }

  get nomeLista(): NomeLista | undefined {
    return this.config.nomeLista;
  }

  get isRegistroDeLista(): boolean {
    return this.nomeLista != null;
  }
}
