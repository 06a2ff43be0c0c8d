/*
 * Tests the device services together, from token storage and files to push messages and analytics,
 * over files held in memory and a mocked secure store. The shell to simulate is named in
 * sessionStorage, so a test sets it before it injects a service. Files and store outlive a reset
 * of the test module, which lets a test start the services again on the same data; beforeEach
 * empties both. Some services go on working after their promises settle, so the tests wait for
 * effects.
 */
import { TestBed } from '@angular/core/testing';

import { ArmazemSeguro } from '@nativo/armazem-seguro';
import { provideCascaSimulada } from '@nativo/casca-simulada';
import { EntradaArquivo, FilePlugin } from '@nativo/file-plugin';
import { eventoInclusao } from '@services/declaracao/tipos-registro';

import { AnalyticsService, CLIENTE_ANALYTICS } from './analytics.service';
import { CloudService, PushAtualizado } from './cloud.service';
import { bytesParaBase64, bytesParaTexto, textoParaBytes } from './conteudo-arquivo';
import { FileFactory } from './file-factory';
import { FileNative } from './file-native';
import { FileWeb } from './file-web';
import { SecureLocalStorageService } from './secure-local-storage.service';
import { TipoAcaoAnalytics } from './tipo-acao-analytics';
import { TokenTransmissaoService } from './token-transmissao.service';
import { ZefoStorageService } from './zefo-storage.service';

const CPF = '12345678909';
const ANTIGO = `ZEFO_COMP_TRANSMISSAO_${CPF}_2019.dat`;

/** A device's files: name and text by address. */
class ArquivosDeTeste extends FilePlugin {
  readonly arquivos = new Map<string, { texto: string; data: number }>();
  private relogio = 0;

  /**
   * Keeps the text as base64 of its one-byte characters, which readFile hands out undecoded.
   * Without an explicit date each file is newer than the one stored before it by default.
   */
  guardar(endereco: string, texto = '', data = this.relogio++): void {
    this.arquivos.set(endereco, { texto: bytesParaBase64(textoParaBytes(texto)), data });
  }

  private entrada(fullPath: string): EntradaArquivo {
    const name = fullPath.slice(fullPath.lastIndexOf('/') + 1);
    const arquivo = this.arquivos.get(fullPath);
    // Folders are not stored: an address that is no file's key counts as a directory.
    const tipo = { isFile: !!arquivo, isDirectory: !arquivo };
    return { name, fullPath, nativeURL: fullPath, modificationTime: arquivo?.data ?? 0, ...tipo };
  }

  override async listDir(pasta: string, subpasta = '.'): Promise<EntradaArquivo[]> {
    // The address must end in exactly one slash, or a folder would also match others whose names
    // begin alike.
    const endereco = `${pasta.replace(/\/$/, '')}/${subpasta === '.' ? '' : `${subpasta}/`}`;
    const dentro = [...this.arquivos.keys()].filter((nome) => nome.startsWith(endereco));
    // Files deeper down shrink to the child that leads to them, and the set merges repeats: for
    // "DOCUMENTS/", two files in Quadrante give one entry, "DOCUMENTS/Quadrante". Children keep
    // the order in which files were stored.
    const filhos = new Set(dentro.map((nome) => endereco + nome.slice(endereco.length).split('/')[0]));
    return [...filhos].map((nome) => this.entrada(nome));
  }

  override async writeFile(pasta: string, nome: string, texto: string): Promise<EntradaArquivo> {
    this.arquivos.set(pasta + nome, { texto, data: this.relogio++ });
    return this.entrada(pasta + nome);
  }

  override async readFile(pasta: string, nome: string): Promise<string> {
    // With "." as the name, the first argument is already the whole address of the file.
    return this.arquivos.get(nome === '.' ? pasta : pasta + nome)!.texto;
  }

  override async removeFile(endereco: string): Promise<void> {
    this.arquivos.delete(endereco);
  }
}

describe('device services', () => {
  const cofre = { get: vi.fn(), set: vi.fn(), remove: vi.fn(), contains: vi.fn() };
  const arquivos = new ArquivosDeTeste();

  beforeEach(() => {
    localStorage.clear();
    sessionStorage.clear();
    arquivos.arquivos.clear();
    // The reset also drops answers that an earlier test queued or set, so that every operation
    // succeeds again with undefined.
    Object.values(cofre).forEach((operacao) => operacao.mockReset().mockResolvedValue(undefined));
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    vi.spyOn(console, 'info').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideCascaSimulada(),
        { provide: ArmazemSeguro, useValue: cofre },
        { provide: FilePlugin, useValue: arquivos },
      ],
    });
  });

  // Must run before the service under test is injected: CloudService, for one, reads the platform
  // once, when it is created.
  const simular = (casca: string) => sessionStorage.setItem('simular', casca);
  // eslint-disable-next-line no-console -- what the log was told
  const registros = () => JSON.stringify([vi.mocked(console.info).mock.calls, vi.mocked(console.error).mock.calls]);

  describe('storage', () => {
    it('has no secure store outside the shell, and no failing read anywhere', async () => {
      const fora = TestBed.inject(SecureLocalStorageService);
      expect(await fora.getItem('x')).toBeNull();
      await expect(fora.setItem('x', 1)).rejects.toThrow();
      // The service made above knows no shell; a new module creates another one, after the shell
      // is set.
      TestBed.resetTestingModule().configureTestingModule({ providers: [{ provide: ArmazemSeguro, useValue: cofre }] });
      simular('ios');
      cofre.get.mockRejectedValue(new Error('trancado'));
      expect(await TestBed.inject(SecureLocalStorageService).getItem('x')).toBeNull();
    });

    it('keeps a transmission token on a desktop, and takes those of earlier versions out of the cookies', async () => {
      // Encoded, because the semicolon in the token would otherwise end the cookie's value.
      document.cookie = `zefo-token-transmissao-${CPF}-2021=${encodeURIComponent('a=b; c')}; path=/; domain=${location.hostname}`;
      const tokens = TestBed.inject(TokenTransmissaoService);
      expect(await tokens.guardar(CPF, 2023, 'a;b=c %')).toBe(true);
      expect(await tokens.obter(CPF, 2023)).toBe('a;b=c %');
      expect([await tokens.obter(CPF, 2022), await tokens.obter(CPF, 2021)]).toEqual([null, 'a=b; c']);
      // Empty for two reasons: reading the token of 2021 removed its cookie, and the token of 2023
      // was kept somewhere else.
      expect(document.cookie).toBe('');
    });

    it('tries to keep a transmission token on a phone again, but not for ever', async () => {
      vi.useFakeTimers();
      simular('android');
      const tokens = TestBed.inject(TokenTransmissaoService);
      cofre.set.mockRejectedValueOnce(new Error('ocupado'));
      // Not awaited yet: the next attempt waits for a timer, which stands still until the test
      // moves the clock.
      const guardado = tokens.guardar(CPF, 2023, 't');
      await vi.advanceTimersByTimeAsync(200);
      expect(await guardado).toBe(true);
      expect(cofre.set).toHaveBeenLastCalledWith(`zefo-token-transmissao-${CPF}-2023`, 't');
      cofre.set.mockRejectedValue(new Error('cheio'));
      const recusado = tokens.guardar(CPF, 2023, 't');
      await vi.advanceTimersByTimeAsync(10_000);
      // When every attempt fails, the promise still resolves, with false, so a caller need not
      // catch anything.
      expect(await recusado).toBe(false);
      vi.useRealTimers();
    });
  });

  describe('files', () => {
    it('gives each platform its own file service', () => {
      expect(TestBed.inject(FileFactory).get()).toBeInstanceOf(FileWeb);
    });

    it('writes declaration files one byte a character, so that fields keep their positions', () => {
      const bytes = textoParaBytes('Ação – 10 € ☺');
      // Thirteen characters give thirteen bytes, where UTF-8 would need 21. The last one is
      // missing from the character set and becomes a single "?".
      expect(bytes).toHaveLength(13);
      expect(bytesParaTexto(bytes)).toBe('Ação – 10 € ?');
    });

    it('moves old transmission tokens into the secure store, and deletes only what was stored', async () => {
      simular('ios');
      arquivos.guardar(`DOCUMENTS/Quadrante/${ANTIGO}`, 'token-antigo');
      arquivos.guardar('DOCUMENTS/Quadrante/outro.dat', 'x');
      cofre.set.mockRejectedValueOnce(new Error('trancado'));
      // Creating FileNative starts the move, which nobody can await. The wait for the store's call
      // and one more timer turn give the deletion time to happen, or to be wrongly attempted.
      const iniciar = async () => {
        TestBed.inject(FileNative);
        await vi.waitFor(() => expect(cofre.set).toHaveBeenCalled());
        await new Promise((resolve) => setTimeout(resolve));
      };
      await iniciar();
      // The store refused the token, so its file is still the sole copy and must remain.
      expect(arquivos.arquivos.size).toBe(2);
      TestBed.resetTestingModule().configureTestingModule({
        providers: [
          { provide: ArmazemSeguro, useValue: cofre },
          { provide: FilePlugin, useValue: arquivos },
        ],
      });
      // Otherwise the call of the first round would satisfy the wait in iniciar at once.
      cofre.set.mockClear();
      await iniciar();
      expect(cofre.set).toHaveBeenCalledWith(`zefo-token-transmissao-${CPF}-2019`, 'token-antigo');
      expect([...arquivos.arquivos.keys()]).toEqual(['DOCUMENTS/Quadrante/outro.dat']);
    });

    it('finds the newest file, the first listed among equals, and logs no CPF when there is none', async () => {
      simular('android');
      const servico = TestBed.inject(FileNative);
      await expect(servico.getLatestFile(/DEC$/)).rejects.toThrow('Nenhum arquivo encontrado');
      arquivos.guardar(`${servico.defaultPath}a.DEC`, '', 5);
      arquivos.guardar(`${servico.defaultPath}b.DEC`, '', 9);
      arquivos.guardar(`${servico.defaultPath}c.DEC`, '', 9);
      // b and c share the date 9, and b was stored first, so a later file has to be strictly newer
      // to win.
      expect((await servico.getLatestFile(/DEC$/)).name).toBe('b.DEC');
      // The error text carries a CPF, so the checks below prove that the failure is logged without
      // its message.
      vi.spyOn(arquivos, 'listDir').mockRejectedValueOnce(new Error(`no folder ${CPF}`));
      await expect(servico.getLatestFile(/x/)).rejects.toThrow();
      expect(registros()).toContain('LIST FILES ERROR');
      expect(registros()).not.toContain(CPF);
    });
  });

  describe('push messages', () => {
    const receber = (detail: object) => window.dispatchEvent(new CustomEvent('zefo-push', { detail }));

    it('records each piece of news once, in order, and removes what was read', async () => {
      simular('android');
      const cloud = TestBed.inject(CloudService);
      const eventos: PushAtualizado[] = [];
      cloud.onPushAtualizado.subscribe((evento) => eventos.push(evento));
      // Lets the registration that the constructor began finish before messages arrive.
      await new Promise((resolve) => setTimeout(resolve));
      const recebida = { cpf: CPF, exercicio: '2023', operacao: '00000508' };
      // Characters 5 to 7 of "00000508" are "508", hence declaracaoRecebida. The repeat equals the
      // first in every field and adds nothing. An empty cota still counts as one, since just null
      // and undefined mean none.
      [recebida, recebida, { cpf: CPF, exercicio: '2023', cota: '', operacao: '5' }].forEach(receber);
      await vi.waitFor(() => expect(eventos).toHaveLength(2));
      expect(await cloud.totalPushsNaoLidos()).toEqual([
        { cpf: CPF, exercicio: '2023', possuiCota: false, declaracaoRecebida: true },
        { cpf: CPF, exercicio: '2023', possuiCota: true, declaracaoRecebida: false },
      ]);
      receber({ cpf: CPF, exercicio: '2022', operacao: '5' });
      await vi.waitFor(() => expect(eventos).toHaveLength(3));
      await cloud.removerPush(CPF, 2023);
      // removerPush settles before the list changes; its event comes after the list is stored, so
      // the list may be read from here on.
      await vi.waitFor(() => expect(eventos[3]).toEqual({ cpf: CPF, exercicio: 2023, lido: true }));
      expect(await cloud.totalPushsNaoLidos()).toMatchObject([{ exercicio: '2022' }]);
      expect(registros()).not.toContain(CPF);
    });

    it('survives whatever is stored as unread', async () => {
      simular('android');
      const cloud = TestBed.inject(CloudService);
      // Broken JSON, a string and an object all count as no list. Of an array, the entries that
      // are objects remain.
      for (const [guardado, lidos] of [
        ['{"a":', null],
        ['"x"', null],
        ['{"cpf":1}', null],
        ['[null,5,{"cpf":"1"}]', [{ cpf: '1' }]],
      ] as const) {
        localStorage.setItem('ZEFOOnlineLocalStorage/appStorage/totalPushs', guardado);
        expect(await cloud.totalPushsNaoLidos()).toEqual(lidos);
      }
    });

    it('keeps the registration token and the one before it', async () => {
      simular('ios');
      const cloud = TestBed.inject(CloudService);
      const eventos: unknown[] = [];
      cloud.onTokenAtualizado.subscribe((evento) => eventos.push(evento));
      await cloud.onTokenRefresh('um');
      await cloud.onTokenRefresh('dois');
      await cloud.onTokenRefresh('dois');
      expect(await cloud.getTokenPushFCM()).toBe('dois');
      // The first event is left out, as no token came before it. Repeating "dois" still emits an
      // event but stores nothing, or "dois" would replace "um" as the previous token.
      expect(eventos.slice(1)).toEqual(Array(2).fill({ novoFCM: 'dois', antigoFCM: 'um', legado: null }));
    });

    it('receives nothing outside the shell', async () => {
      const cloud = TestBed.inject(CloudService);
      receber({ cpf: CPF });
      expect(await cloud.getTokenPushFCM()).toBeNull();
      // Without a shell the constructor never starts the push plugin, so the message reaches no
      // listener and nothing is stored.
      expect(await TestBed.inject(ZefoStorageService).get('totalPushs')).toBeNull();
    });
  });

  describe('analytics', () => {
    it('sends named events, and keeps every failure to itself', async () => {
      const logEvent = vi.fn();
      // The override has to precede the injection, since the service takes its client when it is
      // created.
      TestBed.overrideProvider(CLIENTE_ANALYTICS, { useValue: { logEvent } });
      const analytics = TestBed.inject(AnalyticsService);
      await analytics.logEvent(TipoAcaoAnalytics.LOGIN_APP_OURO);
      await analytics.logEvent(eventoInclusao('DividaOnus', true), 2022, 11);
      // Every plain object inherits a member of this name. It must not pass for a record type, and
      // no call for it appears below.
      await analytics.logEvent(eventoInclusao('toString'), 2022);
      logEvent.mockRejectedValue(new Error());
      await analytics.logEvent(eventoInclusao('Dependente', true), 2022);
      // Spaces become underscores, the code 11 becomes text, and a missing code leaves its field
      // out. The last call is listed although it was rejected: the error did not reach the test.
      expect(logEvent.mock.calls).toEqual([
        ['Login_no_APP_-_Ouro', { ano: String(new Date().getFullYear()) }],
        ['Inclusão_Dívida', { ano: 2022, codigo: '11' }],
        ['Inclusão_Dependente_via_atalho', { ano: 2022 }],
      ]);
    });
  });
});
