/*
 * Checks one setting against a fixed table and stores it in the declaration; an unknown name and
 * an inadmissible value get the same refusal.
 */
import { Recusa } from '../recusa';
import type { Declaracao } from './declaracao';

/** The settings that a declaration keeps, each an object with one option. */
const CONFIGURACOES: Record<string, { opcao: string; admite: (valor: unknown) => boolean }> = {
  textosCompletoResumido: { opcao: 'opcaoCompletoResumido', admite: (valor) => valor === 'completo' || valor === 'resumido' },
  interesseExterior: { opcao: 'opcaoInteresseExterior', admite: (valor) => typeof valor === 'boolean' },
  naturezaOcupacao: { opcao: 'opcaoIdadeNaturezaOcupacao', admite: (valor) => typeof valor === 'boolean' },
};

export interface PedidoConfiguracao {
  nomeConfiguracao: string;
  valor: Record<string, unknown>;
}

export function configurar(declaracao: Declaracao, { nomeConfiguracao, valor }: PedidoConfiguracao): void {
  // `hasOwn` keeps inherited names such as "toString" from passing as settings.
  const regra = Object.hasOwn(CONFIGURACOES, nomeConfiguracao) ? CONFIGURACOES[nomeConfiguracao] : undefined;
  if (!regra?.admite(valor[regra.opcao])) {
    throw new Recusa(400, 'A configuração enviada não existe');
  }
  // Only the option named in the table is copied, so extra members of `valor` are dropped, while
  // the other settings stay.
  declaracao.configuracao = { ...declaracao.configuracao, [nomeConfiguracao]: { [regra.opcao]: valor[regra.opcao] } };
}
