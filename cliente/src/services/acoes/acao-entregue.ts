import { inject } from '@angular/core';

import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { semPendencias } from '@services/extrato/aparencia-situacao';

import { DeclaracaoAcao } from './declaracao-acao';

const SAIDA = 'Para isso, entre com uma conta Selon de nível prata ou ouro.';

/** Shows papers of a delivered declaration. Without a certificate only the device that delivered it may do so. */
export abstract class AcaoEntregue extends DeclaracaoAcao {
  private readonly aparelho = inject(Plataforma).is('nativo') ? 'aparelho' : 'equipamento';
  /** What the taxpayer can't do on another device. */
  protected abstract readonly impedimento: string;

  protected override recusar(declaracao: DeclaracaoExtrato): void {
    const inicio = semPendencias(declaracao) ? 'Está tudo certo com sua declaração, mas ela foi' : 'Sua declaração foi';
    this.exibirMensagem(`${inicio} transmitida a partir de outro ${this.aparelho}.${this.impedimento} ${SAIDA}`, '');
  }

  protected override aoFecharMensagem(): Promise<void> {
    return this.fluxo.fecharPaginaAoFecharAlerta();
  }
}
