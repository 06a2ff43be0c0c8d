import { simulacao } from '@nativo/simulacao';

import { URL_BASE } from './ambiente';

/** Start parameter with which a portal hands over the session. */
export const TOKEN_EXTRATO = 'tokenExtrato';

/** The client runs inside the agency's portal. */
export const isPortalIvex = (endereco = location.href): boolean => /ivex|ivx/.test(endereco) || simulacao() === 'ivex';

/** The client runs inside its own web portal, which the back end's host serves. A relative base names no host, so it never matches. */
export function isPortalWeb(endereco = location.href, base = URL_BASE): boolean {
  const hosts = [/^https?:/.test(base) ? new URL(base).host : undefined, HOSTS.webNuvem];
  return hosts.some((host) => !!host && endereco.includes(host)) || simulacao() === 'web';
}

/** Portals open the client in a window of its own, with a session to take over. */
export const abertoPorPortal = (): boolean => isPortalIvex() || isPortalWeb();

export const isPortalSimuladoSemToken = (): boolean =>
  ['ivex', 'web'].includes(simulacao() ?? '') && !location.href.includes(TOKEN_EXTRATO);
