/*
 * Chooses between two other actions and hands the call on unchanged. It has no permissions or
 * texts of its own: the chosen action refuses, asks and reports as if it had been called directly.
 */
import { inject, Injectable } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import type { Acao } from '@services/fluxo/acao-factory';
import { NivelAcesso } from '@services/sessao/niveis';
import { TokenSessao } from '@services/sessao/token-sessao';

import { IniciarContinuarPrePreenchida } from './iniciar-continuar-pre-preenchida';
import { IniciarZerada } from './iniciar-zerada';

/** Begins again with the best that the session's level allows. */
@Injectable({ providedIn: 'root' })
export class Reiniciar implements Acao {
  private readonly prePreenchida = inject(IniciarContinuarPrePreenchida);
  private readonly zerada = inject(IniciarZerada);

  validarPermissoes(sessao: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    // The pre-filled start takes certificate sessions only, so the other levels go to the empty
    // one.
    const inicio = sessao.nivelAcesso === NivelAcesso.CERTIFICADO ? this.prePreenchida : this.zerada;
    return inicio.validarPermissoes(sessao, declaracao);
  }
}
