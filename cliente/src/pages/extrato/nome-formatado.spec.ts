/*
 * Checks the shortened name and the initials together, including accented first names and a single
 * word, whose letter appears twice.
 */
import { iniciaisDe, nomeFormatado } from './nome-formatado';

it.each([
  ['MARIA DA SILVA SANTOS', 'MARIA SANTOS', 'MS'],
  ['MARIA SILVA', 'MARIA SILVA', 'MS'],
  ['JOSÉ DA SILVA', 'JOSÉ DA SILVA', 'JS'],
  ['JOSÉ CARLOS DA SILVA', 'JOSÉ CARLOS SILVA', 'JS'],
  ['ANA', 'ANA', 'AA'],
])('%s is shown as %s or %s', (nome, curto, iniciais) => {
  expect([nomeFormatado(nome), iniciaisDe(nome)]).toEqual([curto, iniciais]);
});
