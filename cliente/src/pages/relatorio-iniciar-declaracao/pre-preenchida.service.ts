/*
 * Fetches what a pre-filled declaration would contain and sums it up for display. A query first
 * asks for authorisation, then uses the permissions it got to choose the resource to read, and
 * finally turns the answer into named values. Failures take two ways: some are told to the user
 * here and give `undefined`, while a failed request for the data comes back as `motivo` for the
 * caller to show. The loading indicator covers the whole course.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { Declaracao } from '@services/declaracao/declaracao';
import { DadosDeclaracao } from '@services/declaracao/dados-criacao';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { TipoAcao } from '@services/declaracao/tipo-acao';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { escaparMarcacao } from '@services/texto/marcacao';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

const { CRIAR_PALAVRA_CHAVE, LISTAR_DECLARACOES } = PermissaoSessao;

/** The agency is answering as many taxpayers as it can. */
const MUITOS_PEDIDOS = 'erros.prepreenchida.bulkheadLimit';

/** What a declaration would begin with, or why that can't be had. */
export interface ConsultaPrePreenchida {
  /**
   * `obter` fills either this or `motivo`, never both.
   */
  dados?: { nome: string; valor: unknown }[];
  motivo?: string;
}

/** Asks what the agency already knows of the taxpayer for an exercise. */
@Injectable()
export class PrePreenchidaService {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly tradutor = inject(TradutorMensagensService);
  private readonly validador = inject(VigiloValidator);
  private readonly pilha = inject(Pilha);

  /** Nothing when the taxpayer was told already that there is none for him. */
  async consultar(declaracaoExtrato: DeclaracaoExtrato): Promise<ConsultaPrePreenchida | undefined> {
    const fechar = this.carregando.showLoadingIndicator();
    try {
      const permissoes = await this.autorizar(declaracaoExtrato);
      // Without permissions the data isn't asked for. The `await` matters: without it `finally`
      // would close the indicator while the request is still running.
      return permissoes && (await this.obter(declaracaoExtrato, permissoes));
    } finally {
      fechar();
    }
  }

  /**
   * Gives the permissions if at least one of the two accepted ones is among them. Otherwise it
   * returns `undefined`, after a notice, a change of page, or a failure that was already reported
   * elsewhere.
   */
  private async autorizar(declaracaoExtrato: DeclaracaoExtrato): Promise<PermissaoSessao[] | undefined> {
    const pedido = { cpf: this.autenticacao.tokenSessao!.sub, declaracaoExtrato };
    try {
      const autorizacao = this.autenticacao.validarAutorizacao(pedido, TipoAcao.INICIAR_CONTINUAR_PRE_PREENCHIDA);
      const { permissions } = await firstValueFrom(autorizacao);
      if (permissions.some((permissao) => [CRIAR_PALAVRA_CHAVE, LISTAR_DECLARACOES].includes(permissao as never))) {
        return permissions;
      }
      this.avisar('Contribuinte não possui permissão para importar declaração pré-preenchida.');
    } catch (falha) {
      // On a 401 the user is taken to `ExtratoPage` and no message is shown.
      if (statusDe(falha) === 401) {
        void this.pilha.setRoot('ExtratoPage');
      } else if (!falhaAvisada(falha)) {
        // Escaped because the text of the failure comes from outside and the message box takes
        // markup; an empty text gives way to the fixed sentence.
        const texto = escaparMarcacao(textoFalha(falha));
        this.notificacao.exibirMensagem(texto || 'Contribuinte não possui permissão para iniciar a declaração!', 'ATENÇÃO');
      }
    }
    return undefined;
  }

  private async obter(
    { exercicio }: DeclaracaoExtrato,
    permissoes: PermissaoSessao[],
  ): Promise<ConsultaPrePreenchida | undefined> {
    // Whoever has `CRIAR_PALAVRA_CHAVE` reads the first resource, even when the other permission
    // is there too. `autorizar` has made sure that one of them is.
    const recurso = permissoes.includes(CRIAR_PALAVRA_CHAVE) ? 'dados-declaracao' : 'acessar-dados-declaracao';
    const { sub } = this.autenticacao.tokenSessao!;
    const acao = TipoAcao.INICIAR_CONTINUAR_PRE_PREENCHIDA;
    try {
      const resposta = await firstValueFrom(this.declaracaoService.consultarDadosDeclaracao(sub, exercicio, acao, recurso));
      const dados = resposta?.['dados-declaracao'];
      if (dados) {
        return { dados: this.resumir(dados) };
      }
    } catch (falha) {
      const texto = textoFalha(falha);
      // The overload arrives as a message key inside the text, so it is swapped for its
      // translation; any other text is passed on as it came.
      return { motivo: texto.includes(MUITOS_PEDIDOS) ? this.tradutor.obterTexto(MUITOS_PEDIDOS) : texto };
    }
    // Reached when the request succeeded but brought no data. The notice is given here, so the
    // caller gets `undefined` and not a `motivo`.
    this.avisar('Dados da pré-preenchida não foram carregados. Tente novamente mais tarde!');
    return undefined;
  }

  /**
   * Leaves out what there is none of: the filter drops a missing value and the number 0 as falsy,
   * and needs its own test for the text '0', which is truthy. The first entry stays even at zero,
   * since '0% campos obrigatórios' is a text of another form.
   */
  private resumir(dados: DadosDeclaracao<Declaracao>['dados-declaracao']): ConsultaPrePreenchida['dados'] {
    const identificacao = this.declaracaoService.calculaIndicadorIdentificacao(dados.declaracao, this.validador);
    return [
      { nome: 'Identificação', valor: `${identificacao}% campos obrigatórios` },
      { nome: 'Rendimentos', valor: dados.rendimentos },
      { nome: 'Familiares', valor: dados.dependentes },
      { nome: 'Pagamentos', valor: dados.pagamentos },
      { nome: 'Bens e Direitos', valor: dados.bensDireitos },
    ].filter(({ valor }) => valor && valor !== '0');
  }

  private avisar(mensagem: string): void {
    this.notificacao.exibirAlertaRapido(mensagem, true, 'OK', false, 3000, undefined, 'bottom');
  }
}
