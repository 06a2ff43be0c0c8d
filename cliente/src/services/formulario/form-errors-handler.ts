/*
 * Places the results of a validation on the controls and fields of one Angular form. An error is
 * first matched to a control by its path; an error or pendência then becomes an entry in the
 * control's `errors`, while a notice or alert goes to the field registered for that control.
 * `clearErrors` has to run before a new round of `setError`, since an entry left from the last
 * round gives way only to one of lower `prioridade`.
 */
import { AbstractControl, FormArray, FormGroup } from '@angular/forms';

import { LoggerFactory } from '@services/registro/logger-factory';
import { ErroValidacao } from '@services/validacao/erro-validacao';
import { TipoMensagem } from '@services/validacao/mensagem-validacao';

import { RegistroCampos } from './registro-campos';

export const ERRO_VALIDACAO = 'erro-validacao';

/** What a control carries under `ERRO_VALIDACAO`. */
export interface ErroControle {
  tipo: TipoMensagem;
  texto: string;
  raw: ErroValidacao;
}

/** Puts the errors of a validation on the fields of one form. */
export class FormErrorsHandler {
  private readonly log = LoggerFactory('FormErrorsHandler');

  constructor(
    readonly formName: string,
    private readonly form: FormGroup,
    private readonly itemComponents: RegistroCampos,
  ) {}

  setError(erro: ErroValidacao): void {
    const controle = this.getFieldForError(erro);
    if (!controle) {
      return;
    }
    if (erro.error.keyword === 'prohibited') {
      this.itemComponents.recusar(controle);
    }
    if (this.itemComponents.escondidos(controle)) {
      // A hidden field shows no message, but an error that prevents delivery still turns `intacto`
      // false, and `&&=` keeps later errors from turning it back.
      this.itemComponents.intacto &&= !erro.impedeEntrega;
      return;
    }
    if (erro.isErro || erro.isPendencia) {
      this.marcarRelacionados(controle, erro);
      this.colocar(controle, erro);
      return;
    }
    const campo = this.itemComponents.doControle(controle);
    if (campo && erro.isAviso) {
      campo.avisoAtual = erro;
    } else if (campo && erro.isAlert) {
      campo.alertValidacao = erro;
    }
  }

  /** An alert stays until its page has shown it. */
  clearErrors(): void {
    for (const campo of this.itemComponents) {
      campo.avisoAtual = null;
    }
    limpar(this.form);
  }

  /** What keeps the record from being saved. */
  get primeiroErro(): ErroValidacao | undefined {
    return erroDe(this.form)?.raw;
  }

  getFieldByName(caminho: string): AbstractControl | null {
    return this.form.get(caminho);
  }

  getFieldForError({ subFicha, subFichaIndiceItem, nome, schemaPath }: ErroValidacao): AbstractControl | null {
    // Only null and undefined drop out, so index 0 stays: 'itens', 0 and 'valor' give
    // 'itens.0.valor'. If no control has that path, the root of the schema path and then the bare
    // name are tried.
    const caminho = [subFicha, subFichaIndiceItem, nome].filter((parte) => parte != null).join('.');
    const raiz = schemaPath.split('/')[0];
    return (
      (caminho ? this.getFieldByName(caminho) : null) ??
      (subFicha && nome ? this.getFieldByName(`${raiz}.${nome}`) : null) ??
      (nome ? this.getFieldByName(nome) : null)
    );
  }

  private marcarRelacionados(controle: AbstractControl, erro: ErroValidacao): void {
    // Related fields follow only once the user has been in this one; otherwise they would show
    // errors too early.
    for (const nome of controle.touched ? (erro.error.data?.updateRelatedAsTouched ?? []) : []) {
      const relacionado = this.form.get(nome);
      relacionado?.markAsTouched();
      this.itemComponents.doControle(relacionado)?.marcarComoAcessado();
    }
  }

  /** Of several errors of one field the one of the lowest `prioridade` shows, the first where they are equal. */
  private colocar(controle: AbstractControl, erro: ErroValidacao): void {
    const mensagem = erro.mensagem!;
    // A group has no place of its own for a message, so its last filled control takes it.
    const alvo = controle instanceof FormGroup ? ultimoPreenchido(controle) : controle;
    if (!alvo) {
      this.log(`Sem campo para a mensagem: ${mensagem.texto}`, 'error');
      return;
    }
    const atual: ErroControle | undefined = alvo.errors?.[ERRO_VALIDACAO];
    // With priority 2 in place, 1 replaces it and another 2 does not. Errors under other keys are
    // left alone.
    if (!alvo.errors || (atual && atual.raw.mensagem!.prioridade > mensagem.prioridade)) {
      const entrada: ErroControle = { tipo: mensagem.tipo, texto: mensagem.texto, raw: erro };
      alvo.setErrors({ [ERRO_VALIDACAO]: entrada });
    }
  }
}

function ultimoPreenchido(grupo: FormGroup): AbstractControl | undefined {
  return Object.values(grupo.controls).findLast((controle) => controle.value !== '');
}

/** What stands against a control, or anything inside it. */
export function erroDe(controle: AbstractControl): ErroControle | undefined {
  // Parts are searched before the control itself, so the innermost error in the order of the
  // controls comes first.
  const dentro = controle instanceof FormGroup || controle instanceof FormArray ? Object.values(controle.controls) : [];
  for (const parte of dentro) {
    const erro = erroDe(parte);
    if (erro) {
      return erro;
    }
  }
  return controle.errors?.[ERRO_VALIDACAO] as ErroControle | undefined;
}

function limpar(controle: AbstractControl): void {
  if (controle instanceof FormGroup || controle instanceof FormArray) {
    Object.values(controle.controls).forEach(limpar);
  }
  // `setErrors` also updates the parents and emits a status change, so controls without errors are
  // spared.
  if (controle.errors) {
    controle.setErrors(null);
  }
}
