import type { Armazem } from '../armazem/armazem';
import type { Entrega } from '../armazem/documento-exercicio';
import { Recusa } from '../recusa';
import type { Sessao } from '../sessao/sessao';

/** The last delivery, for a strong login or for the device that made it and holds its token. */
export async function entregaComprovada(armazem: Armazem, sessao: Sessao, tokenTransmissao?: string): Promise<Entrega> {
  const documento = await armazem.lerExercicio(sessao.sub, sessao.exercicio);
  const entregas = documento?.entregas ?? [];
  const entrega = entregas.at(-1);
  if (!entrega) {
    throw new Recusa(404, 'Não há declaração entregue neste exercício.');
  }
  if (sessao.nivelAcesso !== 'certificado' && !entregas.some((uma) => uma.tokenTransmissao === tokenTransmissao)) {
    throw new Recusa(422, 'A declaração foi entregue em outro dispositivo.');
  }
  return entrega;
}
