import { inject, Injectable } from '@angular/core';
import { firstValueFrom, Subject } from 'rxjs';

import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { BRASIL } from '@services/declaracao/pais';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { falhaAvisada } from '@services/rest/texto-falha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

import { TabelaTiposBens, tipoDoBem, tiposDoGrupo } from './tipos-bens';

const COM_O_BEM = 'O rendimento está no bem, e será salvo com ele.';
const HA_OUTRO = 'Este bem tem outro rendimento do mesmo tipo: confira-o em Rendimentos.';
const SO_COM_O_BEM = 'O rendimento deste bem só é salvo com o bem, e ainda não foi salvo.';
const EXCLUSAO = 'O(s) rendimento(s) vinculado(s) a este Bem será(ão) excluído(s). Deseja realmente alterar o Bem?';
const OUTRO_CNPJ = 'O(s) rendimento(s) vinculado(s) a este Bem será(ão) atualizado(s) com este novo CNPJ. Confirma?';

const CNPJ_COMPLETO = 18;
const FUNDOS = '07';
/** An asset holds the whole name, its incomes no more than this. */
const NOME_DA_FONTE = 60;

export type TipoRendimentoDoBem = 'RendimentoIsento' | 'RendimentoTribExclusiva';

const NOMES: Record<string, string> = {
  RendimentoIsento: 'Rendimento isento do bem',
  RendimentoTribExclusiva: 'Rendimento do bem com tributação exclusiva',
};

export interface FontePagadora {
  numero: string;
  nome: string;
}

function fonteDe(bem: Registro = {}): FontePagadora | undefined {
  const { cpfCnpj, cnpj, nome = '' } = (bem['dadosComplementares'] ?? {}) as Record<string, string>;
  const numero = cpfCnpj ?? cnpj;
  return numero?.length === CNPJ_COMPLETO ? { numero, nome: nome.slice(0, NOME_DA_FONTE).trimEnd() } : undefined;
}

/** The incomes that an asset has yielded. They are kept in its record, and saved with it. */
@Injectable()
export class RendimentosDoBem {
  private readonly formService = inject(ZefoFormService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly tipos = inject(DominioRestService).obter<TabelaTiposBens>('tipos-bens-direitos');
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly indicador = inject(LoadingIndicator);

  /** The types whose incomes were entered, changed or given up here, or may have been before the client ended. */
  private readonly tocados = new Set<string | undefined>(this.formService.retomado && Object.keys(NOMES));
  /** What has gone with the asset, maybe without an answer. */
  private readonly enviados: Registro[] = [];
  /** Another payer was not meant: the number of this one comes back. */
  readonly fonteMantida = new Subject<FontePagadora>();

  get bem(): Registro {
    return this.formService.form.value;
  }

  get lista(): Registro[] {
    return (this.bem['dadosRendimentos'] || []) as Registro[];
  }

  /** Other programs store several of a type: of those the one that the asset's page can make. */
  doTipo(tipo: TipoRendimentoDoBem): Registro | undefined {
    const doTipo = this.lista.filter((rendimento) => rendimento.tipo === tipo);
    return doTipo.find(({ codigo }) => codigo === this.codigo(tipo)) ?? doTipo[0];
  }

  /** The code of the income of that type that the asset can yield; none abroad. */
  codigo(tipo: TipoRendimentoDoBem, bem = this.bem): string | undefined {
    const { isento, exclusivo } = bem['paisLocalizacao'] === BRASIL ? tipoDoBem(bem) : {};
    return tipo === 'RendimentoIsento' ? isento : exclusivo;
  }

  /** The asset as the declaration has it by now, also after a save without an answer. */
  private get guardado(): Registro | undefined {
    return this.declaracaoService.declaracaoCorrente?.bens?.find(({ id }) => id === this.bem.id);
  }

  /** Who pays them, once the number is complete. */
  get fonte(): FontePagadora | undefined {
    return fonteDe(this.bem);
  }

  /** Its page closes what the asset tells of it: payer and holder have to be there before. */
  get podeAbrir(): boolean {
    const { bemDireitoDe, idTerceiro } = this.bem;
    return this.fonte !== undefined && (bemDireitoDe !== 'D' || Boolean(idTerceiro));
  }

  /** Whoever has pressed "Salvar" for an income doesn't count it among unsaved changes. */
  get aPerder(): string {
    const guardados = [this.formService.original, this.guardado].flatMap(
      (bem) => (bem?.['dadosRendimentos'] || []) as Registro[],
    );
    const salvo = ({ tipo, valor }: Registro) => guardados.some((um) => um.tipo === tipo && um['valor'] === valor);
    return this.lista.every(salvo) ? '' : SO_COM_O_BEM;
  }

  /** In the place of the one that the page has shown. */
  guardar(rendimento: Registro): void {
    const mostrado = this.doTipo(rendimento.tipo as TipoRendimentoDoBem);
    const novo = { ...rendimento, chaveBem: this.bem['chaveBem'] };
    this.tocados.add(rendimento.tipo);
    this.escrever(mostrado ? this.lista.map((outro) => (outro === mostrado ? novo : outro)) : [...this.lista, novo]);
    const doTipo = this.lista.filter(({ tipo }) => tipo === rendimento.tipo);
    this.notificacao.exibirAlertaRapido(doTipo.length > 1 ? `${COM_O_BEM} ${HA_OUTRO}` : COM_O_BEM);
  }

  /** Asks before the asset becomes one that yields other incomes. */
  async podeMudar(mudanca: Registro): Promise<boolean> {
    return this.rende({ ...this.bem, ...mudanca }) || this.perguntar(EXCLUSAO);
  }

  /** The asset is another one now. What the former one yielded goes with it, and comes back with it. */
  aoMudar(): void {
    if (!this.rende(this.bem)) {
      this.lista.forEach(({ tipo }) => this.tocados.add(tipo));
      this.escrever([]);
    }
  }

  /** It can yield the incomes that are there, or nobody knows yet what it is. */
  private rende(bem: Registro): boolean {
    const conhecido = bem['grupoBem'] && bem.codigo;
    return !conhecido || this.lista.every(({ tipo, codigo }) => this.codigo(tipo as TipoRendimentoDoBem, bem) === codigo);
  }

  /** Asks about another payer, before the asset is saved: while somebody types the question would take his next lines. */
  async confirmarFonte(): Promise<boolean> {
    const { fonte, lista } = this;
    const outro = lista.find(({ cpfCnpjFontePagadora: numero }) => numero && numero !== fonte?.numero);
    const guardada = outro && this.fonteGuardada(outro);
    if (!fonte || !outro || fonteDe(this.formService.original)?.numero === fonte.numero) {
      return true;
    }
    if (await this.perguntar(OUTRO_CNPJ)) {
      this.escrever(this.lista.map((rendimento) => this.comDadosDoBem(rendimento)));
      return true;
    }
    const { cpfCnpjFontePagadora: numero, nomeFontePagadora: nome } = outro;
    const mantida = guardada ?? { numero: String(numero), nome: String(nome ?? '') };
    this.fonteMantida.next(mantida);
    // What was entered meanwhile has the number that was not meant.
    const daqui = ({ cpfCnpjFontePagadora }: Registro) => cpfCnpjFontePagadora === fonte.numero;
    this.escrever(lista.map((rendimento) => (daqui(rendimento) ? this.comDadosDoBem(rendimento) : rendimento)));
    this.notificacao.exibirAlertaRapido(
      `O CNPJ voltou a ser ${mantida.numero}, e o bem ainda não foi salvo. Confira se o resto é dele.`,
      {
        botao: 'OK',
        fecharAoMudarPagina: true,
      },
    );
    return false;
  }

  /** The asset's payer of when the income was stored with another one, which it still has: other programs let the two differ. */
  private fonteGuardada({ tipo, cpfCnpjFontePagadora: numero }: Registro): FontePagadora | undefined {
    const { original } = this.formService;
    const guardados = (original?.['dadosRendimentos'] || []) as Registro[];
    const fonte = fonteDe(original);
    const difere = numero && numero !== fonte?.numero;
    return difere && guardados.some((um) => um.tipo === tipo && um['cpfCnpjFontePagadora'] === numero) ? fonte : undefined;
  }

  /** The income is the asset's: it has its holder and its payer. A name typed with it stays until a look-up gives one. */
  comDadosDoBem(rendimento: Registro): Registro {
    const { cpfCnpjFontePagadora, nomeFontePagadora } = rendimento;
    const fonte = this.fonteGuardada(rendimento)?.numero === this.fonte?.numero ? undefined : this.fonte;
    const { numero = cpfCnpjFontePagadora, nome = nomeFontePagadora } = fonte ?? {};
    const outroNome = nome ? nome !== nomeFontePagadora : numero !== cpfCnpjFontePagadora;
    return {
      ...rendimento,
      ...this.titularDo(rendimento),
      ...this.descricao(rendimento),
      cpfCnpjFontePagadora: numero,
      ...(outroNome && { nomeFontePagadora: nome, nomeRecuperadoBase: Boolean(nome) }),
    };
  }

  /** Other programs let the two differ: then the income keeps its own until the asset gets another one. */
  private titularDo({ id }: Registro): Registro {
    const { original, registro } = this.formService;
    const guardados = (original?.['dadosRendimentos'] || []) as Registro[];
    const guardado = guardados.find((um) => um.id && um.id === id);
    const mudou = ['bemDireitoDe', 'idTerceiro'].some((nome) => (original?.[nome] || '') !== (registro[nome] || ''));
    return guardado && !mudou
      ? { rendimentoDe: guardado['rendimentoDe'], idTerceiro: guardado.idTerceiro }
      : { rendimentoDe: registro['bemDireitoDe'], idTerceiro: registro.idTerceiro };
  }

  /** The exempt income of a fund is called what the fund is, unless the taxpayer calls it something else. */
  private descricao({ codigo, descricao }: Registro): Registro {
    const { bem } = this;
    const fundos =
      bem['grupoBem'] === FUNDOS && codigo === this.codigo('RendimentoIsento') ? tiposDoGrupo(this.tipos, FUNDOS) : [];
    const fundo = fundos.find((tipo) => tipo.codigo === bem.codigo);
    const doTipo = !descricao || fundos.some(({ descricaoResumida }) => descricaoResumida === descricao);
    return fundo && doTipo ? { descricao: fundo.descricaoResumida } : {};
  }

  /**
   * As they are saved with the asset: another device may have changed, added or deleted those that nobody touched here. Nothing while
   * the back end does not answer, which the taxpayer has been told, or where he wants to keep what the asset can yield no longer.
   */
  async paraSalvar(atualizada: boolean): Promise<Registro[] | undefined> {
    if (!atualizada && !(await this.atualizar())) {
      return undefined;
    }
    const { guardado } = this;
    const atuais = (guardado?.['dadosRendimentos'] ?? []) as Registro[];
    const tocado = ({ tipo }: Registro) => this.tocados.has(tipo);
    const possivel = ({ tipo }: Registro) =>
      this.codigo(tipo as TipoRendimentoDoBem) === this.codigo(tipo as TipoRendimentoDoBem, guardado);
    const deOutros = atuais.filter((rendimento) => !tocado(rendimento));
    if (!deOutros.every(possivel) && !(await this.perguntar(EXCLUSAO))) {
      return undefined;
    }
    atuais.filter(tocado).forEach((rendimento) => this.anotarSubstituido(rendimento));
    this.enviados.push(...this.lista.filter(tocado));
    return [...deOutros.filter(possivel), ...this.lista.filter(tocado)].map((rendimento) => this.comDadosDoBem(rendimento));
  }

  /** No field of the page shows it: another device has changed its amount, and the one of here takes its place. */
  private anotarSubstituido({ tipo = '', valor }: Registro): void {
    const { original, substituidos } = this.formService;
    const conhecidos = [...((original?.['dadosRendimentos'] || []) as Registro[]), ...this.lista, ...this.enviados];
    if (valor && !conhecidos.some((conhecido) => conhecido.tipo === tipo && conhecido['valor'] === valor)) {
      substituidos.push(`${NOMES[tipo]} (lá: ${String(valor)})`);
    }
  }

  private async atualizar(): Promise<boolean> {
    const pedido = this.declaracaoService.obterDeclaracao(this.sessao.getTokenSessao(), false);
    try {
      await firstValueFrom(pedido.pipe(this.indicador.durante()));
      return true;
    } catch (falha) {
      return !falhaAvisada(falha);
    }
  }

  private escrever(rendimentos: Registro[]): void {
    const controle = this.formService.form.controls['dadosRendimentos'];
    controle.setValue(rendimentos);
    controle.markAsDirty();
  }

  private async perguntar(pergunta: string): Promise<boolean> {
    return (await this.notificacao.perguntar((sim, nao) => AlertFactory.confirmacao('Atenção!', pergunta, sim, nao))) === true;
  }
}
