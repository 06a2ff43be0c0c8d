import { mensagensGerais } from './gerais';
import type { Conjunto, Mensagem } from './mensagem';
import { mensagensDo } from './por-exercicio';
import { mensagensValidacao } from './validacao';

/** An error of the rules, as far as its message depends on it. */
export interface ErroRegra {
  keyword: string;
  dataPath: string;
  schemaPath: string;
  params?: { missingProperty?: string };
  message?: string;
  /** The message is meant for the taxpayer. */
  usarMensagemValidacao?: boolean;
  data?: { schemaPath?: string };
}

/** Names that the messages have for what the schemas themselves find. */
const CHAVES: Record<string, string> = {
  required: 'obrigatorio',
  type: 'obrigatorio',
  format: 'formato',
  pattern: 'formato',
  enum: 'valorInvalido',
};

/** What the client tells of an error: the message of that field of the record, else the one for all of them. */
function mensagemDe(
  { keyword, dataPath, schemaPath, params, message, usarMensagemValidacao, data }: ErroRegra,
  exercicio: number,
): Mensagem {
  const chave = CHAVES[keyword] ?? keyword;
  const regra = data?.schemaPath || schemaPath;
  const [ficha] = regra.split(/[-/]/);
  const campo = params?.missingProperty ?? /\/properties\/(\w+)\//.exec(regra)?.[1] ?? /\w*$/.exec(dataPath)![0];
  const daFicha = { ...mensagensGerais, ...mensagensDo(exercicio) }[ficha] as Record<string, Conjunto | undefined> | undefined;
  const propria = daFicha?.[campo]?.[chave] as Mensagem | undefined;
  const daRegra: Mensagem | undefined = usarMensagemValidacao
    ? { texto: message ?? '', tipo: 'pendencia', prioridade: 0 }
    : undefined;
  return propria ?? mensagensValidacao[chave] ?? daRegra ?? mensagensValidacao['invalido'];
}

/** Why an error stops the delivery, if it does. The client goes by the type of its message, and so must the back end. */
export function impedimento(erro: ErroRegra, exercicio: number): string | undefined {
  const { tipo, texto } = mensagemDe(erro, exercicio);
  return tipo === 'pendencia' || tipo === 'alert' ? texto : undefined;
}
