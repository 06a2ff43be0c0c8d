import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { from } from 'rxjs';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { CONFERIR_EXCEDENTE, conferirExcedente, encheuLimite, encheuMes } from '@services/declaracao/excesso-da-parcela';
import { MARCA } from '@services/declaracao/marca';
import { dinheiroDe, mesmaPessoa } from '@services/declaracao/parcela-isenta';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { Teclado } from '@services/notificacao/teclado.service';
import { formatarDinheiro } from '@services/texto/dinheiro';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { corrigirParcela, estavaNoLimite, marcaDoMovido, mesmasParcelas, Movido, movidoDe } from './parcela-isenta';

/** From this exercise on people pay no pensions, of which alone a part is exempt. */
const SEM_PARCELA_DE_PESSOA = 2021;
const SEM_ISENTO = 'Quem recebe de uma pessoa física não tem parcela isenta:';
const O_QUE_PASSOU = 'O que passa do limite da parcela isenta fica em "Rendimentos recebidos". Confira se ainda está nele.';
const CONFERIR_TAMBEM_ESTE = conferirExcedente('"Rendimentos recebidos" neste registro, e os recebidos de pessoas jurídicas');

/**
 * The exempt part of an accumulated income: who can have one, and what passes its limit. That moves into the income once the taxpayer has
 * agreed, and back where the annual adjustment, which has a limit for each month, was only tried. After that nothing moves by itself: who
 * types another figure is told what the income holds.
 */
@Injectable()
export class ParcelaIsentaRra {
  private readonly formService = inject(ZefoFormService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly teclado = inject(Teclado);
  private readonly destruicao = inject(DestroyRef);
  private readonly valores = inject(VigiloValidator).valoresDo(this.declaracao.exercicio);
  private readonly textoLimite = textoInformativo('rendimento-rra', 'limite-parcela-isenta');

  /** The payer can't grant one. */
  readonly semParcela = signal(false);
  private conferencia?: Promise<Registro | false>;
  private movido?: Movido;
  /** It was stored so. */
  private movidoAntes?: Movido;
  /** The amounts are again what the taxpayer had typed. */
  private devolvido = false;
  /** That an exempt part has gone with its payer. */
  private semIsento = '';

  private get declaracao(): Declaracao {
    return this.formService.declaracaoCorrente!;
  }

  private get form() {
    return this.formService.form;
  }

  iniciar(): void {
    const { registro } = this.formService;
    this.movido = this.movidoAntes = movidoDe(registro);
    // An exempt part that was stored stays until the payer changes.
    this.semParcela.set(this.pagadoPorPessoa && !dinheiroDe(registro, 'parcelaIsenta').gt(0));
  }

  /** Only once the number is complete: a company's looks like a person's on the way. */
  conferirPagador(): void {
    const { cpfCnpjFontePagadora, parcelaIsenta } = this.form.controls;
    if (!cpfCnpjFontePagadora.dirty) {
      return;
    }
    this.semParcela.set(this.pagadoPorPessoa);
    if (parcelaIsenta) {
      const antes = dinheiroDe(this.form.value, 'parcelaIsenta');
      this.formService.memoria.admitir(parcelaIsenta, () => !this.semParcela(), '0,00');
      if (!this.semParcela()) {
        this.semIsento = '';
      } else if (antes.gt(0)) {
        this.semIsento = `${SEM_ISENTO} os R$ ${formatarDinheiro(antes)} informados nela saíram deste rendimento.`;
        this.notificacao.exibirAlertaRapido(this.semIsento, { botao: 'OK', fecharAoMudarPagina: true });
      }
    }
  }

  /**
   * The other taxation may only be tried: its limit of a month is none where the income is taxed at its source. Both options share these
   * amounts, and what somebody puts right under one of them stays: they change once the form has left the former answer behind.
   */
  aoTrocarOpcao(): void {
    queueMicrotask(() => this.trocarValores());
  }

  /** Each person and month has a limit of its own: what had passed another one comes back, and meets this one when it is saved. */
  aoTrocarLimite(): void {
    queueMicrotask(() => {
      const { antes, corrigido } = this.movido ?? {};
      const atuais = this.form.value;
      if (!antes || ![antes, corrigido!].some((valores) => mesmasParcelas(valores, atuais))) {
        return;
      }
      const agora = corrigirParcela(this.declaracao, { ...this.formService.registro, ...antes }, this.valores) ?? antes;
      if (!mesmasParcelas(agora, corrigido!)) {
        this.movido = undefined;
        if (!mesmasParcelas(antes, atuais)) {
          this.devolver(antes);
        }
      }
    });
  }

  private trocarValores(): void {
    const { antes, corrigido } = this.movido ?? {};
    if (!antes || !mesmasParcelas((this.exclusiva ? corrigido : antes)!, this.form.value)) {
      return;
    }
    if (this.exclusiva) {
      this.devolver(antes);
      return;
    }
    // The limit may have room by now.
    const agora = corrigirParcela(this.declaracao, { ...this.formService.registro, ...antes }, this.valores);
    if (agora) {
      this.movido = mesmasParcelas(agora, corrigido!) ? this.movido : { antes, corrigido: agora };
      this.formService.preencher(agora, true);
      this.devolvido = false;
    }
  }

  private devolver(antes: Registro): void {
    this.formService.preencher(antes, true);
    this.devolvido = true;
    const texto = `Os valores voltam ao que você tinha informado: R$ ${antes['valor']}, e parcela isenta de R$ ${antes['parcelaIsenta']}.`;
    this.notificacao.exibirAlertaRapido(texto, { botao: 'OK', fecharAoMudarPagina: true });
  }

  aoDeixar(): void {
    from(this.teclado.livre())
      .pipe(takeUntilDestroyed(this.destruicao))
      .subscribe(async () => {
        await this.conferirLimite();
        const texto = this.semMovido(this.form.value);
        if (texto) {
          this.notificacao.exibirAlertaRapido(texto, { botao: 'OK', fecharAoMudarPagina: true });
        }
      });
  }

  /**
   * Offers to tax what passes the limit: gives what has changed, or `false` where the taxpayer wants to look at it himself. Whoever presses
   * "Salvar" while it is being asked answers both.
   */
  conferirLimite(): Promise<Registro | false> {
    this.conferencia ??= this.oferecerCorrecao().finally(() => (this.conferencia = undefined));
    return this.conferencia;
  }

  /** For the record that is being saved: what had been moved in it, unless somebody has put that right by hand. */
  marca(rendimento: Registro): Registro {
    const marca = this.movido && !this.semMovido(rendimento) ? marcaDoMovido(this.movido) : '';
    return marca === (rendimento[MARCA] ?? '') ? {} : { [MARCA]: marca };
  }

  /** The record `antes` was saved with what the page shows, and `outros` follow: what to look at again is asked, or given for later. */
  async aposSalvar(antes: Registro | undefined, outros: readonly Registro[]): Promise<string> {
    const { declaracao, valores } = this;
    const { registro } = this.formService;
    const semMovido = this.semMovido(registro);
    const movidoAgora = this.movido && this.movido !== this.movidoAntes;
    const noLimite = antes && !this.devolvido && !movidoAgora && estavaNoLimite(declaracao, antes, valores);
    if (noLimite && antes['parcelaIsenta'] !== registro['parcelaIsenta']) {
      await this.notificacao.exibirMensagem(CONFERIR_TAMBEM_ESTE, 'Atenção!').onDescartado;
      return this.semIsento;
    }
    const deixouLimite = antes && (this.exclusiva || !mesmaPessoa(antes, registro)) ? [antes] : [];
    const deixouMes = antes && antes['mes'] !== registro['mes'] && encheuMes(declaracao, antes, valores);
    const liberou = [...deixouLimite, ...(this.exclusiva ? outros : [])].some((outro) =>
      encheuLimite(declaracao, outro, valores),
    );
    if (liberou || deixouMes) {
      // Taxed at its source, of another person or month, it leaves the limit to others.
      await this.notificacao.exibirMensagem(CONFERIR_EXCEDENTE, 'Atenção!').onDescartado;
    }
    // Who changes the payer alone presses "Salvar" next, and has read nothing.
    const baixou = noLimite && dinheiroDe(registro, 'valor').lt(dinheiroDe(antes, 'valor'));
    return this.semIsento || semMovido || (baixou ? O_QUE_PASSOU : '');
  }

  /** The amounts of another record under the other option. Its taxpayer has agreed before that what passes the limit is taxed. */
  valoresSob(opcaoTributacao: unknown, outro: Registro): Registro {
    const { antes, corrigido } = movidoDe(outro) ?? {};
    if (!antes || ![antes, corrigido!].some((valores) => mesmasParcelas(valores, outro))) {
      return {};
    }
    const agora = corrigirParcela(this.declaracao, { ...outro, ...antes, opcaoTributacao }, this.valores);
    return agora ? { ...agora, [MARCA]: marcaDoMovido({ antes, corrigido: agora }) } : antes;
  }

  /** One of the two amounts was changed afterwards: the income may have lost what had been moved there, or hold it for nothing. */
  semMovido({ valor, parcelaIsenta }: Registro): string {
    const { antes, corrigido } = this.movido ?? {};
    if (!antes || (corrigido!['valor'] === valor) === (corrigido!['parcelaIsenta'] === parcelaIsenta)) {
      return '';
    }
    const passou = dinheiroDe(antes, 'parcelaIsenta').minus(dinheiroDe(corrigido!, 'parcelaIsenta'));
    return `R$ ${formatarDinheiro(passou)} tinham passado da parcela isenta para "Rendimentos recebidos". Confira os dois valores.`;
  }

  private async oferecerCorrecao(): Promise<Registro | false> {
    const campo = this.formService.itemComponents.get('parcelaIsenta');
    const rendimento = this.formService.registro;
    const valor = rendimento['valor'] || '0,00';
    const antes = this.comoInformados({ valor, parcelaIsenta: rendimento['parcelaIsenta'] });
    const corrigido = campo?.alertValidacao && corrigirParcela(this.declaracao, { ...rendimento, ...antes }, this.valores);
    if (!corrigido) {
      return {};
    }
    campo!.alertValidacao = null;
    const texto = this.textoLimite() ?? 'MENSAGEM NÃO CADASTRADA';
    const soma = `"Rendimentos recebidos" passará de R$ ${valor} para R$ ${corrigido['valor']}.`;
    const perguntar = () =>
      this.notificacao.perguntar((sim, nao) =>
        AlertFactory.confirmacao('Aviso', `${texto}<br><br>${soma}`, sim, nao, 'Ok', 'Cancelar'),
      );
    // Who types the same exempt part once more has agreed already.
    if (corrigido['valor'] !== valor && !(await perguntar())) {
      return false;
    }
    this.movido = { antes, corrigido };
    this.devolvido = false;
    this.form.markAsDirty();
    // Who goes on with the record another time finds it marked.
    this.formService.preencher({ ...corrigido, [MARCA]: marcaDoMovido(this.movido) }, true);
    return corrigido;
  }

  /** The limit is applied to what the taxpayer has typed, not to what an earlier one has made of it. */
  private comoInformados(atuais: Registro): Registro {
    const { antes, corrigido } = this.movido ?? {};
    if (!antes || corrigido!['valor'] !== atuais['valor']) {
      return atuais;
    }
    return mesmasParcelas(corrigido!, atuais) ? antes : { ...atuais, valor: antes['valor'] };
  }

  private get exclusiva(): boolean {
    return this.form.value['opcaoTributacao'] === 'E';
  }

  private get pagadoPorPessoa(): boolean {
    const pagador = this.form.value['cpfCnpjFontePagadora'] as string;
    return this.declaracao.exercicio >= SEM_PARCELA_DE_PESSOA && /^\d{3}\.\d{3}\.\d{3}-\d{2}$/.test(pagador);
  }
}
