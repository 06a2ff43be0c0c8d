import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, filter, finalize, merge, switchMap, take } from 'rxjs';

import { NomeLista, Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { momentoDe } from '@services/formulario/listas';
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { RegistroDigitado } from '@services/formulario/zefo-form.service';
import { PaginaAberta } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { DonoRascunho, RascunhoStorage } from '@services/sessao/rascunho-storage.service';

import { destinoDaEntrada } from './destino-entrada';
import { descreverTela } from './tela-ficha';

/** All that its page needs to open again. */
interface Rascunho extends DonoRascunho {
  /** Kind letter of the declaration. */
  tipo?: string;
  /** Entry of the menu from which the page was opened. */
  entrada?: string;
  pagina: string;
  titulo: string;
  parametros: Record<string, unknown>;
  lista: NomeLista;
  /** Time of change with which it was last sent. */
  enviadoEm?: unknown;
  digitado: RegistroDigitado;
}

type PaginaRegistro = PaginaAberta & { instancia: FormItemBasePage };

/** What another page waits for goes back to that one, which is kept instead. */
const sozinha = ({ parametros }: PaginaAberta) => !Object.values(parametros.data).some((valor) => typeof valor === 'function');

/**
 * A phone may end the client while it is off the screen, and with it the record of a list that was typed and not saved. Until the
 * client is back it is kept; who has to start anew is asked whether to go on with it.
 */
@Injectable()
export class RetomadaRegistro {
  private readonly storage = inject(RascunhoStorage);
  private readonly foraDaTela = inject(ForaDaTela);
  private readonly declaracoes = inject(DeclaracaoService);
  private readonly dashboard = inject(DashboardService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly destruicao = inject(DestroyRef);

  /** `abertas`: the pages of the record stack, the one on top last. */
  acompanhar(menu: readonly PaginaMenu[], abertas: () => PaginaAberta[]): void {
    // A page also waits below the login, where anybody may come.
    const { dono } = this.storage;
    const { saida, volta } = this.foraDaTela;
    const guardar = () => {
      const paginas = abertas();
      const pagina = paginas.find(
        (aberta): aberta is PaginaRegistro =>
          aberta.instancia instanceof FormItemBasePage && aberta.instancia.isFormAlterado() && sozinha(aberta),
      );
      if (!pagina) {
        return EMPTY;
      }
      const entrada = descreverTela(paginas, menu).entrada?.name;
      void this.storage.guardar<Rascunho>({ ...dono, entrada, ...this.descrever(pagina) });
      const { form } = pagina.instancia;
      const salvo = form.events.pipe(filter(() => form.pristine));
      return merge(volta, salvo).pipe(
        take(1),
        finalize(() => void this.storage.excluir()),
      );
    };
    saida.pipe(switchMap(guardar), takeUntilDestroyed(this.destruicao)).subscribe();
  }

  /** Left without an answer the question comes again the next time that the declaration is opened. */
  async oferecer(pilha: Pilha, menu: readonly PaginaMenu[]): Promise<void> {
    const rascunho = await this.storage.obter<Rascunho>();
    const entrada = menu.find(({ name }) => name === rascunho?.entrada);
    if (!rascunho || !entrada || !this.daDeclaracao(rascunho)) {
      return;
    }
    const continuar = this.falta(rascunho) && (await this.perguntar(rascunho));
    if (continuar === false || (continuar && (await this.abrir(rascunho, entrada, pilha, menu)))) {
      await this.storage.excluir();
    }
  }

  private descrever({ nome, parametros, instancia }: PaginaRegistro): Omit<Rascunho, keyof DonoRascunho | 'entrada'> {
    const { formService, listController } = instancia;
    const { digitado } = formService;
    const { params: _, viewCtrl: __, retomado: ___, indiceItem: ____, ...resto } = parametros.data;
    return {
      tipo: formService.declaracaoCorrente?.tipo,
      pagina: nome,
      titulo: String(instancia['title' as keyof FormItemBasePage]),
      // Its place in the list may be another one by then.
      parametros: digitado.registro.id ? { ...resto, item: digitado.registro } : resto,
      lista: listController.nomeLista,
      enviadoEm: listController.enviadoEm,
      digitado,
    };
  }

  private daDeclaracao({ pessoa, cpf, exercicio, tipo, lista }: Rascunho): boolean {
    const { dono } = this.storage;
    return (
      [pessoa, cpf, exercicio].join() === [dono.pessoa, dono.cpf, dono.exercicio].join() &&
      tipo === this.declaracoes.declaracaoCorrente?.tipo &&
      !(lista === 'bens' && this.dashboard.ocultaFichaBens())
    );
  }

  /** Something is left to go on with. */
  private falta({ lista, titulo, enviadoEm, digitado }: Rascunho): boolean {
    const registros: Registro[] = this.declaracoes.obterLista(lista);
    const { id } = digitado.registro;
    if (!id) {
      // The client may have ended before the answer to its save.
      return !registros.some((registro) => momentoDe(registro) === momentoDe({ dataAtualizacao: enviadoEm }));
    }
    const existe = registros.some((registro) => registro.id === id);
    if (!existe) {
      this.notificacao.exibirAlertaRapido(`O registro que você estava alterando em ${titulo} foi excluído em outra tela.`);
    }
    return existe;
  }

  private perguntar({ titulo }: Rascunho): Promise<boolean | undefined> {
    return this.notificacao.perguntar((sim, nao) => AlertFactory.retomadaRegistro(titulo, sim, nao));
  }

  private abrir(rascunho: Rascunho, entrada: PaginaMenu, pilha: Pilha, menu: readonly PaginaMenu[]): Promise<boolean> {
    const { pagina, parametros } = destinoDaEntrada(entrada, menu, this.declaracoes.declaracaoCorrente);
    const { viewCtrl } = parametros;
    const doRegistro = { ...rascunho.parametros, params: parametros, viewCtrl, retomado: rascunho.digitado };
    return pilha.setPaginas(
      [
        [pagina, parametros],
        [rascunho.pagina, doRegistro],
      ],
      { animated: false },
    );
  }
}
