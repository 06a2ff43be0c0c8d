import { Directive, DoCheck, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { catchError, of } from 'rxjs';

import { Relogio } from '@services/ambiente/relogio';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { fimDasDoacoes } from '@services/informacoes-bancarias/a-pagar';
import { prazosDo, SEM_PRAZOS } from '@services/informacoes-bancarias/prazos';

import { disponivel } from './limites-doacao';

/** Base of the pages of donations made in the declaration itself, which lower the tax only with the legal deductions. */
@Directive()
export abstract class DoacaoFundoBasePage extends FormItemBasePage implements DoCheck {
  /** Which funds the dialogs speak of. */
  protected abstract readonly fundos: string;
  /** The taxation option that allows the donation, and where the page has it. */
  protected abstract readonly opcaoPermitida: string;

  private readonly exercicio = this.declaracaoCorrente!.exercicio;
  private readonly relogio = inject(Relogio);
  private readonly prazos = toSignal(
    prazosDo(this.exercicio, inject(ProcessamentoComExercicioRestService)).pipe(catchError(() => of(SEM_PRAZOS))),
    { initialValue: SEM_PRAZOS },
  );

  /** Why the donation can't be paid any more; nothing while it can. */
  protected get prazoTerminado(): string | undefined {
    return fimDasDoacoes(this.exercicio, this.prazos(), this.relogio.hoje());
  }

  constructor() {
    super();
    addIcons({ alertCircle });
  }

  podeEntrar(): boolean {
    if (this.declaracaoCorrente!.opcaoTributacao !== 'S' || this.parametros.get('navegaPendencia')) {
      return true;
    }
    const acao = this.inEditionMode ? 'Exclua os registro(s) ou selecione' : 'Para cadastrar, selecione';
    this.notificacaoService.exibirMensagem(
      `Essa forma de tributação não permite doações ao ${this.fundos}. ${acao} a forma de tributação${this.opcaoPermitida}.`,
      'Atenção!',
    );
    return false;
  }

  /** The amounts follow the summary and the other donations, whatever changes them. */
  ngDoCheck(): void {
    const { total, doEstatuto } = disponivel(this.declaracaoCorrente!, this.form.getRawValue());
    this.mostrar('valorDisponivel', total);
    this.mostrar('valorDisponivelDoacaoNaDeclaracao', doEstatuto);
  }

  private mostrar(nome: string, valor: string): void {
    const controle = this.formControl(nome, false);
    if (controle && controle.value !== valor) {
      controle.setValue(valor, { emitEvent: false });
    }
  }
}
