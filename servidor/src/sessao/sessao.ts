export type Permissao =
  | 'listar-declaracoes'
  | 'acessar-declaracao'
  | 'criar-palavra-chave'
  | 'informar-palavra-chave'
  | 'baixar-arquivo'
  | 'acessar-darf'
  | 'debitos-zefo'
  | 'extrato-zefo'
  | 'excluir-declaracao'
  | 'retificar';

/** The claims of a session token. */
export interface Sessao {
  /** CPF of the taxpayer whom the session acts for. */
  sub: string;
  exercicio: number;
  nome: string;
  dataNascimento: string;
  tipo: 'O' | 'R';
  nivelAcesso: 'certificado' | 'codigo-acesso' | 'palavra-chave';
  nivelAcessoGov?: 'ouro' | 'prata' | 'bronze';
  modoAcesso: 'app' | 'web' | 'ivex';
  permissions: Permissao[];
  /** Deliveries that the exercise had when the permissions were given. */
  entregas?: number;
  state: string;
  /** Who logged in, while acting for someone else. */
  cpfAutorizador?: string;
  nomeAutorizador?: string;
  representadoPor?: string;
}
