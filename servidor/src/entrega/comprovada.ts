import type { Armazem } from '../armazem/armazem';
import type { DocumentoExercicio, Entrega } from '../armazem/documento-exercicio';
import { Recusa } from '../recusa';
import { escreverDataHora } from '../relogio';
import type { Sessao } from '../sessao/sessao';
import { retificaSemProva } from './restricao';

/**
 * Whoever has delivered also reaches what others have amended since, but not what a silver or gold account has: its owner may have put in
 * what the first device is not to see.
 */
export function entregouComToken(entregas: Entrega[], token?: string | null): boolean {
  const entrega = entregas.findIndex(({ tokenTransmissao }) => tokenTransmissao === token);
  return Boolean(token) && entrega >= 0 && !entregas.slice(entrega + 1).some(({ certificada }) => certificada);
}

export const provouEntrega = ({ nivelAcesso }: Sessao, entregas: Entrega[], token?: string | null): boolean =>
  nivelAcesso === 'certificado' || entregouComToken(entregas, token);

/** Who may amend the last delivery without its file. */
export const podeRetificar = (sessao: Sessao, documento: DocumentoExercicio, token?: string | null): boolean =>
  provouEntrega(sessao, documento.entregas, token) || retificaSemProva(sessao, documento);

/** A file holds no check digits. */
const semDigitos = (recibo: string) => recibo.slice(0, 10);

/**
 * Whether the receipt is that of the last delivery, with or without its check digits. An older one is refused: to amend that would take
 * back what has been amended since.
 */
export function daUltimaEntrega(recibo: string, entregas: Entrega[]): boolean {
  const entrega = entregas.findLast((candidata) => semDigitos(candidata.recibo) === semDigitos(recibo));
  const ultima = entregas.at(-1)!;
  if (entrega && entrega !== ultima) {
    throw new Recusa(
      422,
      `Há uma entrega mais nova, de ${escreverDataHora(ultima.dataHora)}. Envie o arquivo dela: com este, o que mudou desde então se perderia.`,
    );
  }
  return Boolean(entrega);
}

/** The last delivery, for a strong login or for the device that made it and holds its token. */
export async function entregaComprovada(armazem: Armazem, sessao: Sessao, tokenTransmissao?: string): Promise<Entrega> {
  const documento = await armazem.lerExercicio(sessao.sub, sessao.exercicio);
  const entregas = documento?.entregas ?? [];
  const entrega = entregas.at(-1);
  if (!entrega) {
    throw new Recusa(404, 'Não há declaração entregue neste exercício.');
  }
  if (!provouEntrega(sessao, entregas, tokenTransmissao)) {
    throw new Recusa(422, 'O comprovante da entrega desta declaração não está neste aplicativo ou navegador.');
  }
  return entrega;
}
