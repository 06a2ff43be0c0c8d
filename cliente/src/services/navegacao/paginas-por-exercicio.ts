import { InjectionToken } from '@angular/core';

import { doExercicio } from '@services/ambiente/por-exercicio';

/** Gives the exercise of the declaration being edited, which decides what the general names of pages stand for. */
export const EXERCICIO_CORRENTE = new InjectionToken<() => number | undefined>('EXERCICIO_CORRENTE', {
  factory: () => () => undefined,
});

/** The page of a record, from the exercise on in which it was introduced. Later exercises keep it. */
const PAGINAS_POR_EXERCICIO: Record<string, Record<number, string>> = {
  identificacao: { 2018: 'Identificacao2018Page', 2021: 'Identificacao2021Page', 2022: 'Identificacao2022Page' },
  rendimentos: { 2018: 'Rendimentos2018Page' },
  bensDireitos: {
    2018: 'BensDireitos2018Page',
    2019: 'BensDireitos2019Page',
    2020: 'BensDireitos2020Page',
    2021: 'BensDireitos2021Page',
    2022: 'BensDireitos2022Page',
    2023: 'BensDireitos2023Page',
  },
  bensDividas: { 2018: 'BensDividas2018Page', 2022: 'BensDividas2022Page' },
  dividasOnus: { 2018: 'DividasOnus2018Page' },
  informacoesBancarias: {
    2018: 'InformacoesBancarias2018Page',
    2019: 'InformacoesBancarias2019Page',
    2020: 'InformacoesBancarias2020Page',
    2021: 'InformacoesBancarias2021Page',
    2022: 'InformacoesBancarias2022Page',
  },
  impostoPago: { 2018: 'ImpostoPago2018Page', 2019: 'ImpostoPago2019Page' },
  doacaoNaDeclaracao: { 2018: 'DoacaoEcaPage', 2020: 'DoacaoNaDeclaracao2020Page' },
  pagamento: { 2018: 'Pagamento2018Page', 2022: 'Pagamento2022Page' },
  rendimentoIsento: {
    2018: 'RendimentoIsento2018Page',
    2021: 'RendimentoIsento2021Page',
    2022: 'RendimentoIsento2022Page',
    2023: 'RendimentoIsento2023Page',
  },
  rendimentoTribExclusiva: { 2018: 'RendimentoTribExclusiva2018Page', 2022: 'RendimentoTribExclusiva2022Page' },
  rendimentoRra: {
    2018: 'RendimentoRra2018Page',
    2020: 'RendimentoRra2020Page',
    2021: 'RendimentoRra2021Page',
    2022: 'RendimentoRra2022Page',
    2023: 'RendimentoRra2023Page',
  },
  dependente: { 2018: 'DependentePage', 2022: 'TerceirosDependente2022Page' },
  inventariante: { 2018: 'InventariantePage', 2021: 'TerceirosInventariante2021Page' },
  alimentando: { 2018: 'AlimentandoPage', 2022: 'TerceirosAlimentando2022Page' },
};

/**
 * The page that a general name stands for in an exercise: "bensDireitos" or "BensDireitosPage" is `BensDireitos2022Page` in 2022.
 * Other names are those of pages that serve every year.
 */
export function paginaDoExercicio(nome: string, exercicio: number | undefined): string {
  const ficha = nome.replace(/Page$/, '').toLowerCase();
  const chave = Object.keys(PAGINAS_POR_EXERCICIO).find((outra) => outra.toLowerCase() === ficha);
  const pagina = chave && doExercicio(PAGINAS_POR_EXERCICIO[chave], exercicio ?? 0);
  return pagina ?? (nome.endsWith('Page') ? nome : `${nome}Page`);
}
