/*
 * Exercises delivery, printing, downloads and payment forms through the real services, with
 * doubles only at the edges: network, browser windows, downloads, secure storage and phone
 * plugins. Each test that needs the services calls `iniciar` first, which builds a fresh module
 * with a session and a declaration. It then starts an operation without awaiting it, catches the
 * request with `esperar`, answers it and only then awaits the result; awaiting earlier would hang.
 * The doubles are shared by the whole suite, so `iniciar` also empties them.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { lastValueFrom } from 'rxjs';

import { AppPreferencesPlugin } from '@nativo/app-preferences-plugin';
import { ArmazemSeguro } from '@nativo/armazem-seguro';
import { provideCascaSimulada } from '@nativo/casca-simulada';
import { FileOpenerPlugin } from '@nativo/file-opener-plugin';
import { FilePlugin } from '@nativo/file-plugin';
import { SharePlugin } from '@nativo/share-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { BrowserFileSaver } from '@services/dispositivo/browser-file-saver';
import { bytesParaBase64, textoParaBytes } from '@services/dispositivo/conteudo-arquivo';
import { TokenTransmissaoService } from '@services/dispositivo/token-transmissao.service';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { ArquivosLocaisService } from './arquivos-locais.service';
import { Declaracao } from './declaracao';
import { DarfsService } from './darfs.service';
import { DeclaracaoCorrenteService } from './declaracao-corrente.service';
import { DeclaracaoService } from './declaracao.service';
import { DocumentosDeclaracaoService } from './documentos-declaracao.service';
import { possuiRegistrosNaoSuportados } from './registros-suportados';
import { TransmissaoDeclaracaoService } from './transmissao-declaracao.service';

/**
 * Digits only, as in the token's `sub`. The declaration set up in `iniciar` has the same number
 * with punctuation, while the tests look proofs and files up by the digits.
 */
const CPF = '12345678909';
/**
 * The name expected for the file of the delivered 2023 declaration; other tests bend it into names
 * that only nearly match.
 */
const ARQUIVO = `${CPF}-ZEFO-A-2023-2022-ORIGI.DEC`;

describe('delivery and documents', () => {
  const janelas = { abrirJanelaNavegador: vi.fn(), abrirDocumento: vi.fn() };
  const downloads = { salvar: vi.fn(), baixar: vi.fn() };
  // What the app believes to be secure storage; tests read it directly to see what was kept.
  const cofre = new Map<string, unknown>();
  // A missing key gives null rather than undefined, and `void` drops the Map that `set` returns.
  const armazem = {
    get: async (chave: string) => cofre.get(chave) ?? null,
    set: async (chave: string, valor: unknown) => void cofre.set(chave, valor),
  };
  // The two folder names are recognisable, so an expected call shows which folder was written to.
  const arquivos = { listDir: vi.fn(), readFile: vi.fn(), writeFile: vi.fn(), dataDirectory: 'DATA/', cacheDirectory: 'CACHE/' };
  const visor = { open: vi.fn() };
  let rede: HttpTestingController;
  let corrente: DeclaracaoCorrenteService;

  // Has to run before a test injects anything, since TestBed can't be configured once a service
  // exists. `casca` names the simulated shell, empty for a browser, and `claims` adds to the token
  // or overrides it.
  function iniciar(casca = '', claims: object = {}): void {
    vi.resetAllMocks();
    // Comes after the reset, which would wipe it; without it `listDir` would give undefined
    // instead of a list.
    arquivos.listDir.mockResolvedValue([]);
    cofre.clear();
    sessionStorage.clear();
    // Set between the clearing, which would remove it, and the creation of the first service.
    sessionStorage.setItem('simular', casca);
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideCascaSimulada(),
        { provide: WindowOpennerService, useValue: janelas },
        { provide: BrowserFileSaver, useValue: downloads },
        { provide: ArmazemSeguro, useValue: armazem },
        { provide: FilePlugin, useValue: arquivos },
        { provide: FileOpenerPlugin, useValue: visor },
      ],
    });
    // Only the middle part of the token has content; "x" and "y" stand where header and signature
    // go.
    const token = btoa(JSON.stringify({ sub: CPF, exercicio: 2023, ...claims }));
    TestBed.inject(AutenticacaoStorage).setToken(`Bearer x.${token}.y`);
    corrente = TestBed.inject(DeclaracaoCorrenteService);
    rede = TestBed.inject(HttpTestingController);
    // `match` also takes these requests off the list, so no later `expectOne` meets them.
    rede.match(() => true); // what other services ask for when they are created
    // Put in place without a load, so a test that needs a version from the back end must load it
    // itself. `indicadorMalha` is what shows up as `transmitidaRestricaoMalha` in the delivery.
    corrente.declaracao = { cpf: '123.456.789-09', exercicio: 2023, tipo: 'O', indicadorMalha: true } as Declaracao;
  }

  /** The next request to an address that begins so; the client may be gathering credentials before it. */
  const esperar = (inicio: string): Promise<TestRequest> =>
    vi.waitFor(() => rede.expectOne(({ urlWithParams }) => urlWithParams.startsWith(inicio)));

  // Delivers once and gives back both what was sent and what came of it. The default answer is a
  // full success; one without `recibo` stands for no delivery.
  async function entregar(opcoes = {}, retorno: object = { recibo: '1', tokenTransmissao: 'prova', dec: 'IR' }) {
    // `lastValueFrom` subscribes at once, which sets the request going; its promise is awaited
    // only after the answer below.
    const entrega = lastValueFrom(TestBed.inject(TransmissaoDeclaracaoService).transmitir(2023, opcoes));
    const pedido = await esperar('transmissao/2023');
    // A string body reaches the client unparsed, so the parsing is tested as well.
    pedido.flush(JSON.stringify(retorno));
    return { corpo: pedido.request.body, retorno: await entrega };
  }

  it('delivers from a browser and keeps the proof, even when the session ended meanwhile', async () => {
    iniciar('', { nivelAcesso: 'codigo-acesso' });
    const entrega = lastValueFrom(TestBed.inject(TransmissaoDeclaracaoService).transmitir(2023));
    const pedido = await esperar('transmissao/2023');
    // The session must end between request and answer: the proof arrives when nobody is logged in
    // any more and has to be stored all the same.
    await TestBed.inject(AutenticacaoStorage).limpar();
    pedido.flush('{"recibo":"1","tokenTransmissao":"prova","dec":"IR"}');
    expect(await entrega).toMatchObject({ recibo: '1', tokenGravado: true });
    expect(pedido.request.body).toEqual({ transmitidaRestricaoMalha: true });
    // Read back through the service rather than from the vault, as a later print would do.
    expect(await TestBed.inject(AutenticacaoService).getTokenTransmissao(CPF, 2023)).toBe('prova');
    expect(downloads.salvar).toHaveBeenCalledWith({ nomeArquivo: ARQUIVO, conteudo: 'IR' });
  });

  it('delivers the version that was loaded last, with what was saved here since', async () => {
    iniciar();
    const declaracoes = TestBed.inject(DeclaracaoService);
    const versao = (nome: string) => ({ headers: { 'Versao-Declaracao': nome } });
    // The second argument skips validation; only the version in the answer's header matters here.
    const carga = lastValueFrom(declaracoes.obterDeclaracao(TestBed.inject(AutenticacaoService).tokenSessao, false));
    (await esperar('api/contribuintes')).flush(JSON.stringify(corrente.declaracao), versao('lida'));
    await carga;
    // A single record, not a list, so the service takes over the version in the answer to its own
    // write. The write goes out with "lida", its answer says "salva", and the delivery must carry
    // "salva".
    const gravacao = lastValueFrom(declaracoes.atualizarFichaDeclaracao({ nome: 'informacoesBancarias', conteudo: {} }, true));
    const registro = await esperar('api/contribuintes');
    registro.flush('{}', versao('salva'));
    await gravacao;
    const entrega = lastValueFrom(TestBed.inject(TransmissaoDeclaracaoService).transmitir(2023));
    const pedido = await esperar('transmissao/2023');
    pedido.flush('{"recibo":"1"}');
    await entrega;
    expect([registro, pedido].map(({ request }) => request.headers.get('Versao-Declaracao'))).toEqual(['lida', 'salva']);
  });

  it('delivers from a phone, says which, and calls it delivered when only the proof was refused', async () => {
    iniciar('android');
    // Both places that could hold the proof fail, the secure storage and the app's preferences.
    // The delivery itself has succeeded by then, so it must resolve with `tokenGravado` false
    // instead of rejecting.
    vi.spyOn(armazem, 'set').mockRejectedValue(new Error('cheio'));
    vi.spyOn(TestBed.inject(AppPreferencesPlugin), 'fetch').mockRejectedValue(new Error('sem preferências'));
    const { corpo, retorno } = await entregar();
    // "A" tells that the delivery came from Android; the uuid differs between runs, so only its
    // type is checked.
    expect(corpo).toMatchObject({ inDispositivo: 'A', idNuvem: '', uuid: expect.any(String) });
    expect(retorno).toMatchObject({ recibo: '1', tokenGravado: false });
  });

  it('only fetches the file when asked to, and keeps no proof of a delivery that was none', async () => {
    iniciar('', { nivelAcesso: 'codigo-acesso' });
    // Without the marker the body should hold nothing but the option that was passed in.
    delete corrente.declaracao!.indicadorMalha;
    const { corpo, retorno } = await entregar({ baixarDEC: true }, { dec: 'IR' });
    expect([corpo, retorno]).toEqual([{ baixarDEC: true }, { dec: 'IR' }]);
    // The answer had no `recibo`, so there is no delivery that a proof could belong to.
    expect(await TestBed.inject(AutenticacaoService).getTokenTransmissao(CPF, 2023)).toBeNull();
  });

  it('remembers what was sent until its proof is here, and forgets what was refused unless an earlier one may have worked', async () => {
    iniciar();
    const enviada = () => TestBed.inject(TokenTransmissaoService).foiEnviada(CPF, 2023);
    // Gives whether the delivery counts as sent while its request is open, and again after the
    // answer with that status.
    const enviar = async (status: number) => {
      // The `catch` is attached at the start because the statuses used here all reject; an
      // unhandled rejection would fail the run.
      const entrega = lastValueFrom(TestBed.inject(TransmissaoDeclaracaoService).transmitir(2023)).catch(() => undefined);
      const pedido = await esperar('transmissao/2023');
      // Has to be read before the flush, while the outcome is still unknown.
      const durante = enviada();
      pedido.flush('', { status, statusText: 'x' });
      await entrega;
      return [durante, enviada()];
    };
    // The steps build on each other, so their order counts. A 422 with nothing pending is a plain
    // refusal and is forgotten. A 504 leaves open whether the delivery worked, so it is
    // remembered. The 409 after it changes nothing, since the 504 may have been the one that
    // worked. Only the proof from the last delivery clears the mark.
    expect(await enviar(422)).toEqual([true, false]);
    expect(await enviar(504)).toEqual([true, true]);
    expect(await enviar(409)).toEqual([true, true]);
    await entregar();
    expect(enviada()).toBe(false);
  });

  // Answers the first request, the one for the link. Its promise settles only when the document
  // has been dealt with, so a test whose link is fetched must answer that second request before
  // awaiting it.
  async function imprimir(url: string) {
    const impressao = lastValueFrom(TestBed.inject(DocumentosDeclaracaoService).imprimir(CPF, 2023, 'recibo'));
    (await esperar(`/salvar-recuperar/arquivo/recibo/${CPF}/2023?tokenTransmissao=null&uuid=`)).flush(JSON.stringify({ url }));
    return impressao;
  }

  it('shows a document of the back end without an address that holds the session, and no longer than the session', async () => {
    iniciar();
    const fechar = vi.fn();
    // Opening a document returns the function that closes it again; the test watches when it is
    // called.
    janelas.abrirDocumento.mockReturnValue(fechar);
    const documento = new Blob(['%PDF']);
    const impressao = imprimir('/zefoonline/doc/1');
    // The app fetches the document itself, with the session's token in this request and not in a
    // window's address.
    const pedido = await esperar(`${location.origin}/zefoonline/doc/1?token=x.`);
    expect(pedido.request.urlWithParams).toMatch(/&tokenTransmissao=null&uuid=null$/);
    pedido.flush(documento);
    expect(await impressao).toBe(true);
    // The size of 4 is that of "%PDF", so the very content that was fetched is shown.
    expect(janelas.abrirDocumento).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ name: 'Recibo 2023 12345678909.pdf', size: 4 }),
    );
    // No window was given an address, and the document is still open while the session lasts.
    expect([janelas.abrirJanelaNavegador.mock.calls, fechar.mock.calls]).toEqual([[], []]);
    // What its taxpayer typed may still wait for him.
    TestBed.inject(AutenticacaoStorage).interromper();
    // The interruption must close it without anybody asking.
    expect(fechar).toHaveBeenCalledOnce();
    // One that was on its way is nobody's.
    TestBed.inject(AutenticacaoStorage).setToken('Bearer x.e30.y');
    const tardia = imprimir('/zefoonline/doc/1');
    const atrasado = await esperar(`${location.origin}/zefoonline/doc/1`);
    // Comes after the request and before its answer, so the document arrives when the session that
    // asked for it is gone.
    TestBed.inject(AutenticacaoStorage).interromper();
    atrasado.flush(documento);
    await tardia;
    // Still the single call from the first half: the late document was fetched but not shown.
    expect(janelas.abrirDocumento).toHaveBeenCalledOnce();
  });

  it('tells why a document is refused', async () => {
    iniciar();
    // Turns the failure into the text a user would read, so that text can be compared.
    const impressao = imprimir('/zefoonline/doc/1').catch(textoFalha);
    const pedido = await esperar(`${location.origin}/zefoonline/doc/1`);
    // The document is requested as a Blob, so the reason for a refusal arrives as one too and has
    // to be read out of it.
    pedido.flush(new Blob(['Foi entregue em outro dispositivo.']), { status: 422, statusText: 'x' });
    expect(await impressao).toBe('Foi entregue em outro dispositivo.');
  });

  it('opens a link without credentials elsewhere', async () => {
    iniciar();
    // Can be awaited straight away, as a link to another site causes no second request.
    expect(await imprimir('https://example.org/doc?a=1')).toBe(true);
    // The address must come out exactly as it went in, with no token or uuid added.
    expect(janelas.abrirJanelaNavegador.mock.calls[0][0]).toBe('https://example.org/doc?a=1');
  });

  it('shows a document on a phone as a file: an address that somebody passes on would hold his session', async () => {
    iniciar('android');
    arquivos.writeFile.mockResolvedValue({ nativeURL: 'file:///recibo.pdf' });
    const impressao = imprimir('/zefoonline/doc/1');
    (await esperar(`${location.origin}/zefoonline/doc/1?token=x.`)).flush(new Blob(['%PDF']));
    expect(await impressao).toBe(true);
    // The file goes to the cache folder, and the plugin receives its content as base64.
    expect(arquivos.writeFile).toHaveBeenCalledExactlyOnceWith('CACHE/', 'Recibo 2023 12345678909.pdf', btoa('%PDF'));
    expect([visor.open.mock.calls, janelas.abrirJanelaNavegador.mock.calls]).toEqual([
      [['file:///recibo.pdf', 'application/pdf']],
      [],
    ]);
  });

  it('keeps the two files last fetched on a phone for sharing, under names that lead nowhere else', async () => {
    iniciar('ios');
    const baixar = async (documento: 'dec' | 'rec', nomeArquivo: string) => {
      const download = lastValueFrom(TestBed.inject(DocumentosDeclaracaoService).baixarArquivo(CPF, 2023, documento));
      (await esperar(`/salvar-recuperar/arquivo/${documento}/`)).flush(JSON.stringify({ nomeArquivo, conteudo: documento }));
      return download;
    };
    await baixar('dec', `../../${ARQUIVO}`);
    await baixar('rec', 'a.REC');
    await baixar('rec', 'b.REC');
    // Three files were fetched and two remain: b.REC took the place of a.REC beside the first. The
    // "../../" in front of the first name is gone.
    expect(cofre.get(CPF)).toEqual([
      { nomeArquivo: ARQUIVO, conteudo: 'dec' },
      { nomeArquivo: 'b.REC', conteudo: 'rec' },
    ]);
    // Nothing usable is left of this name once the folder is taken off, so the download fails
    // instead of writing somewhere.
    await expect(baixar('rec', 'pasta/..')).rejects.toThrow('nome de arquivo');
  });

  it('leaves the files to the browser on a phone without the app', async () => {
    // Says yes to names beginning with "mobile" and no to "nativo", which is what `entregar` asks.
    // It must precede `iniciar`, where the first service is created.
    TestBed.overrideProvider(Plataforma, { useValue: { is: (nome: string) => nome.startsWith('mobile') } });
    iniciar();
    const download = lastValueFrom(TestBed.inject(DocumentosDeclaracaoService).baixarArquivo(CPF, 2023, 'dec'));
    const arquivo = { nomeArquivo: ARQUIVO, conteudo: 'IR' };
    (await esperar('/salvar-recuperar/arquivo/dec/')).flush(JSON.stringify(arquivo));
    await download;
    expect(downloads.salvar).toHaveBeenCalledWith(arquivo);
  });

  it('opens a payment form on a phone, or hands it to another app', async () => {
    iniciar('android');
    // Run twice: first the file can be written and is opened, then writing fails and the user is
    // offered to share it.
    const abrir = async () => {
      const darf = lastValueFrom(
        TestBed.inject(DarfsService).obterDarf({ tipoDarf: 'cota', quotaUnica: false, ufFundo: '' }, false),
      );
      const pedido = await esperar(`/salvar-recuperar/pdf/${CPF}/2023/cota?quotaUnica=false&tokenTransmissao=null`);
      pedido.flush(JSON.stringify({ pdf: btoa('%PDF'), nomeArquivo: 'darf.pdf' }));
      return darf;
    };
    arquivos.writeFile.mockResolvedValue({ nativeURL: 'file:///darf.pdf' });
    expect(await abrir()).toBe(true);
    expect(visor.open).toHaveBeenCalledWith('file:///darf.pdf', 'application/pdf');
    arquivos.writeFile.mockRejectedValue(new Error('disco cheio'));
    // Stands for the user's yes to the question that follows the failed write.
    vi.spyOn(TestBed.inject(NotificacaoService), 'perguntar').mockResolvedValue(true);
    const compartilhar = vi.spyOn(TestBed.inject(SharePlugin), 'compartilhar').mockResolvedValue(true);
    expect(await abrir()).toBe(true);
    // Polled, because sharing may still be under way when the form's own result is in.
    await vi.waitFor(() => expect(compartilhar.mock.lastCall?.[1]).toEqual([{ nome: 'darf.pdf', base64: btoa('%PDF') }]));
  });

  it('reads the receipt number from the newest file of the exercise', async () => {
    iniciar('android');
    const locais = TestBed.inject(ArquivosLocaisService);
    expect(await locais.obterNumeroRecibo(CPF, 2023)).toBe('');
    const nomes = [ARQUIVO.replace('2022', '2021'), ARQUIVO.toLowerCase(), `x${ARQUIVO}`];
    // The index serves as the time of change, so the last name is the newest. It has an "x" in
    // front and must not win, and the first is of another year. That leaves the middle one, which
    // also shows that case doesn't matter.
    arquivos.listDir.mockResolvedValue(nomes.map((name, indice) => ({ name, isFile: true, modificationTime: indice })));
    arquivos.readFile.mockImplementation(async (_, nome) => {
      expect(nome).toBe(nomes[1]);
      // The number is expected after 101 characters and is ten long. In UTF-8 each "ç" takes two
      // bytes, so a position counted in those would miss it.
      return bytesParaBase64(textoParaBytes(`${'ç'.repeat(101)}1234567890…`));
    });
    expect(await locais.obterNumeroRecibo(CPF, 2023)).toBe('1234567890');
  });

  // Only a line that starts with "9" counts, after either kind of line break; the 9 in "R9" isn't
  // at the start. Empty text and empty lines are no finding.
  it.each([
    ['', false],
    ['IR\r\n16x\r\n\r\nR9', false],
    ['IR\n99', true],
    ['IR\r\n9', true],
  ])('finds records that it does not support in %j: %s', (texto, esperado) => {
    // The function takes the file's content as base64, hence `btoa`.
    expect(possuiRegistrosNaoSuportados(btoa(texto))).toBe(esperado);
  });
});
