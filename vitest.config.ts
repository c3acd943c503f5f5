import { defineConfig } from 'vitest/config';

/** For the app's tests and the sandbox's: on a busy machine each of them may take its time. */
export default defineConfig({
  test: {
    testTimeout: 120_000,
    hookTimeout: 120_000,
    setupFiles: ['scripts/patient-tests.mjs'],
  },
});
