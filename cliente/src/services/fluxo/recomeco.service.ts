import { inject, Injectable, signal } from '@angular/core';

import { RestErrorHandler } from '@services/rest/rest-error-handler';
import { initVigiloValidator } from '@services/validacao/init-vigilo-validator';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { AppWorkflowService } from './app-workflow.service';

/** Runs the start again, as the pages offer that tell of its failure. */
@Injectable({ providedIn: 'root' })
export class RecomecoService {
  private readonly workflow = inject(AppWorkflowService);
  private readonly validador = inject(VigiloValidator);
  private readonly falhas = inject(RestErrorHandler).knonwErrors;

  readonly tentando = signal(false);

  /** Ends on another page; while the rules cannot be fetched, the page that asked stays, and the taxpayer is told why. */
  async tentar(): Promise<void> {
    this.tentando.set(true);
    try {
      const falha = this.validador.config.validationFn ? undefined : await initVigiloValidator(this.validador)();
      if (falha) {
        this.falhas.ServiceUnavailable.next(undefined);
      } else {
        await this.workflow.iniciarContexto();
      }
    } finally {
      this.tentando.set(false);
    }
  }
}
