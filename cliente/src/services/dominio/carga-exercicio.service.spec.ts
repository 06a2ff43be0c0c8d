import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { CargaExercicio } from './carga-exercicio.service';
import { DominioRestService } from './dominio-rest.service';
import { TabelasEnderecos } from './tabelas-enderecos.service';

describe('what an exercise needs', () => {
  let rede: HttpTestingController;
  let carga: CargaExercicio;
  let preparar: ReturnType<typeof vi.fn>;

  beforeEach(() => {
    preparar = vi.fn(async () => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), { provide: VigiloValidator, useValue: { preparar } }],
    });
    rede = TestBed.inject(HttpTestingController);
    carga = TestBed.inject(CargaExercicio);
  });

  /** Answers every request with its own address, those that match with an error; gives how many there were. */
  function responder(recusado?: RegExp): string[] {
    return rede
      .match(() => true)
      .map((pedido) => {
        const { url } = pedido.request;
        if (recusado?.test(url)) {
          pedido.flush('fora', { status: 500, statusText: 'x' });
        } else {
          pedido.flush(JSON.stringify({ texto: url }));
        }
        return url.replace(/^sistema\//, '');
      });
  }

  const emVigor = () => {
    const bancos = TestBed.inject(DominioRestService).obter<{ texto: string }>('bancos');
    return [TestBed.inject(TradutorMensagensService).obterTexto('texto'), bancos?.texto];
  };
  const de = (exercicio: number) => [`sistema/mensagens/${exercicio}`, `sistema/dominios/bancos/${exercicio}`];

  async function abrir(exercicio: number, recusado?: RegExp): Promise<string[]> {
    const fim = firstValueFrom(carga.carregar(exercicio));
    const pedidos = responder(recusado);
    responder();
    await fim;
    return pedidos;
  }

  it.each([
    [2019, 13, 'uf-municipios-eca'],
    [2021, 16, 'uf-municipios-idoso'],
    [2025, 17, 'grupo-bens'],
  ])('comes ahead, leaving a press room on the line, and is asked for once: %i', async (exercicio, quantas, ultima) => {
    carga.adiantar(exercicio);
    const adiantados: string[] = [];
    for (let juntos = responder(); juntos.length > 0; juntos = responder()) {
      expect(juntos.length).toBeLessThan(6);
      adiantados.push(...juntos);
    }
    expect(adiantados.filter((url) => url.startsWith('dominios/'))).toHaveLength(quantas);
    expect(adiantados).toEqual(
      expect.arrayContaining([`dominios/${ultima}/${exercicio}`, `mensagens/${exercicio}`, `processamento/datas/${exercicio}`]),
    );
    expect(await abrir(exercicio)).toEqual([]);
    expect(emVigor()).toEqual(de(exercicio));
  });

  it('has its texts asked for once more where rules were corrected', async () => {
    await abrir(2023);
    Object.assign(TestBed.inject(VigiloValidator), { superadas: true });
    carga.adiantar(2023);
    await vi.waitFor(() => expect(responder()).toContain('mensagens/2023'));
  });

  it('takes the place of what was there as a whole, or not at all', async () => {
    await abrir(2023);
    expect(emVigor()).toEqual(de(2023));
    await abrir(2020, /mensagens|tipos-pagamento/);
    expect(emVigor()).toEqual(de(2020));

    const recusada = expect(firstValueFrom(carga.carregar(2021))).rejects.toThrow(
      /^Não foi possível obter os textos e as tabelas de 2021/,
    );
    responder(/tipos-pagamento/);
    responder(/tipos-pagamento/);
    await recusada;
    expect(emVigor()).toEqual(de(2020));
    expect(await abrir(2021)).toEqual(['dominios/tipos-pagamento/2021']);

    preparar.mockRejectedValueOnce(new Error('regras'));
    const semRegras = expect(firstValueFrom(carga.carregar(2022))).rejects.toThrow('regras');
    responder();
    await semRegras;
    expect(emVigor()).toEqual(de(2021));
  });

  it('opens without the tables of addresses, which come when they come, or when somebody wants to choose', async () => {
    const dominios = TestBed.inject(DominioRestService);
    const enderecos = TestBed.inject(TabelasEnderecos);
    const aberta = firstValueFrom(carga.carregar(2022));
    const atrasados = rede.match(({ url }) => url.includes('endereco/'));
    responder();
    await aberta;
    expect(atrasados.map(({ request }) => request.url)).toEqual([
      'sistema/endereco/paises/2022',
      'sistema/endereco/representacoes',
      'sistema/endereco/tipos-logradouro',
    ]);
    expect(dominios.obter('paises')).toBeUndefined();
    const [paises, ...outras] = atrasados;
    outras.forEach((pedido) => pedido.flush('fora', { status: 503, statusText: 'x' }));
    paises.flush('["Brasil"]');
    expect(await enderecos.buscar('paises')).toBe(true);
    // Two tries, and two more when somebody asks.
    responder(/./);
    const recusada = enderecos.buscar('representacoes');
    responder(/./);
    responder(/./);
    expect(await recusada).toBe(false);
    const chegada = enderecos.buscar('representacoes');
    responder();
    expect(await chegada).toBe(true);
    expect(dominios.obter('paises')).toEqual(['Brasil']);
  });
});
