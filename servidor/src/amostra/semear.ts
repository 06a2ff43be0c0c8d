import { randomBytes } from 'node:crypto';

import { Decimal } from 'decimal.js';

import { exemplo } from '../../../validacao/exemplos';
import type { Armazem } from '../armazem/armazem';
import type { DocumentoExercicio, Entrega } from '../armazem/documento-exercicio';
import { escrever } from '../calculo/dinheiro';
import { resultadoDa } from '../calculo/resultado';
import { enderecoAnterior } from '../declaracao/ano-anterior';
import type { Declaracao } from '../declaracao/declaracao';
import { concluir } from '../declaracao/edicao';
import { declaracaoEmBranco } from '../declaracao/em-branco';
import { novoId } from '../declaracao/identificador';
import { calcularMulta } from '../entrega/multa';
import { novoRecibo } from '../entrega/recibo';
import { type Contribuinte, type Inicio, contribuintes } from './contribuintes';

/** Puts the sample taxpayers' declarations in place, once for each data folder. */
export async function semear(armazem: Armazem): Promise<void> {
  if (await armazem.lerNomeado('amostra')) {
    return;
  }
  for (const contribuinte of contribuintes) {
    for (const [exercicio, inicio] of Object.entries(contribuinte.exercicios)) {
      await armazem.alterarExercicio(contribuinte.cpf, exercicio, (documento) => iniciar(documento, contribuinte, inicio));
    }
  }
  await armazem.alterarNomeado('amostra', {}, () => undefined);
}

function iniciar(documento: DocumentoExercicio, contribuinte: Contribuinte, inicio: Inicio): void {
  const { entregue, atrasada = false, preenchendo = false, ...restante } = inicio;
  Object.assign(documento, restante);
  const declaracao = declaracaoDe(contribuinte, documento.exercicio);
  if (entregue !== undefined) {
    documento.entregas = [entregar(comSaldo(declaracao, new Decimal(entregue)), atrasada)];
  }
  if (preenchendo) {
    const [entrega] = documento.entregas;
    documento.emPreenchimento = entrega
      ? {
          ...structuredClone(entrega.declaracao),
          tipo: 'R',
          identificacao: { ...entrega.declaracao.identificacao, numeroReciboAnterior: entrega.recibo },
        }
      : concluir(declaracao);
  }
}

/** The complete example of the exercise, in the taxpayer's name. */
function declaracaoDe({ cpf, nome, dataNascimento }: Contribuinte, exercicio: number): Declaracao {
  const base = darIds(exemplo(exercicio)) as unknown as Declaracao;
  const { opcaoTributacao: _, ...conteudo } = base;
  const dono = declaracaoEmBranco({ cpf, exercicio, tipo: 'O', dataNascimento });
  return {
    ...dono,
    ...conteudo,
    cpf: dono.cpf,
    exercicio,
    dataNascimento,
    identificacao: { ...base.identificacao, nome },
    dadosAnteriores: enderecoAnterior(base),
  };
}

/** The examples number their records; the client wants identifiers that the back end could have given. */
function darIds(exemplo: object): object {
  const ids = new Map<string, string>();
  const trocar = (id: string) => ids.set(id, ids.get(id) ?? novoId()).get(id);
  const copia = JSON.parse(JSON.stringify(exemplo), (campo, valor) =>
    (campo === 'id' || campo === 'idTerceiro') && typeof valor === 'string' ? trocar(valor) : valor,
  );
  for (const lista of Object.values(copia).filter(Array.isArray)) {
    lista.forEach((registro) => (registro.id ??= novoId()));
  }
  return copia;
}

/** Adds a salary whose withheld tax leaves exactly `saldo` to pay, or its opposite to be refunded. */
function comSaldo(declaracao: Declaracao, saldo: Decimal): Declaracao {
  const calcular = (retido: Decimal) =>
    concluir({
      ...declaracao,
      rendimentos: [
        ...declaracao.rendimentos,
        {
          id: novoId(),
          tipo: 'RendimentoPJ',
          rendimentoDe: 'T',
          cpfCnpjFontePagadora: '11.222.333/0001-81',
          nomeFontePagadora: 'TECELAGEM SERRA AZUL LTDA',
          nomeRecuperadoBase: true,
          rendimentoRecebidoPJ: '150.000,00',
          impostoRetido: escrever(retido),
        },
      ],
    });
  const { impostoPagar, impostoRestituir } = resultadoDa(calcular(new Decimal(0)));
  return calcular(impostoPagar.minus(impostoRestituir).minus(saldo));
}

function entregar(declaracao: Declaracao, atrasada: boolean): Entrega {
  const dataHora = new Date(`${declaracao.exercicio}-${atrasada ? '08' : '04'}-17T14:32:10-03:00`);
  return {
    declaracao,
    recibo: novoRecibo(),
    dataHora: dataHora.toISOString(),
    tokenTransmissao: randomBytes(24).toString('hex'),
    ...(atrasada && { multa: calcularMulta(resultadoDa(declaracao).impostoDevido, 3, dataHora) }),
  };
}
