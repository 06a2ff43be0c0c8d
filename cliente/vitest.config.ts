import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // A busy machine is slow, not wrong.
    testTimeout: 30_000,
    // A worker keeps packages from file to file, but not the window: Ionic's elements would belong to one that has gone.
    server: { deps: { inline: [/@ionic/] } },
  },
});
