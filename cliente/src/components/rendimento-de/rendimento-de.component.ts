import { booleanAttribute, Component, DestroyRef, EventEmitter, inject, Input, OnChanges, OnInit, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { IonButton } from '@ionic/angular';

import { DespesaRealizadaPipe } from '@pipes/despesa-realizada.pipe';
import { Terceiro } from '@services/declaracao/declaracao';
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
  host: { class: 'fields' },
})
export class RendimentoDeComponent implements OnInit, OnChanges {
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly notificacao = inject(NotificacaoService);
  private readonly tradutor = inject(TradutorMensagensService);
  private readonly destruicao = inject(DestroyRef);

  @Input({ required: true }) formService!: ZefoFormService;
  /** Holds the answer: "T" the taxpayer, "D" somebody else, who stands in `idTerceiro`. */
  @Input() nomeCampo = 'rendimentoDe';
  @Input() label = 'Rendimento de';
  /** The answer may still change when the record has been saved. */
  @Input({ transform: booleanAttribute }) alteravel = false;
  /** The group that holds both, when it is not the record itself. */
  @Input() form?: FormGroup;
  @Input() tipoTerceiro: NonNullable<Terceiro['tipo']> = 'Dependente';
  /** The holder is never the taxpayer. */
  @Input({ transform: booleanAttribute }) somenteTerceiros = false;
  @Input({ transform: booleanAttribute }) somenteComCpf = true;
  /** Offers the alimony recipients of this dependant only. */
  @Input() idTerceiro?: string;
  /** The user chose another person. */
  @Output() readonly alterado = new EventEmitter<unknown>();

  protected readonly titularidades = ['T', 'D'].map((value) => ({
    value,
    label: inject(DespesaRealizadaPipe).transform(value),
  }));
  protected pessoas: OpcaoLista[] = [];

  ngOnChanges(): void {
    this.carregarTerceiros();
  }

  ngOnInit(): void {
    const { [this.nomeCampo]: titular, idTerceiro } = this.grupo.controls;
    if (!titular || this.somenteTerceiros) {
      return;
    }
    if (this.pessoaDada) {
      titular.setValue('D', { emitEvent: false });
      idTerceiro.setValue(this.pessoaDada, { emitEvent: false });
    } else if (!titular.value) {
      titular.setValue('T', { emitEvent: false });
    }
    titular.valueChanges.pipe(takeUntilDestroyed(this.destruicao)).subscribe((titularidade) => {
      if (titularidade === 'T') {
        idTerceiro.setValue('', { emitEvent: false });
      } else if (titularidade === 'D' && this.pessoas.length === 1) {
        idTerceiro.setValue(this.pessoas[0].value);
      }
    });
  }

  protected get grupo(): FormGroup {
    return this.form ?? this.formService.form;
  }

  /** The page was opened for one person. */
  protected get pessoaDada(): string | undefined {
    return this.somenteTerceiros ? undefined : this.parametros.get<string>('idTerceiro');
  }

  protected get isTitular(): boolean {
    return !this.somenteTerceiros && this.grupo.controls[this.nomeCampo]?.value === 'T';
  }

  protected verificarListaTerceiro(): void {
    if (this.pessoas.length === 0) {
      const tipo = this.tipoTerceiro;
      this.notificacao.exibirAlertaRapido(`${tipo} obrigatório. Utilize o botão "Novo ${tipo}" para cadastrar.`, true);
    }
  }

  protected async adicionarTerceiro(): Promise<void> {
    await this.pilha.push(`${this.tipoTerceiro}Page`, {
      tipo: this.tipoTerceiro,
      idTerceiro: this.idTerceiro,
      alimentandoRRA: this.tipoTerceiro === 'Alimentando' && Boolean(this.idTerceiro),
      terceiroIncluidoCallback: (id: string, cpf?: string) => this.exibirTerceiroIncluido(id, cpf),
    });
  }

  /** The page of the new person has saved it. */
  private exibirTerceiroIncluido(id: string, cpf?: string): void {
    this.carregarTerceiros();
    if (cpf || !this.somenteComCpf) {
      this.grupo.controls['idTerceiro'].setValue(id);
    } else {
      this.notificacao.exibirAlertaRapido(this.tradutor.obterTexto('gerais.avisoDependenteSemCpf'));
    }
  }

  private carregarTerceiros(): void {
    this.pessoas = pessoasOferecidas(this.formService.declaracaoCorrente?.terceiros ?? [], this);
  }
}
