/*
 * Requests a document of a delivered declaration and waits until the request is through before it
 * logs the event. Subclasses say which document and which event; the messages are put together
 * from the same key that goes to the service, so text and request can't drift apart.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { DocumentoImpressao } from '@services/declaracao/documentos';
import { DocumentosDeclaracaoService } from '@services/declaracao/documentos-declaracao.service';
import { EventoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { AppError } from '@services/rest/app-error';
import { statusDe } from '@services/rest/erro-rest';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { AcaoEntregue } from './acao-entregue';

/**
 * The article is kept apart because refusals need it ("imprimir o recibo"), while the error
 * message takes the bare name ("Erro ao imprimir recibo").
 */
const NOMES: Record<DocumentoImpressao, [artigo: string, nome: string]> = {
  declaracao: ['a', 'declaração'],
  recibo: ['o', 'recibo'],
};

/** Opens a document of a delivered declaration. */
export abstract class ImprimirDocumento extends AcaoEntregue {
  private readonly documentos = inject(DocumentosDeclaracaoService);
  protected readonly permissoes = [PermissaoSessao.BAIXAR_ARQUIVO];
  protected abstract readonly documento: DocumentoImpressao;
  protected abstract readonly evento: EventoAnalytics;

  protected textoRecusa({ exercicio }: DeclaracaoExtrato): string {
    return `Contribuinte não possui permissão para imprimir ${NOMES[this.documento].join(' ')} ${exercicio}.`;
  }

  /**
   * A getter, since the subclass sets its documento field only after this class's fields are
   * initialised; a field here would look up NOMES with undefined.
   */
  protected get impedimento(): string {
    return ` Por isso não será possível imprimir ${NOMES[this.documento].join(' ')}.`;
  }

  protected override async executar({ exercicio }: DeclaracaoExtrato, { sub }: TokenSessao): Promise<void> {
    try {
      await firstValueFrom(this.documentos.imprimir(sub, exercicio, this.documento));
    } catch (falha) {
      // Only a 500 gets a wording of its own; other failures go on unchanged. Both ways throw, so
      // a failed print is never logged.
      if (statusDe(falha) === 500) {
        throw new AppError(`Erro ao imprimir ${NOMES[this.documento][1]}. Tente novamente mais tarde!`);
      }
      throw falha;
    }
    void this.analytics.logEvent(this.evento, exercicio);
    // A portal has opened the window for nothing else.
    void this.fluxo.fecharPaginaAoFecharAlerta();
  }
}
