import { simulacao } from '@nativo/simulacao';

import { URL_BASE } from './ambiente';

/** Start parameter with which a portal hands over the session. */
export const TOKEN_EXTRATO = 'tokenExtrato';

/** The token is random: it may hold any letters. */
const semToken = (endereco: string): string => endereco.replace(new RegExp(`(${TOKEN_EXTRATO}=)[^&#]*`), '$1');

/** The client runs inside the agency's portal. */
export const isPortalIvex = (endereco = location.href): boolean => /ivex|ivx/.test(semToken(endereco)) || simulacao() === 'ivex';

/** What a portal wants stands in the address, and stays there when the token has gone. */
const comPedido = (endereco: string): boolean => new RegExp(`[?&](acao|${TOKEN_EXTRATO})=`).test(endereco);

/**
 * The client runs inside its own web portal: the back end's host serves it, or a portal's address has opened it. A relative base names
 * no host: the login page is served there, too.
 */
export function isPortalWeb(endereco = location.href, base = URL_BASE): boolean {
  const hosts = [/^https?:/.test(base) ? new URL(base).host : undefined, HOSTS.webNuvem];
  return hosts.some((host) => !!host && endereco.includes(host)) || comPedido(endereco) || simulacao() === 'web';
}

/** Portals open the client in a window of its own, with a session to take over. */
export const abertoPorPortal = (): boolean => isPortalIvex() || isPortalWeb();

export const isPortalSimuladoSemToken = (): boolean =>
  ['ivex', 'web'].includes(simulacao() ?? '') && !location.href.includes(TOKEN_EXTRATO);
