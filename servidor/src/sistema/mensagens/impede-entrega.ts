import { mensagensDo } from './por-exercicio';
import { mensagensValidacao } from './validacao';

/** Whether an error stops the delivery: the client goes by the type of its message, and so must the back end. */
export function impedeEntrega(erro: string, exercicio: number): boolean {
  const { parcelaIsenta } = mensagensDo(exercicio).rendimentoRRA;
  const mensagem = [parcelaIsenta, mensagensValidacao].find((conjunto) => erro in conjunto)?.[erro];
  return (mensagem?.tipo ?? 'pendencia') === 'pendencia';
}
