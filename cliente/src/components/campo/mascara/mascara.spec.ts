/*
 * Checks what stands in a field after keys, after a paste and when its value is kept, without a
 * browser. A drawing becomes an `Estado` in `ler`, each key passes through `teclar`, and
 * `desenhar` turns the outcome into a drawing again for comparison. `teclar` calls the
 * preprocessor and then the postprocessor of one `Digitacao`, in that order, since the first works
 * out the next state and the second publishes it. That object remembers keys, so it has to serve a
 * whole row. Pastes and account numbers go straight to the rule, and the plugins for composition
 * and cursor don't run.
 */
import { MaskitoOptions } from '@maskito/core';

import { Mascara, PropriedadeEsquema } from '@services/validacao/esquema';

import { Digitacao } from './digitacao';
import { Estado, VAZIO } from './edicao';
import { regraDe, valorDigitado } from './mascara';

const CPF = '999.999.999-99';
/**
 * The order counts: `escrever` takes the first variant with room for all figures, so up to 11 get
 * the first and 12 to 14 the second. Three backspaces on "11.222.333/0001-81" leave 11 figures,
 * which are written anew as "112.223.330-00".
 */
const CPF_CNPJ: Mascara = [
  { format: 'cpf', value: CPF },
  { format: 'cnpj', value: '99.999.999/9999-99' },
];
/**
 * The bracket in front makes `lugares` treat the mask as a phone's, which drops the country's code
 * and the zero before the area's. Neither variant has a `format`, so a record can't ask for one of
 * them.
 */
const TELEFONE: Mascara = [{ value: '(99) 9999-9999' }, { value: '(99) 99999-9999' }];
const CEP = '99999-999';
/**
 * Has to match the constant in `lugares` character for character: otherwise "5/3/1980" would get
 * no zeros before its day and month.
 */
const DATA = '99/99/9999';

/**
 * This sign and the three below are commands within a row's keys and don't reach the rule as text,
 * so a row can't type them.
 */
const TRAS = '<';
const FRENTE = '>';
/** A press behind the text. */
const TOQUE = '^';
/** The arrow to the left. */
const SETA = '{';

/** "1|2" has the cursor between the figures, "[12]" is selected. */
function ler(desenho: string): Estado {
  const texto = desenho.replace(/[[\]|]/g, '');
  // Nothing has been removed before the first mark, so its index is already right. The closing
  // bracket comes after the opening one, hence one less: "4.[860,00]" gives 2 and 9 - 1 = 8. A
  // drawing needs a mark, or the search gives -1.
  const de = desenho.search(/[[|]/);
  return { texto, de, ate: desenho.includes(']') ? desenho.indexOf(']') - 1 : de };
}

/**
 * The reverse of `ler`. `modo`, `lido` and `sobra` don't show in a drawing, so rows prove them
 * only through what later keys do.
 */
const desenhar = ({ texto, de, ate }: Estado) =>
  de === ate ? `${texto.slice(0, de)}|${texto.slice(de)}` : `${texto.slice(0, de)}[${texto.slice(de, ate)}]${texto.slice(ate)}`;

/** As the browser asks for it: a key that deletes without a selection takes one character. */
function teclar(digitacao: Digitacao, { texto, de, ate }: Estado, tecla: string): Estado {
  // `Digitacao` isn't told of a press. It finds out with the next key, when it compares text and
  // selection with its own last state: after "7524,^" the cursor has gone from "7.524,[00]" to the
  // end, and a 5 must still become the first of the cents.
  if (tecla === TOQUE) {
    return { texto, de: texto.length, ate: texto.length };
  }
  // Counts from the start of a selection: two arrows on "7.534,[00]" lead to "7.53|4,00". There is
  // no lower limit, so rows use it where a character stands before the cursor.
  if (tecla === SETA) {
    return { texto, de: de - 1, ate: de - 1 };
  }
  const { preprocessors, postprocessors } = digitacao.opcoes as Required<MaskitoOptions>;
  const sozinho = de === ate;
  // Backspace on "1|2" asks for 0 to 1, Delete for 1 to 2. At either end of the text the range
  // stays empty instead of leaving it. As just one end then agrees with the last state,
  // `Digitacao` accepts a single match when a key deletes.
  const selection = [
    sozinho && tecla === TRAS ? Math.max(0, de - 1) : de,
    sozinho && tecla === FRENTE ? Math.min(texto.length, ate + 1) : ate,
  ] as const;
  // A key that inserts is one character long, so it goes to `digitar` and not to `colar`. The
  // action 'validation' isn't sent, which leaves `conferir` out of these rows.
  const acao = tecla === TRAS ? 'deleteBackward' : tecla === FRENTE ? 'deleteForward' : 'insert';
  const elementState = { value: texto, selection };
  // The returned request is dropped because `editar` hands it back unchanged; the outcome waits in
  // the instance.
  preprocessors[0]({ elementState, data: acao === 'insert' ? tecla : '' }, acao);
  // `mostrar` takes no arguments: the two states merely satisfy Maskito's signature.
  const depois = postprocessors[0](elementState, elementState);
  // Text and selection are all that a real field would keep. What the last key meant gets lost
  // here on purpose of the test: `Digitacao` has to remember it by itself.
  return { texto: depois.value, de: depois.selection[0], ate: depois.selection[1] };
}

describe('typing: what stands there, the keys, what stands there then', () => {
  // A row that begins with text has no keys to take back, so its first Backspace deletes by the
  // rule. One that begins empty builds up a history: in "6840,<0,00" Backspace brings back the
  // state before the comma, and the next 0 makes 68400 of the figures.
  it.each<[Mascara, [string, string, string][]]>([
    [
      'currency',
      [
        ['|', '5', '0,05|'],
        ['|', '123456', '1.234,56|'],
        ['|', '0', '0,00|'],
        ['1.234,56|', '<', '123,45|'],
        ['0,05|', '<', '|'],
        ['[1.234,56]', '<', '|'],
        // Zero is as good as empty, wherever somebody presses.
        ['|0,00', '4500000', '45.000,00|'],
        ['0|,00', '4500000', '45.000,00|'],
        ['0,0|0', '4500000', '45.000,00|'],
        ['0,00|', '<', '|'],
        // A figure is replaced where it stood.
        ['1|0.000,00', '<', '|0.000,00'],
        ['1|0.000,00', '<2', '2|0.000,00'],
        ['|10.000,00', '>2', '2|0.000,00'],
        ['[1]0.000,00', '2', '2|0.000,00'],
        ['1|0,00', '<2', '2|0,00'],
        ['1|,00', '<2', '2|,00'],
        ['1|,00', '<<', '|'],
        ['1.034|,56', '<<<', '1|,56'],
        ['1|.234,56', '<7', '7|.234,56'],
        ['1.234,5|6', '<7', '1.234,7|6'],
        ['1.234,|56', '>7', '1.234,7|6'],
        ['1.234,[56]', '7', '1.234,7|0'],
        ['1.234,[56]', '78', '1.234,78|'],
        ['1.234,56|', '<7', '1.234,57|'],
        ['4.860,00|', '<<<<90,00', '4.890,00|'],
        ['4.860,00|', '5<<<<<90,00', '4.890,00|'],
        ['4.860,00|', '<,75', '486,75|'],
        ['4.860,00|', '<<<,75', '4.860,75|'],
        ['4.860,00|', '<<<<,75', '486,75|'],
        ['1.5|00,00', '<2', '1.2|00,00'],
        ['1.5|00,00', '<<20', '2.0|00,00'],
        ['1.50|0,00', '<<<<<1800,00', '1.800,00|'],
        ['15|.000,00', '<<18', '18|.000,00'],
        ['15|.000,00', '<<<', '|'],
        ['[10.000],00', '25', '25|,00'],
        ['[68.400,]00', '70000', '70.000|,00'],
        ['[7,]50', '8', '8|,50'],
        ['1.5|00,00', '5', '15.5|00,00'],
        // So is the end of an amount, with its comma or without.
        ['4.[860,00]', '960,00', '4.960,00|'],
        ['4.[860,00]', '96000', '4.960,00|'],
        ['12.345[,67]', '<', '12.345|,00'],
        ['4.[860,00]', '<960,00', '4.960,00|'],
        ['4.[860,00]', '>96000', '4.960,00|'],
        // The mouse misses a figure at the end.
        ['[4.860,0]0', '5000,00', '5.000,00|'],
        ['[4.860,0]0', '<', '|'],
        // A separator doesn't go, what stands behind it does.
        ['1.|234,56', '<', '|234,56'],
        ['1|.234,56', '>', '1|34,56'],
        ['1.234,|56', '<7', '1.237|,56'],
        ['1.234|,56', '>7', '1.234,7|6'],
        // A comma says where the cents begin.
        ['|', '1500,', '1.500,[00]'],
        ['|', '1500,5', '1.500,5|0'],
        ['|', '1505<,', '150,[00]'],
        ['|', '1.500,50', '1.500,50|'],
        ['|', '1500,505', '1.500,50|'],
        ['|', ',5', '0,5|0'],
        ['0|,00', '2,5', '2,5|0'],
        ['|', '7524,^50', '7.524,50|'],
        ['|', '120,5^0', '120,50|'],
        ['|', '7524^,50', '7.524,50|'],
        // Also when a figure before them has been put right.
        ['|', '7534,5{{{<2^3', '7.524,53|'],
        ['|', '7534,{{<2^53', '7.524,53|'],
        ['|', '600,{{{<3^00', '300,00|'],
        ['|', '1500,{<<<<^2750,00', '2.750,00|'],
        ['[300,00]', '250,75', '250,75|'],
        ['1.500|,00', ',75', '1.500,75|'],
        ['1.500,00|', ',75', '1.500,75|'],
        ['1.500,|00', '75', '1.500,75|'],
        // So does the point of a number pad, unless three figures follow.
        ['|', '1500.', '1.500,[00]'],
        ['|', '1500.5', '1.500,5|0'],
        ['|', '1500.505', '1.500,50|'],
        ['|', '.5', '0,5|0'],
        ['|', '10.25<', '10,2|0'],
        ['|', '1.250', '1.250|,00'],
        ['|', '1.250.5', '1.250,5|0'],
        // Backspace takes back the last key, not what it has made of the amount.
        ['|', '4.3<215,60', '4.215,60|'],
        ['|', '42w<+<1560', '4.215,60|'],
        ['|', '421t5<<560', '4.215,60|'],
        ['|', '6840,<0,00', '68.400,00|'],
        ['[4.860,00]', '9<75,00', '75,00|'],
        ['|', '1.234.567,89', '1.234.567,89|'],
        ['1.500,00|', '.75', '1.500,75|'],
        ['1|.234,56', '.', '1|.234,56'],
        // The cents are full.
        ['1.234,5|6', '7', '1.234,5|6'],
        ['10,00|', '-', '10,00|'],
      ],
    ],
    [
      'currency:showSignal',
      [
        ['|', '-5', '-0,05|'],
        ['|', '5-', '-0,05|'],
        ['|', '-100.500', '-100.500|,00'],
        ['|', '(300,25)', '-300,25|'],
        ['|', '300,25 D', '-300,25|'],
        ['|', '−1500,5', '-1.500,5|0'],
        ['-1.234,56|', '-', '1.234,56|'],
        ['|-1.234,56', '-', '|1.234,56'],
        ['[-1.234,56]', '-', '-|'],
        ['-[1.234,56]', '-500000', '-5.000,00|'],
        ['[-1.234,56]', '5', '0,05|'],
        ['-|1.234,56', '<', '|1.234,56'],
        ['-|4.500,00', '>>54', '-5.4|00,00'],
        ['0|,00', '-5', '-0,05|'],
        ['-0,05|', '<', '-|'],
        ['-0,05|', '<<', '|'],
      ],
    ],
    [
      'currency:1',
      [
        ['|', '12', '12|'],
        ['|', '1200', '1.200|'],
        ['|', '12,55', '12,5|'],
        ['|', ',5', '0,5|'],
        ['|', '1.2', '1.2|'],
        ['|', '1.25<', '1.2|'],
        ['1|.234', ',', '1|.234'],
        ['|', '1.250', '1.250|'],
        ['1|2.5', '<', '|2,5'],
        ['|', '120m2', '120|'],
        ['12|,0', ',5', '12,5|'],
        ['12|,3', ',5', '12,5|'],
        ['12,0|', '<5', '12,5|'],
        ['12,0|', '<<', '12|'],
        ['0|,0', '12', '12|'],
        ['1|.000,0', '<5', '5|.000,0'],
        ['1|0,0', '<2', '2|0,0'],
        ['12,|5', '<3', '13|,5'],
        ['12,5|', '7', '12,5|'],
      ],
    ],
    [
      CPF,
      [
        ['|', '52998224725', '529.982.247-25|'],
        ['|', '529.982.247-25', '529.982.247-25|'],
        ['529.982.247-25|', '1', '529.982.247-25|'],
        ['5|29.982.247-25', '1', '5|29.982.247-25'],
        ['5|29.982.247-25', '<1', '1|29.982.247-25'],
        ['529.|982.247-25', '<1', '521|.982.247-25'],
        ['529|.982.247-25', '>1', '529.1|82.247-25'],
        ['[529.982.247-25]', '1', '1|'],
      ],
    ],
    [
      CPF_CNPJ,
      [
        ['|', '52998224725', '529.982.247-25|'],
        ['|', '11222333000181', '11.222.333/0001-81|'],
        ['11.222.333/0001-81|', '<<<', '112.223.330-00|'],
      ],
    ],
    [
      DATA,
      [
        ['|', '05111980', '05/11/1980|'],
        ['|', '5/3/1980', '05/03/1980|'],
        ['|', '5.3.1980', '05/03/1980|'],
        ['|', '05-11-1980', '05/11/1980|'],
        ['05/11/|1980', '2', '05/11/|1980'],
        ['05/11/198|0', '<9', '05/11/199|0'],
        // The mouse has missed the last figure.
        ['[22/05/201]4', '01022020', '01/02/2020|'],
        ['[22/05/201]4', '<01022020', '01/02/2020|'],
        ['[22]/05/2014', '15', '15|/05/2014'],
      ],
    ],
    [
      TELEFONE,
      [
        ['|', '6133334444', '(61) 3333-4444|'],
        ['|', '61987654321', '(61) 98765-4321|'],
        ['|', '061987654321', '(61) 98765-4321|'],
        ['|', '+55 61 98765-4321', '(61) 98765-4321|'],
        ['|', '+55 91 98765-4321', '(91) 98765-4321|'],
        ['|', '5561987654321', '(61) 98765-4321|'],
        ['|', '+55 61 3333-4444', '(61) 3333-4444|'],
        ['|', '559998765432', '(55) 99987-6543|'],
      ],
    ],
    ['S.SSS.SSS-S', [['|', 'ab12cd34', 'a.b12.cd3-4|']]],
  ])('%j', (mask, casos) => {
    const depois = casos.map(([antes, teclas]) => {
      // A new one for each row, or keys, cents and written texts of the row before would change
      // what Backspace and a comma do.
      const digitacao = new Digitacao(regraDe({ ui: { mask } })!);
      return desenhar([...teclas].reduce((estado, tecla) => teclar(digitacao, estado, tecla), ler(antes)));
    });
    // All rows of a mask are compared at once, with their start and keys in the string, so one
    // failure shows each row that differs.
    expect(casos.map(([antes, teclas], i) => `${antes} ${teclas} ${depois[i]}`)).toEqual(casos.map((caso) => caso.join(' ')));
  });
});

// A short piece joins what is left around the selection, as 99 does in "1.2[34],56"; a whole value
// replaces everything. In a full CPF "529" changes nothing: 11 + 3 figures don't fit, and no
// variant has exactly three places.
it.each<[Mascara, string, string, string]>([
  ['currency', '|', '1500', '1.500,00|'],
  ['currency', '|', '1.500', '1.500,00|'],
  ['currency', '|', 'R$ 1.234,56', '1.234,56|'],
  ['currency', '|', '1,234.5', '1.234,50|'],
  ['currency', '3|00,00', '250,00', '250,00|'],
  ['currency', '[10.000],00', '25.000', '25.000,00|'],
  ['currency', '1[0.000,00]', '1.234,56', '1.234,56|'],
  ['currency', '1.2[34],56', '99', '1.299|,56'],
  ['currency:showSignal', '-[1.240,00]', '1500', '-1.500,00|'],
  ['currency:showSignal', '-|', '1.234,56', '-1.234,56|'],
  ['currency', '[10.000],00', '300,00\t0,00', '[10.000],00'],
  ['currency', '3|00,00', '12.3456', '3|00,00'],
  ['currency', '3|00,00', 'abc', '3|00,00'],
  ['currency', '12.000,00|', ' 345', '12.000,00|'],
  ['currency', '12.000,00|', ' 345,60 ', '12.000,00|'],
  ['currency', '12.000,00|', '\t4.860,00', '4.860,00|'],
  ['currency:showSignal', '|', '−1.234,56', '-1.234,56|'],
  ['currency:showSignal', '|', '(1.234,56)', '-1.234,56|'],
  ['currency:showSignal', '|', 'R$ -1.234,56', '-1.234,56|'],
  ['currency:1', '|', '1.200,50 m²', '1.200,5|'],
  ['currency:1', '|', '120m2', '120,0|'],
  [CPF, '|', 'CPF 52998224725', '529.982.247-25|'],
  [CPF, '1|11.444.777-35', '529.982.247-25', '529.982.247-25|'],
  [CPF, '1|11.444.777-35', '529', '1|11.444.777-35'],
  [CEP, '[70000]-000', '30150', '30150|-000'],
  [DATA, '|', '1980-11-05', '05/11/1980|'],
  [DATA, '|', '5-3-1980', '05/03/1980|'],
  [TELEFONE, '|', '+55 (61) 98765-4321', '(61) 98765-4321|'],
  [TELEFONE, '|', '061 3333-4444', '(61) 3333-4444|'],
])('%j with %s there takes the pasted %s as %s', (mask, antes, colado, depois) => {
  expect(desenhar(regraDe({ ui: { mask } })!.colar(ler(antes), colado))).toBe(depois);
});

it('ends the number of an account at its dash: what follows is the check digit', () => {
  // Ten places make `menor` 3, so a typed dash ends the number after three figures at the
  // earliest.
  const regra = regraDe({ ui: { mask: '9999999999' } }, { semDigito: true })!;
  expect(regra.colar(VAZIO, '12345-6')).toMatchObject({ texto: '12345', sobra: '6' });
  expect(regra.colar(VAZIO, 'Conta 12.345 - X')).toMatchObject({ texto: '12345', sobra: 'X' });
  // Two figures and a dash before at least four more figures are the kind of account and stay in
  // the number.
  expect(regra.colar(VAZIO, '01-012345-6')).toMatchObject({ texto: '01012345', sobra: '6' });
  // Typed, the first dash comes after two figures and is ignored. The second comes after eight and
  // sets `fim`, so the 6 no longer enters the text.
  expect([...'01-012345-6'].reduce((estado, tecla) => regra.digitar(estado, tecla), VAZIO).texto).toBe('01012345');
  // A branch and an account.
  for (const dois of ['Agência 0001 Conta 12345-6', '0001 12345-6', '0001-9 / 12345-6']) {
    // `toBe` asks for the same object: a text that doesn't fit the pattern gives back the state it
    // came with.
    expect(regra.colar(VAZIO, dois)).toBe(VAZIO);
  }
  // The eleventh figure finds no place and is handed on as the check digit.
  expect([...'12345678901'].reduce((estado, tecla) => regra.digitar(estado, tecla), VAZIO)).toMatchObject({
    texto: '1234567890',
    sobra: '1',
  });
  expect([...'12345-6'].reduce((estado, tecla) => regra.digitar(estado, tecla), VAZIO).texto).toBe('12345');
});

it('takes no more than the record can hold, and keeps to the number that it asks for', () => {
  // The rule is built anew for each key, so whatever one key means for the next has to travel in
  // the `Estado`.
  const digitar = (propriedade: PropriedadeEsquema, texto: string) =>
    [...texto].reduce((estado, tecla) => regraDe(propriedade)!.digitar(estado, tecla), VAZIO).texto;
  // Separators count towards the length: "1.234,56" has 8 characters, and a seventh figure would
  // make "12.345,67" with 9.
  expect(digitar({ maxLength: 8, ui: { mask: 'currency' } }, '123456789')).toBe('1.234,56');
  // Room is kept for the decimal that the value gets in the end: "123,0" has 5 characters.
  expect(digitar({ maxLength: 5, ui: { mask: 'currency:1' } }, '1234')).toBe('123');
  expect(digitar({ maxLength: 3, ui: { mask: '99999' } }, '12345')).toBe('123');
  // Without the `format`, eight figures would take the shorter mask and read "112.223.33".
  expect(digitar({ format: 'cnpj', ui: { mask: CPF_CNPJ } }, '11222333')).toBe('11.222.333');
});

// Missing decimals are filled in and surplus ones cut off, not rounded: "12.55" gives "12,5". A
// point before three figures separates thousands, so "1.250" becomes "1.250,0". A sign without an
// amount is empty, and zero loses its sign.
it.each([
  ['currency:1', '12', '12,0'],
  ['currency:1', '1.200,', '1.200,0'],
  ['currency:1', '0,5', '0,5'],
  ['currency:1', '12.55', '12,5'],
  ['currency:1', '1.250', '1.250,0'],
  ['currency:1', '', ''],
  ['currency', '12,00', '12,00'],
  ['currency', '0.000,00', '0,00'],
  ['currency:showSignal', '-1,00', '-1,00'],
  ['currency:showSignal', '-0,00', '0,00'],
  ['currency:showSignal', '-', ''],
  [CPF, '529', '529'],
])('%s keeps %s as %s', (mask, texto, valor) => expect(valorDigitado(texto, { ui: { mask } })).toBe(valor));
