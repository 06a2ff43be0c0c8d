import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { peopleOutline } from 'ionicons/icons';

import { prepararCenario } from '../../../testes/declaracao';
import { Registro } from '@services/declaracao/declaracao';
import { provideLista } from '@services/formulario/ficha.providers';
import { ListaBasePage } from '@services/formulario/lista-base.page';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { ListaComponent } from './lista.component';

@Component({
  selector: 'page-terceiros',
  imports: [ListaComponent],
  template: `<zefo-lista [pagina]="this" />`,
  providers: [provideLista('terceiros')],
})
class TerceirosPage extends ListaBasePage {
  descreverItem({ nome, cpf }: Registro) {
    return { icone: peopleOutline, titulo: String(nome), linhas: [String(cpf)], valores: [] };
  }
}

function abrir() {
  const params = { tipos: { Dependente: { title: 'Dependente', page: 'dependente' } } };
  const cenario = prepararCenario({ params });
  const dialogo = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirCaixaMensagem');
  const fixture = TestBed.createComponent(TerceirosPage);
  const tela: HTMLElement = fixture.nativeElement;
  const apertar = (seletor: string, indice = 0) => {
    tela.querySelectorAll<HTMLElement>(seletor)[indice].click();
    fixture.detectChanges();
  };
  fixture.detectChanges();
  return { ...cenario, params, dialogo, tela, apertar };
}

describe('list of records', () => {
  it('opens the page of a record, with the way back', async () => {
    const { tela, pilha, params } = abrir();
    tela.querySelectorAll<HTMLElement>('.abrir')[1].click();
    await vi.waitFor(() => expect(pilha.push).toHaveBeenCalled());
    expect(pilha.push.mock.lastCall).toMatchObject([
      'dependente',
      { indiceItem: 1, item: { id: 'b' }, params, isTelaCadastro: true, viewCtrl: { component: TerceirosPage } },
    ]);
  });

  it('deletes what was chosen, after asking, and ends the choice with the last record given up', () => {
    const { tela, apertar, dialogo } = abrir();
    const escolhidos = () => [...tela.querySelectorAll('.item-selected .what')].map((nome) => nome.textContent);
    apertar('.lead');
    apertar('.abrir', 1);
    expect(escolhidos()).toEqual(['Ana Souza', 'Bia Souza']);
    apertar('.tick');
    apertar('.deleting ion-fab-button');
    expect(dialogo.mock.lastCall![0]).toMatchObject({ title: 'Exclusão', message: 'Deseja excluir esse(s) terceiro(s)?' });
    expect(escolhidos()).toEqual(['Bia Souza']);
    apertar('.tick', 1);
    expect(tela.querySelector('.tick')).toBeNull();

    apertar('ion-fab-button.plain');
    apertar('.deleting ion-fab-button');
    expect([tela.querySelector('.tick'), dialogo.mock.calls.length]).toEqual([null, 1]);
  });
});
