import { Provider } from '@angular/core';

import { NomeLista, Registro } from '@services/declaracao/declaracao';

import { JsonSchemaFormConfig } from './json-schema-form-config';
import { ListController } from './list-controller';
import { ZEFO_NOME_LISTA } from './listas';
import { ZefoFormService } from './zefo-form.service';
import { ZEFO_NOME_SUBFORM, ZefoSubFormService } from './zefo-sub-form.service';

/** The services of a record page: `provideFicha('dependente', 'terceiros')`, or without list for a single record. */
export function provideFicha(nomeSchema: string, nomeLista?: NomeLista): Provider[] {
  return [
    { provide: JsonSchemaFormConfig, useFactory: () => JsonSchemaFormConfig.for({ nomeSchema, nomeLista }) },
    ZefoFormService,
    ...(nomeLista ? provideLista(nomeLista) : []),
  ];
}

/** The services of a page that shows or changes a list of the declaration. */
export function provideLista(nomeLista: NomeLista): Provider[] {
  return [{ provide: ZEFO_NOME_LISTA, useValue: nomeLista }, ListController];
}

/** The services of a block of fields with a schema of its own. It starts with the stored values, unless others are given. */
export function provideSubForm(schema: string, nomeCampo = schema, valores?: Registro): Provider[] {
  return [{ provide: ZEFO_NOME_SUBFORM, useValue: { schema, nomeCampo, valores } }, ZefoSubFormService];
}
