import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: '.',
  outputDir: '../test-results/jornadas',
  fullyParallel: true,
  // A busy machine is slow, not wrong: what fails once and then passes is listed as flaky.
  timeout: 60_000,
  retries: 1,
  expect: { timeout: 10_000 },
  use: {
    launchOptions: { executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' },
    locale: 'pt-BR',
    timezoneId: 'America/Sao_Paulo',
    // Tracing every journey doubles the work of the machine.
    trace: 'on-first-retry',
  },
});
