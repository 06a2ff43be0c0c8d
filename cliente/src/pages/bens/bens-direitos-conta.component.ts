import { Component, DoCheck, OnInit } from '@angular/core';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { Registro } from '@services/declaracao/declaracao';
import { alterarEsquema } from '@services/formulario/mascaras';
import {
  abrirConta,
  BANCO_CAIXA,
  bancosPrioritarios,
  iniciarConta,
  TIPO_CONTA_CAIXA_ANTIGA,
  TIPOS_CONTA_CAIXA,
} from '@services/informacoes-bancarias/conta-bancaria';
import { formatoContaBens, rotulosContaBens } from '@services/informacoes-bancarias/formato-conta';

import { FontePagadoraComponent } from './fonte-pagadora.component';

const CONTA_VAZIA: Registro = { operacao: '', agencia: '', conta: '', dvConta: '' };

/** An account, and the bank that holds it. Abroad, banks have none of our codes. */
@Component({
  selector: 'zefo-bens-direitos-conta',
  imports: [CampoComponent, CpfCnpjComponent],
  templateUrl: './bens-direitos-conta.component.html',
  host: { class: 'fields' },
})
export class BensDireitosContaComponent extends FontePagadoraComponent implements DoCheck, OnInit {
  protected override readonly nomeNumero = 'cnpj';
  protected readonly bancos = opcoesDominio('bancos-bens-direitos');
  protected readonly prioritarios = bancosPrioritarios;
  protected readonly tiposCaixa = TIPOS_CONTA_CAIXA;
  protected readonly rotulos = rotulosContaBens(this.declaracaoCorrente!.exercicio);

  ngOnInit(): void {
    // The page has yet to fill in what is stored.
    queueMicrotask(() => this.preencherFormulario(abrirConta(this.form.value)));
  }

  /** Bank and kind of account also come back with a choice that is put right. */
  ngDoCheck(): void {
    const { exercicio } = this.declaracaoCorrente!;
    const { banco, tipoContaCaixa } = this.form.value;
    for (const [campo, formato] of Object.entries(
      formatoContaBens(exercicio, { banco: this.noBrasil ? banco : '', tipoContaCaixa }),
    )) {
      alterarEsquema(this.formControl(campo), formato);
    }
  }

  protected get daCaixa(): boolean {
    return this.noBrasil && this.form.value['banco'] === BANCO_CAIXA;
  }

  /** Old accounts have an operation code; in 2020 all accounts of that bank do. */
  protected get comOperacao(): boolean {
    const { tipoContaCaixa } = this.form.controls;
    return this.daCaixa && (!tipoContaCaixa || tipoContaCaixa.value === TIPO_CONTA_CAIXA_ANTIGA);
  }

  protected aoEscolherBanco(): void {
    this.trocarConta();
    if (this.trocou) {
      // Else its interest would be declared as paid by the former bank.
      this.preencherFormulario({ cnpjInexistente: '', nome: '', cnpj: '' });
    }
    this.preencherFormulario({ tipoContaCaixa: '' });
    this.iniciar();
  }

  protected aoEscolherTipo(): void {
    this.trocarConta(this.declaracaoCorrente!.exercicio > 2021 ? CONTA_VAZIA : { operacao: '' });
    this.iniciar();
  }

  private get trocou(): boolean {
    return Boolean(this.subFormService.formService.memoria.anterior);
  }

  /** Another bank means another account, and so does another kind; the first one is that of the account that is there already. */
  private trocarConta(vazia = CONTA_VAZIA): void {
    if (this.trocou) {
      this.preencherFormulario(vazia);
    }
  }

  private iniciar(): void {
    this.preencherFormulario(iniciarConta(this.form.value));
  }
}
