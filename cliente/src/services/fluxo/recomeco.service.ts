import { inject, Injectable, signal } from '@angular/core';

import { initVigiloValidator } from '@services/validacao/init-vigilo-validator';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { AppWorkflowService } from './app-workflow.service';

/** Runs the start again, as the pages offer that tell of its failure. */
@Injectable({ providedIn: 'root' })
export class RecomecoService {
  private readonly workflow = inject(AppWorkflowService);
  private readonly validador = inject(VigiloValidator);

  readonly tentando = signal(false);

  /** Ends on another page; while the rules cannot be fetched, the page that asked stays. */
  async tentar(): Promise<void> {
    this.tentando.set(true);
    try {
      const falha = this.validador.config.validationFn ? undefined : await initVigiloValidator(this.validador)();
      if (!falha) {
        await this.workflow.iniciarContexto();
      }
    } finally {
      this.tentando.set(false);
    }
  }
}
