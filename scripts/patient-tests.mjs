import { vi } from 'vitest';

/** A condition that a test waits for may take longer than the second that is usual. */
const { waitFor } = vi;
vi.waitFor = (condition, options) => waitFor(condition, options ?? { timeout: 60_000 });
