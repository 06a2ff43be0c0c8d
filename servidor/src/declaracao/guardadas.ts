import { porEmOrdem as porEmOrdemNoCliente } from '@services/declaracao/porta';
import { ligarRendimentosAosBens } from '@services/declaracao/rendimentos-dos-bens';

import type { DocumentoExercicio } from '../armazem/documento-exercicio';
import { recalcular, temDoacoes } from '../calculo/recalcular';
import type { Regras } from '../regras';
import { comCodigoAntigo } from './bem-seguinte';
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

/** Kept as it is where nobody has chosen it: another option than the one that `recalcular` takes by itself was somebody's choice. */
function manterOpcao(declaracao: Declaracao): void {
  const { opcaoTributacao, resumo } = declaracao;
  if (opcaoTributacao && opcaoTributacao !== (temDoacoes(declaracao) ? 'C' : resumo?.opcaoTributacaoMaisVantajosa)) {
    declaracao.contribuinteSelecionouOpcaoTributacao = true;
  }
}

/** As the client would: what nobody can read is left to the rules. */
export function porEmOrdem(declaracao: Declaracao, exercicio: number, regras: Regras): void {
  porEmOrdemNoCliente(declaracao, exercicio, (nome) => regras.esquemas[nome]);
  if (exercicio < 2022) {
    declaracao.bens = declaracao.bens.map(comCodigoAntigo);
  }
  manterOpcao(declaracao);
  LISTAS.forEach((nome, indice) => distinguir(declaracao[nome] ?? [], indice));
  // Assets list their incomes by these, too.
  ligarRendimentosAosBens(declaracao.bens, declaracao.rendimentos);
}

/** Other programs have stored declarations, too: they are read as the client reads them, so that both reckon with the same values. */
export function porGuardadasEmOrdem(documento: DocumentoExercicio, regras: Regras): void {
  documento.entregas ??= [];
  const { exercicio, emPreenchimento, entregas } = documento;
  if (emPreenchimento) {
    porEmOrdem(emPreenchimento, exercicio, regras);
  }
  for (const entrega of entregas) {
    porEmOrdem(entrega.declaracao, exercicio, regras);
    const { completa, simplificada } = entrega.declaracao.resumo ?? {};
    if (!completa?.calculoImposto || !simplificada?.calculoImposto) {
      // Whoever delivered it has left the tax to others.
      entrega.declaracao = recalcular(entrega.declaracao);
    }
  }
}
