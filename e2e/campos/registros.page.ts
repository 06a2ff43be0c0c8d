/*
 * Runs a list of records with its record pages on a stack of its own, under the real rules. The
 * constructor sets up rules and session; after the view is ready the declaration is fetched with
 * that session, and only then does the list become the root. Two functions on `window` let a test
 * confirm a record or open the page of pending issues, both working on the same current
 * declaration.
 */
import { AfterViewInit, Component, inject, viewChild } from '@angular/core';
import { IonHeader, IonTitle, IonToolbar } from '@ionic/angular';
import { peopleOutline } from 'ionicons/icons';

import { ListaComponent } from '@components/lista/lista.component';
import { PilhaComponent } from '@components/pilha/pilha.component';
import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { provideLista } from '@services/formulario/ficha.providers';
import { ListaBasePage } from '@services/formulario/lista-base.page';
import { configDaEntrada, PaginaMenu } from '@services/formulario/pagina-menu';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { schemaValidator, validate } from '../../validacao/validate';
import { DependentePage } from './dependente.page';

@Component({
  selector: 'teste-familiares',
  imports: [ListaComponent],
  providers: [provideLista('terceiros')],
  template: `<zefo-lista [pagina]="this" />`,
  host: { class: 'ion-page' },
})
class FamiliaresPage extends ListaBasePage {
  /**
   * Without a `codigo` the first line is that empty value itself, and not a text such as 'Código
   * undefined'.
   */
  descreverItem({ nome, cpf, tipo, codigo }: Registro) {
    return {
      icone: peopleOutline,
      titulo: String(tipo),
      linhas: [codigo && `Código ${codigo}`, `${cpf} - ${nome}`],
      valores: [{ valor: 'R$ 18.250,00' }],
    };
  }
}

/**
 * Both kinds of record open the same page. The `atalho` of an icon has to be a key of `tipos`, and
 * `codigoAtalho` goes with it, such as '21' for a child.
 */
const menu: PaginaMenu = {
  name: 'terceiros',
  title: 'Familiares',
  component: FamiliaresPage,
  text: 'familiar',
  params: {
    iconesDescricao: 'Familiares mais comuns',
    tipos: {
      Dependente: { title: 'Dependente', page: DependentePage },
      Alimentando: { title: 'Alimentando', page: DependentePage },
    },
    icones: [
      { nome: 'bebe', label: 'Filho(a) até 21 anos', atalho: 'Dependente', codigoAtalho: '21' },
      { nome: 'fem', label: 'Cônjuge Companheira(o)', atalho: 'Dependente', codigoAtalho: '11' },
      { nome: 'masc', label: 'Filho(a) universitário(a)', atalho: 'Dependente', codigoAtalho: '22' },
      { nome: 'idoso', label: 'Pais, avós e bisavós', atalho: 'Dependente', codigoAtalho: '31' },
    ],
  },
};

/** A list of records with its pages, under the real rules and above a declaration that forgets everything on reload. */
@Component({
  selector: 'teste-registros',
  imports: [IonHeader, IonTitle, IonToolbar, PilhaComponent],
  template: `
    <ion-header>
      <ion-toolbar><ion-title role="heading" aria-level="1">Familiares</ion-title></ion-toolbar>
    </ion-header>
    <zefo-pilha style="position: relative; flex: 1" />
  `,
  host: { class: 'ion-page' },
})
export class RegistrosPage implements AfterViewInit {
  private readonly pilha = viewChild.required(PilhaComponent);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly sessao = inject(AutenticacaoStorage);

  constructor() {
    const notificacao = inject(NotificacaoService);
    const validador = inject(ValidadorDeclaracaoService);
    Object.assign(inject(VigiloValidator).config, { schemaValidator, validationFn: validate });
    // Shaped like a JWT, of which only the middle part has content here. It has to be set before
    // `ngAfterViewInit` reads the session, and its year matches the declaration kept in memory.
    this.sessao.setToken(`x.${btoa(JSON.stringify({ sub: '52998224725', exercicio: 2022 }))}.x`);
    Object.assign(window, {
      salvar: () => {
        // As the press on the button does.
        (document.activeElement as HTMLElement).blur();
        // The `blur` above comes first, so a field that passes on its text when left has done so
        // before the confirmation is sent.
        notificacao.eventoItemClicouConfirmacao.next();
      },
      pendencias: () => {
        const declaracao = this.declaracaoService.declaracaoCorrente!;
        // Emptying the name of the second record gives the validation something to report. The
        // declaration must have been loaded by then and hold at least two such records.
        declaracao.terceiros![1].nome = '';
        validador.validar(declaracao);
        return this.pilha().pilha.setRoot('PendenciasPage', { pages: [menu] });
      },
    });
  }

  ngAfterViewInit(): void {
    // The list waits for the answer, because it has no records to show before the declaration is
    // there.
    this.declaracaoService
      .obterDeclaracao(this.sessao.getTokenSessao())
      .subscribe(() => void this.pilha().pilha.setRoot(FamiliaresPage, { ...configDaEntrada(menu, [menu]) }));
  }
}
