/*
 * Registers the look-up routes and turns what the registries return into answers or refusals. A
 * hook runs ahead of the handlers and ends requests for numbers marked as out of reach. The
 * handlers check the form of a date or postcode themselves, since the functions behind them rely
 * on it.
 */
import type { Area } from '../contexto';
import { Recusa } from '../recusa';
import { casosCep, casosCnpj, foraDoAr } from './casos-especiais';
import { obterEmpresa } from './empresas';
import { enderecoDoCep, paises, representacoes, tiposLogradouro } from './enderecos';

interface Consulta {
  Params: { numero: string };
}

/** What the agency's registries know of people, companies and addresses. */
export const cadastros: Area = async (servidor, { pessoas }) => {
  const publica = { config: { publica: true } };
  // Routes without a `numero` pass, as undefined is not in the set. Returning the sent reply keeps
  // the handler from running.
  servidor.addHook('preHandler', async ({ params }, resposta) => {
    if (foraDoAr.has((params as Consulta['Params']).numero)) {
      return resposta.code(500).type('text/plain; charset=utf-8').send('A consulta está fora do ar.');
    }
  });

  servidor.get<Consulta>('/api/cpfs/:numero', async ({ params: { numero } }) => {
    const resposta = pessoas.consultar(numero);
    // Only the answer for an unknown number has this key, whether true or false, so its presence
    // decides and not its value.
    if ('mia' in resposta) {
      throw new Recusa(404, 'CPF não encontrado.', resposta);
    }
    return { ...resposta, codigoRetorno: '00' };
  });

  servidor.get<{ Params: { numero: string; ano: string } }>(
    '/api/cpfs/:numero/exercicio/:ano',
    async ({ params: { numero, ano } }) => ({
      transmitida: /^\d{11}$/.test(numero) && /^\d{4}$/.test(ano) && (await pessoas.entregou(numero, Number(ano))),
    }),
  );

  servidor.get<{ Params: { data: string } }>('/api/hashes/:data', async ({ params: { data }, sessao }) => {
    if (!/^\d{8}$/.test(data)) {
      throw new Recusa(400, 'Informe a data com oito algarismos.');
    }
    // Counted by taxpayer and not by session, so logging in again gives no new allowance.
    const hash = pessoas.resumirData(data, sessao.sub);
    if (!hash) {
      throw new Recusa(429, 'Já foram consultadas datas de nascimento demais para este contribuinte.');
    }
    return { hash };
  });

  servidor.get<Consulta>('/api/cnpjs/:numero', async ({ params: { numero } }) => {
    const nome = obterEmpresa(numero);
    if (nome === undefined) {
      throw new Recusa(404, 'CNPJ não encontrado.');
    }
    return { nome, codigoRetorno: '00' };
  });
  for (const fundo of ['fapi', 'funpresp'] as const) {
    servidor.get<Consulta>(`/api/cnpjs/:numero/${fundo}`, async ({ params: { numero } }) => {
      return casosCnpj[numero]?.[fundo] ?? false;
    });
  }

  servidor.get<Consulta>('/sistema/endereco/ceps/:numero', async ({ params: { numero } }) => {
    // `in` tells a postcode listed as undefined, which must give 404, from an unlisted one, which
    // gets an invented address. The empty object of 99999003 is truthy and goes out with 200.
    const endereco = /^\d{8}$/.test(numero) && (numero in casosCep ? casosCep[numero] : enderecoDoCep(numero));
    if (!endereco) {
      throw new Recusa(404, 'CEP não encontrado.');
    }
    return endereco;
  });
  servidor.get('/sistema/endereco/paises/:ano', publica, async () => paises);
  servidor.get('/sistema/endereco/representacoes', publica, async () => representacoes);
  servidor.get('/sistema/endereco/tipos-logradouro', publica, async () => tiposLogradouro);
};
