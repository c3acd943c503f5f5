const DATE_KEY = '$date';

/** JSON in which dates come back as dates. */
export function stringifyStored(value: unknown): string {
  return JSON.stringify(
    value ?? null,
    function (this: Record<string, unknown>, key, current: unknown) {
      // A date has turned itself into text by the time it is handed over.
      const original = this[key];
      return original instanceof Date ? { [DATE_KEY]: original.getTime() } : current;
    },
  );
}

/** A text that is no JSON was not written by the app, and reads as nothing. */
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
