import { AbstractControl, FormArray, FormControl, FormGroup } from '@angular/forms';

import { Esquema, PropriedadeEsquema } from './esquema';

/** The control of one field. An empty field holds the empty text, which never reaches the back end. */
export class ControleCampo extends FormControl {
  constructor(
    readonly propertyName: string,
    /** The field's own copy of its schema: pages change masks and lengths here. */
    readonly jsonSchemaProperty: PropriedadeEsquema,
    valor: unknown,
  ) {
    super(valor ?? '', { nonNullable: true });
  }

  /** As much of a text as the record may hold: registries know longer ones, and nobody can shorten what a closed field shows. */
  caber(valor: unknown): unknown {
    const { maxLength, ui } = this.jsonSchemaProperty;
    return typeof valor === 'string' && !ui?.mask ? valor.slice(0, maxLength).trimEnd() : valor;
  }
}

/** The controls of a record, or of an object inside it. */
export class GrupoFicha extends FormGroup<Record<string, AbstractControl>> {
  constructor(
    /** `id` is the name of the record, without year. */
    readonly jsonSchema: Esquema & { id: string },
    controles: Record<string, AbstractControl>,
  ) {
    super(controles);
  }
}

/** A list edited row by row. It takes as many rows as it is given values. */
export class ListaGrupos extends FormArray<GrupoFicha> {
  constructor(
    private readonly criarLinha: (valores?: Record<string, unknown>) => GrupoFicha,
    valores: Record<string, unknown>[] = [],
  ) {
    super(valores.map((valor) => criarLinha(valor)));
  }

  /** Appends an empty row; the list does not count as changed by it. */
  addGroup(): GrupoFicha {
    const linha = this.criarLinha();
    this.push(linha, { emitEvent: false });
    return linha;
  }

  override patchValue(valores: Record<string, unknown>[] | null, opcoes?: { onlySelf?: boolean; emitEvent?: boolean }): void {
    this.ajustarLinhas(valores?.length ?? 0);
    super.patchValue(valores ?? [], opcoes);
  }

  override reset(valores: Record<string, unknown>[] = [], opcoes?: { onlySelf?: boolean; emitEvent?: boolean }): void {
    this.ajustarLinhas(valores.length);
    super.reset(valores, opcoes);
  }

  private ajustarLinhas(quantas: number): void {
    while (this.length < quantas) {
      this.addGroup();
    }
    while (this.length > quantas) {
      this.removeAt(this.length - 1, { emitEvent: false });
    }
  }
}
