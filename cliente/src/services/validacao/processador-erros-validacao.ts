/*
 * Subscribes to the validator's results and handles each in one synchronous pass. Every schema
 * error is translated and sent to its form at once; what blocks delivery is then reduced to one
 * per field and grouped for the list. The list is replaced with each result, but the summary and
 * the store's verdict change only when the checked schema belongs to the declaration. Placeholder
 * values that forms register are kept between runs and read at the next translation.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';

import {
  informarDeclaracaoComPendencias,
  informarDeclaracaoSemPendencias,
  informarFimVerificacaoPendencias,
  informarInicioVerificacaoPendencias,
} from '@services/estado/acoes-estado';
import { LoggerFactory } from '@services/registro/logger-factory';

import { caminhosDoErro } from './caminho-erro';
import { ErroValidacao } from './erro-validacao';
import { ErroEsquema } from './esquema';
import { NotificadorErrosValidacaoService, SumarioErrosValidacao } from './notificador-erros-validacao.service';
import { agruparPorFicha, PendenciasFicha, umaPorCampo } from './pendencias';
import { TradutorMensagensService, ValoresMensagem } from './tradutor-mensagens.service';
import { ResultadoValidacao, ValidadorDeclaracaoService } from './validador-declaracao.service';

/** Turns each result of the validator into messages on the open forms, the list of pendências and their count. */
@Injectable({ providedIn: 'root' })
export class ProcessadorErrosValidacao {
  private readonly validador = inject(ValidadorDeclaracaoService);
  private readonly notificador = inject(NotificadorErrosValidacaoService);
  private readonly tradutor = inject(TradutorMensagensService);
  private readonly store = inject(Store);
  private readonly log = LoggerFactory('ProcessadorErrosValidacao');
  /**
   * Record → field → placeholder values.
   */
  private readonly substituirEmMensagens: Record<string, Record<string, ValoresMensagem>> = {};

  /** The pendências of the last run. */
  mensagensTraduzidas: PendenciasFicha[] = [];

  /**
   * Reads 0 before the first summary too, while the notifier's `possuiPendencias` is true then.
   */
  get sumarioErrosValidacao(): SumarioErrosValidacao {
    return this.notificador.sumarioErrosValidacao ?? { pendencias: 0 };
  }

  /** Called once, when the client starts. */
  inicializar(): void {
    // The subject starts with null, which is skipped. A second subscription would process each
    // result twice.
    this.validador.emissorResultadoValidacao.subscribe((resultado) => resultado && this.processar(resultado));
  }

  /** Values for the placeholders in the messages of a record's fields, such as the label that a field shows now. */
  parametrosMensagens(ficha: string, valores: Record<string, ValoresMensagem>): void {
    // Merges by field: new values for `nome` replace all earlier ones of `nome` and leave those of
    // `cpf` alone.
    this.substituirEmMensagens[ficha] = { ...this.substituirEmMensagens[ficha], ...valores };
  }

  processar({ resultado, isFicha, falha }: ResultadoValidacao): void {
    this.store.dispatch(informarInicioVerificacaoPendencias());
    const erros: ErroValidacao[] = [];
    for (const erroEsquema of resultado?.errors ?? []) {
      const erro = this.traduzido(erroEsquema);
      erros.push(erro);
      // Sent before any filtering, so forms also receive warnings and several errors of one field.
      this.notificador.emitirErroValidacao(erro);
    }
    // Either the run broke off, or there are errors whose weight is unknown without the general
    // texts. With no errors, missing texts change nothing.
    if (!resultado || (erros.length && !this.tradutor.possuiMensagensGerais)) {
      this.log('A declaração não foi verificada', 'error', falha);
      erros.push(naoVerificada());
    }
    // The filter must come first: a warning with prioridade 1 would otherwise displace a pendência
    // with 5 on the same field.
    const pendencias = umaPorCampo(erros.filter((erro) => erro.impedeEntrega && erro.ficha));
    this.mensagensTraduzidas = agruparPorFicha(pendencias);
    if (isFicha) {
      // Errors whose `nome` is a schema outside the declaration stay in the list but are not
      // counted.
      const contadas = pendencias.filter((erro) => this.validador.isFicha(erro.nome));
      this.notificador.emitirSumario({ pendencias: contadas.length });
      this.store.dispatch(contadas.length > 0 ? informarDeclaracaoComPendencias() : informarDeclaracaoSemPendencias());
    }
    this.store.dispatch(informarFimVerificacaoPendencias());
  }

  private traduzido(erroEsquema: ErroEsquema): ErroValidacao {
    const { dados, esquema } = caminhosDoErro(erroEsquema);
    const erro = new ErroValidacao(dados, erroEsquema, esquema);
    const valores = this.substituirEmMensagens[erro.ficha]?.[erro.nome ?? ''];
    // Registered values are spread last, so a label given by the form wins over the schema's.
    this.tradutor.traduzirMensagemErroValidacao(erro, { label: this.rotulo(erro), ...valores });
    if (erro.isFalha || ['additionalProperties', 'type'].includes(erroEsquema.keyword)) {
      this.log(`Talvez haja um erro na definição do JSON Schema. Favor verificar: ${erro}`, 'error');
    }
    return erro;
  }

  private rotulo({ nome = '', error }: ErroValidacao): string {
    // The first segment of the path names the schema: `a/properties/b/c` gives `a`.
    const esquema = this.validador.vigiloValidator.getSchema(error.schemaPath.split('/')[0]);
    const { title, label } = esquema?.properties?.[nome] ?? {};
    // The prefix `cpfCnpj` overrides even a title in the schema.
    return nome.startsWith('cpfCnpj') ? 'CPF/CNPJ' : (title ?? label ?? 'este campo');
  }
}

/** Name of the record under which a run that broke off is listed: "not checked" must never read as "no pendências". */
export const DECLARACAO_NAO_VERIFICADA = 'declaracao';

function naoVerificada(): ErroValidacao {
  const erro = new ErroValidacao(DECLARACAO_NAO_VERIFICADA, { keyword: 'naoVerificada', dataPath: '', schemaPath: '' });
  // The text is fixed here because the served texts may be what is missing.
  erro.mensagem = {
    texto: 'Não foi possível verificar a declaração. Tente novamente.',
    tipo: 'pendencia',
    prioridade: 0,
  };
  return erro;
}
