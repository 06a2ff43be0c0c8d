/*
 * Rebuilds a received declaration on top of a blank one made for its owner, so a member not copied
 * here is dropped. Settings pass through `configurar` and list records through
 * `conferirRegistros`; a `Recusa` from any step abandons the whole result.
 */
import { Recusa } from '../recusa';
import { configurar } from './configuracao';
import type { Declaracao, Registro } from './declaracao';
import { declaracaoEmBranco } from './em-branco';
import { conferirRegistro, conferirTipo } from './fichas';
import { type Lista, LISTAS } from './tipos-registro';

/**
 * A whole declaration that comes from outside: the members that we know, each record held to what a typed one is held to.
 * What is computed from them comes along in no form.
 */
export function conferirDeclaracao(recebida: Registro, dono: Pick<Declaracao, 'cpf' | 'exercicio'>): Declaracao {
  const declaracao = declaracaoEmBranco({ ...dono, tipo: recebida.tipo === 'R' ? 'R' : 'O' });
  // Strict comparison: an `exercicio` sent as text is refused even if its digits agree.
  if (recebida['cpf'] !== declaracao.cpf || recebida['exercicio'] !== dono.exercicio) {
    throw new Recusa(400, 'A declaração é de outro contribuinte ou de outro exercício');
  }
  for (const [nomeConfiguracao, valor] of Object.entries(conferirRegistro(recebida['configuracao'] ?? {}))) {
    configurar(declaracao, { nomeConfiguracao, valor: conferirRegistro(valor) });
  }
  // Without an explicit choice the received option is ignored; with one, anything but "S" becomes
  // "C".
  if (recebida['contribuinteSelecionouOpcaoTributacao'] === true) {
    declaracao.contribuinteSelecionouOpcaoTributacao = true;
    declaracao.opcaoTributacao = recebida['opcaoTributacao'] === 'S' ? 'S' : 'C';
  }
  declaracao.identificacao = conferirRegistro(recebida['identificacao']);
  if (recebida['informacoesBancarias']) {
    declaracao.informacoesBancarias = conferirRegistro(recebida['informacoesBancarias']);
  }
  // An empty array is truthy, so this keeps the lists that the blank declaration has; one it lacks
  // is ignored even when received.
  for (const lista of LISTAS.filter((nome) => declaracao[nome])) {
    declaracao[lista] = conferirRegistros(recebida[lista], lista, dono.exercicio);
  }
  return declaracao;
}

function conferirRegistros(recebida: unknown, lista: Lista, exercicio: number): Registro[] {
  const registros = (Array.isArray(recebida) ? recebida : []).map(conferirRegistro);
  registros.forEach((registro) => conferirTipo(registro, lista, exercicio));
  const ids = new Set(registros.map(({ id }) => id));
  // Two records without an id collapse into one `undefined`, 1 < 2; a single one is caught by the
  // type check.
  if (ids.size < registros.length || [...ids].some((id) => typeof id !== 'string')) {
    throw new Recusa(400, 'Os registros não se distinguem uns dos outros');
  }
  return registros;
}
