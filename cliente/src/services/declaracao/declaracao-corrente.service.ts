import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  fromEvent,
  merge,
  Observable,
  of,
  retry,
  Subject,
  Subscription,
  switchMap,
  tap,
  throwError,
  timer,
} from 'rxjs';

import { AppError } from '@services/rest/app-error';
import { foiRecusado, statusDe } from '@services/rest/erro-rest';
import { prazoAcordado } from '@services/rest/prazo-acordado';
import { RestErrorHandler } from '@services/rest/rest-error-handler';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { CopiasAtrasadas } from './copias-atrasadas';
import { Declaracao } from './declaracao';
import { DeclaracaoRestService, VERSAO } from './declaracao-rest.service';
import { porEmOrdem } from './porta';

/** Whose declaration of which exercise; the claims of a session token tell it. */
interface Dono {
  sub: string;
  exercicio: number;
}

/** Milliseconds for a look at how it stands, which nobody misses. */
const PACIENCIA = 20_000;

/** The declaration is no longer what the screen shows: another device has changed, delivered or deleted it. */
const CONFLITO = 409;

const versaoEm = (resposta: unknown) => (resposta instanceof HttpResponse ? resposta.headers.get(VERSAO) : null);

const mesmo = (um?: Dono, outro?: Dono) => um?.sub === outro?.sub && um?.exercicio === outro?.exercicio;

/**
 * The declaration being edited, in step with the back end although answers come late, out of order or not at all: an answer becomes
 * current only while it is the newest one, of the declaration asked for last, and its taxpayer is logged in; a write goes to the
 * declaration on the screen, and marks it only if it is still there.
 */
@Injectable({ providedIn: 'root' })
export class DeclaracaoCorrenteService {
  declaracao: Declaracao | null = null;
  readonly subjectRecarregar = new Subject<void>();

  private readonly rest = inject(DeclaracaoRestService);
  private readonly storage = inject(AutenticacaoStorage);
  private readonly falhas = inject(RestErrorHandler);
  private readonly validador = inject(ValidadorDeclaracaoService);
  private readonly regras = inject(VigiloValidator);

  /** Of the declaration on the screen, and of the one asked for last. */
  private dono?: Dono;
  private pedida?: Dono;
  private cargas = 0;
  private cargaAplicada = 0;
  private gravacoes = 0;
  /** How many of them the declaration had taken in when it was last loaded. */
  private refletidas = 0;
  private emCurso = 0;
  private emConflito?: Dono;
  private conferencia?: Subscription;
  private copias = new CopiasAtrasadas();
  /** The back end's name for what each of them shows. */
  private readonly versoes = new WeakMap<Declaracao, string>();

  constructor() {
    this.storage.limpeza.subscribe(() => (this.declaracao = null));
    this.rest.iniciada.subscribe(() => this.anotar(null));
  }

  /** A write has no answer yet: closing the window could cut it off. */
  get gravando(): boolean {
    return this.emCurso > 0;
  }

  /** A write to the declaration on the screen met changes made elsewhere. */
  get conflito(): boolean {
    return this.emConflito !== undefined && mesmo(this.emConflito, this.dono);
  }

  /** The declaration shows all that was saved here. Whatever others have changed since makes the back end refuse what names its version. */
  get emDia(): boolean {
    const { declaracao } = this;
    return declaracao !== null && Boolean(this.versaoDe(declaracao)) && this.refletidas === this.gravacoes && !this.gravando;
  }

  /** `silenciosa`: nobody hears of a failure. */
  carregar({ sub, exercicio }: Dono, validar: boolean, silenciosa = false): Observable<Declaracao> {
    return defer(() => {
      const carga = ++this.cargas;
      const gravacoes = this.gravacoes;
      const dono = (this.pedida = { sub, exercicio });
      const resposta = silenciosa ? this.rest.conferirDeclaracao(sub, exercicio) : this.rest.getDeclaracao(sub, exercicio);
      return resposta.pipe(
        switchMap(({ body: declaracao, headers }) => {
          if (!declaracao?.cpf) {
            this.subjectRecarregar.next();
            return throwError(() => new Error('Declaração não encontrada.'));
          }
          porEmOrdem(declaracao, exercicio, (nome) => this.regras.getSchema(nome));
          const vigente = carga > this.cargaAplicada && mesmo(dono, this.pedida) && this.storage.getTokenSessao()?.sub === sub;
          if (vigente && gravacoes !== this.gravacoes) {
            // A record was saved while this answer was on its way: it may show the record as it was before.
            return this.carregar(dono, validar, silenciosa);
          }
          const versao = headers.get(VERSAO) ?? '';
          if (vigente && !mesmo(dono, this.dono)) {
            this.copias = new CopiasAtrasadas();
          }
          const espera = vigente && this.copias.espera(versao);
          if (espera) {
            return timer(espera).pipe(switchMap(() => this.carregar(dono, validar, silenciosa)));
          }
          if (vigente) {
            this.refletidas = this.gravacoes;
            this.cargaAplicada = carga;
            this.dono = dono;
            if (JSON.stringify(declaracao) !== JSON.stringify(this.declaracao)) {
              this.declaracao = declaracao;
            }
            this.versoes.set(this.declaracao!, versao);
          }
          this.subjectRecarregar.next();
          if (vigente && validar) {
            this.validador.validar(this.declaracao!);
          }
          return of(declaracao);
        }),
        catchError((falha) => {
          if (this.declaracao && this.cargaAplicada > carga && mesmo(dono, this.dono)) {
            // A newer answer has brought all that this one could.
            return of(this.declaracao);
          }
          if (!silenciosa && !foiRecusado(falha) && this.refletidas < this.gravacoes) {
            // What was saved shows already, but the tax is still that of before.
            this.conferir(dono);
          }
          return throwError(() => falha);
        }),
      );
    });
  }

  versaoDe(declaracao: Declaracao): string | undefined {
    return this.versoes.get(declaracao);
  }

  /** It shows what was saved by now. The answer names the version that came of it, unless there is more in that. */
  seguirVersao(declaracao: Declaracao, resposta: unknown): void {
    const versao = versaoEm(resposta);
    if (versao) {
      this.versoes.set(declaracao, versao);
    }
  }

  /** Sends a write; `aplicar` puts what was saved into the current declaration. */
  gravar<T>(
    pedido: (declaracao: Declaracao) => Observable<T>,
    aplicar?: (declaracao: Declaracao, resultado: T) => void,
  ): Observable<T> {
    return defer(() => {
      const { declaracao, dono } = this;
      if (!declaracao) {
        return throwError(() => (this.storage.temToken() ? new Error('Declaração não encontrada.') : sessaoEncerrada()));
      }
      this.preparar();
      this.emCurso++;
      return pedido(declaracao).pipe(
        tap((resultado) => {
          this.gravacoes++;
          this.anotar(versaoEm(resultado));
          if (this.declaracao && mesmo(dono, this.dono)) {
            aplicar?.(this.declaracao, resultado);
          }
        }),
        catchError((falha) => {
          if (statusDe(falha) === CONFLITO) {
            this.emConflito = dono;
          }
          if (!foiRecusado(falha)) {
            this.anotar(null);
          }
          if (!foiRecusado(falha) || statusDe(falha) === CONFLITO) {
            this.conferir(dono);
          }
          return throwError(() => falha);
        }),
        finalize(() => this.emCurso--),
      );
    });
  }

  /** What came of a change. Where nobody has named it, the declaration may also be as it was before. */
  private anotar(versao: string | null): void {
    if (versao) {
      this.copias.gravar(versao);
    } else {
      this.copias = new CopiasAtrasadas();
    }
  }

  /** Asks how the declaration on the screen stands. */
  atualizar(): Observable<unknown> {
    return this.emSilencio((dono) => (mesmo(dono, this.pedida) ? this.carregar(dono, false, true) : of(null)));
  }

  /** The same where nothing that comes may be taken in. */
  conferirSessao(): Observable<unknown> {
    return this.emSilencio(({ sub, exercicio }) => this.rest.conferirDeclaracao(sub, exercicio));
  }

  /**
   * Asks twice if need be. Nobody hears of a failure, and the caller gets nothing then; but a session that has ended is told of, once: somebody
   * else may stand before the screen by now.
   */
  private emSilencio(pedir: (dono: Dono) => Observable<unknown>): Observable<unknown> {
    return defer(() => (this.dono ? pedir(this.dono) : of(null))).pipe(
      retry(1),
      prazoAcordado(PACIENCIA),
      catchError((falha) => {
        if (statusDe(falha) === 401 && !this.storage.expirada) {
          this.falhas.handle(falha);
        }
        return of(null);
      }),
    );
  }

  /** Asks for a part of the declaration on the screen. */
  consultar<T>(pedido: () => Observable<T>): Observable<T> {
    return defer(() => {
      this.preparar();
      return pedido();
    });
  }

  /** Points the requests at the declaration on the screen, whichever was asked for last. */
  private preparar(): void {
    if (this.declaracao && this.dono) {
      this.rest.prepararParaDeclaracao(this.dono.sub, this.dono.exercicio);
    }
  }

  /**
   * Unless the back end has refused it nobody knows whether the change was saved: an error may be a gateway's. A conflict comes from
   * changes made elsewhere. The caller has told the user; this only asks how things stand, once a minute in the end and whenever the
   * line is back, until it is told or somebody else has loaded the declaration: after a busy evening the former tax would stay.
   */
  private conferir(dono?: Dono): void {
    const cargas = this.cargas;
    const emAberto = () => this.declaracao && this.cargaAplicada <= cargas && mesmo(dono, this.dono) && mesmo(dono, this.pedida);
    const espera = (falha: unknown, vez: number) =>
      merge(vez > 5 && foiRecusado(falha) ? EMPTY : timer(1000 * 2 ** Math.min(vez, 6)), fromEvent(window, 'online'));
    this.conferencia?.unsubscribe();
    this.conferencia = defer(() => (dono && emAberto() ? this.carregar(dono, true, true) : EMPTY))
      .pipe(retry({ delay: espera }))
      .subscribe({ error: () => undefined });
  }
}

/** What a late caller gets after the logout: as an expired session, it is no news to the user. */
export const sessaoEncerrada = (): AppError => new AppError('Sessão expirada', '', { status: 401 });
