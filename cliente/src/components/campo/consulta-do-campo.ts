import { AbstractControl } from '@angular/forms';
import { delay, first, fromEvent, Subscription } from 'rxjs';

import { CNPJ_NAO_ENCONTRADO } from '@services/dominio/cnpj-rest.service';
import { CPF_NAO_ENCONTRADO } from '@services/dominio/cpf-rest.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { corpoJson, statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { GrupoFicha } from '@services/validacao/controles';

import { numeroCompleto } from '../obter-dados/consultas-campo.service';
import { FnObterDado, ObterDadosDirective, RespostaConsulta } from '../obter-dados/obter-dados.directive';
import type { CampoComponent } from './campo.component';
import { CamposRelacionados } from './campos-relacionados';

/** What a look-up means for the field that asks and for the fields that wait for its answer. */
export class ConsultaDoCampo {
  readonly relacionados: CamposRelacionados;
  /** Why the value that stands in the field could not be looked up. */
  falha?: string;
  private consultando = false;
  /** The value to which the related fields belong. */
  private valorPerguntado?: string;
  /** The one before it whose answer they hold. */
  private valorRespondido?: string;
  /** They hold all that there is to know about it. */
  private respondida = false;
  /** The record lacks what the answer will bring, though nobody has changed the value. */
  private faltava = false;
  /** What the last failure marked in the record. */
  private marca?: AbstractControl;
  private volta?: Subscription;

  constructor(
    private readonly campo: CampoComponent,
    private readonly obterDados: ObterDadosDirective,
    private readonly notificacao: NotificacaoService,
  ) {
    this.relacionados = new CamposRelacionados(campo);
    obterDados.inicioObtencaoDado.subscribe(() => this.iniciar());
    obterDados.dadoObtido.subscribe((resposta) => this.receber(resposta));
    obterDados.erroObtencaoDado.subscribe((falha) => this.falhar(falha));
    obterDados.consultaDispensada.subscribe(() => {
      // Where the number may be left out, people type the name.
      this.liberar({ nomes: !this.valor && !campo.pendenciaAtual });
      if (this.respondida) {
        // The same number was typed once more: its name is as open as before.
        this.prepararNomes();
      }
    });
  }

  /** A page's own function goes before that of the kind of field. */
  usar(fnObterDado: FnObterDado | undefined): void {
    this.obterDados.fnObterDado ??= fnObterDado;
  }

  /** What the page has put into the record belongs together. */
  aposPreenchimento(): void {
    if (this.ativa) {
      this.abandonarSeMudou();
      if (this.valorPerguntado !== undefined && this.valor !== this.valorPerguntado) {
        // The failure was that of the value that stood there until now.
        this.falha = undefined;
        this.marca?.setValue('');
      }
      this.valorPerguntado = this.valorRespondido = this.valor;
      this.respondida = true;
      this.relacionados.esquecerAnteriores();
      const { form, isRegistroDeLista } = this.campo.formService ?? {};
      if (this.valor && !this.consultando && (form?.dirty || isRegistroDeLista === false) && this.relacionados.vazios) {
        // Nobody waited for its answer: a choice has brought the value back, or the client ended. The page may just be being drawn.
        this.consultando = numeroCompleto(this.valor);
        queueMicrotask(() => {
          this.campo.control!.markAsDirty();
          this.repetir();
        });
      }
      this.prepararNomes();
    }
  }

  get restos(): readonly AbstractControl[] {
    return this.ativa && this.valor ? this.relacionados.restos(this.valor !== this.valorPerguntado) : [];
  }

  /** The value was asked for, and nothing came that could take their place. */
  get semResposta(): readonly AbstractControl[] {
    return this.ativa && this.valor ? this.relacionados.restos(false) : [];
  }

  /** The field leaves the page. */
  encerrar(): void {
    this.volta?.unsubscribe();
    this.relacionados.abrirNomes();
  }

  /** A name that the registry has given, or gives with a number that is still to come, is not typed. */
  prepararNomes(): void {
    if (!this.ativa) {
      return;
    }
    const { nomeRecuperadoBase, cnpjInexistente } = this.campo.grupo!.controls;
    if (this.consultando || this.aguardaNumero || nomeRecuperadoBase?.value === true || cnpjInexistente?.value === true) {
      this.relacionados.fecharNomes();
    } else {
      this.relacionados.abrirNomes();
    }
  }

  /** The rules tell for which records the number may be left out. */
  aposValidacao(): void {
    if (this.ativa && !this.valor) {
      this.prepararNomes();
    }
  }

  /** What belongs to another value is not kept: the digest of a birth date would make a wrong date pass. */
  aoMudar(): void {
    this.falha = undefined;
    this.abandonarSeMudou();
    const deData = this.campo.tipo === 'dataNascimento';
    if (deData) {
      this.relacionados.esvaziar();
    } else if (numeroCompleto(this.valor)) {
      // From its last digit on Tab passes the name by: the registry gives it.
      this.relacionados.fecharNomes();
    }
    if (deData || !this.valor) {
      // The same value may come back, but not what belonged to it.
      this.valorPerguntado = undefined;
      this.respondida = false;
    }
  }

  /** The related fields wait from here on, so that the check does not hold their emptiness against the user. */
  antesDeValidar(): void {
    if (this.campo.control!.dirty && this.valor !== this.valorPerguntado) {
      this.esquecer();
    }
  }

  deixar(): void {
    if (this.ativa) {
      const { control, possuiPendencia } = this.campo;
      if (this.valor && this.valor === this.valorRespondido && this.relacionados.devolverAnteriores()) {
        // Only a slip came between.
        this.valorPerguntado = this.valor;
        this.respondida = true;
        this.terminar();
      }
      this.faltava = this.faltaResposta;
      this.perguntar((control!.dirty && !possuiPendencia && !this.respondida) || this.faltava);
    }
  }

  /** Asks about a value that nobody typed, or once more. `mesmoNumero`: whose number it is stays, what else is known of it goes. */
  repetir({ mesmoNumero = false } = {}): void {
    if (this.ativa) {
      this.faltava = false;
      this.esquecer({ nomes: !mesmoNumero });
      this.perguntar(true);
    }
  }

  private iniciar(): void {
    this.falha = undefined;
    this.consultando = true;
    this.campo.loadingData = true;
    this.campo.marcarComoConsultaPendente();
    this.relacionados.marcarPendentes();
    this.relacionados.fecharNomes();
  }

  private receber(resposta: RespostaConsulta): void {
    if (!this.abandonarSeMudou()) {
      this.respondida = true;
      if (this.faltava) {
        // Else it would show, and not be saved.
        this.campo.control!.markAsDirty();
      }
      this.valorRespondido = this.valor;
      this.relacionados.esvaziarAnteriores();
      this.relacionados.preencher(resposta, (campo) => this.campo.onAtualizaCampo.next({ campo, valorRetornado: resposta }));
      this.terminar({ nomes: this.relacionados.faltaNome });
    }
  }

  private perguntar(consultavel: boolean): void {
    this.volta?.unsubscribe();
    this.valorPerguntado = this.valor;
    this.obterDados.executarObtencao({ nomeCampo: this.campo.nomeCampo, valor: this.valor, consultavel });
  }

  private esquecer(opcoes?: { nomes: boolean }): void {
    this.valorPerguntado = this.valor;
    this.respondida = false;
    this.marca?.setValue('');
    if (this.relacionados.digitaveis.length) {
      // It stays until there is another one.
      this.relacionados.guardarAnteriores();
    } else {
      this.relacionados.esvaziar(opcoes);
    }
    if (this.valor && this.ativa) {
      this.campo.marcarComoConsultaPendente();
      this.relacionados.marcarPendentes();
    }
  }

  /** The page has put another value into the field: nobody waits for an answer about the former one. */
  private abandonarSeMudou(): boolean {
    const mudou = this.consultando && this.valor !== this.valorPerguntado;
    if (mudou) {
      this.obterDados.cancelar();
      this.liberar();
      this.prepararNomes();
    }
    return mudou;
  }

  /** The field is free again, and the user learns why nothing came. */
  private falhar(falha: unknown): void {
    if (this.abandonarSeMudou()) {
      return;
    }
    const mensagem = textoFalha(falha);
    const controles = this.campo.grupo!.controls;
    this.respondida = [CPF_NAO_ENCONTRADO, CNPJ_NAO_ENCONTRADO].includes(mensagem);
    if (mensagem === CPF_NAO_ENCONTRADO) {
      const mia = corpoJson<{ mia: boolean }>(falha)?.mia === true;
      this.marcar(controles[this.campoMia], mia);
      this.terminar({ nomes: mia });
    } else if (mensagem === CNPJ_NAO_ENCONTRADO) {
      this.marcar(controles['cnpjInexistente'], true);
      this.terminar();
    } else {
      if (mensagem && !falhaAvisada(falha) && ![401, 409].includes(statusDe(falha) ?? 0)) {
        this.notificacao.exibirAlertaRapido(mensagem, { botao: 'OK', fecharAoMudarPagina: true });
      }
      this.relacionados.esvaziarCadastro();
      if (falhaAvisada(falha)) {
        this.perguntarNaVolta();
      } else {
        this.falha = (this.campo.mostrarFalha && mensagem) || undefined;
      }
      // While the registry is out of reach, the user may know the name.
      this.terminar({ nomes: true });
    }
  }

  /** Without a session or a connection another page covers this one: the question is open still when it is gone. */
  private perguntarNaVolta(): void {
    const { elemento } = this.campo;
    this.volta = fromEvent(document, 'ionViewDidEnter', { capture: true })
      .pipe(
        delay(0),
        first(() => !elemento.closest('.ion-page-hidden')),
      )
      .subscribe(() => this.perguntar(true));
  }

  private marcar(controle: AbstractControl | undefined, valor: boolean): void {
    controle?.setValue(valor);
    this.marca = controle;
  }

  private terminar(livres?: { nomes: boolean }): void {
    this.liberar(livres);
    if (livres?.nomes) {
      this.relacionados.marcarNomesAcessados();
    }
    this.campo.validar();
  }

  private liberar(livres?: { nomes: boolean }): void {
    this.consultando = false;
    this.campo.loadingData = false;
    this.campo.desmarcarComoConsultaPendente();
    this.relacionados.liberar(livres);
  }

  private get aguardaNumero(): boolean {
    const { grupo, nomeCampo, propriedade, pendenciaAtual } = this.campo;
    const exigido = propriedade?.format !== undefined && (grupo as GrupoFicha).jsonSchema.required?.includes(nomeCampo);
    return !this.valor && Boolean(exigido || pendenciaAtual);
  }

  /** The only fault of the value is that what its look-up brings is not there. Not every record has a pendência for that. */
  private get faltaResposta(): boolean {
    return (
      this.campo.pendenciaAtual?.error.keyword === 'requiredFields' || (this.valor !== '' && this.relacionados.faltaCadastro)
    );
  }

  get ativa(): boolean {
    return this.obterDados.fnObterDado !== undefined && this.campo.control !== undefined;
  }

  private get valor(): string {
    return String(this.campo.control!.value ?? '');
  }

  /** The schema names the flag of a number that is not in the registry but may be used all the same. */
  private get campoMia(): string {
    const { isMia } = (this.campo.propriedade?.['cpfValidoNaBase'] ?? {}) as { isMia?: { $data: string } };
    return isMia?.$data.replace(/^\.?\//, '') ?? 'isMia';
  }
}
