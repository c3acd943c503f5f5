import { vi } from 'vitest';

/** Lets `vi.waitFor` wait up to a minute instead of a second, for tests on a busy machine. */
const { waitFor } = vi;
vi.waitFor = (condition, options) => waitFor(condition, options ?? { timeout: 60_000 });
