import { Component, inject, viewChild } from '@angular/core';

import { CampoComponent } from '@components/campo/campo.component';
import { Identificacao, Registro } from '@services/declaracao/declaracao';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { SubFormBaseComponent } from '@services/formulario/sub-form-base.component';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { EnderecoBrasilComponent } from './endereco-brasil.component';
import { EnderecoExteriorComponent } from './endereco-exterior.component';

const AVISO_EXTERIOR_DESDE = 2022;

/** Where the taxpayer lives and can be reached. Of the two addresses the record holds the one that is in use. */
@Component({
  selector: 'identificacao-contato',
  imports: [CampoComponent, EnderecoBrasilComponent, EnderecoExteriorComponent],
  templateUrl: './contato.component.html',
})
export class ContatoComponent {
  private readonly formService = inject(ZefoFormService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly brasil = viewChild.required(EnderecoBrasilComponent);
  private readonly noExterior = viewChild.required(EnderecoExteriorComponent);

  protected readonly locais = [
    { value: false, label: 'Brasil' },
    { value: true, label: 'Exterior' },
  ];
  private readonly textoExterior = textoInformativo('identificacao', 'texto-informativo-endereco-exterior');

  /** Nothing has changed since the last declaration: its contact data stand, if there are any. */
  protected fechado = this.semMudanca;

  /** What was typed gives way to the contact data of the last declaration only after a question. */
  protected readonly podeResponderMudanca = (mudou: unknown) =>
    mudou !== false ||
    this.anterior === undefined ||
    this.notificacao.perguntar((sim, nao) => AlertFactory.confirmacaoAlteracaoEndereco(sim, nao));

  protected aoResponderMudanca(): void {
    this.fechado = this.semMudanca;
    if (this.fechado) {
      this.restaurar();
    }
  }

  private get semMudanca(): boolean {
    return this.campos['mudouEndereco'].value === false && this.anterior !== undefined;
  }

  private get anteriores(): Identificacao {
    return this.formService.declaracaoCorrente?.dadosAnteriores ?? {};
  }

  /** The address of the last declaration. */
  private get anterior(): Registro | undefined {
    const { exterior, enderecoBrasil, enderecoExterior } = this.anteriores;
    return exterior ? enderecoExterior : enderecoBrasil;
  }

  protected get campos() {
    return this.formService.form.controls;
  }

  protected get exterior(): boolean {
    return this.campos['exterior'].value === true;
  }

  protected get avisoExterior(): string {
    const { exercicio } = this.formService.declaracaoCorrente!;
    return this.exterior && exercicio >= AVISO_EXTERIOR_DESDE ? this.textoExterior() || 'Mensagem não cadastrada' : '';
  }

  protected levarEmail(): void {
    const [antigo, novo] = this.exterior ? [this.brasil(), this.noExterior()] : [this.noExterior(), this.brasil()];
    // The Brazilian address shows before the first answer, too.
    novo.formControl('email').setValue(antigo.formControl('email').value || novo.formControl('email').value);
  }

  private restaurar(): void {
    const exterior = this.anteriores.exterior === true;
    const endereco: SubFormBaseComponent = exterior ? this.noExterior() : this.brasil();
    this.campos['exterior'].setValue(exterior);
    this.formService.limparCampos(endereco.form);
    endereco.preencherFormulario(this.anterior!);
  }
}
