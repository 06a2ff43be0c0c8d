import { mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { resolve } from 'node:path';

import type { FastifyInstance } from 'fastify';

import { criarServidor } from '../src/servidor';
import type { Nivel } from '../src/sessao/abrir-sessao';
import type { Permissao, Sessao } from '../src/sessao/sessao';
import { Tokens } from '../src/sessao/tokens';

export const CPF = '12345678909';

export interface Resposta {
  status: number;
  /** Parsed when it is JSON. */
  corpo: any; // eslint-disable-line @typescript-eslint/no-explicit-any
  cabecalhos: Record<string, string>;
  /** Claims of the session token on the answer. */
  sessao?: Sessao;
}

type Metodo = 'GET' | 'POST' | 'PUT' | 'DELETE';

const TODAS: Permissao[] = [
  ...(['listar-declaracoes', 'acessar-declaracao', 'criar-palavra-chave', 'informar-palavra-chave', 'retificar'] as const),
  ...(['baixar-arquivo', 'acessar-darf', 'debitos-zefo', 'extrato-zefo', 'excluir-declaracao'] as const),
];

/** A back end of its own folder and clock, asked over HTTP. */
export class ServidorDeTeste {
  /** Of the session that `logar` opened and later answers renewed. */
  token?: string;

  private constructor(
    private readonly servidor: FastifyInstance,
    readonly pasta: string,
    readonly endereco: string,
  ) {}

  static async abrir(relogio = '2023-04-10'): Promise<ServidorDeTeste> {
    const pasta = mkdtempSync(`${tmpdir()}/servidor-`);
    symlinkSync(resolve('dist/desenvolvimento/validacao'), `${pasta}/validacao`);
    mkdirSync(`${pasta}/cliente`);
    writeFileSync(`${pasta}/cliente/index.html`, 'nonce-da-pagina');
    const servidor = await criarServidor({ porta: 0, dados: pasta, relogio, construcao: pasta, chaveSessao: 'teste' });
    await servidor.listen({ host: '127.0.0.1', port: 0 });
    return new ServidorDeTeste(servidor, pasta, `http://127.0.0.1:${(servidor.server.address() as AddressInfo).port}`);
  }

  async fechar(): Promise<void> {
    await this.servidor.close();
    rmSync(this.pasta, { recursive: true });
  }

  /** Opens a link as the client does: the session comes in the address. */
  async abrirLink(url: string): Promise<Resposta> {
    return this.enviar('GET', `${url}?token=${await tokenDeTeste(this.pasta)}`);
  }

  /** Sends requests in the name of a session that holds every permission, unless told otherwise. */
  async entrar(claims: Partial<Sessao> = {}) {
    const token = await tokenDeTeste(this.pasta, claims);
    return (metodo: Metodo, caminho: string, corpo?: unknown, cabecalhos?: Record<string, string>) =>
      this.enviar(metodo, caminho, corpo, token, cabecalhos);
  }

  /** Logs in as the client does, for `pedir`. */
  async logar(cpf = CPF, nivelAcessoGov: Nivel = 'ouro'): Promise<Sessao> {
    const { sessao } = await this.pedir('POST', 'autenticacao/mocado', { cpf, nivelAcessoGov, modoAcesso: 'app', state: 'abc' });
    return sessao!;
  }

  /** Asks in the session of `logar` and keeps the token that the answer brings, as the client does. */
  async pedir(metodo: Metodo, caminho: string, corpo?: unknown, cabecalhos?: Record<string, string>): Promise<Resposta> {
    const resposta = await this.enviar(metodo, caminho, corpo, this.token, cabecalhos);
    this.token = resposta.cabecalhos['authorization']?.replace('Bearer ', '') ?? this.token;
    return resposta;
  }

  /** Paths are relative to `/zefoonline`, or absolute when they begin with a slash. */
  async enviar(
    metodo: Metodo,
    caminho: string,
    corpo?: unknown,
    token?: string,
    outros?: Record<string, string>,
  ): Promise<Resposta> {
    const resposta = await fetch(this.endereco + (caminho.startsWith('/') ? caminho : `/zefoonline/${caminho}`), {
      method: metodo,
      headers: {
        ...outros,
        ...(corpo !== undefined && { 'content-type': 'application/json' }),
        ...(token !== undefined && { authorization: `Bearer ${token}` }),
      },
      body: corpo === undefined || typeof corpo === 'string' ? corpo : JSON.stringify(corpo),
    });
    const cabecalhos = Object.fromEntries(resposta.headers);
    const texto = await resposta.text();
    const claims = cabecalhos['authorization']?.split('.')[1];
    return {
      status: resposta.status,
      corpo: cabecalhos['content-type']?.includes('json') ? JSON.parse(texto) : texto,
      cabecalhos,
      ...(claims && { sessao: JSON.parse(Buffer.from(claims, 'base64url').toString()) }),
    };
  }
}

export const tokenDeTeste = (dados: string, claims: Partial<Sessao> = {}) =>
  new Tokens({ dados, chaveSessao: 'teste' }).assinar('sessao', {
    sub: CPF,
    exercicio: 2023,
    nome: 'ANA BEATRIZ MOURA',
    dataNascimento: '12/03/1985',
    tipo: 'O',
    nivelAcesso: 'certificado',
    modoAcesso: 'web',
    permissions: TODAS,
    entregas: 0,
    state: '',
    ...claims,
  });
