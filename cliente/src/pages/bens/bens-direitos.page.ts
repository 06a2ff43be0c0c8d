/*
 * Edits one asset, where group and code decide the rest: `tipoDoBem` turns them into a type, and
 * from it come the possible countries, the block of details and the incomes that the asset may
 * yield. A choice of group, code or country is first put to a `podeMudar` function, which may ask
 * and refuse; for group and code an `aoEscolher` method then brings the dependent fields into
 * line. Incomes live in `RendimentosDoBem`, provided for this page alone, and join the record in
 * `atualizarDados`. `anterior` links these steps: it keeps the last complete asset, for going back
 * and for details worth carrying over.
 */
import { Component, computed, effect, inject, Injector } from '@angular/core';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { arrowDownOutline } from 'ionicons/icons';

import { CampoComponent } from '@components/campo/campo.component';
import { DynamicFieldsetComponent } from '@components/dynamic-fieldset/dynamic-fieldset.component';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { OpcoesDominio, opcoesDominio } from '@pipes/opcoes-dominio';
import { chaveGrupoCodigo, SEM_GRUPO } from '@services/declaracao/bens';
import { Registro } from '@services/declaracao/declaracao';
import { BRASIL } from '@services/declaracao/pais';
import { chaveLivre } from '@services/declaracao/rendimentos-dos-bens';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { DynamicFieldsetConfig } from '@services/formulario/dynamic-fieldset-config';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import { OpcoesFecharTela } from '@services/formulario/zefo-list-form-base.component';
import { lerDinheiro } from '@services/texto/dinheiro';
import { PELO_PROGRAMA } from '@services/texto/pelo-programa';

import { BensDireitosContaComponent } from './bens-direitos-conta.component';
import { BensDireitosImovelComponent } from './bens-direitos-imovel.component';
import { BensDireitosMovelComponent } from './bens-direitos-movel.component';
import { FieldsetBensDireitosCpfCnpjComponent } from './fieldset-bens-direitos-cpf-cnpj.component';
import { RendimentosDoBem } from './rendimentos-do-bem.service';
import { RendimentosVinculadosComponent } from './rendimentos-vinculados.component';
import { Complemento, TabelaTiposBens, TipoBem, tipoDoBem } from './tipos-bens';

const BLOCOS: Record<Complemento, DynamicFieldsetConfig['component']> = {
  bemImovel: BensDireitosImovelComponent,
  bemMovel: BensDireitosMovelComponent,
  bemContaBancaria: BensDireitosContaComponent,
  bemCpfCnpj: FieldsetBensDireitosCpfCnpjComponent,
};

/** Deposits abroad are for taxpayers who declare interests there. */
const DEPOSITO_EXTERIOR = '62';

const RENDA_VARIAVEL_DESDE = 2021;

/** One thing that the taxpayer owns. What it is decides what else is asked: `tipos-bens.ts`. */
@Component({
  selector: 'page-bens-direitos',
  imports: [
    IonButton,
    IonContent,
    IonIcon,
    CampoComponent,
    DynamicFieldsetComponent,
    RendimentoDeComponent,
    RendimentosVinculadosComponent,
  ],
  providers: [provideFicha('bemDireito', 'bens'), RendimentosDoBem],
  templateUrl: './bens-direitos.page.html',
  host: { class: 'ion-page' },
})
export class BensDireitosPage extends FormItemBasePage {
  readonly title = 'Bens e Direitos';
  protected readonly rendimentos = inject(RendimentosDoBem);
  protected readonly PELO_PROGRAMA = PELO_PROGRAMA;
  private readonly opcoes = inject(OpcoesDominio);
  private readonly exercicio = this.declaracaoCorrente!.exercicio;
  protected readonly anoCalendario = this.exercicio - 1;
  /**
   * Read from the form itself: where it has no group field, codes come from one flat list and an
   * asset has neither key nor incomes to save.
   */
  protected readonly comGrupos = 'grupoBem' in this.form.controls;

  protected readonly grupos = opcoesDominio('grupo-bens');
  private readonly tipos = inject(DominioRestService).obter<TabelaTiposBens>('tipos-bens-direitos');
  /**
   * The table is a plain array where there are no groups, and a record by group otherwise. The
   * array is filed under `SEM_GRUPO`, so that `codigos` can look up both in the same way.
   */
  private readonly codigosPorGrupo = computed(() => {
    const tipos = this.tipos ?? {};
    const grupos = Array.isArray(tipos) ? { [SEM_GRUPO]: tipos } : tipos;
    return Object.fromEntries(Object.entries(grupos).map(([grupo, itens]) => [grupo, this.opcoes.deItens(itens)]));
  });
  private readonly injetor = inject(Injector);
  private readonly paises = opcoesDominio('paises');
  private readonly soBrasil = computed(() => this.paises().filter(({ value }) => value === BRASIL));
  private readonly exterior = computed(() => this.paises().filter(({ value }) => value !== BRASIL));

  /** The asset when its group and code were last known: another group empties the code, and all that belonged to it goes. */
  private anterior: Registro = {};

  constructor() {
    super();
    addIcons({ arrowDownOutline });
  }

  protected get bem(): Registro {
    return this.form.value;
  }

  override get aPerder(): string {
    return this.rendimentos.aPerder;
  }

  protected get tipoBem(): TipoBem {
    return tipoDoBem(this.bem);
  }

  protected get negociavel(): boolean {
    return Boolean(this.tipoBem.emBolsa && this.form.controls['negociadosEmBolsa']);
  }

  /** What was sold at a stock exchange here has pages of its own, in later exercises. */
  protected get vendido(): boolean {
    // With exercise 2023, an asset traded in Brazil that went from 100,00 to 0,00 gives false;
    // with 2020 it gives true, as there is no other place for the sale yet. An asset that is not
    // traded counts only if its type has `peloCusto`.
    const { situacaoAnoCalendarioAnterior: antes, situacaoAnoCalendario: agora, paisLocalizacao } = this.bem;
    const { peloCusto, emBolsa } = this.tipoBem;
    const comLugar = emBolsa ? paisLocalizacao === BRASIL && this.exercicio >= RENDA_VARIAVEL_DESDE : !peloCusto;
    // The test of `agora` comes before the sum: a value not yet filled in is no answer, and must
    // not pass for zero.
    return !comLugar && Boolean(agora) && lerDinheiro(antes as string).gt(0) && lerDinheiro(agora as string).isZero();
  }

  /**
   * Without a chosen group the lookup finds no entry, and the list is empty.
   */
  protected get codigos(): readonly OpcaoLista[] {
    return this.codigosPorGrupo()[this.comGrupos ? String(this.bem['grupoBem']) : SEM_GRUPO] ?? [];
  }

  /**
   * Compares with false on purpose: while the answer about interests abroad is undefined, no code
   * is left out.
   */
  protected get codigoOmitido(): string | undefined {
    return this.interesseExterior === false ? DEPOSITO_EXTERIOR : undefined;
  }

  /** Group and code are known: the rest of the page follows from them. */
  protected get conhecido(): boolean {
    return Boolean(this.bem.codigo && (this.bem['grupoBem'] || !this.comGrupos));
  }

  /**
   * A type bound to Brazil is tested first and wins over `noExterior`. In between, an asset that
   * may be anywhere gets the full list.
   */
  protected get paisesPossiveis(): readonly OpcaoLista[] {
    return this.soNoBrasil ? this.soBrasil() : this.tipoBem.noExterior ? this.exterior() : this.paises();
  }

  /**
   * `effect` needs an injection context, which a method called after construction lacks, hence the
   * injector. The check runs again whenever the list of countries changes.
   */
  override inicializar(): void {
    super.inicializar();
    effect(() => this.conferirPais(this.paises()), { injector: this.injetor });
  }

  /** A country that nobody knows is asked for: no other answer tells which fields the address has. */
  private conferirPais(paises: readonly OpcaoLista[]): void {
    // An empty list means that the countries are not there yet. Without the test of its length,
    // each stored country would count as unknown and be erased.
    const { paisLocalizacao } = this.bem;
    if (paisLocalizacao && paises.length && !paises.some(({ value }) => value === paisLocalizacao)) {
      this.setValue('paisLocalizacao', '');
      this.validar();
    }
  }

  override preencherDados(): void {
    if (this.inAditionMode) {
      // The key has to be free among assets and incomes alike, since an income points to its asset
      // by the same `chaveBem`.
      const { bens = [], rendimentos = [] } = this.declaracaoCorrente!;
      this.preencherFormulario({
        paisLocalizacao: BRASIL,
        ...(this.comGrupos && {
          situacaoAnoCalendarioAnterior: '0,00',
          chaveBem: chaveLivre(...bens, ...rendimentos),
        }),
      });
    }
    super.preencherDados();
  }

  /**
   * Null means that this type has no further details. The block writes into `dadosComplementares`,
   * and `herdados` offers it the holder's data from the asset as it was before.
   */
  override getDynamicFieldSetConfig(): DynamicFieldsetConfig | null {
    const { complemento } = this.tipoBem;
    return complemento
      ? {
          component: BLOCOS[complemento],
          subForm: { schema: complemento, nomeCampo: 'dadosComplementares' },
          formItemPage: this,
          herdados: this.doTitular,
        }
      : null;
  }

  // Another asset may have yielded something else: its incomes go only after a question.
  protected readonly podeMudarGrupo = (grupoBem: unknown) => this.podeSerOutro({ grupoBem });
  protected readonly podeMudarCodigo = (codigo: unknown) => this.podeSerOutro({ codigo: codigo as string });
  /**
   * A country not yet chosen is neither here nor abroad, so both this and a comparison with
   * `BRASIL` are false for it.
   */
  protected get noExterior(): boolean {
    const { paisLocalizacao } = this.bem;
    return Boolean(paisLocalizacao) && paisLocalizacao !== BRASIL;
  }

  /**
   * Does not go through `podeSerOutro`: a new country leaves group and code alone, so a refusal
   * has none to put back.
   */
  protected readonly podeMudarPais = (paisLocalizacao: unknown) => this.rendimentos.podeMudar({ paisLocalizacao });

  private async podeSerOutro(mudanca: Registro): Promise<boolean> {
    // Only a complete asset is remembered. Going from 04/02 to group 07 empties the code, so when
    // code 05 is then refused, `anterior` still holds 04/02 and both fields return to it, not to
    // 07 without a code.
    if (this.conhecido) {
      this.anterior = this.bem;
    }
    const pode = await this.rendimentos.podeMudar(mudanca);
    if (!pode) {
      const { grupoBem, codigo } = this.anterior;
      this.preencherFormulario({ grupoBem, codigo });
    }
    return pode;
  }

  /**
   * A code has a meaning only within its group. Emptying it makes `conhecido` false until a new
   * one is chosen.
   */
  protected aoEscolherGrupo(): void {
    this.rendimentos.aoMudar();
    this.setValue('codigo', '');
    this.formService.memoria.esquecer(this.formControl('codigo'));
  }

  /**
   * A type bound to Brazil sets the country. One for abroad clears it only if it was Brazil, so a
   * foreign country already chosen stays. In the last case the country was emptied by a type for
   * abroad, and a type without that limit gets Brazil back.
   */
  protected aoEscolherCodigo(): void {
    this.rendimentos.aoMudar();
    if (this.soNoBrasil) {
      this.setValue('paisLocalizacao', BRASIL);
    } else if (this.tipoBem.noExterior) {
      if (this.bem['paisLocalizacao'] === BRASIL) {
        this.setValue('paisLocalizacao', '');
      }
    } else if (!this.bem['paisLocalizacao'] && tipoDoBem(this.anterior).noExterior) {
      // A deposit abroad was a slip.
      this.setValue('paisLocalizacao', BRASIL);
    }
  }

  /** Until 2021 an asset kept no incomes: this one is saved at once, and the asset waits below its page. */
  protected async incluirRendimento(): Promise<void> {
    const { bemDireitoDe: rendimentoDe, idTerceiro } = this.bem;
    const codigoRendimento = this.tipoBem.exclusivo;
    await this.pilha.push('RendimentoTribExclusivaPage', {
      tipo: 'RendimentoTribExclusiva',
      codigoRendimento,
      valoresIniciais: { codigo: codigoRendimento, rendimentoDe, idTerceiro },
    });
  }

  /**
   * A value set by code does not mark an Angular control as changed, so that is done by hand, as
   * if the taxpayer had typed it.
   */
  protected repetirValor(): void {
    this.setValue('situacaoAnoCalendario', this.bem['situacaoAnoCalendarioAnterior']);
    this.formControl('situacaoAnoCalendario').markAsDirty();
    this.validar();
  }

  /**
   * Completes `bem` in place; false stops the save. The question about the payer goes first, since
   * its answer may change the payer in the incomes that are gathered afterwards.
   */
  override async atualizarDados(bem: Registro): Promise<boolean> {
    bem['chaveGrupoCodigo'] = chaveGrupoCodigo(bem);
    if (!this.comGrupos) {
      return true;
    }
    if (!(await this.rendimentos.confirmarFonte())) {
      return false;
    }
    const { lista } = this.rendimentos;
    // An asset already stored may have got other incomes elsewhere in the meantime, so
    // `paraSalvar` reconciles them with the declaration. A new one has no stored counterpart, and
    // its list just takes over holder, payer and key.
    const rendimentos = this.inEditionMode
      ? await this.rendimentos.paraSalvar(this.atualizada)
      : lista.map((rendimento) => this.rendimentos.comDadosDoBem(rendimento));
    // The list is tested too: if it had incomes and none remain, the field must still be written,
    // or the old ones would be saved again.
    if (rendimentos?.length || lista.length) {
      bem['dadosRendimentos'] = rendimentos;
    }
    // Undefined means that the save was given up, while an empty result is a valid one.
    return rendimentos !== undefined;
  }

  override fecharTela(opcoes: OpcoesFecharTela = {}): Promise<boolean> {
    const alterou = opcoes.redirecionar && !opcoes.id;
    if (alterou && this.rendimentos.lista.length) {
      const aviso = 'O rendimento vinculado ao bem pode ser visualizado/alterado em RENDIMENTOS';
      this.notificacaoService.exibirAlertaRapido(aviso, { duracao: 6000 });
    }
    return super.fecharTela(opcoes);
  }

  /** Who holds the asset or pays for it is still true when it turns out to be of another kind. */
  private get doTitular(): Registro {
    const dados = (this.anterior['dadosComplementares'] ?? {}) as Registro;
    // The number may be stored as `cpfCnpj` or as `cnpj`. It is handed on under both names, so
    // that it fits a block that uses either.
    const { cpfCnpj = dados['cnpj'], nome, cnpjInexistente } = dados;
    return { cpfCnpj, cnpj: cpfCnpj, nome, cnpjInexistente };
  }

  private get soNoBrasil(): boolean {
    // A type without such a year compares with Infinity, which no exercise reaches, so it is not
    // bound to Brazil.
    return this.exercicio >= (this.tipoBem.noBrasilDesde ?? Infinity);
  }
}
