import { AbstractControl } from '@angular/forms';
import { merge, Subscription } from 'rxjs';

import { GrupoFicha } from '@services/validacao/controles';
import { CondicaoRotulo, PropriedadeEsquema, RotuloDinamico, VarianteMascara } from '@services/validacao/esquema';
import { ProcessadorErrosValidacao } from '@services/validacao/processador-erros-validacao';

import { CampoBaseComponent } from './campo-base.component';
import { TipoCampo } from './tipo-campo';

type Evento = NonNullable<RotuloDinamico['event']>;

const vale = (condicao: CondicaoRotulo, valor: unknown) =>
  Array.isArray(condicao) ? condicao.includes(valor as string) : !condicao.not.includes(valor as string);

/** The label of the first entry whose conditions all hold, value by value; nothing when none does. */
export function rotuloPorCondicoes({ dataMap, labelsMap }: Evento, valores: readonly unknown[]): string | undefined {
  const entrada = Object.entries(dataMap ?? {}).find(([, condicoes]) => {
    const lista = Object.values(condicoes) as CondicaoRotulo[];
    return lista.length > 0 && lista.every((condicao, indice) => vale(condicao, valores[indice]));
  });
  return entrada && labelsMap?.[entrada[0]];
}

/** The way of typing that the value of another field asks for; nothing leaves the choice to what is typed. */
export function varianteExigida(variantes: VarianteMascara[], { dataMap }: Evento, valor: unknown): VarianteMascara | undefined {
  return variantes.find(({ format }) => (dataMap?.[format ?? ''] as string[] | undefined)?.includes(valor as string));
}

/** Keeps the label of a field, and the way it is typed, in step with the values of other fields of the record. */
export class RotuloAcompanhante {
  private readonly evento: Evento;
  private readonly seguidos: AbstractControl[];

  constructor(
    private readonly campo: CampoBaseComponent,
    private readonly propriedade: PropriedadeEsquema,
    private readonly processador: ProcessadorErrosValidacao,
  ) {
    this.evento = propriedade.dynamicLabel!.event!;
    if (this.evento.name !== 'change') {
      throw new Error(
        `Não existe uma ação definida para o evento '${this.evento.name}' do schema: '${campo.formService?.nome}.${campo.nomeCampo}'`,
      );
    }
    this.seguidos = (this.evento.fields ?? [this.evento.field!]).map((nome) => this.controle(nome));
  }

  acompanhar(): Subscription {
    this.aplicar();
    return merge(...this.seguidos.map(({ valueChanges }) => valueChanges)).subscribe(() => this.aplicar());
  }

  /** Also needed after the form was filled in silence. */
  aplicar(): void {
    const valores = this.seguidos.map(({ value }) => value);
    const mascaras = this.propriedade.ui?.mask;
    if (Array.isArray(mascaras)) {
      const variante = varianteExigida(mascaras, this.evento, valores[0]);
      this.propriedade.format = variante?.format;
      this.campo.tipo = (variante?.format as TipoCampo | undefined) ?? 'tel';
      this.publicar(variante ? (variante.label ?? variante.format!.toUpperCase()) : (this.propriedade.label ?? ''));
    } else {
      const label = rotuloPorCondicoes(this.evento, valores);
      if (label !== undefined) {
        this.publicar(label);
      }
    }
  }

  /** Messages about the field name it the way the screen does. */
  private publicar(label: string): void {
    this.campo.label = this.propriedade.dynamicLabel!.text.replace('{{ label }}', label);
    // A block inside the record has messages of its own.
    const ficha = (this.campo.grupo as Partial<GrupoFicha>).jsonSchema?.id ?? this.campo.formService?.nome;
    if (ficha) {
      this.processador.parametrosMensagens(ficha, { [this.campo.nomeCampo]: { label } });
    }
  }

  /** A sub-form's field may follow one of the record around it. */
  private controle(nome: string): AbstractControl {
    for (let grupo = this.campo.grupo; grupo; grupo = grupo.parent as typeof grupo) {
      if (grupo.controls[nome]) {
        return grupo.controls[nome];
      }
    }
    throw new Error(`O formControl ${nome} para o form ${this.campo.formService?.nome} não foi encontrado`);
  }
}
