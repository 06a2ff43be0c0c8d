import { AbstractControl } from '@angular/forms';

import { CNPJ_NAO_ENCONTRADO } from '@services/dominio/cnpj-rest.service';
import { CPF_NAO_ENCONTRADO } from '@services/dominio/cpf-rest.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { corpoJson, statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { GrupoFicha } from '@services/validacao/controles';

import { FnObterDado, ObterDadosDirective, RespostaConsulta } from '../obter-dados/obter-dados.directive';
import type { CampoComponent } from './campo.component';
import { CamposRelacionados } from './campos-relacionados';

/** What a look-up means for the field that asks and for the fields that wait for its answer. */
export class ConsultaDoCampo {
  readonly relacionados: CamposRelacionados;
  /** The value to which the related fields belong. */
  private valorDosRelacionados?: string;
  /** Nobody could answer: passing through the field does not ask again, and closes nothing that the user types instead. */
  private semResposta = false;
  /** What the last failure marked in the record. */
  private marca?: AbstractControl;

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
      campo.desmarcarComoConsultaPendente();
      // Where the number may be left out, people type the name.
      this.relacionados.liberar({ nomes: !this.valor && !campo.pendenciaAtual });
    });
  }

  /** A page's own function goes before that of the kind of field. */
  usar(fnObterDado: FnObterDado | undefined): void {
    this.obterDados.fnObterDado ??= fnObterDado;
  }

  /** A name that the registry has given, or gives with a number that is still to come, is not typed. */
  prepararNomes(): void {
    if (!this.ativa || !this.campo.control) {
      return;
    }
    const { grupo, nomeCampo, propriedade } = this.campo;
    const { jsonSchema, controls } = grupo as GrupoFicha;
    const aguarda = !this.valor && propriedade?.format !== undefined && jsonSchema.required?.includes(nomeCampo);
    if (aguarda || controls['nomeRecuperadoBase']?.value === true) {
      this.relacionados.fecharNomes();
    } else {
      this.relacionados.abrir({ nomes: true });
    }
  }

  entrar(): void {
    if (this.ativa) {
      this.obterDados.bloquearBotaoSalvar(this.campo.nomeCampo);
    }
  }

  /** What belongs to another value is not kept: the digest of a birth date would make a wrong date pass. */
  aoMudar(): void {
    this.semResposta = false;
    if (this.campo.tipo === 'dataNascimento') {
      this.relacionados.esvaziar();
    } else {
      this.relacionados.abrir();
    }
  }

  /** The related fields wait from here on, so that the check does not hold their emptiness against the user. */
  antesDeValidar(): void {
    if (!this.campo.control!.dirty || this.valor === this.valorDosRelacionados) {
      return;
    }
    this.valorDosRelacionados = this.valor;
    this.marca?.setValue('');
    this.relacionados.esvaziar();
    if (this.valor && this.ativa) {
      this.campo.marcarComoConsultaPendente();
      this.relacionados.marcarPendentes();
    }
  }

  deixar(): void {
    if (this.ativa) {
      const { nomeCampo, control, possuiPendencia } = this.campo;
      const novo = control!.dirty && !possuiPendencia && !this.relacionados.preenchidos && !this.semResposta;
      this.obterDados.executarObtencao({ nomeCampo, valor: this.valor, consultavel: novo || this.faltaResposta });
    }
  }

  iniciar(): void {
    this.campo.loadingData = true;
    this.campo.marcarComoConsultaPendente();
    this.relacionados.aguardar();
  }

  receber(resposta: RespostaConsulta): void {
    this.relacionados.preencher(resposta, (campo) => this.campo.onAtualizaCampo.next({ campo, valorRetornado: resposta }));
    this.terminar();
  }

  /** The field is free again, and the user learns why nothing came. */
  private falhar(falha: unknown): void {
    const mensagem = textoFalha(falha);
    const controles = this.campo.grupo!.controls;
    if (mensagem === CPF_NAO_ENCONTRADO) {
      const mia = corpoJson<{ mia: boolean }>(falha)?.mia === true;
      this.marcar(controles[this.campoMia], mia);
      this.terminar({ nomes: mia });
    } else if (mensagem === CNPJ_NAO_ENCONTRADO) {
      this.marcar(controles['cnpjInexistente'], true);
      this.terminar();
    } else {
      if (mensagem && !falhaAvisada(falha) && ![401, 409].includes(statusDe(falha) ?? 0)) {
        this.notificacao.exibirAlertaRapido(mensagem, true, 'OK', true);
      }
      // While the registry is out of reach, the user may know the name.
      this.semResposta = true;
      this.terminar({ nomes: true });
    }
  }

  private marcar(controle: AbstractControl | undefined, valor: boolean): void {
    controle?.setValue(valor);
    this.marca = controle;
  }

  private terminar(livres?: { nomes: boolean }): void {
    this.campo.loadingData = false;
    this.campo.desmarcarComoConsultaPendente();
    this.relacionados.liberar(livres);
    this.campo.validar();
  }

  /** The only fault of the value is that what its look-up brings is not there. */
  private get faltaResposta(): boolean {
    return this.campo.pendenciaAtual?.error.keyword === 'requiredFields';
  }

  private get ativa(): boolean {
    return this.obterDados.fnObterDado !== undefined || this.campo.dadoObtido;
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
