import { foiPressionado } from '@services/formulario/foco';
import { ControleCampo, GrupoFicha } from '@services/validacao/controles';

import { RespostaConsulta } from '../obter-dados/obter-dados.directive';
import { CampoBaseComponent } from './campo-base.component';
import { irPara, proximoAlvo } from './proximo-campo';

const FICHAS_DE_PESSOAS = ['dependente', 'alimentando', 'conjuge', 'inventariante'];
/** Registration states of people whose name the registry does not give away. */
const CADASTROS_SEM_NOME = ['1', '5', '8', '9'];

/** Of a person or company, not of a town. */
const isNome = (nome: string) => /^nome(?!UF|Municipio|.*RecuperadoBase)/.test(nome);

/** "No" is an answer. */
const vazio = (valor: unknown) => valor === undefined || valor === null || valor === '';

/** The fields that the look-up of one field fills: they wait for its answer, take it, and are free again. */
export class CamposRelacionados {
  /** Those that are closed on account of that field; what the page has closed stays the page's business. */
  private readonly fechados = new Set<CampoBaseComponent>();
  private tirouFoco = false;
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

  /** They tell whose number it is. An address may as well have been typed. */
  get comNome(): boolean {
    return this.nomes.some(isNome);
  }

  get vazios(): boolean {
    return this.nomes.length > 0 && this.nomes.every((nome) => !this.controles[nome]?.value);
  }

  /** What they hold belongs to the value that the field had before. */
  esvaziar({ nomes } = { nomes: true }): void {
    this.nomes.filter((nome) => nomes || !isNome(nome)).forEach((nome) => this.controles[nome]?.setValue(''));
  }

  /** Only what nobody can type: the town of another postcode would go unseen. */
  esvaziarCadastro(): void {
    const digitados = this.campos.filter(({ tipo }) => tipo !== 'label' && tipo !== 'hidden').map(({ nomeCampo }) => nomeCampo);
    this.nomes.filter((nome) => !digitados.includes(nome)).forEach((nome) => this.controles[nome]?.setValue(''));
  }

  marcarPendentes(): void {
    this.campos.forEach((campo) => campo.marcarComoConsultaPendente());
  }

  aguardar(): void {
    const { campos } = this;
    this.marcarPendentes();
    this.fechar(campos);
    const ocupado = campos.find(({ elemento }) => elemento.contains(document.activeElement));
    if (ocupado) {
      // Whoever has come there by the keyboard types on: at once, or his first keys would go nowhere. Who has pressed this very field
      // means it: what he types must not land in another.
      const fechando = campos.map(({ elemento }) => elemento);
      const livre = foiPressionado() ? undefined : proximoAlvo(ocupado.elemento, fechando);
      irPara(livre);
      this.tirouFoco = !livre;
    }
  }

  /** Ends the wait. A name stays closed: it comes from the registry, or has to wait for another number. One that is typed says so. */
  liberar(opcoes?: { nomes: boolean }): void {
    if (opcoes?.nomes) {
      this.controles['nomeRecuperadoBase']?.setValue(false);
    }
    this.campos.forEach((campo) => campo.desmarcarComoConsultaPendente());
    this.abrir(opcoes);
    if (this.tirouFoco && document.activeElement === document.body) {
      // Closing the field under the cursor left the user nowhere.
      irPara(proximoAlvo(this.origem.elemento));
    }
    this.tirouFoco = false;
  }

  fecharNomes(): void {
    const nomes = this.campos.filter(({ nomeCampo }) => isNome(nomeCampo));
    // It may have come with the record, from whoever knows longer ones.
    nomes.forEach(({ control }) => control?.setValue(control.caber(control.value), { emitEvent: false }));
    this.fechar(nomes);
  }

  abrir({ nomes } = { nomes: false }): void {
    for (const campo of [...this.fechados].filter(({ nomeCampo }) => nomes || !isNome(nomeCampo))) {
      this.fechados.delete(campo);
      campo.habilitar();
    }
  }

  /** Puts the answer into the record; `semValor` gets the names for which it has nothing. */
  preencher(resposta: RespostaConsulta, semValor: (nome: string) => void): void {
    for (const nome of this.nomes) {
      if (isNome(nome)) {
        this.preencherNome(nome, resposta);
      } else if (this.controles[nome] && vazio(this.controles[nome].value)) {
        // What somebody typed while the look-up failed stays.
        const valor = resposta[nome === 'dataNascimentoDigitadaHash' ? 'hash' : nome];
        if (vazio(valor)) {
          semValor(nome);
        } else {
          this.controles[nome].setValue(this.controles[nome].caber(valor));
        }
      }
    }
  }

  private fechar(campos: CampoBaseComponent[]): void {
    for (const campo of campos.filter(({ desabilitado }) => !desabilitado)) {
      this.fechados.add(campo);
      campo.habilitar(false);
    }
  }

  private preencherNome(nome: string, resposta: RespostaConsulta): void {
    const semNome = this.isFichaDePessoa && CADASTROS_SEM_NOME.includes(String(resposta['situacaoCadastral']));
    const recuperado = semNome ? '' : (resposta['nome'] ?? '');
    this.faltaNome = !semNome && !recuperado;
    this.controles['nomeRecuperadoBase']?.setValue(true);
    this.controles[nome]?.setValue(this.controles[nome].caber(recuperado), { emitEvent: false });
    this.campos.find(({ nomeCampo }) => nomeCampo === nome)?.marcarComoNaoAcessado();
  }

  private get isFichaDePessoa(): boolean {
    const { id } = (this.origem.grupo as GrupoFicha).jsonSchema;
    return FICHAS_DE_PESSOAS.includes(id) || (id === 'pagamento' && this.controles['codigo']?.value === '50');
  }

  private get controles(): Record<string, ControleCampo | undefined> {
    return this.origem.grupo!.controls as Record<string, ControleCampo>;
  }
}
