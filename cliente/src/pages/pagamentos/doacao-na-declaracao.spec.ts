import { TestBed } from '@angular/core/testing';

import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { DoacaoNaDeclaracaoPage } from './doacao-na-declaracao.page';

it('is saved once its notice has gone, whatever closed that', async () => {
  const item = {
    ...{ id: 'd', tipo: 'DoacaoECA', codigo: '91', tipoFundo: 'NACIONAL', valorPago: '50,00' },
    ...{ cnpjBeneficiario: '32.100.200/0001-02', nomeBeneficiario: 'FUNDO NACIONAL' },
  };
  const { declaracao } = prepararCenario({ item, viewCtrl: { component: 'PagamentosPage' } });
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
  let fechar!: (botao?: string) => void;
  aviso.mockReturnValue({ conteudo: { mensagem: '' }, onDescartado: new Promise((resolver) => (fechar = resolver)) });
  const fixture = TestBed.createComponent(DoacaoNaDeclaracaoPage);
  fixture.detectChanges(false);
  const salvamento = fixture.componentInstance.adicionarItem();
  await vi.waitFor(() => expect(aviso).toHaveBeenCalledTimes(1));
  expect(declaracao.gravadas).toHaveLength(0);
  fechar();
  await salvamento;
  expect(declaracao.gravadas).toHaveLength(1);
});
