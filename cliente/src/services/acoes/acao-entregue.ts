import { inject } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { ProvaAusente } from '@services/extrato/prova-ausente.service';

import { DeclaracaoAcao } from './declaracao-acao';

const SAIDA = 'Para isso, entre com uma conta Selon de nível prata ou ouro.';

/** Shows papers of a delivered declaration. Without a certificate only the device that delivered it may do so. */
export abstract class AcaoEntregue extends DeclaracaoAcao {
  private readonly prova = inject(ProvaAusente);
  /** What the taxpayer can't do without the proof of the delivery. */
  protected abstract readonly impedimento: string;

  protected override async recusar(declaracao: DeclaracaoExtrato): Promise<void> {
    this.exibirMensagem(await this.prova.explicar(declaracao, `${this.impedimento} ${SAIDA}`), '');
  }

  protected override aoFecharMensagem(): Promise<void> {
    return this.fluxo.fecharPaginaAoFecharAlerta();
  }
}
