const forgetters: (() => void)[] = [];

export interface Memory<T> {
  current: T;
}

/** State that a reset puts back to its beginning. */
export function memory<T>(begin: () => T): Memory<T> {
  const held: Memory<T> = { current: begin() };
  forgetters.push(() => {
    held.current = begin();
  });
  return held;
}

export function forgetAll(): void {
  for (const forget of forgetters) forget();
}
