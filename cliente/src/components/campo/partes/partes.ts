import { Type } from '@angular/core';

import type { CampoComponent } from '../campo.component';
import { TipoCampo } from '../tipo-campo';
import { EntradaComponent } from './entrada.component';
import { EscolhaComponent } from './escolha.component';
import { LeituraComponent } from './leitura.component';
import { OpcoesComponent } from './opcoes.component';

/** The part of a field that is typed into, chosen from or read; name, marks and message belong to the field around it. */
export interface ParteCampo {
  campo: CampoComponent;
}

/** Every kind of field and its part. A kind without one keeps a value of the record that nobody sees. */
export const PARTES: Record<TipoCampo, Type<ParteCampo> | null> = {
  texto: EntradaComponent,
  email: EntradaComponent,
  tel: EntradaComponent,
  cpf: EntradaComponent,
  cnpj: EntradaComponent,
  dataNascimento: EntradaComponent,
  aviso: EntradaComponent,
  password: EntradaComponent,
  select: EscolhaComponent,
  'list-select': EscolhaComponent,
  mes: EscolhaComponent,
  radio: OpcoesComponent,
  label: LeituraComponent,
  hidden: null,
};
