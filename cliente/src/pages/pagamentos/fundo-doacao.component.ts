import { Component, computed, effect, inject, input } from '@angular/core';
import { catchError, map, of } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { ComplementoConsulta, CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { valorEmOrdem } from '@services/declaracao/valores-de-fora';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { EstadoFundo, FundosDoacao, ItemDominio, MunicipioFundo } from '@services/dominio/item-dominio';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { naoExiste } from '@services/rest/erro-rest';
import { ControleCampo } from '@services/validacao/controles';

const NOME_NAO_ENCONTRADO = 'NOME NÃO ENCONTRADO NAS BASES DA KVL';

type Item = ItemDominio | EstadoFundo | MunicipioFundo;
const opcao = ({ codigo, descricao }: Item): OpcaoLista => ({ value: codigo, label: descricao });
const emOrdem = (itens: readonly Item[]): OpcaoLista[] =>
  itens.map(opcao).sort((um, outro) => um.label.localeCompare(outro.label, 'pt-BR'));

/** Which fund gets a donation made in the declaration. Its number and its name follow from what is chosen. */
@Component({
  selector: 'fundo-doacao',
  imports: [CampoComponent, CpfCnpjComponent],
  template: `
    <zefo-campo
      tipo="list-select"
      nomeCampo="tipoFundo"
      label="Tipo de fundo"
      [lista]="tipos()"
      (alterado)="seguir('siglaUF', 'nomeMunicipio')"
    />
    @if (estados()[tipoFundo]; as estados) {
      <zefo-campo
        tipo="list-select"
        nomeCampo="siglaUF"
        label="UF"
        [class.half]="tipoFundo === 'MUNICIPAL'"
        [lista]="estados"
        (alterado)="seguir('nomeMunicipio')"
      />
    }
    @if (tipoFundo === 'MUNICIPAL') {
      <zefo-campo
        tipo="list-select"
        nomeCampo="nomeMunicipio"
        label="Município"
        class="half"
        [lista]="municipios()[form.value.siglaUF] ?? []"
        (alterado)="seguir()"
      />
    }
    <cpf-cnpj
      nomeCampo="cnpjBeneficiario"
      label="CNPJ"
      class="third"
      readonly
      [camposRelacionados]="['nomeBeneficiario', 'nomeRecuperadoBase', 'cnpjInexistente']"
      [sucesso]="semNome"
      (dadoObtido)="aoEncontrarFundo()"
    />
    <zefo-campo nomeCampo="nomeBeneficiario" label="Nome" class="two-thirds" readonly />
  `,
  // Its fields stand in the grid of the page.
  host: { class: 'fields', '[style.display]': "'contents'" },
})
export class FundoDoacaoComponent {
  /** Whose funds: those of children and adolescents, or those of the elderly. */
  readonly estatuto = input.required<'eca' | 'idoso'>();

  private readonly formService = inject(ZefoFormService);
  private readonly dominios = inject(DominioRestService);
  protected readonly form = this.formService.form;

  private readonly tabelaTipos = this.tabela<ItemDominio[]>('tipos-doacoes');
  private readonly fundos = this.tabela<FundosDoacao>('uf-municipios');
  protected readonly tipos = computed(() => (this.tabelaTipos() ?? []).map(opcao));
  /** The states that have such a fund; a national one is nobody's. */
  protected readonly estados = computed<Record<string, OpcaoLista[] | undefined>>(() => {
    const estados = this.fundos()?.estados ?? [];
    return {
      ESTADUAL: emOrdem(estados.filter(({ cnpj }) => cnpj)),
      MUNICIPAL: emOrdem(estados.filter(({ municipios }) => municipios)),
    };
  });
  protected readonly municipios = computed<Record<string, OpcaoLista[] | undefined>>(() =>
    Object.fromEntries((this.fundos()?.estados ?? []).map(({ codigo, municipios = [] }) => [codigo, emOrdem(municipios)])),
  );

  constructor() {
    effect(() => {
      if (this.fundos()) {
        // The kind of fund may have been chosen before the page opened, which fills the form once its fields stand there.
        queueMicrotask(() => this.tipoFundo && !this.form.value.cnpjBeneficiario && this.seguir());
      }
    });
  }

  protected get tipoFundo(): string {
    return this.form.value.tipoFundo;
  }

  protected seguir(...vazios: string[]): void {
    vazios.forEach((nome) => this.form.controls[nome].setValue(''));
    // State and town may come back with the answer, and the fund is theirs.
    queueMicrotask(() => {
      const cnpj = this.form.controls['cnpjBeneficiario'] as ControleCampo;
      cnpj.setValue(valorEmOrdem(this.cnpj ?? '', cnpj.jsonSchemaProperty));
      this.formService.itemComponents.get('cnpjBeneficiario')?.consultar();
    });
  }

  /** What stands against its number shows at once. */
  protected aoEncontrarFundo(): void {
    this.formService.itemComponents.get('cnpjBeneficiario')?.marcarComoAcessado();
  }

  private get cnpj(): string | undefined {
    const { tipoFundo, siglaUF, nomeMunicipio } = this.form.value;
    const fundos = this.fundos();
    const estado = fundos?.estados.find(({ codigo }) => codigo === siglaUF);
    const municipio = estado?.municipios?.find(({ codigo }) => codigo === nomeMunicipio);
    return { NACIONAL: fundos, ESTADUAL: estado, MUNICIPAL: municipio }[tipoFundo as string]?.cnpj;
  }

  /** The table vouches for the fund: it can be given to without its name. */
  protected readonly semNome: ComplementoConsulta = (consulta) =>
    consulta?.pipe(
      map((achada) => ({ ...achada, nome: achada['nome'] || NOME_NAO_ENCONTRADO })),
      catchError((falha) => of({ nome: NOME_NAO_ENCONTRADO, ...(naoExiste(falha) && { cnpjInexistente: true }) })),
    );

  private tabela<T>(nome: 'tipos-doacoes' | 'uf-municipios') {
    return computed(() => this.dominios.obter<T>(`${nome}-${this.estatuto()}`));
  }
}
