/*
 * Works directly on the record's own list control, so typed rows are in the record's form before
 * anything is confirmed. A snapshot taken on opening makes up for that: `podeSair` compares
 * against it and puts it back unless `save` has succeeded. Blank rows are an editing aid, left out
 * of comparisons and removed on saving. The total is derived from the rows and copied to each
 * target control.
 */
import { Component, inject } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { IonButton, IonContent, IonFab, IonFabButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { addOutline, trashOutline } from 'ionicons/icons';

import { CampoComponent } from '@components/campo/campo.component';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { Terceiro } from '@services/declaracao/declaracao';
import { primeiroInvalido } from '@services/formulario/foco';
import { isVazia, totalDasLinhas } from '@services/formulario/linhas';
import { perguntarSaida } from '@services/formulario/perguntar-saida';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { ListaGrupos } from '@services/validacao/controles';

const COM_O_RENDIMENTO = 'A lista está no rendimento, e será salva com ele.';

/** Edits a list inside a record row by row, and writes its total into the field that opened it. The record is saved later. */
@Component({
  selector: 'zefo-list-edit',
  imports: [IonButton, IonContent, IonFab, IonFabButton, IonIcon, CampoComponent, RendimentoDeComponent],
  templateUrl: './list-edit.page.html',
  styles: `
    .valor {
      display: flex;
      gap: var(--q-3);
    }
    zefo-campo {
      flex: 1;
    }
    ion-button {
      height: var(--q-field);
      width: var(--q-field);
    }
  `,
  host: { class: 'ion-page' },
})
export class ListEditPage implements CicloPagina {
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly notificacaoService = inject(NotificacaoService);

  readonly modalLike = true;
  readonly title = this.parametros.get<string>('title') ?? '';
  protected readonly formService = this.parametros.get<ZefoFormService>('formService')!;
  protected readonly idTerceiro = this.parametros.get<string>('idTerceiro');
  protected readonly tipoTerceiro = this.parametros.get<NonNullable<Terceiro['tipo']>>('tipoTerceiro') ?? 'Alimentando';
  /**
   * The same control that the record's form holds, not a copy, so `itemName` must name a list in
   * that form.
   */
  protected readonly items = this.formService.form.get(this.parametros.get<string>('itemName')!) as ListaGrupos;

  /**
   * `target` may be one control, several or none; all three become a flat array.
   */
  private readonly alvos = [this.parametros.get<AbstractControl | AbstractControl[]>('target') ?? []].flat();
  /**
   * These initialisers run before the constructor body, so the snapshot doesn't contain the blank
   * row added there.
   */
  private readonly inicial = this.items.getRawValue();
  private readonly totalInicial: unknown = this.alvos[0]?.value;
  /**
   * Remembered because the reset in `podeSair` would otherwise lose the mark of earlier changes.
   */
  private readonly estavaAlterada = this.items.dirty;
  private salva = false;

  constructor() {
    addIcons({ addOutline, trashOutline });
    this.addItem();
  }

  protected get total(): string {
    return totalDasLinhas(this.items.getRawValue());
  }

  protected addItem(): void {
    const ultima = this.items.controls.at(-1);
    // Adds a row to an empty list or after a filled last row, so repeated clicks don't pile up
    // blank ones.
    if (!ultima || !isVazia(ultima.getRawValue())) {
      this.items.addGroup();
    }
  }

  protected remove(indice: number): void {
    this.items.removeAt(indice);
    this.items.markAsDirty();
    // Keeps one row on screen to type into after the last has been removed.
    if (this.items.length === 0) {
      this.items.addGroup();
    }
  }

  protected isUltimaVazia(): boolean {
    return this.items.length === 1 && isVazia(this.items.at(0).getRawValue());
  }

  /** Takes the rows and their total into the record. */
  async save(): Promise<void> {
    // Blank rows go first, so that validation doesn't meet them.
    this.retirarVazias();
    this.escreverTotal(this.total);
    // A field's control sits in a row group, whose parent is the list; fields elsewhere in the
    // record are not marked or focused.
    const campos = [...this.formService.itemComponents].filter(({ control }) => control?.parent?.parent === this.items);
    campos.forEach((campo) => campo.marcarComoAcessado());
    this.formService.processarValidacao();
    if (this.items.valid || this.items.length === 0) {
      // Set before the pop, so that a `podeSair` called during it lets the page go without a
      // question.
      this.salva = true;
      await this.pilha.pop();
      if (JSON.stringify(this.preenchidas()) !== JSON.stringify(this.inicial)) {
        this.notificacaoService.exibirAlertaRapido(COM_O_RENDIMENTO, { fecharAoMudarPagina: true });
      }
    } else {
      primeiroInvalido(campos)?.focus();
    }
  }

  async podeSair(): Promise<boolean> {
    if (this.salva) {
      return true;
    }
    const alterada = JSON.stringify(this.preenchidas()) !== JSON.stringify(this.inicial);
    if (alterada && !(await perguntarSaida(this.notificacaoService, 'Atenção'))) {
      return false;
    }
    // Needed even when nothing changed, to drop the blank row added on opening.
    this.items.reset(this.inicial);
    // With stored rows the total is recomputed from them. Without any, the original value returns:
    // '' replaces a '100,00' that a refused save had written.
    this.escreverTotal(this.inicial.length > 0 ? this.total : this.totalInicial);
    if (this.estavaAlterada) {
      this.items.markAsDirty();
    }
    return true;
  }

  private preenchidas() {
    return this.items.getRawValue().filter((linha) => !isVazia(linha));
  }

  private retirarVazias(): void {
    // Runs backwards because each removal shifts later rows down: with rows 0 and 1 blank, going
    // forwards would skip the second.
    for (let indice = this.items.length - 1; indice >= 0; indice--) {
      if (isVazia(this.items.at(indice).getRawValue())) {
        this.items.removeAt(indice, { emitEvent: false });
      }
    }
  }

  private escreverTotal(total: unknown): void {
    this.alvos.forEach((alvo) => alvo.setValue(total));
  }
}
