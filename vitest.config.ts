import { defineConfig } from 'vitest/config';

/** For the tests of the app and of the sandbox. The time limits are long, for busy machines. */
export default defineConfig({
  test: {
    testTimeout: 120_000,
    hookTimeout: 120_000,
    setupFiles: ['scripts/patient-tests.mjs'],
  },
});
