/*
 * Turns a failed request to create or update a declaration into an error with a text for the
 * taxpayer. Both exported functions first look for a text that the JSON body names, unless
 * creation already got an AppError. Creation then goes by the status and may hand the failure back
 * as it came, while an update always ends in an AppError. Each new error carries the failure or
 * its response along.
 */
import { AppError } from '@services/rest/app-error';
import { corpoJson, statusDe } from '@services/rest/erro-rest';
import { textoRecusa } from '@services/rest/texto-falha';

/** Why a declaration could not be created or filled → key of its text. */
const ERROS: Record<string, string> = {
  'dec.anoAnterior.naoEncontrada': 'erros.autenticacao.decAnoAnteriorNaoEncontrado',
  'dec.anoAtual.naoEncontrada': 'erros.autenticacao.decAnoAtualNaoEncontrado',
  'dec.anoAnterior.corrompido': 'erros.autenticacao.decAnoAnteriorCorrompido',
  'dec.anoAnterior.erroGeral': 'erros.autenticacao.decAnoAnteriorErroGeral',
  'dec.prePreenchida.naoEncontrada': 'erros.autenticacao.decPrePreenchidaNaoEncontrado',
  'dec.prePreenchida.corrompido': 'erros.autenticacao.decPrePreenchidaCorrompido',
  'dec.prePreenchida.erroGeral': 'erros.autenticacao.decPrePreenchidaErroGeral',
  'dec.retificacao.registrosNaoSuportados': 'erros.autenticacao.retificacaoRegistrosNaoSuportados',
};
const SEM_CHAVE = 'erros.autenticacao.naoIdentificadoTenteNovamente';
const SEM_TEXTO = 'erros.geral.naoIdentificadoTenteNovamente';

type Tradutor = (chave: string) => string;

/** The text that a JSON refusal names; nothing when it names none. */
function textoDoCorpo(falha: unknown, traduzir: Tradutor): string | undefined {
  const { errorKey, message, mensagem } = corpoJson<Record<string, string>>(falha) ?? {};
  // A key outside ERROS gets the text of SEM_CHAVE. Object.hasOwn keeps a key such as "toString"
  // from finding an inherited member.
  if (errorKey) {
    return traduzir(Object.hasOwn(ERROS, errorKey) ? ERROS[errorKey] : SEM_CHAVE);
  }
  // "message" is a key to translate, "mensagem" is already a sentence.
  return message ? traduzir(message) : mensagem;
}

export function falhaAoCriar(falha: unknown, traduzir: Tradutor): unknown {
  if (falha instanceof AppError) {
    return new AppError(traduzir(falha.message), undefined, falha.response);
  }
  // A JSON body that names nothing still gets the general text; without JSON the result is falsy
  // and the status decides.
  const texto = textoDoCorpo(falha, traduzir) ?? (corpoJson(falha) && traduzir(SEM_TEXTO));
  if (texto) {
    return new AppError(texto, undefined, falha);
  }
  const dito = textoRecusa(falha);
  switch (statusDe(falha)) {
    case 403:
      return new AppError(dito || 'Declaração já iniciada. Tente novamente!', undefined, falha);
    case 500:
      return new AppError(`${dito || 'Ocorreu um erro interno no servidor'}. Tente novamente mais tarde!`, undefined, falha);
    default:
      return falha;
  }
}

/**
 * A 500 gets its own sentence only when the body names no text.
 */
export const falhaAoAtualizar = (falha: unknown, traduzir: Tradutor): AppError =>
  new AppError(
    textoDoCorpo(falha, traduzir) ?? (statusDe(falha) === 500 ? 'Pré-preenchida não disponível' : traduzir(SEM_TEXTO)),
    undefined,
    falha,
  );
