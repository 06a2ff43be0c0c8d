import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronForwardOutline } from 'ionicons/icons';
import { merge } from 'rxjs';

import { NomeLista } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { paginaDaLista, VistaLista } from '@services/formulario/form-item-base.page';
import { paginaDoTipo } from '@services/formulario/pagina-do-tipo';
import { DescritorTipo, IconeAtalho, TiposConfig } from '@services/formulario/tipos-config';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import { ICONES_ATALHO } from './icones-atalho';

/** Handed on to the page of the record as they came. */
const REPASSADOS = ['viewCtrl', 'idTerceiro'];

/** Asks which type of record to add, and opens its page. */
@Component({
  selector: 'page-tipos',
  imports: [IonContent, IonIcon],
  templateUrl: './tipos.page.html',
  host: { class: 'ion-page' },
})
export class TiposPage implements CicloPagina {
  readonly deEscolha = true;
  readonly sempreAtual = true;
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly declaracaoService = inject(DeclaracaoService);

  readonly modalLike = false;
  protected readonly config: TiposConfig = {
    ...(this.parametros.get<TiposConfig>('params') ?? this.parametros.data),
    ...(this.parametros.get('ficha') ? { ficha: this.parametros.get<string>('ficha') } : {}),
  };
  readonly title = this.config.titulo;
  protected readonly tipos = Object.entries(this.config.tipos ?? {}).filter(([, { hide }]) => !hide);

  constructor() {
    addIcons({ chevronForwardOutline });
    // Not a form yet: leaving it loses nothing.
    delete this.parametros.data['isTelaCadastro'];
    // A page that comes back is not yet alone while it enters.
    merge(this.declaracaoService.subjectRecarregar, this.pilha.mudou)
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.darLugarALista());
  }

  get ficha(): string {
    return this.config.ficha ?? '';
  }

  protected get fichaTexto(): string {
    return this.config.texto ?? this.ficha.replaceAll('-', ' ');
  }

  /** Older exercises show the drawings only. */
  protected get maiorIgual2020(): boolean {
    return Number(this.declaracaoService.declaracaoCorrente?.exercicio) >= 2020;
  }

  protected desenho({ nome }: IconeAtalho): string {
    return ICONES_ATALHO[this.ficha]?.[nome] ?? '';
  }

  async exibirFormulario(descritor: DescritorTipo): Promise<void> {
    const { id: tipo, codigoAtalho, grupoBem } = descritor;
    await this.pilha.push(await paginaDoTipo(this.config, descritor), {
      ...Object.fromEntries(REPASSADOS.map((nome) => [nome, this.parametros.get(nome)])),
      tipo,
      codigoAtalho,
      grupoBem,
      params: this.config,
      isTelaCadastro: true,
    });
  }

  /** The list was empty. Now it has a record after all: saved without an answer, or on another device. */
  private async darLugarALista(): Promise<void> {
    const vista = this.parametros.get<VistaLista>('viewCtrl');
    const lista = this.declaracaoService.declaracaoCorrente?.[this.ficha as NomeLista];
    if (vista && lista?.length && !(await this.pilha.podeVoltar()) && (await this.pilha.ativa())?.instancia === this) {
      await this.pilha.setRoot(paginaDaLista(vista), { ...this.config });
    }
  }
}
