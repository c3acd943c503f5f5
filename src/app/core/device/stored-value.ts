const DATE_KEY = '$date';

/** Turns a value into JSON from which `parseStored` can restore dates. */
export function stringifyStored(value: unknown): string {
  return JSON.stringify(
    value ?? null,
    function (this: Record<string, unknown>, key, current: unknown) {
      // For a date, `current` is already a text, so look at the original value.
      const original = this[key];
      return original instanceof Date ? { [DATE_KEY]: original.getTime() } : current;
    },
  );
}

/** Returns null for a text that is not JSON, because the app did not write it. */
// eslint-disable-next-line @typescript-eslint/no-unnecessary-type-parameters -- the caller knows what it stored
export function parseStored<T>(text: string): T | null {
  try {
    return JSON.parse(text, (_key, value: unknown) => {
      const time = (value as Record<string, unknown> | null)?.[DATE_KEY];
      return typeof time === 'number' ? new Date(time) : value;
    }) as T | null;
  } catch {
    return null;
  }
}
