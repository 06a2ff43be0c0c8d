import type { FastifyReply } from 'fastify';

import { contribuintes } from '../amostra/contribuintes';
import type { Area } from '../contexto';
import { pagina } from '../paginas/pagina';
import type { Identidade } from './trocas';

/** Where the app's deep links lead; on this origin, so that a browser can play the phone. */
const retornos = { entrar: '/sso-callback-login', sair: '/sso-callback-logout' };

/** Addresses of the identity provider's stand-in. */
export const enderecosProvedor = (origem: string) => ({
  entrar: (state: string) =>
    `${origem}/selon/authorize?${new URLSearchParams({ redirect_uri: origem + retornos.entrar, state })}`,
  sair: `${origem}${retornos.sair}`,
  central: `${origem}/selon/central-autorizacao`,
});

/**
 * The app that waits gets the address: a browser that plays the phone in the window that opened this one, and the app on a phone
 * through a link of its own scheme.
 */
const devolver = `<p><a>Voltar ao aplicativo</a></p>
<script>
  const link = document.querySelector('a');
  link.href = 'zefo:/' + location.pathname + location.search;
  if (window.opener) {
    window.opener.postMessage({ deepLink: location.href }, location.origin);
    window.close();
  } else {
    link.click();
  }
</script>`;

/** The identity provider's pages: a list to choose a sample taxpayer from takes the place of its login. */
export const provedor: Area = async (servidor, { tokens }) => {
  const responder = (resposta: FastifyReply, titulo: string, corpo: string) =>
    resposta.type('text/html; charset=utf-8').send(pagina(titulo, corpo));

  servidor.get<{ Querystring: { state?: string } }>('/selon/authorize', async ({ query: { state = '' } }, resposta) => {
    const ligar = async (texto: string, identidade: Omit<Identidade, 'modoAcesso'>) => {
      const code = await tokens.assinar('codigo', { ...identidade, modoAcesso: 'app', state }, '10m');
      return `<a href="${retornos.entrar}?${new URLSearchParams({ code, state })}">${texto}</a>`;
    };
    const itens = contribuintes.map(async ({ cpf, nome, mostra }) => {
      const ligacoes = (['ouro', 'prata', 'bronze'] as const).map((nivel) => ligar(nivel, { cpf, nivel }));
      return `<li><strong>${nome}</strong> ${(await Promise.all(ligacoes)).join(' · ')}<small>${mostra}</small></li>`;
    });
    const recusas = [
      await ligar('Conta com CPF fora do cadastro', { cpf: '00000000000', nivel: 'ouro' }),
      await ligar('Conta de pessoa jurídica', { cpf: '10203040000194', nivel: 'ouro' }),
      `<a href="${retornos.entrar}?${new URLSearchParams({ error: 'access_denied', state })}">Recusar o acesso</a>`,
    ];
    const lista = [...(await Promise.all(itens)), ...recusas.map((recusa) => `<li>${recusa}</li>`)];
    return responder(resposta, 'Entrar com Selon', `<ul>${lista.join('')}</ul>`);
  });

  servidor.get('/selon/central-autorizacao', async (_, resposta) =>
    responder(resposta, 'Central de autorização', '<p>Aqui o contribuinte autoriza outras pessoas a agir por ele.</p>'),
  );
  for (const retorno of Object.values(retornos)) {
    servidor.get(retorno, async (_, resposta) => responder(resposta, 'Selon', devolver));
  }
};
