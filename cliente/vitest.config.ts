import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // A busy machine is slow, not wrong.
    testTimeout: 180_000,
    hookTimeout: 60_000,
    // Ionic's elements belong to the window that they were made in, and what a false clock begins never ends: no file may inherit either.
    isolate: true,
  },
});
