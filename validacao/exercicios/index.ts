import { declaracao } from '../common/schemas/declaracao';
import type { Modulo } from '../common/validador/validador';
import { exercicio2018 } from './2018';
import { exercicio2019 } from './2019';
import { exercicio2020 } from './2020';
import { exercicio2021 } from './2021';
import { exercicio2022 } from './2022';
import { exercicio2023 } from './2023';

/** A new exercise is a folder with what changed in it, and a line here. */
const anos: Record<number, Modulo> = {
  2018: exercicio2018,
  2019: exercicio2019,
  2020: exercicio2020,
  2021: exercicio2021,
  2022: exercicio2022,
  2023: exercicio2023,
};

function variante(nome: string, exercicio: number): string {
  for (let ano = exercicio; anos[ano]; ano--) {
    if (`${nome}-${ano}` in anos[ano].schemas) {
      return `${nome}-${ano}`;
    }
  }
  throw new Error(`No schema ${nome} up to ${exercicio}`);
}

/** Each exercise's module, with the declaration's schema made of the record schemas that hold in that year. */
export const exercicios: Modulo[] = Object.entries(anos).map(([chave, modulo]) => {
  const ano = Number(chave);
  return {
    ...modulo,
    schemas: { ...modulo.schemas, [`declaracao-${ano}`]: declaracao(ano, (nome) => variante(nome, ano)) },
  };
});

/** By exercise, the registered names of all schemas that hold in it. */
export const esquemasPorExercicio: Record<string, string[]> = Object.fromEntries(
  Object.keys(anos).map((ano) => {
    const nomes = exercicios.flatMap(({ schemas }) => Object.keys(schemas)).filter((nome) => nome.slice(-4) <= ano);
    const fichas = new Set(nomes.map((nome) => nome.slice(0, -5)));
    return [ano, [...fichas].map((ficha) => (ficha === 'declaracao' ? `declaracao-${ano}` : variante(ficha, Number(ano))))];
  }),
);
