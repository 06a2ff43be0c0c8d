import { booleanAttribute, Component, DestroyRef, EventEmitter, inject, Input, OnChanges, OnInit, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { IonButton } from '@ionic/angular';

import { DespesaRealizadaPipe } from '@pipes/despesa-realizada.pipe';
import { Terceiro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { Quem } from '@services/dominio/item-dominio';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { CampoComponent } from '../campo/campo.component';
import { pessoasOferecidas } from './pessoas-oferecidas';

/** Asks whose an income or another record is: the taxpayer's own, or which other person's, who can also be added from here. */
@Component({
  selector: 'rendimento-de',
  imports: [IonButton, CampoComponent],
  templateUrl: './rendimento-de.component.html',
  // A single answer that needs no person shows nothing.
  host: { class: 'fields', '[hidden]': '!somenteTerceiros && quem.length < 2 && !deTerceiro' },
})
export class RendimentoDeComponent implements OnInit, OnChanges {
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly notificacao = inject(NotificacaoService);
  private readonly tradutor = inject(TradutorMensagensService);
  private readonly destruicao = inject(DestroyRef);
  private readonly recarga = inject(DeclaracaoService).subjectRecarregar;
  private readonly nomeDe = inject(DespesaRealizadaPipe);

  @Input({ required: true }) formService!: ZefoFormService;
  /** Holds the answer: "T" the taxpayer, else somebody who stands in `idTerceiro`. */
  @Input() nomeCampo = 'rendimentoDe';
  /** Whose the record can be. A single answer is taken without asking; without any the record is nobody's. */
  @Input() quem: readonly Quem[] = ['T', 'D'];
  @Input() label = 'Rendimento de';
  /** The answer may still change when the record has been saved. */
  @Input({ transform: booleanAttribute }) alteravel = false;
  /** Whose it is has been settled before; a text says where. */
  @Input({ transform: (valor: boolean | string) => valor === '' || valor }) bloqueado: boolean | string = false;
  /** The group that holds both, when it is not the record itself. */
  @Input() form?: FormGroup;
  /** Who stands in `idTerceiro`, unless the answer tells. */
  @Input() tipoTerceiro: NonNullable<Terceiro['tipo']> = 'Dependente';
  /** The holder is never the taxpayer. */
  @Input({ transform: booleanAttribute }) somenteTerceiros = false;
  @Input({ transform: booleanAttribute }) somenteComCpf = true;
  /** Offers the alimony recipients of this dependant only. */
  @Input() idTerceiro?: string;
  /** The record is another person's now: what belonged to the former one goes, and comes back with him. */
  @Output() readonly alterado = new EventEmitter<void>();

  protected readonly SALVO = 'Se for de outra pessoa, exclua este registro e inclua um novo.';
  protected titularidades: OpcaoLista[] = [];
  protected pessoas: OpcaoLista[] = [];

  ngOnChanges(): void {
    this.titularidades = this.quem.map((value) => ({ value, label: this.nomeDe.transform(value) }));
    const { [this.nomeCampo]: titular } = this.grupo.controls;
    if (titular && !this.somenteTerceiros && this.quem.length > 0) {
      this.formService.memoria.admitir(titular, (quem) => this.quem.includes(quem as Quem), this.quem[0]);
    }
    this.carregarTerceiros();
  }

  ngOnInit(): void {
    this.recarga.pipe(takeUntilDestroyed(this.destruicao)).subscribe(() => this.acompanharTerceiros());
    // A former answer may bring somebody back who has been deleted meanwhile.
    this.formService.form.valueChanges.pipe(takeUntilDestroyed(this.destruicao)).subscribe(() => this.soltarExcluido());
    // The person may have gone while a list inside the record was closed.
    this.acompanharTerceiros();
    const { [this.nomeCampo]: titular, idTerceiro } = this.grupo.controls;
    if (!titular || this.somenteTerceiros) {
      return;
    }
    if (this.pessoaDada) {
      const { tipo } = this.terceiros.find(({ id }) => id === this.pessoaDada) ?? {};
      titular.setValue(tipo === 'Alimentando' ? 'A' : 'D', { emitEvent: false });
      idTerceiro.setValue(this.pessoaDada, { emitEvent: false });
      this.carregarTerceiros();
    }
    titular.valueChanges.pipe(takeUntilDestroyed(this.destruicao)).subscribe((agora) => {
      this.carregarTerceiros();
      if (agora === 'T') {
        idTerceiro.setValue('', { emitEvent: false });
      } else if (!this.pessoas.some(({ value }) => value === idTerceiro.value)) {
        idTerceiro.setValue(this.pessoas.length === 1 ? this.pessoas[0].value : '');
      }
    });
  }

  protected get grupo(): FormGroup {
    return this.form ?? this.formService.form;
  }

  /** The page was opened for one person, who may have been deleted elsewhere since. */
  protected get pessoaDada(): string | undefined {
    const dada = this.somenteTerceiros ? undefined : this.parametros.get<string>('idTerceiro');
    return this.terceiros.find(({ id }) => id === dada)?.id;
  }

  protected get deTerceiro(): boolean {
    return this.somenteTerceiros || (this.quem.length > 0 && this.titularidade !== 'T');
  }

  protected get tipoPessoa(): NonNullable<Terceiro['tipo']> {
    return this.titularidade === 'A' ? 'Alimentando' : this.tipoTerceiro;
  }

  private get avisoSemCpf(): string {
    return this.tradutor.obterTexto('gerais.avisoDependenteSemCpf');
  }

  private get titularidade(): unknown {
    return this.somenteTerceiros ? undefined : this.grupo.controls[this.nomeCampo]?.value;
  }

  private get terceiros(): Terceiro[] {
    return this.formService.declaracaoCorrente?.terceiros ?? [];
  }

  protected pedirCadastro(): void {
    const tipo = this.tipoPessoa;
    // Whoever lacks nothing but a CPF would be declared, and deducted, a second time.
    const semCpf = this.somenteComCpf && this.terceiros.some((pessoa) => pessoa.tipo === tipo);
    const texto = semCpf ? this.avisoSemCpf : `${tipo} obrigatório. Utilize o botão "Novo ${tipo}" para cadastrar.`;
    this.notificacao.exibirAlertaRapido(texto, { botao: 'OK' });
  }

  protected async adicionarTerceiro(): Promise<void> {
    await this.pilha.push(`${this.tipoPessoa}Page`, {
      tipo: this.tipoPessoa,
      idTerceiro: this.idTerceiro,
      alimentandoRRA: this.tipoPessoa === 'Alimentando' && Boolean(this.idTerceiro),
      terceiroIncluidoCallback: (id: string, cpf?: string) => this.exibirTerceiroIncluido(id, cpf),
    });
  }

  /** The page of the new person has saved it. */
  private exibirTerceiroIncluido(id: string, cpf?: string): void {
    this.carregarTerceiros();
    if (cpf || !this.somenteComCpf) {
      const { idTerceiro } = this.grupo.controls;
      idTerceiro.setValue(id);
      idTerceiro.markAsDirty();
      this.alterado.emit();
    } else {
      this.notificacao.exibirAlertaRapido(this.avisoSemCpf);
    }
  }

  /** Who was added without an answer is offered, and not added again; who was deleted elsewhere is chosen no longer. */
  private acompanharTerceiros(): void {
    this.carregarTerceiros();
    this.soltarExcluido();
  }

  private soltarExcluido(): void {
    const { idTerceiro } = this.grupo.controls;
    if (idTerceiro?.value && this.formService.declaracaoCorrente && !this.terceiros.some(({ id }) => id === idTerceiro.value)) {
      idTerceiro.setValue('');
    }
  }

  private carregarTerceiros(): void {
    const { somenteComCpf, idTerceiro } = this;
    this.pessoas = pessoasOferecidas(this.terceiros, { tipoTerceiro: this.tipoPessoa, somenteComCpf, idTerceiro });
  }
}
