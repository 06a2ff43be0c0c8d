import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { EnderecoRestService } from '@services/dominio/endereco-rest.service';

import { DadosIdentificacao, DescricoesService } from './descricoes.service';

it('names occupation and address abroad as the answers come, also when one of them fails', () => {
  const tabelas: Record<string, unknown> = {
    'naturezas-ocupacao': [{ codigo: '11', descricao: 'Profissional liberal' }],
    'ocupacoes-principais': [{ codigo: '200', descricao: 'Saúde', subItens: [{ codigo: '225', descricao: 'Médico' }] }],
  };
  const paises = new Subject<object[]>();
  const identificacao = {
    naturezaOcupacao: '11',
    ocupacaoPrincipal: '225',
    exterior: true,
    enderecoExterior: { pais: '607', codExt: '001' },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: DeclaracaoService, useValue: { declaracaoCorrente: { exercicio: 2023, identificacao } } },
      { provide: DominioRestService, useValue: { obter: (tabela: string) => of(tabelas[tabela]) } },
      {
        provide: EnderecoRestService,
        useValue: { obterPaises: () => paises, obterRepresentacoes: () => throwError(() => new Error('500')) },
      },
    ],
  });
  let nomes: DadosIdentificacao = {};
  TestBed.inject(DescricoesService)
    .obterDadosIdentificacao()
    .subscribe((dados) => (nomes = dados));
  const ocupacao = { nomeNaturezaOcupacao: '11 - Profissional liberal', nomeOcupacaoPrincipal: '225 - Médico' };
  expect(nomes).toEqual({ ...ocupacao, nomePais: undefined, nomeCodExterior: undefined });
  paises.next([{ codigo: '607', descricao: 'Portugal' }]);
  expect(nomes).toMatchObject({ ...ocupacao, nomePais: '607 - Portugal' });
});
