/*
 * Checks which situations show the warning icon, for a BRONZE account and for one without a level.
 */
import { SituacaoProcessamento } from '@services/declaracao/declaracao-extrato';
import { NivelAcessoGov } from '@services/sessao/niveis';

import { aparenciaSituacao } from './aparencia-situacao';

it('warns accounts of every level of what the agency asks for', () => {
  const comAlerta = (nivel?: NivelAcessoGov) =>
    Object.values(SituacaoProcessamento).filter(
      (codigo) => aparenciaSituacao(codigo as SituacaoProcessamento, nivel).icone === 'warning',
    );
  const { COM_PENDENCIA, TRATAMENTO_MANUAL, INTIMACAO_EMITIDA, NOTIFICACAO_EMITIDA, OMISSO_ENTREGA } = SituacaoProcessamento;
  const emExame = [COM_PENDENCIA, TRATAMENTO_MANUAL, INTIMACAO_EMITIDA, NOTIFICACAO_EMITIDA];
  // Compared as a list, so `emExame` has to follow the order of the enum's values.
  expect(comAlerta(NivelAcessoGov.BRONZE)).toEqual(emExame);
  // Compared as sets, because OMISSO_ENTREGA may stand anywhere in that order.
  expect(new Set(comAlerta())).toEqual(new Set([...emExame, OMISSO_ENTREGA]));
});
