import { AbstractControl } from '@angular/forms';
import { delay, first, fromEvent, Subscription } from 'rxjs';

import { CNPJ_NAO_ENCONTRADO } from '@services/dominio/cnpj-rest.service';
import { CPF_NAO_ENCONTRADO } from '@services/dominio/cpf-rest.service';
import { erroDe } from '@services/formulario/form-errors-handler';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { corpoJson, statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { GrupoFicha } from '@services/validacao/controles';

import { cepCompleto, numeroCompleto } from '../obter-dados/consultas-campo.service';
import { FnObterDado, ObterDadosDirective, RespostaConsulta } from '../obter-dados/obter-dados.directive';
import type { CampoComponent } from './campo.component';
import { CamposRelacionados } from './campos-relacionados';

/** What the registry has said against a number stands in the record, and may have been put in order since. */
const DO_CADASTRO = ['cpfCanceladoOuNulo', 'cpfFalecido', 'cpfMia', 'cpfNaoExiste', 'cnpjNaoExiste', 'validarCPFTransmitido'];

/** How far the question about a value has come. */
type Estado =
  | 'aberta'
  /** Something stood against the value as its field was left: it is asked about once another answer has put that right. */
  | 'recusada'
  | 'emCurso'
  /** Asked anew: the earlier answer stands until another one has come. */
  | 'renovando'
  | 'semResposta'
  /** There is no such value, and whoever is still in the field has read so. */
  | 'inexistente'
  /** It came with the record, or belongs to a value that is back. */
  | 'respondidaAntes'
  | 'respondida';

/** What a look-up means for the field that asks and for the fields that wait for its answer. */
export class ConsultaDoCampo {
  readonly relacionados: CamposRelacionados;
  /** Why the value that stands in the field could not be looked up. */
  falha?: string;
  /** The value to which the state and the related fields belong. */
  private consultado?: string;
  private estado: Estado = 'aberta';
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
      } else if (this.valor && campo.possuiPendencia) {
        this.estado = 'recusada';
      }
    });
  }

  /** A page's own function goes before that of the kind of field. */
  usar(fnObterDado: FnObterDado | undefined): void {
    this.obterDados.fnObterDado ??= fnObterDado;
  }

  /** What the page has put into the record belongs together. */
  aposPreenchimento(): void {
    if (!this.ativa) {
      return;
    }
    const { relacionados, valor } = this;
    if (valor !== this.consultado) {
      this.abandonar();
      relacionados.desmarcar();
      this.consultado = valor;
      // What stands there without a number, or without the town, was typed.
      this.estado = valor && !this.semCadastro ? 'respondidaAntes' : 'aberta';
      relacionados.conhecer();
    }
    const { form, isRegistroDeLista } = this.campo.formService ?? {};
    const alterado = form?.dirty || isRegistroDeLista === false;
    if (valor && !this.emCurso && (this.semCadastro || (alterado && relacionados.vazios))) {
      // Nobody waited for its answer: a choice has brought the value back, or the client ended. The page may just be being drawn.
      this.estado = 'emCurso';
      queueMicrotask(() => this.perguntar(true));
    }
    this.prepararNomes();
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
    const { cnpjInexistente } = this.campo.grupo!.controls;
    const recuperado = this.relacionados.recuperado?.value === true || cnpjInexistente?.value === true;
    if (this.emCurso || this.aguardaNumero || recuperado) {
      this.relacionados.fecharNomes();
    } else {
      this.relacionados.abrirNomes();
    }
  }

  /** The rules tell for which records the number may be left out. */
  aposValidacao(): void {
    if (!this.ativa) {
      return;
    }
    if (!this.valor) {
      this.prepararNomes();
    } else if (this.estado === 'recusada' && this.valor === this.consultado && !this.campo.possuiPendencia) {
      this.estado = 'aberta';
      queueMicrotask(() => this.perguntar(true));
    } else if (this.estado === 'respondidaAntes' && this.contestada) {
      this.estado = 'respondida';
      queueMicrotask(() => this.perguntar(true, 'renovando'));
    }
  }

  /** What belongs to another value goes with it: the street of the postcode before, or the digest that would make a wrong date pass. */
  aoMudar(): void {
    if (!this.ativa || this.valor === this.consultado) {
      return;
    }
    this.abandonar();
    if (this.respondida || ['semResposta', 'inexistente'].includes(this.estado)) {
      this.relacionados.guardar(this.consultado!, this.respondida);
    }
    this.consultado = this.valor;
    this.estado = this.relacionados.devolver(this.valor) ? 'respondidaAntes' : 'aberta';
    if (numeroCompleto(this.valor)) {
      // From its last digit on Tab passes the name by: the registry gives it.
      this.relacionados.fecharNomes();
    } else if (cepCompleto(this.valor) && this.estado === 'aberta') {
      // Its street is awaited where it is typed: on a phone nothing leads out of the field.
      this.perguntar(true);
    }
  }

  /** The related fields wait from here on, so that the check does not hold their emptiness against the user. */
  antesDeValidar(): void {
    if (this.ativa && this.valor && !this.respondida && this.estado !== 'inexistente') {
      this.campo.marcarComoConsultaPendente();
      this.relacionados.marcarPendentes();
    }
  }

  deixar(): void {
    if (this.estado === 'inexistente') {
      this.estado = 'semResposta';
    } else if (this.ativa && !this.emCurso) {
      this.perguntar((!this.respondida && !this.campo.possuiPendencia) || this.faltaResposta);
    }
  }

  /** Asks about a value that nobody typed, or once more. `mesmoNumero`: whose number it is stays, what else is known of it goes. */
  repetir({ mesmoNumero = false } = {}): void {
    if (this.ativa) {
      this.estado = 'aberta';
      this.relacionados.esquecer({ nomes: !mesmoNumero });
      this.perguntar(true);
    }
  }

  private iniciar(): void {
    this.falha = undefined;
    this.campo.loadingData = true;
    this.campo.marcarComoConsultaPendente();
    this.relacionados.marcarPendentes();
    this.relacionados.fecharNomes();
  }

  private receber(resposta: RespostaConsulta): void {
    if (!this.abandonarSeMudou()) {
      const form = this.campo.formService?.form;
      // Nobody has typed anything: there is nothing to ask about on leaving.
      const intacto = this.estado === 'renovando' && !form?.dirty;
      this.esquecerAnterior();
      this.estado = 'respondida';
      this.relacionados.preencher(resposta, (campo) => this.campo.onAtualizaCampo.next({ campo, valorRetornado: resposta }));
      if (intacto) {
        form?.markAsPristine();
      }
      this.terminar({ nomes: this.relacionados.faltaNome });
    }
  }

  private perguntar(consultavel: boolean, estado: Estado = 'emCurso'): void {
    this.volta?.unsubscribe();
    this.consultado = this.valor;
    if (this.valor && (consultavel || !this.respondida)) {
      // The press that leaves the field may put another value into it before the question is asked.
      this.estado = estado;
    }
    this.obterDados.executarObtencao({ nomeCampo: this.campo.nomeCampo, valor: this.valor, consultavel });
  }

  /** The page has put another value into the field without a word: nobody waits for an answer about the former one. */
  private abandonarSeMudou(): boolean {
    const mudou = this.valor !== this.consultado;
    if (mudou) {
      this.abandonar();
      this.estado = 'aberta';
      this.prepararNomes();
    }
    return mudou;
  }

  private esquecerAnterior(): void {
    if (this.estado === 'renovando') {
      this.relacionados.esquecer({ nomes: false });
    }
  }

  private abandonar(): void {
    this.falha = undefined;
    if (this.emCurso) {
      this.obterDados.cancelar();
      this.liberar();
    }
  }

  /** The field is free again, and the user learns why nothing came. */
  private falhar(falha: unknown): void {
    if (this.abandonarSeMudou()) {
      return;
    }
    const mensagem = textoFalha(falha);
    const semResposta = mensagem !== CPF_NAO_ENCONTRADO && mensagem !== CNPJ_NAO_ENCONTRADO;
    if (semResposta && this.estado === 'renovando') {
      this.estado = 'respondida';
      this.terminar();
      return;
    }
    this.esquecerAnterior();
    if (mensagem === CPF_NAO_ENCONTRADO) {
      const mia = corpoJson<{ mia: boolean }>(falha)?.mia === true;
      this.estado = 'respondida';
      this.relacionados.marcar(this.campoMia, mia);
      this.terminar({ nomes: mia });
    } else if (mensagem === CNPJ_NAO_ENCONTRADO) {
      this.estado = 'respondida';
      this.relacionados.marcar('cnpjInexistente', true);
      this.terminar();
    } else {
      if (mensagem && !falhaAvisada(falha) && ![401, 409].includes(statusDe(falha) ?? 0)) {
        this.notificacao.exibirAlertaRapido(mensagem, { botao: 'OK', fecharAoMudarPagina: true });
      }
      if (falhaAvisada(falha)) {
        this.perguntarNaVolta();
      } else {
        this.falha = (this.campo.mostrarFalha && mensagem) || undefined;
      }
      const lido = statusDe(falha) === 404 && this.campo.elemento.contains(document.activeElement);
      this.estado = lido ? 'inexistente' : 'semResposta';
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

  private terminar(livres?: { nomes: boolean }): void {
    this.liberar(livres);
    if (livres?.nomes) {
      this.relacionados.marcarNomesAcessados();
    }
    this.campo.validar();
  }

  private liberar(livres?: { nomes: boolean }): void {
    if (this.emCurso) {
      this.estado = this.estado === 'renovando' ? 'respondida' : 'aberta';
    }
    this.campo.loadingData = false;
    this.campo.desmarcarComoConsultaPendente();
    this.relacionados.liberar(livres);
  }

  private get emCurso(): boolean {
    return this.estado === 'emCurso' || this.estado === 'renovando';
  }

  private get respondida(): boolean {
    return this.estado === 'respondida' || this.estado === 'respondidaAntes';
  }

  private get aguardaNumero(): boolean {
    const { grupo, nomeCampo, propriedade, pendenciaAtual } = this.campo;
    const exigido = propriedade?.format !== undefined && (grupo as GrupoFicha).jsonSchema.required?.includes(nomeCampo);
    return !this.valor && Boolean(exigido || pendenciaAtual);
  }

  /** The only fault of the value is that what its look-up brings is not there. Not every record has a pendência for that. */
  private get faltaResposta(): boolean {
    return this.campo.pendenciaAtual?.error.keyword === 'requiredFields' || this.semCadastro;
  }

  /** What the page shows of the answer alone is missing: the town of a postcode. */
  private get semCadastro(): boolean {
    return this.ativa && this.valor !== '' && this.relacionados.faltaCadastro;
  }

  /** By what the registry knew of the number, or of the birth date that came with it. */
  private get contestada(): boolean {
    const { control, grupo } = this.campo;
    const regra = (controle?: AbstractControl) => (controle && erroDe(controle)?.raw.error.keyword) ?? '';
    const comNascimento = this.relacionados.nomes.includes('hashDataNascimento');
    return (
      DO_CADASTRO.includes(regra(control)) ||
      (comNascimento && regra(grupo!.controls['dataNascimento']) === 'dataNascimentoValidaNaBase')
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
