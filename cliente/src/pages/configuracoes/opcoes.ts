/*
 * Describes the settings as data, which lets one list page and one form page serve them. An entry
 * joins what the taxpayer reads with the path of the answer in the configuration, entrada and then
 * campo, and with the service call that saves it.
 */
import { Observable } from 'rxjs';

import { Declaracao } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { OpcaoLista, SIM_NAO } from '@services/formulario/opcao-lista';

type Configuracao = NonNullable<Declaracao['configuracao']>;

/** One setting of the declaration: its form, and where its answer is kept. */
export interface Opcao {
  titulo: string;
  /**
   * Names the form's schema and is also the key by which the list page tracks its buttons, so it
   * must be unique.
   */
  schema: string;
  campo: string;
  /** Entry of the declaration's configuration that holds the field. */
  entrada: keyof Configuracao;
  explicacao: string;
  opcoes: readonly OpcaoLista[];
  /**
   * With never as the value's type, functions that take different types fit into one array; the
   * price is that the caller has to cast the value.
   */
  gravar: (declaracao: DeclaracaoService, valor: never) => Observable<unknown>;
}

/**
 * Shown in this order. The form page compares entrada with 'textosCompletoResumido' to find the
 * default and to update the text size, so renaming that entry means changing the page too.
 */
export const OPCOES: readonly Opcao[] = [
  {
    titulo: 'Tamanho dos Textos',
    schema: 'configurarTextoCompletoResumido',
    campo: 'opcaoCompletoResumido',
    entrada: 'textosCompletoResumido',
    explicacao:
      'Ajusta as mensagens de texto do aplicativo à resolução da tela do dispositivo. Na opção "Resumido", nomes e frases extensas podem aparecer de forma reduzidas.',
    opcoes: [
      { value: 'completo', label: 'Completo' },
      { value: 'resumido', label: 'Resumido' },
    ],
    gravar: (declaracao, valor) => declaracao.alterarTextoCompletoResumido(valor),
  },
  {
    titulo: 'Natureza da Ocupação',
    schema: 'configurarIdadeNaturezaOcupacao',
    campo: 'opcaoIdadeNaturezaOcupacao',
    entrada: 'naturezaOcupacao',
    explicacao: 'Ajusta a lista de natureza da ocupação de acordo com a idade do declarante.',
    opcoes: SIM_NAO,
    gravar: (declaracao, valor) => declaracao.alterarIdadeNaturezaOcupacao(valor),
  },
  {
    titulo: 'Interesse no Exterior',
    schema: 'configurarInteresseExterior',
    campo: 'opcaoInteresseExterior',
    entrada: 'interesseExterior',
    explicacao: 'Exibe a relação de Pagamentos, Alimentandos, Bens e Dívidas com os itens referentes ao exterior.',
    opcoes: SIM_NAO,
    gravar: (declaracao, valor) => declaracao.alterarOpcaoInteresseExterior(valor),
  },
];
