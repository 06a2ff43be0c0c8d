import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';

import { corpoJson } from '@services/rest/erro-rest';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { CnpjRestService } from './cnpj-rest.service';
import { CPF_NAO_ENCONTRADO, CpfRestService } from './cpf-rest.service';
import { EnderecoRestService } from './endereco-rest.service';

describe('registry look-ups', () => {
  let rede: HttpTestingController;

  beforeEach(() => {
    const tradutor = { obterTexto: (chave: string) => `texto de ${chave}` };
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), { provide: TradutorMensagensService, useValue: tradutor }],
    });
    rede = TestBed.inject(HttpTestingController);
  });

  function recusar(consulta: Observable<unknown>, url: string, status: number, corpo = ''): Error & { mensagem?: string } {
    let falha: unknown;
    consulta.subscribe({ error: (erro) => (falha = erro) });
    const pedido = rede.expectOne(url);
    if (status) {
      pedido.flush(corpo, { status, statusText: 'x' });
    } else {
      pedido.error(new ProgressEvent('error'));
    }
    return falha as Error;
  }

  it('tells an unknown CPF or CNPJ from a registry that does not answer', () => {
    const cpfs = TestBed.inject(CpfRestService);
    const desconhecido = recusar(cpfs.obterCpf('1'), 'api/cpfs/1', 404, '{"mia":true}');
    expect(desconhecido.mensagem).toBe(CPF_NAO_ENCONTRADO);
    expect(corpoJson(desconhecido)).toEqual({ mia: true });
    expect(recusar(cpfs.obterCpf('1'), 'api/cpfs/1', 0).mensagem).toMatch(/^GE01 – /);
    expect(recusar(cpfs.obterCpf('1'), 'api/cpfs/1', 200, '{}').mensagem).toMatch(/^GE01 – /);
    const cnpjs = TestBed.inject(CnpjRestService);
    expect(recusar(cnpjs.obterCnpj('2'), 'api/cnpjs/2', 404).mensagem).toBe('CNPJ não encontrado.');
    expect(recusar(cnpjs.verificarCnpjFapi('2'), 'api/cnpjs/2/fapi', 500).mensagem).toMatch(/^Não foi possível conferir/);
    expect(recusar(cnpjs.obterCnpj('2'), 'api/cnpjs/2', 503).mensagem).toMatch(/^GE03 – /);
  });

  it('explains a failed postcode by whose address it is', () => {
    const enderecos = TestBed.inject(EnderecoRestService);
    const url = 'sistema/endereco/ceps/70040010';
    for (const semConsulta of [0, 500, 503]) {
      expect(recusar(enderecos.obterLogradouroPorCep('70040-010', {}), url, semConsulta).message).toBe(
        'texto de bemImovel.cep.erroServicoFora',
      );
    }
    expect(recusar(enderecos.obterLogradouroPorCep('70040-010'), url, 404).message).toBe(
      'texto de identificacao.enderecoBrasil.cep.erroConsulta',
    );
  });
});
