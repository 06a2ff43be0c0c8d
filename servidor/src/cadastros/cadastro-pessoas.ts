import { createHmac } from 'node:crypto';

import type { Armazem } from '../armazem/armazem';
import { chaveLocal } from '../chave-local';
import type { Configuracao } from '../configuracao';
import { casosCpf } from './casos-especiais';
import { obterPessoa, temNascimentoRegistrado } from './pessoas';

/** Birth dates that are compared for one taxpayer: more than a family has, too few to find out somebody's by trying. */
const DATAS_POR_CONTRIBUINTE = 50;

/** What the registry tells of a CPF that it knows. */
interface PessoaCadastrada {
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
  private readonly comparadas = new Map<string, Set<string>>();

  constructor(
    private readonly armazem: Armazem,
    { dados }: Pick<Configuracao, 'dados'>,
  ) {
    this.chave = chaveLocal(dados, 'chave-nascimentos');
  }

  /**
   * Digest of a date that was typed or sent for this taxpayer, however often he logs in; nothing once there have been too many. Birth dates
   * ("DD/MM/YYYY" or "YYYYMMDD") are only compared, never told.
   */
  resumirData(data: string, contribuinte: string): string | undefined {
    const resumo = this.resumir(data);
    const comparadas = this.comparadas.get(contribuinte) ?? new Set();
    if (comparadas.size >= DATAS_POR_CONTRIBUINTE && !comparadas.has(resumo)) {
      return undefined;
    }
    this.comparadas.set(contribuinte, comparadas.add(resumo));
    return resumo;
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
      ...(temNascimentoRegistrado(cpf) && { hashDataNascimento: this.resumir(pessoa.dataNascimento) }),
    };
  }

  /** Whether he has delivered a declaration of his own. */
  async entregou(cpf: string, exercicio: number): Promise<boolean> {
    return (await this.armazem.consultarExercicio(cpf, exercicio)).entregas.length > 0;
  }

  /** The key keeps anyone from trying dates out elsewhere. */
  private resumir(data: string): string {
    return createHmac('sha256', this.chave).update(data.split('/').reverse().join('')).digest('hex');
  }
}
