import { Directive, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { doisConjuges, ehConjuge, respostaSobreConjuge } from '@services/declaracao/conjuge';
import { Registro, Terceiro } from '@services/declaracao/declaracao';
import { DUAS_VEZES, deduzidoDuasVezes } from '@services/declaracao/deduzido-duas-vezes';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

/** Of these a declaration holds one at most. */
const UNICOS = ['Conjuge', 'Inventariante'];

const DE_CONJUGES = ['Conjuge', 'Dependente'];
const DOIS_CONJUGES =
  'O cônjuge e o dependente com o código 11 são pessoas diferentes. Em Familiares, altere ou exclua quem não é mais.';
const DEDUZIDOS = ['Dependente', 'Alimentando'];

/** Base of the pages of family members, which other pages also open to add somebody on the way. */
@Directive()
export abstract class FamiliarBasePage extends FormItemBasePage {
  private readonly tradutor = inject(TradutorMensagensService);

  podeEntrar(): boolean | Promise<boolean> {
    const existe = this.declaracaoCorrente?.terceiros?.some(({ tipo }) => tipo === this.tipo);
    if (this.inAditionMode && UNICOS.includes(this.tipo) && existe) {
      this.notificacaoService.exibirMensagem(this.tradutor.obterTexto(`${this.formService.nome}.tipo.tipoUnicoNaLista`));
      return false;
    }
    return true;
  }

  override inicializar(): void {
    super.inicializar();
    const { cpf, nome } = this.form.value;
    if (cpf && !nome) {
      this.campoComponent('cpf').consultar();
    }
    if (cpf && this.inAditionMode) {
      // Somebody has said yes to it, and it stands nowhere else: nobody gives it up without a question.
      this.form.markAsDirty();
    }
  }

  /** Asks whether the records that point to the person stay; nothing where the edit leaves no doubt. */
  protected perguntarVinculos(): Promise<boolean | undefined> | undefined {
    return undefined;
  }

  /** The answer counts for this edit only: the back end deletes whatever points to the person when it gets a `false`. */
  override async atualizarDados(pessoa: Registro): Promise<boolean> {
    delete pessoa['manterItensVinculados'];
    if (this.inAditionMode) {
      return true;
    }
    // Another window may have added what would go unseen.
    if (!this.atualizada && !(await firstValueFrom(this.listController.atualizar(), { defaultValue: undefined }))) {
      return false;
    }
    const pergunta = this.perguntarVinculos();
    if (!pergunta) {
      return true;
    }
    pessoa['manterItensVinculados'] = await pergunta;
    return pessoa['manterItensVinculados'] !== undefined;
  }

  /** A page may wait for the person. */
  private get paraQuem() {
    return this.parametros.get<(id?: string, cpf?: string) => void>('terceiroIncluidoCallback');
  }

  protected override async aposSalvar(): Promise<void> {
    const { id, cpf, codigo } = this.form.value as Terceiro;
    this.paraQuem?.(id, cpf);
    if (DEDUZIDOS.includes(this.tipo) && deduzidoDuasVezes(this.declaracaoCorrente!, cpf)) {
      this.conferir = DUAS_VEZES;
    } else if (DE_CONJUGES.includes(this.tipo) && doisConjuges(this.declaracaoCorrente!)) {
      // One of them is deducted: a notice that passes is soon forgotten.
      await this.notificacaoService.exibirMensagem(DOIS_CONJUGES, 'Atenção!').onDescartado;
    } else if (ehConjuge({ tipo: this.tipo as Terceiro['tipo'], codigo }) && !this.parametros.get('inclusaoPelaIdentificacao')) {
      this.conferir = respostaSobreConjuge(this.declaracaoCorrente!) ?? '';
    }
  }

  /** Back to the page that waits for the person, else to the family. */
  override fecharTela(): Promise<boolean> {
    return this.paraQuem || this.parametros.get('inclusaoPelaIdentificacao')
      ? this.pilha.pop()
      : this.pilha.setRoot('TerceirosPage', { params: this.parametros.get('params') });
  }
}
