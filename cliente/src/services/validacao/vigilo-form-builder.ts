import { inject, Injectable } from '@angular/core';
import { AbstractControl } from '@angular/forms';

import { ControleCampo, GrupoFicha, ListaGrupos } from './controles';
import { Esquema, PropriedadeEsquema } from './esquema';
import { VigiloValidator } from './vigilo-validator';

type Valores = Record<string, unknown>;

/**
 * Turns the schema of a record into its form, members that no field shows (`form: false`) included: look-ups write their answers
 * there, and the record keeps them when it is saved. The controls carry no validators: errors come from the validation of the whole
 * declaration.
 */
@Injectable({ providedIn: 'root' })
export class VigiloFormBuilder {
  private readonly validador = inject(VigiloValidator);

  build(nomeSchema: string, valores?: Valores | null): GrupoFicha {
    const esquema = this.validador.getSchema(nomeSchema);
    if (!esquema) {
      throw new Error(`JsonSchema ${nomeSchema} não encontrado`);
    }
    return this.grupo(nomeSchema.replace(/-\d{4}$/, ''), esquema, valores ?? {});
  }

  private grupo(id: string, esquema: Esquema, valores: Valores): GrupoFicha {
    const controles = Object.entries(esquema.properties ?? {}).flatMap(([nome, propriedade]) => {
      const controle = this.controle(nome, this.resolvida(propriedade), valores[nome]);
      return controle ? [[nome, controle] as const] : [];
    });
    return new GrupoFicha({ ...esquema, id }, Object.fromEntries(controles));
  }

  private controle(nome: string, propriedade: PropriedadeEsquema, valor: unknown): AbstractControl | undefined {
    if (propriedade.type === 'object') {
      // An object of no fixed shape gets its group from the sub-form that the page shows for it.
      return propriedade.properties && this.grupo(nome, propriedade, (valor as Valores) ?? {});
    }
    if (propriedade.groupArray) {
      const linha = this.resolvida(propriedade.items ?? {});
      return new ListaGrupos((valores) => this.grupo(nome, linha, valores ?? {}), (valor as Valores[]) ?? []);
    }
    return new ControleCampo(nome, propriedade, valor);
  }

  /** A copy of the property with what the schema that it refers to adds. */
  private resolvida(propriedade: PropriedadeEsquema): PropriedadeEsquema {
    const referida = propriedade.$ref ? this.validador.getSchema(propriedade.$ref) : undefined;
    return { ...(referida && this.resolvida(referida)), ...propriedade };
  }
}
