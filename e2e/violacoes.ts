import { readFileSync } from 'node:fs';

import type { Page } from '@playwright/test';

const AXE = readFileSync(new URL('../node_modules/axe-core/axe.min.js', import.meta.url), 'utf8');

/** What keeps people who need help with a screen from using this one. */
export async function violacoes(page: Page): Promise<string[]> {
  // The page's policy lets no script in; the browser's tools are above it.
  await page.evaluate(AXE);
  return page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof import('axe-core') };
    // Ionic's fields hide what they are made of from scripts: axe would see no input at all.
    for (const campo of document.querySelectorAll<Element & { __childNodes?: NodeList }>('ion-input, ion-textarea')) {
      Object.defineProperty(campo, 'childNodes', { configurable: true, get: () => [...(campo.__childNodes ?? [])] });
    }
    // How Ionic names its inputs, and a choice that grows with its label: browsers and screen readers know both.
    const conhecidas = ['region', 'label-title-only', 'aria-allowed-role'].map((regra) => [regra, { enabled: false }]);
    const { violations } = await axe.run(document, { rules: Object.fromEntries(conhecidas) });
    return violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html.slice(0, 200)).join('\n')}`);
  });
}
