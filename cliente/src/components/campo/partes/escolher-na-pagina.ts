import { Subject } from 'rxjs';

import { MESES } from '@services/declaracao/meses';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import { Pilha } from '@services/navegacao/pilha';

import { escolherOpcao } from '../../list-select/escolher-opcao';
import { opcaoProcurada } from '../../list-select/filtrar-opcoes';
import { ListSelectPage } from '../../list-select/list-select.page';
import { lugar } from '../../list-select/percorrer';
import { MonthSelectPage } from '../../month-select/month-select.page';
import type { CampoBaseComponent } from '../campo-base.component';

/** The options on offer: without the one that may only be kept, and the usual ones first. */
export function opcoesOferecidas(campo: CampoBaseComponent): readonly OpcaoLista[] {
  const { lista, omitirValorNaLista, priorizada, prioritarios } = campo;
  const oferta = omitirValorNaLista === undefined ? lista : lista.filter(({ value }) => value !== omitirValorNaLista);
  if (!priorizada) {
    return oferta;
  }
  const primeiras = prioritarios.flatMap((valor) => oferta.find(({ value }) => value === valor) ?? []);
  return [...primeiras, ...oferta.filter((opcao) => !primeiras.includes(opcao))];
}

interface DadosDaEscolha {
  title?: string;
  /** On the field, and meant for the list. */
  digitado: () => string;
}

/** Opens the page where the value of a field is chosen; gives nothing when the user comes back without a choice. */
export const escolherNaPagina = (
  pilha: Pilha,
  campo: CampoBaseComponent,
  dados: DadosDaEscolha,
  resposta: Subject<OpcaoLista>,
): Promise<OpcaoLista | undefined> =>
  escolherOpcao(
    pilha,
    campo.tipo === 'mes' ? MonthSelectPage : ListSelectPage,
    {
      ...dados,
      itemsList: opcoesOferecidas(campo),
      selectedItemValue: campo.control?.value,
      showSearch: campo.showSearch,
      prioritzedList: campo.priorizada && campo.prioritarios.length > 0,
    },
    resposta,
  );

/** What Enter would take on that page, with these letters typed. */
export function opcaoDigitada(campo: CampoBaseComponent, digitado: string): OpcaoLista | undefined {
  if (campo.tipo !== 'mes' && campo.showSearch) {
    return opcaoProcurada(opcoesOferecidas(campo), digitado);
  }
  const opcoes = campo.tipo === 'mes' ? MESES : opcoesOferecidas(campo);
  return opcoes[
    lugar(
      opcoes.map(({ label }) => label),
      digitado,
    )
  ];
}
