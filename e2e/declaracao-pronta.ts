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

/** Fills in, as the taxpayer on another device, a declaration in which only the page "Entregar" is left; gives him a way to add more. */
export async function prepararDeclaracao(
  request: APIRequestContext,
  cpf: string,
  exercicio: number,
  { impostoRetido = '0,00', ...listas }: { impostoRetido?: string; bens?: object[]; pagamentos?: object[] },
): Promise<(lista: string, registro: object) => Promise<void>> {
  let authorization = '';
  const enviar = async (method: string, caminho: string, data: object) => {
    const resposta = await request.fetch(`/zefoonline/${caminho}`, { method, data, headers: { authorization } });
    authorization = resposta.headers()['authorization'] ?? authorization;
    if (!resposta.ok()) {
      throw new Error(`${method} ${caminho}: ${await resposta.text()}`);
    }
  };
  const declaracao = `api/contribuintes/${cpf}/declaracoes/${exercicio}`;
  await enviar('POST', 'autenticacao/mocado', { cpf, nivelAcessoGov: 'ouro', modoAcesso: 'app', state: 'abc' });
  await enviar('POST', `api/autenticacao/permissoes/declaracao-acao/${exercicio}`, { cpf, exercicio, acao: 1, tipo: 'O' });
  await enviar('POST', declaracao, { operacao: 1 });
  await enviar('PUT', `${declaracao}/conteudo/identificacao`, IDENTIFICACAO);
  const acrescentar = (lista: string, registro: object) => enviar('POST', `${declaracao}/conteudo/${lista}`, registro);
  for (const [lista, registros] of Object.entries({ rendimentos: [salario(impostoRetido)], ...listas })) {
    for (const registro of registros) {
      await acrescentar(lista, registro);
    }
  }
  return acrescentar;
}
