const forgetters: (() => void)[] = [];

export interface Memory<T> {
  current: T;
}

/** Holds state that a reset of the sandbox sets back to `begin()`. */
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
