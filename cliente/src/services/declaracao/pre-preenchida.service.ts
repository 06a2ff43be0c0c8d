/*
 * Finds out whether the taxpayer may have pre-filled data for an exercise, fetches it and reduces
 * it to a short list of named values. `consultar` asks for the authorization first and hands the
 * granted permissions to `obter`, which picks the resource by them and lets `resumir` shape the
 * answer. A failed authorization is dealt with in `consultar`, a failed data request in `obter`,
 * so the caller gets a value to show instead of a rejected promise. The loading indicator spans
 * both requests.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { Pilha } from '@services/navegacao/pilha';
import { explicarFalha } from '@services/notificacao/explicar-falha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { foiRecusado, statusDe } from '@services/rest/erro-rest';
import { textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { DadosDeclaracao } from './dados-criacao';
import { Declaracao } from './declaracao';
import { DeclaracaoExtrato } from './declaracao-extrato';
import { DeclaracaoRestService, PRE_PREENCHIDA_INDISPONIVEL } from './declaracao-rest.service';
import { DeclaracaoService } from './declaracao.service';

/**
 * Either one is enough to ask for the data; which of them is held decides the resource in `obter`.
 */
const { CRIAR_PALAVRA_CHAVE, LISTAR_DECLARACOES } = PermissaoSessao;

/** The agency is answering as many taxpayers as it can. */
const MUITOS_PEDIDOS = 'erros.prepreenchida.bulkheadLimit';

/** What a declaration would begin with, or why that can't be had. */
export interface ConsultaPrePreenchida {
  /**
   * Stands without `motivo`, and may hold few entries, since `resumir` drops empty ones.
   */
  dados?: { nome: string; valor: unknown }[];
  motivo?: string;
  /** It may come when it is asked for again. */
  repetivel?: boolean;
}

/** Asks what the agency already knows of the taxpayer for an exercise. Provided by the page that asks. */
@Injectable()
export class PrePreenchidaService {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly rest = inject(DeclaracaoRestService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly tradutor = inject(TradutorMensagensService);
  private readonly validador = inject(VigiloValidator);
  private readonly pilha = inject(Pilha);

  /** Nothing when the taxpayer was told already why he may not have it. */
  async consultar(declaracaoExtrato: DeclaracaoExtrato): Promise<ConsultaPrePreenchida | undefined> {
    // Gives back the function that closes the indicator. It is called in `finally`, so the early
    // returns close it too.
    const fechar = this.carregando.showLoadingIndicator();
    try {
      const permissoes = await this.autorizar(declaracaoExtrato);
      // The `await` matters: without it `finally` would close the indicator while the data is
      // still on its way, and a rejection of `obter` would pass by this `catch`.
      return permissoes.includes(CRIAR_PALAVRA_CHAVE) || permissoes.includes(LISTAR_DECLARACOES)
        ? await this.obter(declaracaoExtrato, permissoes)
        : { motivo: 'Contribuinte não possui permissão para importar declaração pré-preenchida.' };
    } catch (falha) {
      // Without a refusal nothing has been decided about the taxpayer, so the caller may offer
      // another try.
      if (!foiRecusado(falha)) {
        return { motivo: PRE_PREENCHIDA_INDISPONIVEL, repetivel: true };
      }
      // A 401 leads back to the root page without a message. The navigation isn't waited for; the
      // caller gets undefined either way.
      if (statusDe(falha) === 401) {
        void this.pilha.setRoot('ExtratoPage');
      } else {
        explicarFalha(this.notificacao, falha, 'ATENÇÃO', 'Contribuinte não possui permissão para iniciar a declaração!');
      }
      return undefined;
    } finally {
      fechar();
    }
  }

  /**
   * Needs a session, since `sub` is read from its token. A failing answer rejects here and ends in
   * the `catch` of `consultar`.
   */
  private async autorizar(declaracaoExtrato: DeclaracaoExtrato): Promise<PermissaoSessao[]> {
    const pedido = { cpf: this.autenticacao.tokenSessao!.sub, declaracaoExtrato };
    const autorizacao = this.autenticacao.validarAutorizacao(pedido, TipoAcao.INICIAR_CONTINUAR_PRE_PREENCHIDA);
    return (await firstValueFrom(autorizacao)).permissions;
  }

  private async obter({ exercicio }: DeclaracaoExtrato, permissoes: PermissaoSessao[]): Promise<ConsultaPrePreenchida> {
    // The first permission wins: who holds both asks for 'dados-declaracao', who holds only
    // LISTAR_DECLARACOES for 'acessar-dados-declaracao'.
    const recurso = permissoes.includes(CRIAR_PALAVRA_CHAVE) ? 'dados-declaracao' : 'acessar-dados-declaracao';
    const { sub } = this.autenticacao.tokenSessao!;
    const acao = TipoAcao.INICIAR_CONTINUAR_PRE_PREENCHIDA;
    // Without them all but one of the figures are still true.
    const regras = this.validador.preparar(exercicio).catch(() => undefined);
    try {
      const resposta = await firstValueFrom(this.rest.consultarDadosDeclaracao(sub, exercicio, acao, recurso));
      const dados = resposta?.['dados-declaracao'];
      // The rules were requested before the data, so both load side by side, and are waited for
      // only here, before `resumir` needs them. Their own `catch` keeps a failure from costing the
      // taxpayer the other values, or from going unhandled when the data request fails first.
      await regras;
      return dados
        ? { dados: this.resumir(dados) }
        : { motivo: 'Dados da pré-preenchida não foram carregados. Tente novamente mais tarde!', repetivel: true };
    } catch (falha) {
      const texto = textoFalha(falha);
      // The key is searched within the text, so it is found inside a longer message too. That case
      // can be repeated even when the request was refused; any other refusal is final.
      return texto.includes(MUITOS_PEDIDOS)
        ? { motivo: this.tradutor.obterTexto(MUITOS_PEDIDOS), repetivel: true }
        : { motivo: texto, repetivel: !foiRecusado(falha) };
    }
  }

  /**
   * Drops what is falsy and the text '0': with `rendimentos` '3', `dependentes` '0' and no
   * `pagamentos`, 'Rendimentos' stays and the other two go. A text such as '0,00' would stay.
   */
  private resumir(dados: DadosDeclaracao<Declaracao>['dados-declaracao']): ConsultaPrePreenchida['dados'] {
    return [
      { nome: 'Identificação', valor: this.declaracaoService.descreverIdentificacao(dados.declaracao) },
      { nome: 'Rendimentos', valor: dados.rendimentos },
      { nome: 'Familiares', valor: dados.dependentes },
      { nome: 'Pagamentos', valor: dados.pagamentos },
      { nome: 'Bens e Direitos', valor: dados.bensDireitos },
    ].filter(({ valor }) => valor && valor !== '0');
  }
}
