import { cobranca } from '../common/cobranca';
import { declaracao } from '../common/schemas/declaracao';
import type { Esquema, Esquemas } from '../common/tipos';
import type { Modulo } from '../common/validador/validador';
import { exercicio2018 } from './2018';
import { type ValoresExercicio, valores2018 } from './2018/valores';
import { exercicio2019 } from './2019';
import { exercicio2020 } from './2020';
import { exercicio2021 } from './2021';
import { exercicio2022 } from './2022';
import { exercicio2023 } from './2023';
import type { EsquemasPorValores, Exercicio } from './exercicio';

/** A new exercise is a folder with what changed in it, and a line here. */
const anos: Record<string, Exercicio> = {
  2018: exercicio2018,
  2019: exercicio2019,
  2020: exercicio2020,
  2021: exercicio2021,
  2022: exercicio2022,
  2023: exercicio2023,
};

/** Each exercise's module, with the variants that its values make and the declaration's schema. */
export const exercicios: Modulo[] = [];
/** By exercise, the registered names of all schemas that hold in it. */
export const esquemasPorExercicio: Record<string, string[]> = {};
/** By exercise, its days, ages and limits, and how tax is collected in all of them. */
export const valoresPorExercicio: Record<string, ValoresExercicio & typeof cobranca> = {};

/** What holds in the year reached so far, by the record's name. */
const escritos: EsquemasPorValores = {};
const feitos: Record<string, { nome: string; esquema: Esquema }> = {};
let valores = valores2018;

function variante(ficha: string): string {
  if (!feitos[ficha]) {
    throw new Error(`No schema ${ficha}`);
  }
  return feitos[ficha].nome;
}

const iguais = (um: Esquema, outro?: Esquema) => um === outro || JSON.stringify(um) === JSON.stringify(outro);

for (const [ano, modulo] of Object.entries(anos)) {
  valores = { ...valores, ...modulo.valores };
  valoresPorExercicio[ano] = { ...valores, ...cobranca };
  Object.entries(modulo.schemas).forEach(([nome, escrito]) => (escritos[nome.slice(0, -5)] = escrito));
  const schemas: Esquemas = {};
  for (const [ficha, escrito] of Object.entries(escritos)) {
    const nome = `${ficha}-${ano}`;
    const esquema = typeof escrito === 'function' ? escrito(valores) : escrito;
    // What an earlier year wrote has a variant of its own where this year's values change it.
    if (nome in modulo.schemas || !iguais(esquema, feitos[ficha]?.esquema)) {
      schemas[nome] = esquema;
      feitos[ficha] = { nome, esquema };
    }
  }
  schemas[`declaracao-${ano}`] = declaracao(Number(ano), variante);
  exercicios.push({ ...modulo, schemas });
  esquemasPorExercicio[ano] = [...Object.values(feitos).map(({ nome }) => nome), `declaracao-${ano}`];
}
