import { devices, type Frame, type Locator, type Page } from '@playwright/test';

import { expect } from './base';

/** Phones, for journeys by touch. Ionic treats an iPhone's touches in its own way. */
export const CELULAR = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };
export const IPHONE = { ...CELULAR, userAgent: devices['iPhone 14'].userAgent };

/** How a taxpayer presses, chooses and types. Both ways must lead through every page. */
export interface Mao {
  pressionar: (alvo: Locator) => Promise<void>;
  /** An answer that stands on the page. */
  responder: (pergunta: Locator, resposta: string) => Promise<void>;
  digitar: (campo: Locator, texto: string) => Promise<void>;
}

/** Types in the place of what the field holds. On a phone the cursor comes to rest a moment after the tap. */
async function trocar(page: Page, campo: Locator, texto: string): Promise<void> {
  const selecionar = async () => {
    await page.keyboard.press('ControlOrMeta+A');
    return campo.evaluate(
      (entrada: HTMLInputElement) => entrada.selectionEnd! - entrada.selectionStart! === entrada.value.length,
    );
  };
  await expect.poll(selecionar).toBe(true);
  await page.keyboard.type(texto);
}

const apontando = (page: Page, apertar: (alvo: Locator) => Promise<void>): Mao => ({
  pressionar: apertar,
  responder: (pergunta, resposta) => apertar(pergunta.getByText(resposta, { exact: true })),
  async digitar(campo, texto) {
    await apertar(campo);
    await trocar(page, campo, texto);
  },
});
export const toque = (page: Page): Mao => apontando(page, (alvo) => alvo.tap());
export const mouse = (page: Page): Mao => apontando(page, (alvo) => alvo.click());

/** Nothing but keys: Tab, forwards or back, has to reach whatever is used. */
export function teclado(page: Page): Mao {
  const caminho = (alvo: Locator) =>
    alvo.evaluate((elemento) => {
      const { host = elemento } = elemento.getRootNode() as Partial<ShadowRoot>;
      const foco = document.activeElement!;
      if (elemento.contains(foco) || host === foco) {
        return undefined;
      }
      return host.compareDocumentPosition(foco) & Node.DOCUMENT_POSITION_FOLLOWING ? 'Shift+Tab' : 'Tab';
    });
  const alcancar = async (alvo: Locator) => {
    await alvo.waitFor();
    for (let passos = 0, tecla = await caminho(alvo); tecla; passos++, tecla = await caminho(alvo)) {
      expect(passos, `${alvo} is within reach`).toBeLessThan(60);
      await page.keyboard.press(tecla);
    }
  };
  return {
    async pressionar(alvo) {
      await alcancar(alvo);
      await page.keyboard.press((await alvo.getAttribute('role')) === 'combobox' ? 'Space' : 'Enter');
    },
    async responder(pergunta, resposta) {
      await alcancar(pergunta.locator('ion-radio-group'));
      const escolhida = pergunta.getByRole('radio', { name: resposta, exact: true });
      const marcar = async (tecla: string) => {
        await page.keyboard.press(tecla);
        // The mark follows the key a moment later: whoever doesn't look presses once too often.
        await expect(pergunta.locator('ion-radio:focus')).toHaveAttribute('aria-checked', 'true');
      };
      await marcar('Space');
      while ((await escolhida.getAttribute('aria-checked')) !== 'true') {
        await marcar('ArrowDown');
      }
    },
    async digitar(campo, texto) {
      await alcancar(campo);
      await trocar(page, campo, texto);
    },
  };
}

/** A field of the record page that shows, and what its value is typed into. */
export const campo = (page: Page | Frame, nome: string) => page.locator(`[nomecampo=${nome}]`).filter({ visible: true });
export const entrada = (page: Page | Frame, nome: string) => campo(page, nome).locator('input, textarea');

/** Development builds let anyone in. */
export async function entrar(page: Page, cpf: string): Promise<void> {
  await page.getByLabel('Informe o CPF').fill(cpf);
  await page.getByRole('button', { name: 'Entrar (mock)' }).click();
}

/** Opens an entry of the dashboard's menu, which a phone keeps in a drawer. */
export async function abrirFicha(page: Page | Frame, nome: string, pressionar = (alvo: Locator) => alvo.click()): Promise<void> {
  const entrada = page.getByRole('navigation').getByRole('button', { name: nome });
  const menu = page.getByRole('button', { name: 'Menu' });
  await entrada.or(menu).filter({ visible: true }).first().waitFor();
  if (!(await entrada.isVisible())) {
    await pressionar(menu);
  }
  await pressionar(entrada);
  // What lies below the drawer can't be pressed until it has gone.
  await expect(page.locator('ion-menu.menu-type-overlay.show-menu')).toHaveCount(0);
}

/** Lets come what must not. On a busy machine a journey may miss a fault by it, but never finds one that isn't there. */
export const darTempo = (page: Page) => page.waitForTimeout(500);

/** The next toast that says so, whether or not it has gone already; then it goes. */
export async function ler(page: Page, aviso: string): Promise<void> {
  await expect.poll(() => page.evaluate(() => window.jornada.avisos.shift() ?? '')).toContain(aviso);
  const toasts = page.locator('ion-toast');
  await toasts.evaluateAll((elementos: HTMLIonToastElement[]) => elementos.forEach((toast) => void toast.dismiss()));
  await expect(toasts).toHaveCount(0);
}
