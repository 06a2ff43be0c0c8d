/*
 * Prepares declarations by calling the server directly, so that tests can start from a filled-in
 * one without going through the forms. `usarOutroDispositivo` logs in and returns operations that
 * share one authorization; `prepararDeclaracao` uses them to begin a declaration, identify the
 * taxpayer and add the records. It returns the device without delivering, so the caller can go on
 * with the same session.
 */
import type { APIRequestContext } from '@playwright/test';

const IDENTIFICACAO = {
  nome: 'MARINA DUARTE REIS',
  portadorDoencaGrave: false,
  possuiConjuge: false,
  naturezaOcupacao: '01',
  ocupacaoPrincipal: '121',
  mudouEndereco: false,
  exterior: false,
  enderecoBrasil: {
    cep: '70000-000',
    tipoLogradouro: 'RUA',
    logradouro: 'DAS ACÁCIAS',
    siglaUF: 'DF',
    codigoMunicipio: '9701',
  },
};

export const salario = (impostoRetido: string) => ({
  tipo: 'RendimentoPJ',
  rendimentoDe: 'T',
  cpfCnpjFontePagadora: '11.222.333/0001-81',
  nomeFontePagadora: 'TECELAGEM SERRA AZUL LTDA',
  rendimentoRecebidoPJ: '100.000,00',
  impostoRetido,
});

/** The taxpayer on another device, with a session of its own. */
export async function usarOutroDispositivo(request: APIRequestContext, cpf: string, exercicio: number) {
  let authorization = '';
  // An answer may bring a new authorization, which replaces the one kept for the next call;
  // without one the old stays. Calls must therefore be awaited one by one, as parallel ones would
  // all send the same value. A refusal throws, so a failed preparation stops the test here.
  const enviar = async (method: string, caminho: string, data: object) => {
    const resposta = await request.fetch(`/zefoonline/${caminho}`, { method, data, headers: { authorization } });
    authorization = resposta.headers()['authorization'] ?? authorization;
    if (!resposta.ok()) {
      throw new Error(`${method} ${caminho}: ${await resposta.text()}`);
    }
  };
  const declaracao = `api/contribuintes/${cpf}/declaracoes/${exercicio}`;
  const autorizar = (acao: number) =>
    enviar('POST', `api/autenticacao/permissoes/declaracao-acao/${exercicio}`, { cpf, exercicio, acao, tipo: 'O' });
  await enviar('POST', 'autenticacao/mocado', { cpf, nivelAcessoGov: 'ouro', modoAcesso: 'app', state: 'abc' });
  return {
    /** 1 begins an empty declaration, 7 amends the delivered one. */
    async iniciar(operacao: 1 | 7): Promise<void> {
      await autorizar(operacao);
      await enviar('POST', declaracao, { operacao });
    },
    // Asks for the permission alone and changes nothing in the declaration.
    continuar: () => autorizar(4),
    identificar: () => enviar('PUT', `${declaracao}/conteudo/identificacao`, IDENTIFICACAO),
    acrescentar: (lista: string, registro: object) => enviar('POST', `${declaracao}/conteudo/${lista}`, registro),
    entregar: () => enviar('POST', `transmissao/${exercicio}`, {}),
  };
}

/** Fills in, as the taxpayer on another device, a declaration in which only the page "Entregar" is left. */
export async function prepararDeclaracao(
  request: APIRequestContext,
  cpf: string,
  exercicio: number,
  { impostoRetido = '0,00', ...listas }: { impostoRetido?: string; bens?: object[]; pagamentos?: object[] } = {},
) {
  const dispositivo = await usarOutroDispositivo(request, cpf, exercicio);
  await dispositivo.iniciar(1);
  await dispositivo.identificar();
  // Each key becomes the last part of the address: with `pagamentos: [a, b]` the salary goes to
  // `rendimentos` first, then `a` and `b` go to `pagamentos`.
  for (const [lista, registros] of Object.entries({ rendimentos: [salario(impostoRetido)], ...listas })) {
    for (const registro of registros) {
      await dispositivo.acrescentar(lista, registro);
    }
  }
  return dispositivo;
}
