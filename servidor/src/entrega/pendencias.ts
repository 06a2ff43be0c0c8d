import type { Declaracao, Registro } from '../declaracao/declaracao';
import { TIPOS_REGISTRO } from '../declaracao/tipos-registro';
import type { Regras } from '../regras';
import { type ErroRegra, impedimento } from '../sistema/mensagens/impede-entrega';
import { datasDo } from '../sistema/por-exercicio';
import { recusaDebito } from './debito';

const UNICAS: Record<string, string> = { identificacao: 'Identificação', informacoesBancarias: 'Informações bancárias' };

function nomeDaFicha(declaracao: Declaracao, { dataPath }: ErroRegra): string | undefined {
  const [, nome, indice] = /^\.(\w+)(?:\[(\d+)\])?/.exec(dataPath) ?? [];
  const registro = (declaracao[nome as keyof Declaracao] as Registro[] | undefined)?.[Number(indice)];
  return UNICAS[nome] ?? TIPOS_REGISTRO.find(({ tipo }) => tipo === registro?.tipo)?.titulo;
}

/** From this exercise on the bank record brings the first quota's deadline along, for the rules to compare with the day. */
const COM_PRAZO = 2021;

/** More than that nobody reads in a message. */
const MAXIMO = 10;

/** What keeps a declaration from being delivered, each in a line: where it is, and what to do about it. */
export function listarPendencias(regras: Regras, { dadosAnteriores: _, ...declaracao }: Declaracao, agora: Date): string[] {
  const { exercicio, informacoesBancarias } = declaracao;
  const conferida = {
    ...declaracao,
    ...(informacoesBancarias &&
      exercicio >= COM_PRAZO && {
        informacoesBancarias: { ...informacoesBancarias, dataInicioCota: datasDo(exercicio).dataLimitePrimeiraQuota },
      }),
  };
  const linhas = regras.validar(conferida).flatMap((erro) => {
    const texto = impedimento(erro, exercicio);
    return texto ? [[nomeDaFicha(declaracao as Declaracao, erro), texto].filter(Boolean).join(': ')] : [];
  });
  const debito = recusaDebito(declaracao as Declaracao, agora);
  const unicas = [...new Set([...linhas, ...(debito ? [`${UNICAS['informacoesBancarias']}: ${debito}`] : [])])];
  const demais = unicas.length - MAXIMO;
  return demais > 0 ? [...unicas.slice(0, MAXIMO), `e mais ${demais}`] : unicas;
}
