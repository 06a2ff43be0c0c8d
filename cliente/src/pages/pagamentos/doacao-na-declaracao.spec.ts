/*
 * Drives the page through its form, with the services of a prepared scenario behind it. The first
 * test keeps the notice open forever and expects the record to be stored all the same. The second
 * switches between statutes and kinds of fund, and checks that state and CNPJ follow the current
 * statute alone.
 */
import { TestBed } from '@angular/core/testing';

import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { CampoComponent } from '@components/campo/campo.component';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { tabelasDo } from '../../../testes/servidor';
import { DoacaoNaDeclaracaoPage } from './doacao-na-declaracao.page';

it('is saved before its notice is read: whoever does has pressed "Salvar"', async () => {
  const item = {
    ...{ id: 'd', tipo: 'DoacaoECA', codigo: '91', tipoFundo: 'NACIONAL', valorPago: '50,00' },
    ...{ cnpjBeneficiario: '32.100.200/0001-02', nomeBeneficiario: 'FUNDO NACIONAL' },
  };
  const { declaracao } = prepararCenario({ item, viewCtrl: { component: 'PagamentosPage' } });
  // The 300,00 available and the 3% of a tax due of 10.000,00, again 300,00, both leave room for
  // the 50,00 of the item.
  Object.assign(declaracao.declaracaoCorrente!, {
    opcaoTributacao: 'C',
    pagamentos: [item],
    resumo: {
      completa: {
        deducoes: { valorTotalDisponivelECA: '300,00' },
        calculoImposto: { impostoDevido: { impostoDevido: '10.000,00' } },
      },
    },
  });
  const aviso = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirCaixaMensagem');
  // This promise does not settle, so a save that waited for the notice would leave gravadas empty.
  aviso.mockReturnValue({ conteudo: { mensagem: '' }, onDescartado: new Promise(() => undefined) });
  const fixture = TestBed.createComponent(DoacaoNaDeclaracaoPage);
  fixture.detectChanges(false);
  // Not awaited, since aposSalvar cannot finish while the notice stays open.
  void fixture.componentInstance.adicionarItem();
  await vi.waitFor(() => expect(aviso).toHaveBeenCalledTimes(1));
  expect(declaracao.gravadas).toHaveLength(1);
});

it('goes to a fund of the statute that is chosen: a kind of fund brings back nothing of the other one', async () => {
  const { declaracao } = prepararCenario({ viewCtrl: { component: 'PagamentosPage' } });
  Object.assign(declaracao.declaracaoCorrente!, { exercicio: 2023 });
  TestBed.inject(DominioRestService).usar(tabelasDo(2023));
  const fixture = TestBed.createComponent(DoacaoNaDeclaracaoPage);
  const pagina = fixture.componentInstance;
  vi.spyOn(pagina as unknown as { possuiValor: () => boolean }, 'possuiValor').mockReturnValue(true);
  vi.spyOn(pagina.notificacaoService, 'perguntar').mockResolvedValue(true);
  fixture.detectChanges(false);
  const escolher = async (nome: string, valor: string) => {
    await (pagina.campoComponent(nome) as CampoComponent).escolher(valor);
    fixture.detectChanges(false);
    // The fund picker sets the CNPJ in a microtask, which has to run before the form is read.
    await Promise.resolve();
    const { siglaUF, cnpjBeneficiario } = pagina.form.value;
    return [siglaUF, cnpjBeneficiario];
  };
  await escolher('codigo', '92');
  await escolher('tipoFundo', 'ESTADUAL');
  const doIdoso = await escolher('siglaUF', 'MG');
  // Leaving ESTADUAL here gives the form an MG to remember, which the change to '91' must then
  // forget.
  await escolher('tipoFundo', 'NACIONAL');
  await escolher('codigo', '91');
  expect([doIdoso, await escolher('tipoFundo', 'ESTADUAL')]).toEqual([
    ['MG', '41.100.200/0001-01'],
    ['', ''],
  ]);
  // The same state leads to another number, now taken from the table of the other statute.
  expect(await escolher('siglaUF', 'MG')).toEqual(['MG', '33.100.200/0001-75']);
});
