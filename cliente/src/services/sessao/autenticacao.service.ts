import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { from, Observable, switchMap } from 'rxjs';

import { AppPreferencesPlugin } from '@nativo/app-preferences-plugin';
import { PushPlugin } from '@nativo/push-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { isPortalIvex } from '@services/ambiente/portal';
import { TokenTransmissaoService } from '@services/dispositivo/token-transmissao.service';
import { Acervo } from '@services/rest/acervo.service';

import { AutenticacaoRestService, Captcha } from './autenticacao-rest.service';
import { AutenticacaoSelonService } from './autenticacao-selon.service';
import { AutenticacaoStorage } from './autenticacao-storage';
import { ModoAcesso, NivelAcesso } from './niveis';
import { SolicitacaoAutorizacao } from './solicitacao-autorizacao';
import { TipoAcao } from './tipo-acao';
import { TokenSessao } from './token-sessao';

const nada = () => null;

/** Who is logged in, what the session may do, and its end. */
@Injectable({ providedIn: 'root' })
export class AutenticacaoService {
  private readonly storage = inject(AutenticacaoStorage);
  private readonly rest = inject(AutenticacaoRestService);
  private readonly acervo = inject(Acervo);
  private readonly selon = inject(AutenticacaoSelonService);
  private readonly tokensTransmissao = inject(TokenTransmissaoService);
  private readonly preferencias = inject(AppPreferencesPlugin);
  private readonly push = inject(PushPlugin);
  private readonly plataforma = inject(Plataforma);

  /** The claims as they are now: every authorised action may change them. */
  get tokenSessao(): TokenSessao | null {
    return this.storage.getTokenSessao();
  }

  isIVEX(): boolean {
    return isPortalIvex() || this.tokenSessao?.modoAcesso === ModoAcesso.IVEX;
  }

  obterCaptcha(): Observable<Captcha> {
    return this.rest.obterCaptcha();
  }

  validarCaptcha(resposta: string, tokenCaptcha: string): Observable<HttpResponse<unknown>> {
    return this.rest.validarCaptcha(resposta, tokenCaptcha);
  }

  autenticarCpfDataNascimento(
    ...argumentos: Parameters<AutenticacaoRestService['autenticarCpfDataNascimento']>
  ): Observable<TokenSessao> {
    return this.rest.autenticarCpfDataNascimento(...argumentos);
  }

  /** Asks for the permission to do something with a declaration, with the credentials that the session's level needs. */
  validarAutorizacao(pedido: SolicitacaoAutorizacao, acao: TipoAcao): Observable<TokenSessao> {
    const sessao = this.tokenSessao!;
    const { nivelAcesso, modoAcesso } = sessao;
    const comToken = nivelAcesso === NivelAcesso.CODIGO_ACESSO || nivelAcesso === NivelAcesso.PALAVRA_CHAVE;
    const comAtivacao = modoAcesso === ModoAcesso.APP && [TipoAcao.EXTRATO_ZEFO, TipoAcao.DEBITOS_ZEFO].includes(acao);
    return from(
      Promise.all([
        nivelAcesso === NivelAcesso.PALAVRA_CHAVE ? this.getFirebaseInstanceID() : null,
        comToken ? this.getTokenTransmissao(pedido.cpf, pedido.declaracaoExtrato.exercicio) : null,
        comAtivacao ? this.getTokenAtivacaoIVEX(sessao) : null,
      ]),
    ).pipe(
      switchMap(([uuid, tokenTransmissao, tokenAtivacaoIVEX]) =>
        this.rest.validarAutorizacao(
          {
            ...pedido,
            // An empty value is none: it never takes the place of what the caller brought.
            uuid: uuid || pedido.uuid,
            tokenTransmissao: tokenTransmissao || pedido.tokenTransmissao,
            tokenAtivacaoIVEX: tokenAtivacaoIVEX || pedido.tokenAtivacaoIVEX,
            conteudoArqDEC: pedido.conteudoArqDEC?.replace(/data.*,/s, ''),
          },
          acao,
        ),
      ),
    );
  }

  /** The identifier of this installation of the app; nothing outside the phone shell. Never fails. */
  async getFirebaseInstanceID(): Promise<string | null> {
    return this.plataforma.is('nativo') ? this.push.obterIdInstalacao().catch(nada) : null;
  }

  /** The proof that a declaration was delivered from here; that of the session's own when none is named. Never fails. */
  async getTokenTransmissao(cpf = this.tokenSessao?.sub, exercicio = this.tokenSessao?.exercicio): Promise<string | null> {
    return cpf && exercicio ? this.tokensTransmissao.obter(cpf, exercicio).catch(nada) : null;
  }

  /** The papers of a delivery are for who has a certificate, or its proof. */
  async abrePapeis(exercicio: number): Promise<boolean> {
    return (
      this.tokenSessao?.nivelAcesso === NivelAcesso.CERTIFICADO || Boolean(await this.getTokenTransmissao(undefined, exercicio))
    );
  }

  /** What the agency's other app left for this taxpayer. Never fails. */
  async getTokenAtivacaoIVEX({ sub }: TokenSessao): Promise<string | null> {
    return this.preferencias.fetch('qab', this.plataforma.is('android') ? sub : `${sub}-token`).catch(nada);
  }

  /** Ends the session, but not what its taxpayer has open: that may wait for his next one. */
  interromperSessao(): void {
    const token = this.storage.getTokenProprio();
    this.storage.interromper();
    if (token) {
      this.selon.encerrarSessao(token);
    }
  }

  /** Ends the session: nothing of the taxpayer stays behind. Where to go next is the caller's choice. */
  async finalizarSessao(): Promise<void> {
    this.interromperSessao();
    await this.storage.limpar();
    this.acervo.esquecer();
  }
}
