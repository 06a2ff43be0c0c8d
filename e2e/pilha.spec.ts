/*
 * Checks that the root address shows a visible heading named Quadrante.
 */
import { expect, test } from './base';

test('the client opens with the login page', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Quadrante' })).toBeVisible();
});
