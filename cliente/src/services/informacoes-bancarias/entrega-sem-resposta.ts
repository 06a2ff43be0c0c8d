import { Injectable } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';

/** Whoever leaves "Entregar" and comes back still has to hear what became of his delivery. It lives as long as the declaration is open. */
@Injectable()
export class EntregaSemResposta {
  /** A delivery may have arrived, now or in a moment. */
  existe = false;
  /** What "Entregar" showed when it was sent, and what was stored of it, to be compared. */
  enviada = '';
  guardada = '';
  /** What it amends, as the statement had it before. */
  retificada?: DeclaracaoExtrato;
}
