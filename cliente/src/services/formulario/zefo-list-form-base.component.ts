import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { defer, firstValueFrom } from 'rxjs';

import { aConferir } from '@services/declaracao/a-conferir';
import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { momentoAtual, momentoDe } from '@services/declaracao/momento';
import { foiUltrapassado, refazer } from '@services/declaracao/refazer';
import { LoggerFactory } from '@services/registro/logger-factory';
import { statusDe } from '@services/rest/erro-rest';
import { textoFalha } from '@services/rest/texto-falha';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { ConsultasEmAndamento } from './consultas-em-andamento';
import { ListController } from './list-controller';
import { perguntarSaida, SEM_CERTEZA } from './perguntar-saida';
import { ZefoFormBaseComponent } from './zefo-form-base.component';

const SO_DE_LA = 'Este registro foi alterado em outro lugar, e nada mudou aqui: ele fica como está lá.';
const MUDOU_LA = 'Este registro ou a declaração foi alterada em outro lugar. Confira os dados e salve de novo.';

export interface OpcoesFecharTela {
  /** Go to the list, rather than one page back. */
  redirecionar?: boolean;
  /** Of the record just added. */
  id?: string;
}

/** Saves the record of a page as one item of a list of the declaration. */
@Directive()
export abstract class ZefoListFormBaseComponent extends ZefoFormBaseComponent {
  readonly listController = inject(ListController);
  protected readonly consultas = inject(ConsultasEmAndamento);
  private readonly declaracoes = inject(DeclaracaoService);
  private readonly validador = inject(VigiloValidator);
  private readonly log = LoggerFactory('ZefoListFormBaseComponent');

  /** Fresh data have come for this save: who needs them, too, doesn't ask again. */
  protected atualizada = false;

  /** Kind of record: "Dependente", "RendimentoPJ". */
  tipo = '';
  /** The user came from a shortcut of the type chooser. */
  adicionadoPorAtalho = false;
  /** Takes the valid record in the place of the back end. */
  protected readonly entregar?: (registro: Registro) => void;
  /** Said of the saved record once its list has come, before all that `aConferir` may know of it. */
  protected conferir = '';
  private salvando = false;
  /** What was typed at each save, by the time of change that the record got with it: any of them may be what is stored. */
  private readonly enviados = new Map<number, string>();
  /**
   * A new record as the taxpayer has agreed to it, and the list that the questions were about: sent again, it brings none a second time,
   * unless others have changed the list.
   */
  private decidido?: { item: Registro; lista: string };

  constructor() {
    super();
    this.declaracoes.subjectRecarregar.pipe(takeUntilDestroyed()).subscribe(() => {
      if (this.inAditionMode && this.listController.possuiInclusaoIncerta) {
        // Whatever reckons with all others would take the stored record for one of them.
        this.form.get('id')?.setValue(this.listController.gravadoSemResposta?.id ?? '', { emitEvent: false });
      }
    });
  }

  abstract fecharTela(opcoes?: OpcoesFecharTela): Promise<unknown>;

  /** Where "Voltar" leads. */
  abstract cancel(): Promise<unknown>;

  /** The last chance to adjust the record before it is saved, or to ask about it: `false` saves nothing. */
  atualizarDados(_item: Registro): void | Promise<boolean | void> {
    // For pages with something to adjust.
  }

  /** Saves the record, or leads to the first field that keeps it from being saved. */
  override async adicionarItem(): Promise<void> {
    if (!this.salvando) {
      this.salvando = true;
      await this.salvarItem().finally(() => (this.salvando = false));
    }
  }

  /** Shows every error of the record and gives whether there is none. */
  validaForm(): boolean {
    this.marcarTodosOsCamposComoAcessados();
    this.validar();
    return this.estaValido();
  }

  /** Of a record that there is only once: the one that another device has begun since the page opened. */
  protected jaIncluido?(): Registro | undefined;

  /** The record is saved: time for what was to change with it. */
  protected aposSalvar(): Promise<void> | void {
    // For pages whose record decides about others.
  }

  protected getParametroFecharTelaInclusao(): OpcoesFecharTela {
    return {};
  }

  protected getParametroFecharTelaEdicao(): OpcoesFecharTela {
    return {};
  }

  private async salvarItem(): Promise<void> {
    const inclusao = this.inAditionMode;
    if (this.listController.possuiInclusaoIncerta && !(await this.conferirGravacao())) {
      return;
    }
    if (!this.validaForm()) {
      this.focarCampoInvalido();
      return;
    }
    this.decidido = undefined;
    const enviar = async () => {
      if (this.entregar || (this.inAditionMode && !this.jaIncluido) || (await this.juntarMudancas())) {
        await this.enviarItem(inclusao);
      }
    };
    await firstValueFrom(defer(enviar).pipe(refazer(() => this.conferirInclusao()))).catch((falha) => {
      if (!foiUltrapassado(falha)) {
        throw falha;
      }
      this.notificacaoService.exibirAlertaRapido(textoFalha(falha), { fecharAoMudarPagina: true });
    });
  }

  /** Others have changed the declaration. One of them may be an earlier send of this record, which nobody waited for any more. */
  private async conferirInclusao(): Promise<unknown> {
    if (this.inEditionMode) {
      return undefined;
    }
    return this.listController.possuiInclusaoIncerta
      ? this.conferirGravacao()
      : firstValueFrom(this.declaracoes.atualizarDeclaracao(), { defaultValue: undefined });
  }

  /** Another device may have changed the record since the page opened. Gives whether it can be saved with what both have changed. */
  private async juntarMudancas(): Promise<boolean> {
    const pedido = this.declaracoes.atualizarDeclaracao().pipe(this.indicador.durante());
    this.atualizada = Boolean(await firstValueFrom(pedido, { defaultValue: undefined }));
    const outro = this.inAditionMode ? this.jaIncluido?.() : undefined;
    if (outro) {
      this.tornarSalvo(outro.id);
    } else if (this.inAditionMode || this.declaracaoCorrente === this.formService.comparada) {
      return true;
    }
    if (!this.formService.juntarMudancas()) {
      this.form.markAsPristine();
      this.notificacaoService.exibirAlertaRapido(SO_DE_LA);
      await this.fecharTela({ redirecionar: true, ...this.getParametroFecharTelaEdicao() });
      return false;
    }
    // What the page works out from it may have to be looked up.
    await new Promise((resolve) => setTimeout(resolve));
    await this.consultas.terminadas();
    if (!this.validaForm()) {
      this.notificacaoService.exibirAlertaRapido(MUDOU_LA);
      this.focarCampoInvalido();
      return false;
    }
    return true;
  }

  private async enviarItem(inclusao: boolean): Promise<void> {
    const lista = this.inAditionMode ? JSON.stringify(this.listController.data) : '';
    const decidido = this.inAditionMode && this.decidido?.lista === lista && this.decidido.item;
    const item = decidido || this.formService.registro;
    if (this.decidido && !decidido && !this.validaForm()) {
      // Another device may have entered the same.
      this.focarCampoInvalido();
      return;
    }
    if (!decidido) {
      item.tipo ||= this.tipo;
      const ajuste = this.atualizarDados(item);
      if (ajuste && (await ajuste) === false) {
        return;
      }
      this.decidido = { item, lista };
    }
    if (this.entregar) {
      this.entregar({ ...item, dataAtualizacao: momentoAtual() });
      this.form.markAsPristine();
      await this.fecharTela();
      return;
    }
    if (this.inEditionMode) {
      this.listController.prepararEdicao(item);
    }
    const { digitado } = this;
    this.formService.enviar(item);
    this.notificacaoService.eventoItemIniciouSalvamento.next();
    const pedido = this.listController.confirmarItem(item, this.adicionadoPorAtalho, this.formService.comparada);
    this.enviados.set(momentoDe(item), digitado);
    const id = await firstValueFrom(pedido).catch((falha) => {
      if (foiUltrapassado(falha)) {
        throw falha;
      }
      this.log('O item não foi salvo', 'error', statusDe(falha));
      return null;
    });
    if (id === null) {
      return;
    }
    this.form.markAsPristine();
    if (id === undefined) {
      // Nothing follows from a record that is gone, and nothing may speak of it as saved.
      await this.cancel();
      return;
    }
    this.tornarSalvo(id);
    const conferir = await this.concluir(item);
    await this.fecharTela({
      redirecionar: true,
      ...(inclusao ? { id, ...this.getParametroFecharTelaInclusao() } : this.getParametroFecharTelaEdicao()),
    });
    if (conferir) {
      // A page on which somebody types may have waited for this one.
      this.notificacaoService.exibirAlertaRapido(conferir, { botao: 'OK', fecharAoMudarPagina: true, posicao: 'bottom' });
    }
  }

  /** All that comes with a save as soon as it is known to have worked; gives what is to be said once the page has gone. */
  private async concluir(registro: Registro): Promise<string> {
    await this.aposSalvar();
    await this.avisarSubstituidos();
    const declaracao = this.declaracaoCorrente!;
    return this.conferir || aConferir({ registro, declaracao, valores: this.validador.valoresDo(declaracao.exercicio) });
  }

  /** A save without an answer may have worked: only what is not stored would be lost. What follows a save comes now, too. */
  override async verificarAlteracoes(): Promise<boolean> {
    if (this.isFormAlterado() && this.listController.possuiGravacaoIncerta) {
      const gravacao = await this.conferirGravacao();
      if (!gravacao) {
        return perguntarSaida(this.notificacaoService, undefined, SEM_CERTEZA);
      }
      if (gravacao.comoEsta) {
        const conferir = await this.concluir(gravacao.comoEsta);
        if (!this.falta) {
          this.form.markAsPristine();
        }
        if (conferir) {
          this.notificacaoService.exibirAlertaRapido(conferir, { botao: 'OK', posicao: 'bottom' });
        }
      }
    }
    return super.verificarAlteracoes();
  }

  /** The record holds a part of what was typed: the rest was to follow its save. */
  protected get falta(): boolean {
    return false;
  }

  /** The times at which the record was sent, and whether as it is now. */
  get envios(): [momento: number, igual: boolean][] {
    const { digitado } = this;
    return [...this.enviados].map(([momento, enviado]) => [momento, enviado === digitado && !this.falta]);
  }

  private get digitado(): string {
    const { id: _, dataAtualizacao: __, ...registro } = this.formService.registro;
    return JSON.stringify(registro);
  }

  /** The last save had no answer: gives the stored record where it is as the one here, and nothing at all while that isn't clear. */
  private conferirGravacao(): Promise<{ comoEsta?: Registro } | undefined> {
    return firstValueFrom(this.listController.procurarGravacaoIncerta()).then(
      (salvo) => {
        const comoEsta = salvo && this.enviados.get(momentoDe(salvo)) === this.digitado ? salvo : undefined;
        if (salvo) {
          this.tornarSalvo(salvo.id);
        }
        if (comoEsta && !this.falta) {
          this.form.markAsPristine();
        }
        return { comoEsta };
      },
      () => undefined,
    );
  }

  /** As long as the page stays open, its next save changes this record and adds no second one. */
  private tornarSalvo(id?: string): void {
    this.form.get('id')?.setValue(id, { emitEvent: false });
    this.formService.comparada = this.declaracaoCorrente;
    this.setEditionMode();
  }
}
