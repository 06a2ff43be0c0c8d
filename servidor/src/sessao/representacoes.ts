import { escreverDia } from '../relogio';
import type { Sessao } from './sessao';

/** Who lets whom act for him, until the end of which day and by what. */
const representacoes = [
  { representado: '88899900078', representante: '12345678909', dataExpiracao: '31/12/2030', representadoPor: 'Procuração' },
  { representado: '11144477735', representante: '98765432100', dataExpiracao: '30/06/2030', representadoPor: 'Autorização' },
];

/** What lets one person act for another now; nothing once it has expired. */
export function representacaoDe(representado: string, representante: string, agora: Date) {
  const achada = representacoes.find((uma) => uma.representado === representado && uma.representante === representante);
  return achada && escreverDia(agora) <= achada.dataExpiracao.split('/').reverse().join('-') ? achada : undefined;
}

/** A session that acts for somebody ends with his leave. */
export const podeAgir = ({ sub, cpfAutorizador }: Sessao, agora: Date): boolean =>
  !cpfAutorizador || representacaoDe(sub, cpfAutorizador, agora) !== undefined;
