import { Esquema, PropriedadeEsquema } from '@services/validacao/esquema';

import { Registro } from './declaracao';
import { BRASIL } from './pais';
import { PENSOES } from './pensoes';
import { ligarRendimentosAosBens } from './rendimentos-dos-bens';
import { valorEmOrdem } from './valores-de-fora';

interface Caso {
  if?: Esquema;
  then: Esquema;
}

/** Members that say whose a record is; `idTerceiro` tells it as well. */
const DE_QUEM = ['rendimentoDe', 'despesaRealizadaCom', 'bemDireitoDe', 'rendaVariavelDe', 'alimentandoDo'];

/** What answers a question that nobody was asked. */
const RESPOSTAS: readonly [pergunta: string, resposta: boolean, dado: string][] = [
  ['registradoCartorio', true, 'matricula'],
  ['registradoCartorio', true, 'nomeCartorio'],
  // Abroad it has a place without the question.
  ['registradoCartorio', false, 'registro'],
  ['negociadosEmBolsa', true, 'codigoDeNegociacao'],
];

/** Payments of this code name somebody who may have no number. */
const SEM_DOCUMENTO = '99';

/** Names, and the numbers that they come with. */
const COM_NUMERO: readonly [nome: string, numero: string][] = [
  ['nome', 'cpf'],
  ['nomeFontePagadora', 'cpfCnpjFontePagadora'],
  ['nomeBeneficiario', 'cpfCnpjBeneficiario'],
  ['nomeBeneficiario', 'cnpjBeneficiario'],
];

/** Whoever stands beside his number was found by it, unless the record says that his name was typed. */
const nomeDoCadastro = (registro: Registro): boolean =>
  registro.codigo !== SEM_DOCUMENTO &&
  registro['isMia'] !== true &&
  COM_NUMERO.some(([nome, numero]) => registro[nome] && registro[numero]);

/** Names that come with a number. */
const NOMES = ['nomeFontePagadora', 'nomeBeneficiario'];

/** Lists inside a record that hold what another list of the declaration holds. */
const COMO_A_LISTA: Record<string, string> = { dadosRendimentos: 'rendimentos' };

const ehRegistro = (valor: unknown): valor is Registro => typeof valor === 'object' && valor !== null && !Array.isArray(valor);

const soDigitos = (valor: unknown) => String(valor ?? '').replace(/\D/g, '');

const ausente = (valor: unknown) => valor === undefined || valor === null || valor === '';

/** The conditions of the rules, as far as they ask for plain values. */
const CONDICOES: Record<string, (esperado: never, registro: Registro) => boolean> = {
  required: (nomes: string[], registro) => nomes.every((nome) => !ausente(registro[nome])),
  properties: (campos: Record<string, PropriedadeEsquema>, registro) =>
    Object.entries(campos).every(([nome, { const: unico, enum: varios = [unico] }]) => {
      const valor = registro[nome];
      return ausente(valor) || (varios as unknown[]).includes(valor);
    }),
  anyOf: (condicoes: Esquema[], registro) => condicoes.some((condicao) => vale(condicao, registro)),
};

const vale = (condicao: Esquema = {}, registro: Registro): boolean =>
  Object.entries(condicao).every(([regra, esperado]) => CONDICOES[regra]?.(esperado as never, registro));

/** "cpfCnpjBeneficiario" and "cnpjBeneficiario" are the same number, whosever it is. */
const semDocumento = (nome: string) => nome.replace(/^(cpfCnpj|cpf|cnpj)(?=[A-Z]|$)/, '#');

/**
 * The door for declarations from outside: other programs write the same values in other ways. What comes in is put in order, in place,
 * by the schemas of its exercise, so that everything behind the door can trust it. What can't be read stays for the rules to refuse.
 * The back end reads what is stored through the same door: nothing here may need a browser.
 */
export function porEmOrdem(recebida: object, exercicio: number, buscarEsquema: (nome: string) => Esquema | undefined): void {
  const declaracao = recebida as Registro;
  const esquemaDe = (nome = '') => buscarEsquema(nome) ?? {};
  const raiz = esquemaDe(`declaracao-${exercicio}`);
  const pessoas = [declaracao['terceiros'] ?? []].flat() as Registro[];
  const alimentandos = new Set(pessoas.filter((pessoa) => pessoa?.tipo === 'Alimentando').map(({ id }) => String(id)));

  const mesmoCpf = (um: Registro) => (outro: Registro) =>
    outro?.tipo === 'Dependente' && soDigitos(outro['cpf']) === soDigitos(um['cpf']);
  /** A spouse may also be a dependant, and alone as such has records. */
  const dependentes = new Map(
    pessoas
      .filter((pessoa) => pessoa?.tipo === 'Conjuge' && pessoa.id && pessoa['cpf'])
      .map((conjuge) => [conjuge.id, pessoas.find(mesmoCpf(conjuge))?.id]),
  );

  /** Of the asset whose details come next. */
  let noExterior = false;

  /** Of alternative schemas the one for what the record is. */
  function doCaso(casos: unknown, registro: Registro, ler: (regra: Esquema) => PropriedadeEsquema | undefined) {
    const caso = ((casos ?? []) as Caso[]).find((outro) => ler(outro.then)?.$ref && vale(outro.if, registro));
    return caso && ler(caso.then);
  }

  /** A record of a kind that nobody knows is shown all the same, read as the other kinds of its list are. */
  const qualquer = (casos: Caso[]): Esquema => ({
    properties: Object.assign({}, ...casos.map(({ then }) => esquemaDe(then.$ref).properties)),
  });

  function ordenar(valor: unknown, esquema: PropriedadeEsquema = {}): unknown {
    if (esquema.$ref) {
      return ordenar(valor, esquemaDe(esquema.$ref));
    }
    if (esquema.type === 'object' && !ehRegistro(valor)) {
      return {};
    }
    if (Array.isArray(valor) && !esquema.type) {
      // Another program's own.
      return valor;
    }
    if (Array.isArray(valor) || esquema.type === 'array') {
      const { items = {} } = esquema;
      // Some programs write a list of one as that one, and an empty one as an empty record.
      const registros = [valor].flat().filter((item): item is Registro => ehRegistro(item) && Object.keys(item).length > 0);
      const casos = items['switch'] as Caso[] | undefined;
      return registros.map((item) => ordenar(item, casos ? (doCaso(casos, item, (regra) => regra) ?? qualquer(casos)) : items));
    }
    if (ehRegistro(valor)) {
      ordenarRegistro(valor, esquema);
      return esquema.type === 'string' ? '' : valor;
    }
    return valorEmOrdem(valor, esquema);
  }

  function ordenarRegistro(registro: Registro, esquema: Esquema): void {
    const { properties = {}, patternProperties = {} } = esquema;
    const blocos: string[] = [];
    for (const [nome, valor] of Object.entries(registro)) {
      if (valor === null) {
        delete registro[nome];
      } else if (typeof valor === 'object') {
        blocos.push(nome);
      } else {
        const chave = nome in properties ? nome : (sinonimo(nome, registro, properties) ?? nome);
        if (chave !== nome) {
          delete registro[nome];
        }
        registro[chave] = ordenar(valor, properties[chave]);
      }
    }
    if (typeof registro.id === 'number') {
      registro.id = String(registro.id);
    }
    responder(registro, properties);
    // What a block holds follows from the codes beside it.
    for (const nome of blocos) {
      const bloco =
        doCaso(esquema['switch'], registro, (regra) => regra.properties?.[nome]) ??
        (patternProperties as Record<string, Esquema>)[`^${nome}$`] ??
        (COMO_A_LISTA[nome] ? raiz.properties?.[COMO_A_LISTA[nome]] : properties[nome]);
      registro[nome] = ordenar(registro[nome], bloco);
    }
  }

  function responder(registro: Registro, properties: object): void {
    noExterior = 'paisLocalizacao' in properties ? (registro['paisLocalizacao'] ?? BRASIL) !== BRASIL : noExterior;
    const deQuem = DE_QUEM.find((nome) => nome in properties);
    const dependente = deQuem && registro.idTerceiro && dependentes.get(registro.idTerceiro);
    if (dependente) {
      registro.idTerceiro = dependente;
    }
    if (PENSOES.includes(registro.codigo!) && alimentandos.has(registro.idTerceiro!) && 'despesaRealizadaCom' in properties) {
      registro['despesaRealizadaCom'] = 'A';
    } else if (deQuem && registro[deQuem] === 'T') {
      // Of a former holder, or empty: the record would go with him, and not be found among the taxpayer's.
      delete registro.idTerceiro;
    } else if (deQuem && registro.idTerceiro && ausente(registro[deQuem])) {
      registro[deQuem] = alimentandos.has(registro.idTerceiro) ? 'A' : 'D';
    }
    if ('nomeRecuperadoBase' in properties && ausente(registro['nomeRecuperadoBase']) && nomeDoCadastro(registro)) {
      registro['nomeRecuperadoBase'] = true;
    }
    const comNome = NOMES.some((nome) => nome in properties);
    if (comNome && registro['nomeRecuperadoBase'] === true && NOMES.every((nome) => ausente(registro[nome]))) {
      // It would close the field that has to be filled in.
      registro['nomeRecuperadoBase'] = false;
    }
    for (const [pergunta, resposta, dado] of RESPOSTAS) {
      const perguntada = pergunta in properties && !(noExterior && dado === 'registro');
      if (perguntada && ausente(registro[pergunta]) && !ausente(registro[dado])) {
        registro[pergunta] = resposta;
      }
    }
  }

  ordenar(declaracao, raiz);
  declaracao['exercicio'] = exercicio;
  // The rules tell what it lacks only where there is one.
  declaracao['identificacao'] ??= {};
  for (const [nome, { type }] of Object.entries(raiz.properties ?? {})) {
    if (type === 'array') {
      declaracao[nome] ??= [];
    }
  }
  if (declaracao['bens'] && declaracao['rendimentos']) {
    ligarRendimentosAosBens(declaracao['bens'] as Registro[], declaracao['rendimentos'] as Registro[]);
  }
}

/** The member of the schema that is meant, if the record lacks it. */
function sinonimo(nome: string, registro: Registro, properties: object): string | undefined {
  const chave = semDocumento(nome);
  return chave === nome
    ? undefined
    : Object.keys(properties).find((outro) => semDocumento(outro) === chave && ausente(registro[outro]));
}
