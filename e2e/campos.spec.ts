/*
 * Drives the form fields through keys, presses and touches, and checks both what a field shows and
 * what the form keeps. The extended `page` fixture runs `servirCampos` first, so a test only has
 * to open ENDERECO_CAMPOS: without a hash it shows the samples in every state, with `#registro` an
 * empty record. That record page hangs `registro()` on `window`, and the helpers here read the
 * form through it. `segurar` and `soltar` share the same window, where they hold back and release
 * the answer to a look-up by a flag and an event.
 */
import { fileURLToPath } from 'node:url';

import type { Page } from '@playwright/test';

import { expect, testSemServidor } from './base';
import { darTempo, ler } from './passos';
import { ENDERECO_CAMPOS, servirCampos } from './servir-campos';
import { violacoes } from './violacoes';

/**
 * The URL is resolved against the directory of this module, so '..' gives the directory above e2e,
 * whatever directory the run was started from.
 */
const raiz = fileURLToPath(new URL('..', import.meta.url));

/**
 * Overrides the built-in fixture: `servirCampos` is awaited before `usar` hands the page on, so
 * neither a test body nor a `beforeEach` can navigate ahead of it.
 */
const test = testSemServidor.extend({
  page: async ({ page }, usar) => {
    await servirCampos(page, raiz);
    await usar(page);
  },
});

/**
 * Matches the attribute that a static `nomeCampo="..."` in a template leaves in the DOM; HTML
 * lowers its case, hence `nomecampo`. A bound `[nomeCampo]` leaves no such attribute by itself, so
 * this suits the record page rather than the samples.
 */
const campo = (page: Page, nome: string) => page.locator(`[nomecampo=${nome}]`);
/**
 * `first()` keeps the locator valid for a field with more than one input, where Playwright would
 * otherwise refuse to act. It is looked up anew at each use, so it survives a re-rendering.
 */
const entrada = (page: Page, nome: string) => campo(page, nome).locator('input, textarea').first();
/**
 * Works only after `#registro` has been opened, as that page defines the function. It returns raw
 * form values, so a disabled control such as a looked-up name is included.
 */
const registro = (page: Page) => page.evaluate(() => (window as unknown as { registro(): Record<string, unknown> }).registro());

const segurar = (page: Page) => page.evaluate(() => Object.assign(window, { segurar: true }));
/**
 * The flag goes before the event is sent, so whoever checks it on `responder` finds it gone
 * already.
 */
const soltar = (page: Page) =>
  page.evaluate(() => {
    Reflect.deleteProperty(window, 'segurar');
    dispatchEvent(new Event('responder'));
  });

/** Types a number to be looked up, and lets the answer come once the field has shown that it waits for it. */
async function consultar(page: Page, numero: string): Promise<void> {
  // The hold comes before the first key: an answer that arrived at once could end the waiting
  // state before the expectation below gets to see it.
  await segurar(page);
  await page.keyboard.type(numero);
  await page.keyboard.press('Tab');
  await expect(campo(page, 'cpfCnpj').getByLabel('Consultando')).toBeVisible();
  await soltar(page);
}

for (const width of [1280, 390]) {
  test(`every kind of field in every state is readable at ${width} px`, async ({ page }) => {
    await page.setViewportSize({ width, height: 900 });
    await page.goto(ENDERECO_CAMPOS);
    // AMOSTRAS has 16 entries, each shown once as 'pendência' and once as 'aviso', so a new sample
    // changes both numbers. The two expectations also wait for the validation that the page runs
    // 300 ms after its view is ready; the checks below would otherwise see unfinished fields.
    await expect(page.locator('zefo-campo.erro')).toHaveCount(16);
    await expect(page.locator('zefo-campo.aviso')).toHaveCount(16);
    expect(await violacoes(page)).toEqual([]);
    // Content wider than the window would make the page scroll sideways; `scrollWidth` grows
    // beyond the window's width in that case.
    expect(await page.evaluate(() => document.querySelector('ion-content')!.scrollWidth)).toBeLessThanOrEqual(width);
  });
}

/** Puts the cursor behind so many characters of what the field shows, as a hand does. */
async function tocarApos(page: Page, nome: string, quantos: number): Promise<void> {
  // For '529.982.247-25' and 4 the text measured is '529.', taken as '000.', and the press lands
  // between the dot and the 9 of the next group.
  const { x, y } = await entrada(page, nome).evaluate((campo: HTMLInputElement, fim) => {
    const { fontFamily, fontSize, paddingLeft } = getComputedStyle(campo);
    // A canvas measures text without changing the page. It needs the field's own size and family,
    // or the computed place would drift from the real one with every character.
    const tela = Object.assign(document.createElement('canvas').getContext('2d')!, { font: `${fontSize} ${fontFamily}` });
    // Figures are all equally wide there.
    const largo = campo.value.slice(0, fim).replace(/\d/g, '0');
    const { left, top, height } = campo.getBoundingClientRect();
    return { x: left + parseFloat(paddingLeft) + tela.measureText(largo).width, y: top + height / 2 };
  }, quantos);
  // A tap needs a context with `hasTouch`, which only the phone setup below has. Its 390 px lie
  // under the limit of 500 and the desktop's 1280 above it; a new device has to fit this rule.
  await (page.viewportSize()!.width < 500 ? page.touchscreen.tap(x, y) : page.mouse.click(x, y));
}

test.describe('puts right what stands in a field', () => {
  for (const [aparelho, tela] of Object.entries({
    desktop: { viewport: { width: 1280, height: 900 } },
    phone: { viewport: { width: 390, height: 800 }, hasTouch: true, isMobile: true },
  })) {
    test.describe(aparelho, () => {
      // Screen and touch belong to the browser context, so they are set for a whole `describe`
      // before its page is created.
      test.use(tela);
      test('with a press into it and a few keys', async ({ page }) => {
        await page.goto(`${ENDERECO_CAMPOS}#registro`);
        // Each row gives the field, what is typed first, how many shown characters the cursor is
        // put behind, the keys, and the result. In the keys '<' stands for Backspace and '~' for
        // undo. Second row: 1000000 shows as 10.000,00, the cursor goes behind the 1, Backspace
        // removes it and 2 makes 20.000,00. Fourth row: undo takes back the second 4 of 6544, and
        // 32,10 completes 65.432,10.
        for (const [nome, antes, quantos, teclas, depois] of [
          ['valor', '0', 1, '4500000', '45.000,00'],
          ['valor', '1000000', 1, '<2', '20.000,00'],
          ['valor', '1500,5', 5, ',75', '1.500,75'],
          ['valor', '0', 1, '6544~32,10', '65.432,10'],
          ['saldo', '0', 1, '-1234', '-12,34'],
          ['dataNascimento', '5/11/1980', 9, '<9', '05/11/1990'],
          ['cpfCnpj', '52998224725', 4, '<1', '521.982.247-25'],
        ] as const) {
          // Clears what the previous row left in the same field, and focuses it for the keys that
          // follow.
          await entrada(page, nome).fill('');
          await page.keyboard.type(antes);
          await entrada(page, nome).blur();
          // Leaving a complete number starts a look-up; pressing into the field before it ends
          // would test a field that is still waiting.
          await expect(campo(page, nome)).not.toHaveClass(/consulta-pendente/);
          // Two presses in one place would be a double one.
          await page.waitForTimeout(500);
          await tocarApos(page, nome, quantos);
          for (const tecla of teclas) {
            // Characters outside the small map are pressed as themselves. `ControlOrMeta` picks
            // the undo key of the platform the browser runs on.
            await page.keyboard.press({ '<': 'Backspace', '~': 'ControlOrMeta+z' }[tecla] ?? tecla);
          }
          await expect(entrada(page, nome)).toHaveValue(depois);
          // Display and form must agree: a field could show the right text and still have passed
          // on an older value.
          expect(await registro(page)).toMatchObject({ [nome]: depois });
        }
      });
    });
  }
});

test('goes on after a look at another window', async ({ page }) => {
  await page.goto(`${ENDERECO_CAMPOS}#registro`);
  for (const [nome, antes, resto, valor] of [
    ['valor', '7524', ',50', '7.524,50'],
    ['observacao', 'Rua ', 'das Flores', 'Rua das Flores'],
  ]) {
    const alvo = entrada(page, nome);
    await alvo.click();
    await page.keyboard.type(antes);
    // The window takes the keyboard along, and brings it back to the same place.
    await alvo.evaluate((campo) =>
      ['blur', 'focus', 'focusin'].forEach((tipo) => campo.dispatchEvent(new FocusEvent(tipo, { bubbles: tipo === 'focusin' }))),
    );
    // The rest has to join what was there: ',50' after 7524 gives 7.524,50. Had the return counted
    // as a new entry, the rest would have replaced the beginning.
    await page.keyboard.type(resto);
    expect(await registro(page)).toMatchObject({ [nome]: valor });
  }
  // Whoever closes a phone's keyboard leaves the field.
  const observacao = entrada(page, 'observacao');
  await observacao.fill('Plano ');
  await observacao.blur();
  // `press` focuses the field again and End puts the cursor behind the trailing blank of 'Plano '.
  // If leaving had trimmed that blank, the words would run together.
  await observacao.press('End');
  await page.keyboard.type('da mãe');
  expect(await registro(page)).toMatchObject({ observacao: 'Plano da mãe' });
  // Firefox tells a field only once that its window has lost the keyboard, also where the next press is elsewhere.
  await entrada(page, 'cpfCnpj').click();
  await page.keyboard.type('52998224725');
  await entrada(page, 'cpfCnpj').evaluate((campo) => {
    campo.dispatchEvent(new FocusEvent('blur'));
    // A capturing listener on the field itself runs ahead of its ordinary ones, so the real `blur`
    // caused by the click below never reaches them. The look-up has to come about without it.
    campo.addEventListener('blur', (evento) => evento.stopImmediatePropagation(), { capture: true });
  });
  await entrada(page, 'valor').click();
  await expect(entrada(page, 'nomeBeneficiario')).toHaveValue('MARIA DOS SANTOS');
});

test.describe('a new record', () => {
  // Each test starts on an empty record with the cursor in the number field, so the first keys go
  // there and moving on counts as leaving it.
  test.beforeEach(async ({ page }) => {
    await page.goto(`${ENDERECO_CAMPOS}#registro`);
    await entrada(page, 'cpfCnpj').click();
  });

  test('is filled in with the keyboard alone', async ({ page }) => {
    await page.keyboard.type('52998224725');
    await expect(entrada(page, 'cpfCnpj')).toHaveValue('529.982.247-25');
    // Enter moves on like Tab. The name below comes from the answer to the look-up that the
    // finished number has set off.
    await page.keyboard.press('Enter');
    await expect(entrada(page, 'nomeBeneficiario')).toHaveValue('MARIA DOS SANTOS');
    await expect(entrada(page, 'nomeBeneficiario')).toBeDisabled();

    // Nobody types the name that the registry gives: Enter has passed it by.
    await expect(entrada(page, 'codigo')).toBeFocused();
    // Letters typed in the list are meant for its search.
    await page.keyboard.press(' ');
    // No label in OCUPACOES contains 'orgao', so the list must say that it is empty, both on
    // screen and in a status region.
    await page.keyboard.type('orgao');
    await expect(page.getByText('Lista vazia')).toBeVisible();
    await expect(page.getByRole('status')).toHaveText('Nenhuma opção');
    expect(await violacoes(page)).toEqual([]);
    const busca = page.getByRole('searchbox', { name: 'Busca' });
    // Of several Enter takes none.
    await busca.fill('o');
    // 'o' occurs in all three occupations, so Enter has no single match to take and the cursor
    // stays in the search.
    await page.keyboard.press('Enter');
    await expect(busca).toBeFocused();
    // Capitals don't matter to the search, and these words leave exactly one occupation for Enter.
    await busca.fill('AUTÔNOMO sem');
    await page.keyboard.press('Enter');
    await expect(entrada(page, 'codigo')).toHaveValue('Profissional liberal ou autônomo sem vínculo de emprego');
    await expect(entrada(page, 'codigo')).toBeFocused();

    // Taken back, the choice leaves the cursor where the next one begins.
    await page.keyboard.press('Delete');
    await expect(entrada(page, 'codigo')).toHaveValue('');
    await expect(entrada(page, 'codigo')).toBeFocused();
    // Nobody waits for the list, nor for the page below it.
    await page.keyboard.type('profissional');
    await page.keyboard.press('ArrowDown');
    await page.keyboard.press('Enter');
    await page.keyboard.press('Tab');
    await page.keyboard.type('05111980');
    await page.keyboard.press('Tab');
    // Digits alone are read as cents: 123456 becomes 1.234,56.
    await page.keyboard.type('123456');
    // Slow hands hold it.
    await page.keyboard.down('Enter');
    // A second `down` without an `up` between is sent as a repeated key. It must not move on once
    // more, or the next keys would miss `saldo`, where '5000-' becomes -50,00.
    await page.keyboard.down('Enter');
    await page.keyboard.up('Enter');
    await page.keyboard.type('5000-');
    await page.keyboard.press('Tab');
    // Space picks 'Sim', and only with `possuiConjuge` true does REGISTRO show the name of the
    // spouse.
    await page.keyboard.press(' ');
    await expect(entrada(page, 'nomeConjuge')).toBeVisible();
    await page.keyboard.press('Enter');
    await page.keyboard.type('José');
    await page.keyboard.press('Enter');
    for (const tecla of ['ArrowDown', 'ArrowDown', 'ArrowDown', 'Enter']) {
      await page.keyboard.press(tecla);
    }
    // A choice shows its label while the record keeps its value: Julho is stored as 'JUL', and the
    // long occupation chosen above as '11'. Amounts and dates are stored just as they are shown.
    await expect(entrada(page, 'mes')).toHaveValue('Julho');
    // Saving waits for look-ups, too: who types fast is done before the last answer.
    await expect
      .poll(() => registro(page))
      .toMatchObject({
        cpfCnpj: '529.982.247-25',
        nomeBeneficiario: 'MARIA DOS SANTOS',
        codigo: '11',
        dataNascimento: '05/11/1980',
        dataNascimentoDigitadaHash: 'h1980',
        valor: '1.234,56',
        saldo: '-50,00',
        possuiConjuge: true,
        nomeConjuge: 'José',
        mes: 'JUL',
      });
    await entrada(page, 'codigo').focus();
    // The first letter both opens the list and belongs to the search: if it were lost on the way,
    // 'uto' would stand there.
    await page.keyboard.type('auto');
    await expect(busca).toHaveValue('auto');
  });

  test('takes pasted text in the forms in which other programs write it', async ({ page }) => {
    // Each field has the pasted text and the value it must turn into. Pasted amounts are read as
    // written, so 'R$ 1500' is 1.500,00, whereas the same digits typed one by one would be 15,00.
    const colados = {
      cpfCnpj: ['CNPJ 11222333/0001-81', '11.222.333/0001-81'],
      dataNascimento: ['1980-11-05', '05/11/1980'],
      valor: ['R$ 1500', '1.500,00'],
      saldo: ['-1234.5', '-1.234,50'],
      observacao: ['mais de vinte letras aqui', 'mais de vinte letras'],
    };
    for (const [nome, [texto, valor]] of Object.entries(colados)) {
      await entrada(page, nome).click();
      // `insertText` sends an input event without any key events, as pasting does, so handling of
      // single keys can't do the work here.
      await page.keyboard.insertText(texto);
      await expect(entrada(page, nome)).toHaveValue(valor);
    }
    expect(await registro(page)).toMatchObject(
      Object.fromEntries(Object.entries(colados).map(([nome, [, valor]]) => [nome, valor])),
    );
    // `observacao` takes 20 characters, and 'mais de vinte letras' is exactly that long; the cut
    // must be announced, not made silently.
    await ler(page, 'não coube inteiro');
    await entrada(page, 'valor').fill('');
    // The mask of `valor` has no sign, unlike that of `saldo`: the minus is refused with a message
    // and the digits remain, 35000 as 350,00.
    await page.keyboard.type('-35000');
    await ler(page, 'não aceita valores negativos');
    await expect(entrada(page, 'valor')).toHaveValue('350,00');
  });

  test('takes what the browser fills in without the cursor for typed and left', async ({ page }) => {
    // Puts the cursor elsewhere, so the number field gets neither keys nor a `blur`; the input
    // event alone must bring formatting and look-up.
    await entrada(page, 'valor').focus();
    await entrada(page, 'cpfCnpj').evaluate((campo: HTMLInputElement) => {
      campo.value = '52998224725';
      campo.dispatchEvent(new InputEvent('input', { bubbles: true }));
    });
    await expect(entrada(page, 'cpfCnpj')).toHaveValue('529.982.247-25');
    await expect(entrada(page, 'nomeBeneficiario')).toHaveValue('MARIA DOS SANTOS');
  });

  test('keeps each value in its field: a full one takes nothing more, and the next one is typed over', async ({ page }) => {
    await entrada(page, 'valor').fill('300000,00');
    await entrada(page, 'dataNascimento').dblclick();
    // Eight digits fill a date. The ninth must be dropped: it may neither alter the date nor spill
    // over into `valor`.
    await page.keyboard.type('051119801');
    await expect(entrada(page, 'dataNascimento')).toBeFocused();
    await entrada(page, 'dataNascimento').dblclick();
    await page.keyboard.type('06121981');
    await page.keyboard.press('Enter');
    // Enter has led into `valor`, which still holds 300.000,00. Typing replaces that amount
    // instead of adding to it.
    await page.keyboard.type('25000000');
    expect(await registro(page)).toMatchObject({ dataNascimento: '06/12/1981', valor: '250.000,00' });
    // Who hasn't looked takes the letter back that no amount takes.
    await entrada(page, 'valor').dblclick();
    // A refused character is still owed one Backspace: the first takes back the 'w' and spares the
    // 2, the last takes back the 3, which no longer fitted behind two decimals, and spares the 0.
    // What remains is 4215,60.
    for (const tecla of ['4', '2', 'w', 'Backspace', '1', '5', ',', '6', '0', '3', 'Backspace']) {
      await page.keyboard.press(tecla);
    }
    await expect(entrada(page, 'valor')).toHaveValue('4.215,60');
  });

  test('has all of its box for its text: a drag may begin on the name, beside the digits, or below them', async ({ page }) => {
    await entrada(page, 'valor').fill('20.000,00');
    const { x, y, width, height } = (await campo(page, 'valor').locator('.input-wrapper').boundingBox())!;
    // The height of the digits inside the box, where each drag ends whatever height it began at.
    const noTexto = y + height - 20;
    for (const [de, ate] of [
      [[x + 3, noTexto], x + width - 30],
      [[x + width - 3, y + 10], x + 3],
      [[x + width / 2, y + height - 3], x + 3],
    ] as const) {
      // Each round starts from outside the field, so a selection left by the previous drag can't
      // help it.
      await entrada(page, 'cpfCnpj').focus();
      await page.mouse.move(...de);
      await page.mouse.down();
      await page.mouse.move(ate, noTexto, { steps: 4 });
      await page.mouse.up();
      // The result is 123,45 only if the drag selected the whole amount; any digit left over would
      // show up in it.
      await page.keyboard.type('12345');
      await expect(entrada(page, 'valor')).toHaveValue('123,45');
    }
  });

  test('takes words that a phone composes or writes down as they are said', async ({ page }) => {
    // Composition can't be produced through Playwright's keyboard, so it goes through the DevTools
    // protocol, which only Chromium offers.
    const teclado = await page.context().newCDPSession(page);
    // Sends ever longer beginnings of the text, each replacing the one before, as an input method
    // does while a word is still open.
    const compor = async (texto: string) => {
      for (let fim = 1; fim <= texto.length; fim++) {
        await teclado.send('Input.imeSetComposition', { text: texto.slice(0, fim), selectionStart: fim, selectionEnd: fim });
      }
    };
    const texto = '52998224725';
    await compor(texto);
    await teclado.send('Input.insertText', { text: texto });
    await expect(entrada(page, 'cpfCnpj')).toHaveValue('529.982.247-25');
    await entrada(page, 'valor').focus();
    await compor('R$ 85');
    // No `insertText` has closed this composition; moving the focus ends it, and the amount must
    // reach the record all the same.
    await entrada(page, 'cpfCnpj').focus();
    expect(await registro(page)).toMatchObject({ cpfCnpj: '529.982.247-25', valor: '85,00' });
    await entrada(page, 'valor').focus();
    await compor('1,5 mil');
    await entrada(page, 'cpfCnpj').focus();
    // '1,5 mil' can't be read as an amount: it is refused with a message, and the earlier 85,00
    // stays instead of a wrong 1,50.
    await ler(page, 'não serve neste campo');
    await expect(entrada(page, 'valor')).toHaveValue('85,00');
  });

  test('opens a choice above the form by its arrow, and gives it the keyboard, each time', async ({ page }) => {
    const seta = campo(page, 'codigo').locator('ion-icon').last();
    for (const opcao of ['Servidor público', 'Empregado de empresa privada']) {
      // `force` skips Playwright's check that the icon itself would receive the click.
      await seta.click({ force: true });
      await page.locator('app-list-select').getByText(opcao).click();
      await expect(entrada(page, 'codigo')).toHaveValue(opcao);
    }
    await seta.click({ force: true });
    await expect(page.getByRole('searchbox', { name: 'Busca' })).toBeVisible();
    // The keys are sent without a click into the search, so they arrive only if the list has taken
    // the focus. The unaccented word must find 'autônomo'.
    await page.keyboard.type('autonomo');
    await page.keyboard.press('Enter');
    await expect(entrada(page, 'codigo')).toHaveValue(/^Profissional liberal/);
  });

  test('says what is missing once the user has been there', async ({ page }) => {
    // An untouched record shows no complaints, although required fields are empty.
    await expect(page.locator('zefo-field-error')).toHaveCount(0);
    await page.keyboard.press('Tab');
    await expect(campo(page, 'cpfCnpj')).toContainText('Preencha este campo.');
    await expect(entrada(page, 'cpfCnpj')).toHaveAccessibleDescription('Preencha este campo.');
    await expect(campo(page, 'nomeBeneficiario')).not.toContainText('Preencha');
  });

  test('keeps a press on what its message would move away', async ({ page }) => {
    // Six pixels below the upper edge, a message that pushed the choice down would soon move it
    // from under the pointer.
    await campo(page, 'possuiConjuge')
      .getByText('Sim', { exact: true })
      .hover({ position: { x: 12, y: 6 } });
    await page.mouse.down();
    // Pressing takes the focus from the empty number field. The pause gives its message the time
    // to appear between press and release, where a shifted layout would lose the click.
    await darTempo(page);
    await page.mouse.up();
    await expect(campo(page, 'cpfCnpj')).toContainText('Preencha este campo.');
    expect(await registro(page)).toMatchObject({ possuiConjuge: true });
  });

  test('takes nothing for the next field that was meant for a name that the registry gives', async ({ page }) => {
    await segurar(page);
    await page.keyboard.type('52998224725');
    // The name may be locked while its answer is awaited, and an ordinary click would wait for it
    // to be enabled. The answer is still held, so `force` is needed.
    await entrada(page, 'nomeBeneficiario').click({ force: true });
    await page.keyboard.type('Maria');
    await soltar(page);
    // The typed letters must not mix with the answer, and the cursor must not have moved on, or
    // they would have ended up in another field.
    await expect(entrada(page, 'nomeBeneficiario')).toHaveValue('MARIA DOS SANTOS');
    await expect(entrada(page, 'nomeBeneficiario')).toBeFocused();
  });

  test('is free again after a look-up that failed, and says why', async ({ page }) => {
    await consultar(page, '12345678909');
    await ler(page, 'indisponível no momento');
    await expect(entrada(page, 'cpfCnpj')).toBeEnabled();
    // Tab has passed the name by.
    await expect(campo(page, 'nomeBeneficiario')).toContainText('Preencha este campo.');
    await expect(entrada(page, 'nomeBeneficiario')).toBeEnabled();
  });

  test('keeps a name typed by hand for a number that the registry lacks', async ({ page }) => {
    await consultar(page, '11144477735');
    await expect(entrada(page, 'nomeBeneficiario')).toBeEnabled();
    await entrada(page, 'nomeBeneficiario').fill('João');
    // Visiting the number again without changing it must not clear the name. `darTempo` leaves
    // room for a late change to show before the record is read.
    await entrada(page, 'cpfCnpj').click();
    await page.keyboard.press('Tab');
    await darTempo(page);
    expect(await registro(page)).toMatchObject({ nomeBeneficiario: 'João', isMia: true });
  });
});
