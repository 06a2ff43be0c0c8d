/*
 * Checks how the codes in a declaration's identification become names. The declaration and the
 * tables are plain objects put in place of the two injected services, so the lookup runs on the
 * fixed codes below and its whole result is compared at once.
 */
import { TestBed } from '@angular/core/testing';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { DominioRestService } from '@services/dominio/dominio-rest.service';

import { DescricoesService } from './descricoes.service';

it('names occupation and address abroad, as far as the tables know them', () => {
  // `225` stands only among the `subItens` of `200`, so it is found only when sub-items are
  // searched too.
  const tabelas: Record<string, unknown> = {
    'naturezas-ocupacao': [{ codigo: '11', descricao: 'Profissional liberal' }],
    'ocupacoes-principais': [{ codigo: '200', descricao: 'Saúde', subItens: [{ codigo: '225', descricao: 'Médico' }] }],
    paises: [{ codigo: '607', descricao: 'Portugal' }],
  };
  const identificacao = {
    naturezaOcupacao: '11',
    ocupacaoPrincipal: '225',
    exterior: true,
    enderecoExterior: { pais: '607', codExt: '001' },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: DeclaracaoService, useValue: { declaracaoCorrente: { exercicio: 2023, identificacao } } },
      { provide: DominioRestService, useValue: { obter: (tabela: string) => tabelas[tabela] } },
    ],
  });
  // `representacoes` is not among the tables, so `obter` gives undefined and code `001` stays
  // without a name.
  expect(TestBed.inject(DescricoesService).obterDadosIdentificacao()).toEqual({
    nomeNaturezaOcupacao: '11 - Profissional liberal',
    nomeOcupacaoPrincipal: '225 - Médico',
    nomePais: '607 - Portugal',
    nomeCodExterior: undefined,
  });
});
