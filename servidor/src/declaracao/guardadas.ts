import { porEmOrdem } from '@services/declaracao/porta';

import type { DocumentoExercicio } from '../armazem/documento-exercicio';
import type { Regras } from '../regras';
import type { Declaracao, Registro } from './declaracao';
import { LISTAS } from './tipos-registro';

/** Gives an `id` to records that have none of their own: the same at every reading, since only a change stores it. */
function distinguir(registros: Registro[], lista: number): void {
  const conhecidos = new Set(registros.map(({ id }) => id));
  const vistos = new Set<string>();
  let numero = 0;
  for (const registro of registros) {
    while (!registro.id || vistos.has(registro.id)) {
      const id = `${String(++numero).padStart(8, '0')}-0000-1000-8000-${String(lista).padStart(12, '0')}`;
      registro.id = conhecidos.has(id) ? undefined : id;
    }
    vistos.add(registro.id);
  }
}

function ordenar(declaracao: Declaracao, exercicio: number, regras: Regras): void {
  porEmOrdem(declaracao, exercicio, (nome) => regras.esquemas[nome]);
  LISTAS.forEach((nome, indice) => distinguir(declaracao[nome] ?? [], indice));
}

/** Other programs have stored declarations, too: they are read as the client reads them, so that both reckon with the same values. */
export function porGuardadasEmOrdem({ exercicio, emPreenchimento, entregas }: DocumentoExercicio, regras: Regras): void {
  for (const declaracao of [emPreenchimento, ...entregas.map((entrega) => entrega.declaracao)]) {
    if (declaracao) {
      ordenar(declaracao, exercicio, regras);
    }
  }
}
