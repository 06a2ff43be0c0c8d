import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom, forkJoin, map, Observable } from 'rxjs';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { Declaracao } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ouAvisar } from '@services/declaracao/ou-avisar';
import { CargaExercicio } from '@services/dominio/carga-exercicio.service';
import { aposPintura } from '@services/navegador/pintura';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TokenSessao } from '@services/sessao/token-sessao';
import { ProcessadorErrosValidacao } from '@services/validacao/processador-erros-validacao';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

const TOTAIS_BENS = [
  'dividasOnusAnoCalendario',
  'dividasOnusAnoCalendarioAnterior',
  'bensDireitosAnoCalendario',
  'bensDireitosAnoCalendarioAnterior',
];

/** Fetches a declaration with what its exercise needs, and checks it once all is there. */
@Injectable({ providedIn: 'root' })
export class CargaDeclaracao {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly exercicios = inject(CargaExercicio);
  private readonly validador = inject(ValidadorDeclaracaoService);
  private readonly processador = inject(ProcessadorErrosValidacao);
  private readonly configuracao = inject(ConfiguracaoPlataforma);
  private readonly notificacao = inject(NotificacaoService);

  carregar(sessao: TokenSessao): Observable<Declaracao> {
    return forkJoin([this.declaracaoService.obterDeclaracao(sessao, false), this.exercicios.carregar(sessao.exercicio)]).pipe(
      map(([declaracao]) => {
        const { exercicio, configuracao } = declaracao;
        const anos = { anoCalendario: exercicio - 1, anoCalendarioAnterior: exercicio - 2 };
        this.processador.parametrosMensagens('resumo', Object.fromEntries(TOTAIS_BENS.map((campo) => [campo, anos])));
        this.configuracao.opcaoCompletoResumido.set(
          configuracao?.textosCompletoResumido?.opcaoCompletoResumido ?? this.configuracao.textosPadrao,
        );
        this.validador.validar(declaracao);
        return declaracao;
      }),
    );
  }

  /**
   * Fetches the declaration again under a page that has just opened with the one at hand. Gives whether another device has changed
   * it. Nobody waits for its check, which takes long where there are many records. Once `dono` has gone its failure would be taken for
   * that of the delivery; `emSilencio` nobody has asked for it, and a phone that wakes up may have no connection yet.
   */
  async atualizar(dono: DestroyRef, emSilencio = false): Promise<boolean> {
    const { declaracaoCorrente } = this.declaracaoService;
    const pedido = emSilencio
      ? this.declaracaoService.atualizarDeclaracao()
      : this.declaracaoService.recarregarDeclaracao(this.autenticacao.tokenSessao).pipe(ouAvisar(this.notificacao));
    void this.verificar();
    if (!(await firstValueFrom(pedido.pipe(takeUntilDestroyed(dono)), { defaultValue: undefined }))) {
      return false;
    }
    const mudou = this.declaracaoService.declaracaoCorrente !== declaracaoCorrente;
    if (mudou) {
      void this.verificar();
    }
    return mudou;
  }

  /** Once the page can be seen; a page that needs the result has checked the declaration by itself. */
  private async verificar(): Promise<void> {
    const anterior = this.validador.emissorResultadoValidacao.value;
    await aposPintura();
    const { declaracaoCorrente } = this.declaracaoService;
    if (declaracaoCorrente && this.validador.emissorResultadoValidacao.value === anterior) {
      this.validador.errosDe(declaracaoCorrente);
    }
  }
}
