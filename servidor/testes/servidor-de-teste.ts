import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';

import type { FastifyInstance } from 'fastify';

import { criarServidor } from '../src/servidor';
import type { Permissao, Sessao } from '../src/sessao/sessao';
import { Tokens } from '../src/sessao/tokens';

export const CPF = '12345678909';

export interface Resposta {
  status: number;
  /** Parsed when it is JSON. */
  corpo: any; // eslint-disable-line @typescript-eslint/no-explicit-any
  cabecalhos: Record<string, unknown>;
}

const TODAS: Permissao[] = [
  ...(['listar-declaracoes', 'acessar-declaracao', 'criar-palavra-chave', 'informar-palavra-chave', 'retificar'] as const),
  ...(['baixar-arquivo', 'acessar-darf', 'debitos-zefo', 'extrato-zefo', 'excluir-declaracao'] as const),
];

/** A back end of its own folder and clock, asked over HTTP. */
export class ServidorDeTeste {
  private constructor(
    private readonly servidor: FastifyInstance,
    readonly pasta: string,
  ) {}

  static async abrir(relogio = '2023-04-10'): Promise<ServidorDeTeste> {
    const pasta = mkdtempSync(`${tmpdir()}/servidor-`);
    const servidor = await criarServidor({ porta: 0, dados: pasta, relogio, construcao: pasta, chaveSessao: 'teste' });
    return new ServidorDeTeste(servidor, pasta);
  }

  async fechar(): Promise<void> {
    await this.servidor.close();
    rmSync(this.pasta, { recursive: true });
  }

  /** Sends requests in the name of a session that holds every permission, unless told otherwise. */
  async entrar(claims: Partial<Sessao> = {}) {
    const token = await tokenDeTeste(this.pasta, claims);
    return async (method: 'GET' | 'POST' | 'PUT' | 'DELETE', caminho: string, payload?: object): Promise<Resposta> => {
      const resposta = await this.servidor.inject({
        method,
        url: `/zefoonline/${caminho}`,
        headers: { authorization: `Bearer ${token}` },
        payload,
      });
      const json = String(resposta.headers['content-type']).includes('json');
      return { status: resposta.statusCode, corpo: json ? resposta.json() : resposta.body, cabecalhos: resposta.headers };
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
    state: '',
    ...claims,
  });
