import { inject, Injectable } from '@angular/core';
import { concatMap, defer, from, Observable, of, switchMap } from 'rxjs';

import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { mesmaPessoa } from '@services/declaracao/parcela-isenta';
import { refazer } from '@services/declaracao/refazer';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

const DE_TODOS =
  'Esta pessoa tem outros rendimentos recebidos acumuladamente, e todos devem ter a mesma forma de tributação. Deseja alterar todos?';
/** By option, what it means for the others. */
const CONSEQUENCIA: Record<string, string> = {
  A: 'Eles passam a ser somados aos demais rendimentos do ano.',
  E: 'Depois, confira o número de meses de cada um.',
};

/** All accumulated income of a person is taxed in the same way: one record alone can't change. */
@Injectable()
export class OpcaoDeTodos {
  private readonly formService = inject(ZefoFormService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly notificacao = inject(NotificacaoService);
  /** The person and the option that the taxpayer wants for all of his accumulated income. */
  private aceita?: string;

  async perguntar(opcao: unknown): Promise<boolean> {
    const escolha = this.escolha(opcao);
    if (
      !opcao ||
      this.aceita === escolha ||
      !this.comOutra(this.declaracaoService.declaracaoCorrente!.rendimentos, opcao).length
    ) {
      return true;
    }
    const pergunta = `${DE_TODOS} ${CONSEQUENCIA[opcao as string] ?? ''}`;
    const todos = await this.notificacao.perguntar((sim, nao) => AlertFactory.confirmacao('Confirmação', pergunta, sim, nao));
    this.aceita = todos === true ? escolha : undefined;
    return todos === true;
  }

  /** What the taxpayer has agreed to change with this one, as far as it hasn't changed yet. */
  aMudar(rendimentos: Registro[] | undefined = this.declaracaoService.declaracaoCorrente!.rendimentos): Registro[] {
    const { opcaoTributacao } = this.formService.form.value;
    return this.aceita === this.escolha(opcaoTributacao) ? this.comOutra(rendimentos, opcaoTributacao) : [];
  }

  /** Each from fresh data. Fails with the first that can't be saved: what had no answer may have been. */
  mudar(mudado: (outro: Registro) => Registro): Observable<unknown> {
    const mudar = ({ id }: Registro): Observable<unknown> =>
      defer(() => this.declaracaoService.obterDeclaracao(this.sessao.getTokenSessao())).pipe(
        switchMap(() => {
          const outro = this.aMudar().find((rendimento) => rendimento.id === id);
          return outro
            ? this.declaracaoService.atualizarFichaDeclaracao({ nome: 'rendimentos', conteudo: mudado(outro) }, true)
            : of(null);
        }),
        refazer(),
      );
    return from(this.aMudar()).pipe(concatMap(mudar));
  }

  private escolha(opcao: unknown): string {
    const { rendimentoDe, idTerceiro } = this.formService.form.value;
    return `${rendimentoDe} ${idTerceiro} ${opcao}`;
  }

  private comOutra(rendimentos: Registro[] = [], opcao: unknown): Registro[] {
    const { registro } = this.formService;
    return rendimentos.filter(
      (outro) =>
        outro.tipo === 'RendimentoRRA' &&
        outro.id !== registro.id &&
        mesmaPessoa(outro, registro) &&
        outro['opcaoTributacao'] !== opcao,
    );
  }
}
