import { ControleCampo, GrupoFicha } from '@services/validacao/controles';

import { RespostaConsulta } from '../obter-dados/obter-dados.directive';
import { CampoBaseComponent } from './campo-base.component';

const FICHAS_DE_PESSOAS = ['dependente', 'alimentando', 'conjuge', 'inventariante'];
/** Registration states of people whose name the registry does not give away. */
const CADASTROS_SEM_NOME = ['1', '5', '8', '9'];

/** Of a person or company, not of a town. */
const isNome = (nome: string) => /^nome(?!UF|Municipio|.*RecuperadoBase)/.test(nome);

/** "No" is an answer. */
const vazio = (valor: unknown) => valor === undefined || valor === null || valor === '';

interface Guardado {
  respondido: boolean;
  valores: Map<ControleCampo, unknown>;
  conhecidos: Map<string, unknown>;
}

/** The fields that the look-up of one field fills. A name comes from the registry alone; an address may be typed meanwhile. */
export class CamposRelacionados {
  /** The names that are closed on account of that field; what the page has closed stays the page's business. */
  private readonly fechados = new Set<CampoBaseComponent>();
  /** What belonged to each value that the field has had: whoever puts a slip right gets it back, with what he had typed. */
  private readonly guardados = new Map<string, Guardado>();
  /** What failures have marked in the record, whether or not the page names it. */
  private readonly marcas = new Set<ControleCampo>();
  /** What they held when they were last in order: what differs from it was typed since. */
  private conhecidos = new Map<string, unknown>();
  /** An address that was typed anew before its postcode. */
  private readonly digitados = new Map<string, unknown>();
  /** The registry knows the number, but should have given a name with it. */
  faltaNome = false;

  constructor(private readonly origem: CampoBaseComponent) {}

  get nomes(): readonly string[] {
    const { camposRelacionados } = this.origem;
    return 'preencher' in camposRelacionados ? camposRelacionados.preencher : camposRelacionados;
  }

  /** Those that stand on the page; the others are values of the record only. */
  get campos(): CampoBaseComponent[] {
    const registro = this.origem.formService?.itemComponents;
    return this.nomes.flatMap((nome) => (registro?.get(nome) as CampoBaseComponent | undefined) ?? []);
  }

  /** The record's note that the name came from the registry. Those of several people have one each. */
  get recuperado(): ControleCampo | undefined {
    return this.controles[this.nomes.find((nome) => nome.endsWith('RecuperadoBase')) ?? 'nomeRecuperadoBase'];
  }

  get vazios(): boolean {
    return this.nomes.length > 0 && this.nomes.every((nome) => !this.controles[nome]?.value);
  }

  /** The page shows a value that only the answer can give, and it is empty. */
  get faltaCadastro(): boolean {
    return this.campos.some(({ tipo, control }) => tipo === 'label' && vazio(control?.value));
  }

  /** What the record holds belongs together. */
  conhecer(): void {
    this.conhecidos = new Map(this.nomes.map((nome) => [nome, this.controles[nome]?.value]));
    this.digitados.clear();
  }

  /** The field gets another value. Where there was no answer, an address that was typed meanwhile stays. */
  guardar(valor: string, respondido: boolean): void {
    const nomes = this.nomes.filter((nome) => respondido || isNome(nome));
    nomes.filter((nome) => this.digitado(nome)).forEach((nome) => this.guardarDigitado(nome));
    const doValor = new Set([...nomes.flatMap((nome) => this.controles[nome] ?? []), ...this.marcas]);
    const valores = new Map([...doValor].map((controle) => [controle, controle.value]));
    this.guardados.set(valor, { respondido, valores, conhecidos: this.conhecidos });
    this.esvaziar([...doValor]);
  }

  /** The field may have a former value again; gives whether the answer to it is known. */
  devolver(valor: string): boolean {
    const guardado = this.guardados.get(valor);
    guardado?.valores.forEach((tinha, controle) => controle.setValue(tinha));
    this.conhecidos = guardado?.conhecidos ?? this.conhecidos;
    return guardado?.respondido === true;
  }

  /** What is known of the values no longer holds. */
  esquecer({ nomes }: { nomes: boolean }): void {
    this.guardados.clear();
    this.esvaziar(this.nomes.filter((nome) => nomes || !isNome(nome)).flatMap((nome) => this.controles[nome] ?? []));
    this.desmarcar();
  }

  desmarcar(): void {
    this.esvaziar([...this.marcas]);
    this.marcas.clear();
  }

  marcar(nome: string, valor: boolean): void {
    const controle = this.controles[nome];
    if (controle) {
      controle.setValue(valor);
      this.marcas.add(controle);
    }
  }

  private esvaziar(controles: ControleCampo[]): void {
    controles.forEach((controle) => controle.setValue(''));
    this.campos.filter(({ control }) => controles.includes(control!)).forEach((campo) => campo.marcarComoNaoAcessado());
  }

  marcarPendentes(): void {
    this.campos.forEach((campo) => campo.marcarComoConsultaPendente());
  }

  /** Ends the wait. `nomes`: they can be typed, since the registry gives none. */
  liberar(opcoes?: { nomes: boolean }): void {
    if (opcoes?.nomes) {
      this.recuperado?.setValue(false);
      this.abrirNomes();
    }
    this.campos.forEach((campo) => campo.desmarcarComoConsultaPendente());
  }

  /** They come from the registry, or have to wait for another number. */
  fecharNomes(): void {
    for (const campo of this.campos.filter(({ nomeCampo }) => isNome(nomeCampo))) {
      // It may have come with the record, from whoever knows longer ones.
      campo.control?.setValue(campo.control.caber(campo.control.value), { emitEvent: false });
      if (!campo.desabilitado) {
        this.fechados.add(campo);
        campo.habilitar(false);
      }
    }
  }

  /** Tab has passed them by: it would go unsaid that they are missing. Nothing is held against him who is typing one. */
  marcarNomesAcessados(): void {
    this.campos
      .filter(({ nomeCampo, elemento }) => isNome(nomeCampo) && !elemento.contains(document.activeElement))
      .forEach((campo) => campo.marcarComoAcessado());
  }

  abrirNomes(): void {
    this.fechados.forEach((campo) => campo.habilitar());
    this.fechados.clear();
  }

  /** Puts the answer into the record; `semValor` gets the names for which it has nothing. */
  preencher(resposta: RespostaConsulta, semValor: (nome: string) => void): void {
    for (const nome of this.nomes) {
      if (isNome(nome)) {
        this.preencherNome(nome, resposta);
      } else if (this.controles[nome] && !this.digitado(nome)) {
        const respondido = resposta[nome === 'dataNascimentoDigitadaHash' ? 'hash' : nome];
        const valor = vazio(respondido) ? this.digitados.get(nome) : respondido;
        if (vazio(valor)) {
          semValor(nome);
        } else {
          this.preencherEndereco(nome, this.controles[nome].caber(valor));
        }
      }
    }
    this.conhecer();
  }

  /** "Avenida Paulista, fundos" still is the former street. */
  private guardarDigitado(nome: string): void {
    const valor = String(this.controles[nome]!.value);
    const conhecido = this.conhecidos.get(nome);
    if (vazio(conhecido) || !valor.includes(String(conhecido))) {
      this.digitados.set(nome, valor);
    }
  }

  /** What is typed next takes the place of what comes up under the cursor, as after Tab. */
  private preencherEndereco(nome: string, valor: unknown): void {
    this.controles[nome]!.setValue(valor);
    this.controles[nome]!.markAsDirty();
    const entrada = this.entradaEmUso(nome);
    if (entrada) {
      entrada.value = String(valor);
      entrada.select();
    }
  }

  private entradaEmUso(nome: string): HTMLInputElement | undefined {
    const entrada = document.activeElement;
    const campo = this.campos.find(({ nomeCampo }) => nomeCampo === nome);
    return entrada instanceof HTMLInputElement && campo?.elemento.contains(entrada) ? entrada : undefined;
  }

  private preencherNome(nome: string, resposta: RespostaConsulta): void {
    const semNome = this.isFichaDePessoa && CADASTROS_SEM_NOME.includes(String(resposta['situacaoCadastral']));
    const recuperado = semNome ? '' : (resposta['nome'] ?? '');
    this.faltaNome = !semNome && !recuperado;
    this.recuperado?.setValue(true);
    const digitado = this.entradaEmUso(nome)?.value || (this.faltaNome && this.controles[nome]?.value);
    const valor = this.controles[nome]?.caber(recuperado || digitado || '');
    this.controles[nome]?.setValue(valor, { emitEvent: false });
    const campo = this.campos.find(({ nomeCampo }) => nomeCampo === nome);
    const entrada = campo?.elemento.querySelector<HTMLInputElement>('input, textarea');
    if (entrada && recuperado) {
      // Somebody is typing it, or about to: his next letter would bring back what he has of it, or be all that is left.
      entrada.value = String(valor);
      entrada.readOnly = true;
    }
    campo?.marcarComoNaoAcessado();
  }

  /** An address may be typed meanwhile, but for what the page only shows. */
  private digitado(nome: string): boolean {
    const campo = this.campos.find(({ nomeCampo }) => nomeCampo === nome);
    return campo !== undefined && !['label', 'hidden'].includes(campo.tipo) && !vazio(this.controles[nome]?.value);
  }

  private get isFichaDePessoa(): boolean {
    const { id } = (this.origem.grupo as GrupoFicha).jsonSchema;
    return FICHAS_DE_PESSOAS.includes(id) || (id === 'pagamento' && this.controles['codigo']?.value === '50');
  }

  private get controles(): Record<string, ControleCampo | undefined> {
    return this.origem.grupo!.controls as Record<string, ControleCampo>;
  }
}
