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
  /** Where a rule places its error, if not on what it stands on. */
  data?: { schemaPath?: string; customDataPath?: string };
}

/** Names that the messages have for what the schemas themselves find. */
const CHAVES: Record<string, string> = {
  required: 'obrigatorio',
  requerido: 'obrigatorio',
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
  const ultimo = /\w*$/.exec(data?.customDataPath ?? dataPath)![0];
  const campo = params?.missingProperty ?? /\/properties\/(\w+)\//.exec(regra)?.[1] ?? ultimo;
  const textos: Conjunto = { ...mensagensGerais, ...mensagensDo(exercicio) };
  // A row is a part of its record, and an address one of the identification.
  const lista = params?.missingProperty && /\/properties\/(\w+)\/items\//.exec(regra)?.[1];
  const lugar = lista ? [ficha, lista] : ficha in textos ? [ficha] : ['identificacao', ficha];
  const propria = [...lugar, campo, chave].reduce<unknown>((nivel, nome) => (nivel as Conjunto | undefined)?.[nome], textos) as
    Mensagem | undefined;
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
