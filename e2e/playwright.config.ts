import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: '.',
  outputDir: '../test-results/jornadas',
  fullyParallel: true,
  // A busy machine is slow, not wrong.
  timeout: 120_000,
  expect: { timeout: 30_000 },
  // What fails once and then passes is listed as flaky.
  retries: 1,
  use: {
    // What never comes up costs a minute, not all of a slow journey's time.
    actionTimeout: 60_000,
    launchOptions: { executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' },
    locale: 'pt-BR',
    timezoneId: 'America/Sao_Paulo',
    // Tracing every journey doubles the work of the machine.
    trace: 'on-first-retry',
  },
});
