/*
 * Checks what the payment page tells the user when a change of code takes away an amount typed
 * into the form. A stored record is opened, a new `parcelaNaoDedutivel` is typed over the old one,
 * the code is changed once or there and back, and the record is saved. The quick alerts sent on
 * the way are then compared with the expected ones.
 */
import { TestBed } from '@angular/core/testing';

import { CampoComponent } from '@components/campo/campo.component';
import { Registro } from '@services/declaracao/declaracao';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { PagamentoPage } from './pagamento.page';

const previdencia: Registro = {
  tipo: 'Pagamento',
  id: 'x',
  codigo: '36',
  despesaRealizadaCom: 'T',
  cpfCnpjBeneficiario: '11.444.777/0001-61',
  nomeBeneficiario: 'FUNDACAO',
  isValidFapi: true,
  valorPago: '6.000,00',
  parcelaNaoDedutivel: '1.500,00',
};

it.each([
  ['under another code', ['38'], 'R$ 2.500,00 saíram do registro'],
  ['where the other code was only looked at', ['38', '36'], undefined],
])('names the amount just typed that a payment loses %s', async (_, codigos, aviso) => {
  const { declaracao } = prepararCenario({ item: previdencia, viewCtrl: { component: 'PagamentosPage' } });
  Object.assign(declaracao.declaracaoCorrente!, { exercicio: 2023, pagamentos: [previdencia] });
  const avisar = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirAlertaRapido').mockReturnValue(undefined as never);
  const fixture = TestBed.createComponent(PagamentoPage);
  fixture.detectChanges(false);
  const pagina = fixture.componentInstance;
  // Typed before any code is chosen, so the alert has to name this 2.500,00 and not the 1.500,00
  // of the record.
  pagina.preencherFormulario({ parcelaNaoDedutivel: '2.500,00' });
  for (const codigo of codigos) {
    await (pagina.campoComponent('codigo') as CampoComponent).escolher(codigo);
    fixture.detectChanges(false);
  }
  await pagina.adicionarItem();
  expect(declaracao.gravadas).toHaveLength(1);
  // The whole list is compared: a second alert would fail the first case, and any alert the
  // second.
  expect(avisar.mock.calls.map(([texto]) => texto)).toEqual(aviso ? [expect.stringContaining(aviso)] : []);
});
