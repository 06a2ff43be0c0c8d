import { createHmac } from 'node:crypto';

import type { Armazem } from '../armazem/armazem';
import { chaveLocal } from '../chave-local';
import type { Configuracao } from '../configuracao';
import { casosCpf } from './casos-especiais';
import { obterPessoa, temNascimentoRegistrado } from './pessoas';

/** What the registry tells of a CPF that it knows. */
export interface PessoaCadastrada {
  nome: string;
  situacaoCadastral: string;
  anoObito?: string;
  /** Digest of the birth date, where it has one. */
  hashDataNascimento?: string;
}

/** The agency's registry of people. */
export class CadastroPessoas {
  /** Of its own: declarations keep the digests for longer than any session's key lives. */
  private readonly chave: string;

  constructor(
    private readonly armazem: Armazem,
    { dados }: Pick<Configuracao, 'dados'>,
  ) {
    this.chave = chaveLocal(dados, 'chave-nascimentos');
  }

  /** Birth dates ("DD/MM/YYYY" or "YYYYMMDD") are only compared, never told; the key keeps anyone from trying them out elsewhere. */
  resumirData(data: string): string {
    return createHmac('sha256', this.chave).update(data.split('/').reverse().join('')).digest('hex');
  }

  /** `mia` says of a number without a person that it was given out too recently to be there. */
  consultar(cpf: string): PessoaCadastrada | { mia: boolean } {
    const caso = casosCpf[cpf];
    const pessoa = obterPessoa(cpf);
    if (!pessoa || caso?.mia !== undefined) {
      return { mia: caso?.mia ?? false };
    }
    return {
      nome: pessoa.nome,
      situacaoCadastral: caso?.situacaoCadastral ?? '0',
      ...(caso?.anoObito && { anoObito: caso.anoObito }),
      ...(temNascimentoRegistrado(cpf) && { hashDataNascimento: this.resumirData(pessoa.dataNascimento) }),
    };
  }

  /** Whether he has delivered a declaration of his own. */
  async entregou(cpf: string, exercicio: number): Promise<boolean> {
    return (await this.armazem.consultarExercicio(cpf, exercicio)).entregas.length > 0;
  }
}
