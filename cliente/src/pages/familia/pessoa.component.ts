import { Component, inject } from '@angular/core';
import { forkJoin, map, tap } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { ComplementoConsulta, CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { CpfRestService } from '@services/dominio/cpf-rest.service';
import { ZefoFormService } from '@services/formulario/zefo-form.service';

/** Who a family member is. The registry gives the name and vouches for the birth date. */
@Component({
  selector: 'familiar-pessoa',
  imports: [CampoComponent, CpfCnpjComponent],
  template: `
    <cpf-cnpj nomeCampo="cpf" label="CPF" class="third" [camposRelacionados]="doCpf" [sucesso]="conferir" />
    <zefo-campo nomeCampo="nome" label="Nome" class="two-thirds" />
    <zefo-campo
      tipo="dataNascimento"
      nomeCampo="dataNascimento"
      label="Data de Nascimento"
      class="third"
      [camposRelacionados]="['dataNascimentoDigitadaHash']"
    />
  `,
  // Its fields stand in the grid of the page.
  host: { class: 'fields', '[style.display]': "'contents'" },
})
export class PessoaComponent {
  private readonly formService = inject(ZefoFormService);
  private readonly cpfs = inject(CpfRestService);

  protected readonly campos = this.formService.form.controls;
  protected readonly doCpf = [
    'nome',
    'nomeRecuperadoBase',
    'hashDataNascimento',
    'situacaoCadastral',
    'anoObito',
    'isMia',
    'isValidTrasnmitido',
  ].filter((nome) => this.campos[nome]);

  /** The birth date must be that of the person found, and who has delivered a declaration depends on nobody. */
  protected readonly conferir: ComplementoConsulta = (consulta, cpf) => {
    const { dataNascimento, dataNascimentoDigitadaHash, isValidTrasnmitido } = this.campos;
    const pessoa = consulta?.pipe(
      tap(() => {
        const campo = this.formService.itemComponents.get('dataNascimento');
        // Somebody who is still typing there asks by leaving it.
        const digitando = dataNascimento?.dirty && campo?.elemento.contains(document.activeElement);
        if (dataNascimento?.value && !dataNascimentoDigitadaHash.value && !digitando) {
          campo?.consultar();
        }
      }),
    );
    if (!pessoa || !isValidTrasnmitido) {
      return pessoa;
    }
    const entrega = this.cpfs.obterCpfDeclaracaoTransmitida(cpf, this.formService.declaracaoCorrente!.exercicio);
    return forkJoin([pessoa, entrega]).pipe(map(([dados, { transmitida }]) => ({ ...dados, isValidTrasnmitido: transmitida })));
  };
}
