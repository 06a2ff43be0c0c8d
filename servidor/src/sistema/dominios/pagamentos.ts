/*
 * Lists the codes for deductible and other payments and, apart from them, those for donations.
 * Each payment also gets the kinds of person it may have been made for, worked out from its number
 * rather than written on its line. Choosing between entries by exercise is left to whoever reads
 * the tables.
 */
import { type ItemDominio, tabela } from './tabela';

/** For whom each payment may have been made: holder, dependant, alimony recipient. */
const deTodos = ['T', 'D', 'A'];
/**
 * The bands are tried from the lowest up, so each test relies on the ones before it. Code 26 gives
 * all three, 30 to 34 only the alimony recipient, 36 to 38 holder and dependant, 50 to 76 the
 * holder alone, and 99 all three again. A new code falls into a band by its number: 27 would count
 * as alimony, so check this function when adding one. Items share the array deTodos, which must
 * not be changed in place.
 */
const realizadaCom = ({ codigo }: ItemDominio) => {
  const numero = Number(codigo);
  if (numero <= 26) {
    return deTodos;
  }
  if (numero <= 34) {
    return ['A'];
  }
  return numero <= 38 ? ['T', 'D'] : numero < 99 ? ['T'] : deTodos;
};

/**
 * Code 50 is there twice, once for exercises up to 2019 and once from 2020 on, so a code alone
 * isn't a unique key before the exercise is applied. Both entries get ['T'].
 */
export const tiposPagamento = tabela(`
  01 Instrução no Brasil | Instrução no Brasil
  02 Instrução no exterior | Instrução no exterior
  09 Fonoaudiólogos no Brasil
  10 Médicos no Brasil
  11 Dentistas no Brasil
  12 Psicólogos no Brasil
  13 Fisioterapeutas no Brasil
  14 Terapeutas ocupacionais no Brasil
  15 Médicos no exterior
  16 Dentistas no exterior
  17 Psicólogos no exterior
  18 Fisioterapeutas no exterior
  19 Terapeutas ocupacionais no exterior
  20 Fonoaudiólogos no exterior
  21 Hospitais, clínicas e laboratórios no Brasil | Hospitais e clínicas no Brasil
  22 Hospitais, clínicas e laboratórios no exterior | Hospitais e clínicas no exterior
  26 Planos de saúde no Brasil | Planos de saúde
  30 Pensão alimentícia judicial paga a residente no Brasil | Pensão judicial no Brasil
  31 Pensão alimentícia judicial paga a residente no exterior | Pensão judicial no exterior
  33 Pensão alimentícia por escritura pública paga a residente no Brasil | Pensão por escritura no Brasil
  34 Pensão alimentícia por escritura pública paga a residente no exterior | Pensão por escritura no exterior
  36 Previdência complementar, inclusive FAPI com contribuição do empregador | Previdência complementar
  37 Fundação de previdência complementar do servidor público | Previdência complementar do servidor
  38 Fundo de Aposentadoria Programada Individual (FAPI) | FAPI
  50 -2019 Contribuição patronal paga à previdência pelo empregador doméstico | Empregador doméstico
  50 2020- Contribuição patronal paga à previdência pelo empregador doméstico, não mais dedutível | Empregador doméstico, sem dedução
  60 Advogados: honorários em ações judiciais, exceto trabalhistas | Advogados, ações judiciais
  61 Advogados: honorários em ações trabalhistas | Advogados, ações trabalhistas
  62 Advogados: demais honorários | Advogados, outros
  66 Engenheiros, arquitetos e outros profissionais liberais | Outros profissionais liberais
  70 Aluguéis de imóveis
  71 Administrador de imóveis
  72 Corretor de imóveis
  76 Arrendamento rural
  99 Outros
`).map((item) => ({ ...item, despesaRealizadaCom: realizadaCom(item) }));

/**
 * Items here carry no despesaRealizadaCom. Code 99 is also in tiposPagamento with another meaning,
 * so a stored code needs its table beside it.
 */
export const tiposDoacoes = tabela(`
  40 Fundos da criança e do adolescente, doados no ano-calendário | Fundos da criança e do adolescente
  41 Incentivo à cultura
  42 Incentivo à atividade audiovisual | Incentivo ao audiovisual
  43 Incentivo ao desporto
  44 Fundos do idoso, doados no ano-calendário | Fundos do idoso
  45 Apoio à atenção da saúde da pessoa com deficiência | Pessoa com deficiência
  46 Apoio à atenção oncológica | Atenção oncológica
  80 Doações em espécie
  81 Doações em bens e direitos
  99 Outras doações
`);
