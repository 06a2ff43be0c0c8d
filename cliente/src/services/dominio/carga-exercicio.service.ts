import { inject, Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, tap, throwError } from 'rxjs';

import { Acervo } from '@services/rest/acervo.service';
import { AppError } from '@services/rest/app-error';
import { ConjuntoMensagens } from '@services/validacao/mensagem-validacao';
import { MENSAGENS_GERAIS, TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { DominioRestService } from './dominio-rest.service';
import { PARTES_PROCESSAMENTO } from './processamento';
import { DE_ENDERECOS, tabelasDominio } from './tabelas-dominio';
import { TabelasEnderecos } from './tabelas-enderecos.service';

/**
 * Fetches all that the pages of an exercise need and its declaration doesn't hold: rules, messages and domain tables, without which
 * no page opens, and help, dates, links and the tables of addresses, which may come later.
 */
@Injectable({ providedIn: 'root' })
export class CargaExercicio {
  private readonly acervo = inject(Acervo);
  private readonly validador = inject(VigiloValidator);
  private readonly tradutor = inject(TradutorMensagensService);
  private readonly dominios = inject(DominioRestService);
  private readonly enderecos = inject(TabelasEnderecos);

  /** While the taxpayer reads. Whoever needs it waits for what is on its way, and asks again for what has failed. */
  adiantar(exercicio: number): void {
    this.adiantarServido(exercicio);
    this.validador
      .preparar(exercicio)
      .then(() => this.validador.procurarNovas?.(exercicio))
      .then(() => {
        if (this.validador.superadas) {
          // With a corrected rule comes the text that explains it.
          this.acervo.esquecer();
          this.adiantarServido(exercicio);
        }
      })
      .catch(() => undefined);
  }

  private adiantarServido(exercicio: number): void {
    const tabelas = tabelasDominio(exercicio).map((tabela) => `dominios/${tabela}/${exercicio}`);
    const enderecos = Object.values(DE_ENDERECOS).map((caminho) => caminho(exercicio));
    const ajuda = PARTES_PROCESSAMENTO.map((parte) => `processamento/${parte}/${exercicio}`);
    [...tabelas, `mensagens/${exercicio}`, ...ajuda, ...enderecos].forEach((caminho) => this.acervo.adiantar(caminho));
  }

  /** Once everything is there, all of it takes the place of what the exercise before needed. */
  carregar(exercicio: number): Observable<void> {
    Object.values(DE_ENDERECOS).forEach((caminho) => this.acervo.adiantar(caminho(exercicio)));
    const tabelas = tabelasDominio(exercicio).map((tabela) => [
      tabela,
      this.acervo.obter(`dominios/${tabela}/${exercicio}`, true),
    ]);
    const servido = forkJoin({
      gerais: this.acervo.obter<ConjuntoMensagens>(MENSAGENS_GERAIS, true),
      doExercicio: this.acervo.obter<ConjuntoMensagens>(`mensagens/${exercicio}`, true),
      tabelas: forkJoin(Object.fromEntries(tabelas) as Record<string, Observable<unknown>>),
    }).pipe(
      catchError(() => {
        const texto = `Não foi possível obter os textos e as tabelas de ${exercicio}. Verifique sua conexão e tente novamente.`;
        return throwError(() => new AppError(texto));
      }),
    );
    return forkJoin([servido, this.validador.preparar(exercicio)]).pipe(
      tap(([{ gerais, doExercicio, tabelas }]) => {
        this.tradutor.usar(gerais, doExercicio);
        this.dominios.usar(tabelas);
        this.enderecos.acompanhar(exercicio);
      }),
      map(() => undefined),
    );
  }
}
