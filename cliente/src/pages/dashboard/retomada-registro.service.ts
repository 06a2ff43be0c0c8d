import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { asapScheduler, debounceTime, merge, observeOn, Subject, switchMap } from 'rxjs';

import { NomeLista, Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { FichaDeclaracao } from '@services/declaracao/ficha-declaracao';
import { momentoDe } from '@services/declaracao/momento';
import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { FichaUnicaBasePage } from '@services/formulario/ficha-unica-base.page';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { MudancasDeFora } from '@services/formulario/mudancas-de-fora';
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { RegistroDigitado } from '@services/formulario/zefo-form.service';
import { PaginaAberta, PaginaDestino } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { chaveDoRegistro, DonoRascunho, RascunhoStorage } from '@services/sessao/rascunho-storage.service';

import { destinoDaEntrada } from './destino-entrada';
import { descreverTela } from './tela-ficha';

/** All that its page needs to open again. */
interface Rascunho extends DonoRascunho {
  /** Entry of the menu to which the page belongs. */
  entrada?: string;
  pagina: string;
  titulo: string;
  aPerder?: string;
  parametros: Record<string, unknown>;
  lista?: NomeLista;
  /** The record that there is only once, as it is sent when the client leaves the screen: it may not arrive. */
  unica?: FichaDeclaracao;
  digitado: RegistroDigitado;
  envios?: FormItemBasePage['envios'];
}

type PaginaRegistro = PaginaAberta & { instancia: FormItemBasePage | FichaUnicaBasePage };

const MUDOU_DEPOIS = 'Depois disso, estes dados foram alterados em outra tela.';
const TEM_IGUAL = 'Na declaração já há um registro com os mesmos valores: pode ser este.';

/** How long somebody has to stop typing until what he has typed is kept. */
const PAUSA = 1000;

const comRegistro = (pagina: PaginaAberta): pagina is PaginaRegistro =>
  pagina.instancia instanceof FormItemBasePage || pagina.instancia instanceof FichaUnicaBasePage;

/** Not one that another page waits for: only that one could take its record. */
const alterada = (pagina: PaginaAberta): pagina is PaginaRegistro =>
  comRegistro(pagina) &&
  pagina.instancia.isFormAlterado() &&
  !Object.values(pagina.parametros.data).some((valor) => typeof valor === 'function');

/** An empty field and a missing one say the same. */
const mesmosDados = (um: unknown, outro: unknown): boolean =>
  typeof um === 'object' && um && typeof outro === 'object' && outro
    ? Object.keys({ ...um, ...outro }).every((nome) => mesmosDados(um[nome as never], outro[nome as never]))
    : (um || '') === (outro || '');

/**
 * A phone may end the client while it is off the screen, a browser may crash, and with it goes a record that was typed and not saved.
 * So it is kept until it is saved or given up; who has to start anew is asked whether to go on with it.
 */
@Injectable()
export class RetomadaRegistro {
  private readonly storage = inject(RascunhoStorage);
  private readonly foraDaTela = inject(ForaDaTela);
  private readonly declaracoes = inject(DeclaracaoService);
  private readonly dashboard = inject(DashboardService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly destruicao = inject(DestroyRef);
  /** Another page has come. */
  readonly abriu = new Subject<void>();
  /** A page also waits below the login, where anybody may come. */
  private dono!: DonoRascunho;
  /** What is kept stands on an open page. */
  private naTela = false;

  /** `abertas`: the pages of the record stack, the one on top last. */
  acompanhar(menu: readonly PaginaMenu[], abertas: () => PaginaAberta[]): void {
    this.dono = this.storage.dono!;
    const digitou = this.abriu.pipe(
      switchMap(() =>
        merge(
          ...abertas()
            .filter(comRegistro)
            .map(({ instancia }) => instancia.form.events),
        ),
      ),
      debounceTime(PAUSA),
    );
    // A save may succeed without an answer: by its time it is known again.
    const salvando = this.notificacao.eventoItemIniciouSalvamento.pipe(observeOn(asapScheduler));
    merge(this.foraDaTela.saida, salvando, this.abriu, digitou)
      .pipe(takeUntilDestroyed(this.destruicao))
      .subscribe(() => {
        this.conferirDono();
        const pagina = abertas().findLast(alterada);
        if (pagina) {
          this.naTela = true;
          const entrada = descreverTela(abertas(), menu).entrada?.name;
          void this.storage.guardar<Rascunho>({ ...this.dono, entrada, ...this.descrever(pagina) });
        } else {
          this.esquecer();
        }
      });
    this.destruicao.onDestroy(() => this.esquecer());
  }

  /** Left without an answer the question comes again the next time that the declaration is opened. */
  async oferecer(pilha: Pilha, menu: readonly PaginaMenu[]): Promise<void> {
    const rascunho = await this.storage.obter<Rascunho>(this.dono);
    if (!rascunho) {
      return;
    }
    const resto = this.restoDe(rascunho);
    const aviso =
      resto &&
      [resto.aPerder, this.mudouDepois(resto) && MUDOU_DEPOIS, this.temIgual(resto) && TEM_IGUAL].filter(Boolean).join(' ');
    const continuar =
      resto && (await this.notificacao.perguntar((sim, nao) => AlertFactory.retomadaRegistro(resto.titulo, aviso, sim, nao)));
    if (continuar) {
      this.naTela = await this.abrir(resto, pilha, menu);
    } else if (!resto || continuar === false) {
      await this.storage.excluir(this.dono);
    }
  }

  /** Where somebody had acted for him, the taxpayer may have gone on after a login: what stands there is his now. */
  private conferirDono(): void {
    // A new session may still be on its way to the exercise.
    const dono = this.storage.dono && { ...this.storage.dono, exercicio: this.dono.exercicio };
    if (dono && dono.cpf === this.dono.cpf && dono.pessoa !== this.dono.pessoa && this.storage.livre(dono)) {
      void this.storage.excluir(this.dono);
      this.dono = dono;
    }
  }

  private esquecer(): void {
    if (this.naTela) {
      this.naTela = false;
      void this.storage.excluir(this.dono);
    }
  }

  private descrever({ nome, parametros, instancia }: PaginaRegistro): Omit<Rascunho, 'pessoa' | 'cpf' | 'nome' | 'exercicio'> {
    const { formService } = instancia;
    const { digitado } = formService;
    const { id, tipo } = digitado.registro;
    const { nomeLista } = formService;
    return {
      registro: nomeLista && !id ? undefined : chaveDoRegistro(nomeLista ?? formService.nome, id),
      pagina: nome,
      titulo: String(instancia['title' as keyof FormItemBasePage]),
      aPerder: instancia.aPerder,
      // The menu has what belongs to the list.
      parametros: { ...parametros.data, params: undefined, viewCtrl: undefined, ...(id && { item: { id, tipo } }) },
      lista: nomeLista,
      unica: nomeLista ? undefined : formService.getFichaDeclaracao(),
      digitado,
      envios: instancia instanceof FormItemBasePage ? instancia.envios : undefined,
    };
  }

  /** What is left to go on with: nothing where all of it was saved, or the record has gone. */
  private restoDe(rascunho: Rascunho): Rascunho | undefined {
    const { lista, unica, titulo, digitado, parametros, envios = [] } = rascunho;
    if (unica) {
      return mesmosDados(unica.conteudo, this.declaracoes.declaracaoCorrente?.[unica.nome]) ? undefined : rascunho;
    }
    const registros: Registro[] = this.declaracoes.obterLista(lista!);
    const { id } = digitado.registro;
    const enviados = new Map(envios);
    const salvo = registros.find((registro) => enviados.has(momentoDe(registro)) && (!id || registro.id === id));
    if (salvo && enviados.get(momentoDe(salvo))) {
      return undefined;
    }
    if (salvo) {
      // Nobody heard that it was saved, and something has been put right since.
      const item = { id: salvo.id, tipo: salvo.tipo };
      const registro = { ...digitado.registro, ...item };
      return { ...rascunho, digitado: { ...digitado, registro }, parametros: { ...parametros, item } };
    }
    const existe = !id || registros.some((registro) => registro.id === id);
    if (!existe) {
      this.notificacao.exibirAlertaRapido(`O registro que você estava alterando em ${titulo} foi excluído em outra tela.`);
    }
    return existe ? rascunho : undefined;
  }

  /** Somebody has put the stored record right since, maybe weeks later on another device. */
  private mudouDepois({ registro: conhecido, lista, unica, digitado }: Rascunho): boolean {
    const { registro, mudancas } = digitado;
    const guardado = unica
      ? this.declaracoes.declaracaoCorrente?.[unica.nome]
      : this.declaracoes.obterLista(lista!).find(({ id }) => id === registro.id);
    return (
      Boolean(conhecido && guardado) &&
      Object.assign(new MudancasDeFora(), mudancas).comparar(guardado as Registro, registro).mudouLa
    );
  }

  /** He may have typed the new record once more. */
  private temIgual({ lista, digitado: { registro } }: Rascunho): boolean {
    const { dataAtualizacao: _, ...dados } = registro;
    const digitados = Object.entries(dados).filter(([, valor]) => valor && typeof valor !== 'object');
    const igual = (outro: Registro) => digitados.every(([nome, valor]) => outro[nome] === valor);
    const comValor = digitados.some(([, valor]) => /,\d\d$/.test(String(valor)));
    return Boolean(lista && !registro.id && comValor) && this.declaracoes.obterLista(lista!).some(igual);
  }

  private async abrir(
    { entrada, pagina, parametros, lista, digitado, envios }: Rascunho,
    pilha: Pilha,
    menu: readonly PaginaMenu[],
  ) {
    const daLista = menu.find(({ name }) => name === entrada);
    if (!daLista || (lista === 'bens' && this.dashboard.recusaFichaBens())) {
      return false;
    }
    const destino = destinoDaEntrada(daLista, menu, this.declaracoes.declaracaoCorrente);
    const { viewCtrl } = destino.parametros;
    // The year of a dependant opens again as his.
    const { declarante } = parametros;
    const abaixo: [PaginaDestino, Record<string, unknown>] = [destino.pagina, { ...destino.parametros, declarante }];
    const daPagina = { ...parametros, params: destino.parametros, viewCtrl, retomado: digitado, envios };
    return pilha.setPaginas([...(lista ? [abaixo] : []), [pagina, daPagina]], { animated: false });
  }
}
