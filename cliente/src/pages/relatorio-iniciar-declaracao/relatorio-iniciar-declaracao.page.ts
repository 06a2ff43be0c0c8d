import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton, IonContent } from '@ionic/angular';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { RodapeComponent } from '@components/rodape/rodape.component';
import { SafePipe } from '@pipes/safe.pipe';
import { AcaoFactory } from '@services/acoes/acao-factory';
import { isPortalIvex, isPortalWeb } from '@services/ambiente/portal';
import { telaCelular } from '@services/ambiente/tela-celular';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { TipoAcao } from '@services/declaracao/tipo-acao';
import { MensagensProcessamento, textoDaSecao } from '@services/dominio/processamento';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';

/** Where the taxpayer chooses what his new declaration begins with. */
@Component({
  selector: 'relatorio-iniciar-declaracao',
  imports: [CabecalhoComponent, IonButton, IonContent, RodapeComponent, SafePipe],
  templateUrl: './relatorio-iniciar-declaracao.page.html',
  styles: `
    .opcoes {
      max-width: 900px;
      margin: auto;
    }
    .voltar {
      justify-self: end;
    }
  `,
})
export class RelatorioIniciarDeclaracaoPage implements CicloPagina {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly acoes = inject(AcaoFactory);
  private readonly pilha = inject(Pilha);
  private readonly declaracaoExtrato = inject(ParametrosPagina).get<DeclaracaoExtrato>('declaracaoExtrato')!;
  private readonly mensagens = toSignal(inject(ProcessamentoSemExercicioRestService).obter<MensagensProcessamento>('mensagens'));
  protected readonly celular = telaCelular();
  protected readonly noPortal = isPortalIvex() || isPortalWeb();

  podeEntrar(): boolean {
    const permitida = this.autenticacao.tokenSessao?.permissions.includes(PermissaoSessao.LISTAR_DECLARACOES);
    return Boolean(permitida && this.declaracaoExtrato);
  }

  texto(secao: string): string {
    return textoDaSecao(this.mensagens()?.['iniciar-declaracao'], secao)?.trim() || 'Mensagem não cadastrada';
  }

  iniciarEmBranco(): void {
    void this.executar(TipoAcao.INICIAR_ZERADA);
  }

  voltar(): void {
    void this.pilha.pop();
  }

  private async executar(codigo: TipoAcao): Promise<void> {
    const acao = await this.acoes.get(codigo);
    acao!.validarPermissoes(this.autenticacao.tokenSessao!, this.declaracaoExtrato);
  }
}
