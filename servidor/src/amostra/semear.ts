/*
 * Fills the store with the sample taxpayers and leaves a named mark, at which a later call turns
 * back. For each exercise `iniciar` takes a declaration made from that year's example, gives it
 * the wanted balance and delivers it, leaves one in progress, or does both. The delivery has to
 * come first, since an amending declaration is a copy of it.
 */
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
import { informesDePagadores } from '../declaracao/informes';
import { calcularMulta } from '../entrega/multa';
import { novoRecibo } from '../entrega/recibo';
import { type Contribuinte, type Inicio, contribuintes } from './contribuintes';

/** Puts the sample taxpayers' declarations in place, once for each data folder. */
export async function semear(armazem: Armazem): Promise<void> {
  // A damaged mark is one, too: what the taxpayers have done since must not be replaced.
  if (await armazem.lerNomeado('amostra').catch(() => true)) {
    return;
  }
  for (const contribuinte of contribuintes) {
    for (const [exercicio, inicio] of Object.entries(contribuinte.exercicios)) {
      // The year arrives as a string key; the store sets it as a number before `iniciar` reads
      // `documento.exercicio`.
      await armazem.alterarExercicio(contribuinte.cpf, exercicio, (documento) => iniciar(documento, contribuinte, inicio));
    }
  }
  // Written last: a seeding that breaks off leaves no mark, and the next call goes through
  // everyone again. The empty object is enough, since it counts as true.
  await armazem.alterarNomeado('amostra', {}, () => undefined);
}

function iniciar(documento: DocumentoExercicio, contribuinte: Contribuinte, inicio: Inicio): void {
  const { entregue, atrasada = false, preenchendo = false, auxilioADevolver, interesseExterior, ...restante } = inicio;
  // Only `situacao` and `temRegistrosNaoPermitidos` are left in `restante`, the fields that the
  // document keeps under the same names.
  Object.assign(documento, restante);
  const declaracao = declaracaoDe(contribuinte, documento.exercicio);
  // `false` is an answer, too, and must be stored; only an absent one is skipped.
  if (interesseExterior !== undefined) {
    declaracao.configuracao = { interesseExterior: { opcaoInteresseExterior: interesseExterior } };
  }
  // An amount of 0 is a delivery without balance, which a plain truth test would drop.
  if (entregue !== undefined) {
    const entrega = entregar(comSaldo(declaracao, new Decimal(entregue)), atrasada);
    documento.entregas = [{ ...entrega, ...(auxilioADevolver && { auxilioADevolver }) }];
  }
  if (preenchendo) {
    const [entrega] = documento.entregas;
    // The delivered declaration has been through `concluir` in `comSaldo` already; the original
    // one goes through it here.
    documento.emPreenchimento = entrega
      ? {
          ...structuredClone(entrega.declaracao),
          tipo: 'R',
          identificacao: { ...entrega.declaracao.identificacao, numeroReciboAnterior: entrega.recibo },
        }
      : concluir(declaracao);
  }
}

/** The complete example of the exercise in the taxpayer's name, with what payers have reported. */
function declaracaoDe({ cpf, nome, dataNascimento }: Contribuinte, exercicio: number): Declaracao {
  const { opcaoTributacao: _, ...exemplar } = exemplo(exercicio) as unknown as Declaracao;
  // What payers report stands first in both lists. `comSaldo` depends on that: it takes the first
  // income for the salary.
  const conteudo = darIds({
    ...exemplar,
    rendimentos: [...informesDePagadores.rendimentos, ...exemplar.rendimentos],
    pagamentos: [...informesDePagadores.pagamentos, ...exemplar.pagamentos],
  });
  const dono = declaracaoEmBranco({ cpf, exercicio, tipo: 'O', dataNascimento });
  // Later spreads win: the example fills the blank declaration, and the person's own data then
  // replace what the example says about its owner.
  return {
    ...dono,
    ...conteudo,
    cpf: dono.cpf,
    exercicio,
    dataNascimento,
    identificacao: { ...conteudo.identificacao, nome },
    dadosAnteriores: enderecoAnterior(conteudo),
  };
}

/** The examples number their records; the client wants identifiers that the back end could have given. */
function darIds<T extends object>(declaracao: T): T {
  const ids = new Map<string, string>();
  // The same old identifier gets the same new one each time, so an `idTerceiro` still points to
  // its record.
  const trocar = (id: string) => ids.set(id, ids.get(id) ?? novoId()).get(id);
  const copia = JSON.parse(JSON.stringify(declaracao), (campo, valor) =>
    (campo === 'id' || campo === 'idTerceiro') && typeof valor === 'string' ? trocar(valor) : valor,
  );
  // Records in the top-level lists that came without an identifier get one here.
  for (const lista of Object.values(copia).filter(Array.isArray)) {
    lista.forEach((registro) => (registro.id ??= novoId()));
  }
  return copia;
}

/** Sets the tax withheld from the reported salary so that exactly `saldo` is left to pay, or its opposite to be refunded. */
function comSaldo(declaracao: Declaracao, saldo: Decimal): Declaracao {
  const [salario, ...outros] = declaracao.rendimentos;
  const calcular = (retido: Decimal) =>
    concluir({ ...declaracao, rendimentos: [{ ...salario, impostoRetido: escrever(retido) }, ...outros] });
  const { impostoPagar, impostoRestituir } = resultadoDa(calcular(new Decimal(0)));
  // If 5,000.00 were due with nothing withheld, a `saldo` of -850.40 would need 5,000.00 - 0 +
  // 850.40 = 5,850.40 withheld. This relies on each real withheld lowering the balance by one, and
  // a `saldo` above the tax due would make the amount negative.
  return calcular(impostoPagar.minus(impostoRestituir).minus(saldo));
}

function entregar(declaracao: Declaracao, atrasada: boolean): Entrega {
  // The offset is fixed, so the stored time doesn't depend on the machine's zone: 14:32:10 becomes
  // 17:32:10 in UTC.
  const dataHora = new Date(`${declaracao.exercicio}-${atrasada ? '08' : '04'}-17T14:32:10-03:00`);
  return {
    declaracao,
    recibo: novoRecibo(),
    dataHora: dataHora.toISOString(),
    tokenTransmissao: randomBytes(24).toString('hex'),
    ...(atrasada && { multa: calcularMulta(resultadoDa(declaracao).impostoDevido, 3, dataHora) }),
  };
}
