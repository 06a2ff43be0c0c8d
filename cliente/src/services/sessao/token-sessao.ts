import { jwtDecode } from 'jwt-decode';

import { ModoAcesso, NivelAcesso, NivelAcessoGov } from './niveis';
import { PermissaoSessao } from './permissao-sessao';

/** The claims of the session token. The client reads them and leaves their proof to the back end. */
export interface TokenSessao {
  /** CPF of the taxpayer whom the session acts for. */
  sub: string;
  exercicio: number;
  nome: string;
  dataNascimento: string;
  /** Kind letter of the declaration. */
  tipo: string;
  nivelAcesso: NivelAcesso;
  modoAcesso: ModoAcesso;
  nivelAcessoGov?: NivelAcessoGov;
  permissions: PermissaoSessao[];
  /** Ties the token to the exchange that produced it. */
  state?: string;
  /** The session was started from the agency's other app. */
  autenticadoComAppKVL?: boolean;
  /** Who logged in, and as what he acts for another. Some own sessions name their taxpayer here. */
  cpfAutorizador?: string;
  nomeAutorizador?: string;
  representadoPor?: string;
  identificadorDeclaracao?: string;
  iat?: number;
  exp?: number;
  iss?: string;
  /** The token text as it is kept; it may begin with "Bearer ". */
  raw: string;
  /** Handed out with some authorisations. */
  tokenTransmissao?: string;
}

/** Nothing when the text is no token. */
export function decodificarToken(raw: string): TokenSessao | null {
  try {
    const dados = jwtDecode<Omit<TokenSessao, 'raw'>>(raw);
    // Some write the year as text.
    return { ...dados, ...(dados.exercicio && { exercicio: Number(dados.exercicio) }), raw };
  } catch {
    return null;
  }
}

/** The session acts for somebody else than who logged in. */
export const representaOutro = (token: TokenSessao | null): boolean =>
  !!token?.cpfAutorizador && token.cpfAutorizador !== token.sub;

/** The token without its leading "Bearer ", for addresses and headers. */
export const semBearer = (token: string): string => token.replace(/^Bearer /, '');
