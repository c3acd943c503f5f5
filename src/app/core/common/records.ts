type AnyRecord = Record<string, unknown>;

export function isRecord(value: unknown): value is AnyRecord {
  return typeof value === 'object' && value !== null;
}

export function areSame(a: unknown, b: unknown): boolean {
  if (!isRecord(a) || !isRecord(b)) {
    return Object.is(a, b);
  }
  if (a instanceof Date && b instanceof Date) {
    return a.getTime() === b.getTime();
  }
  const keys = Object.keys(a);
  return (
    Array.isArray(a) === Array.isArray(b) &&
    keys.length === Object.keys(b).length &&
    keys.every((key) => key in b && areSame(a[key], b[key]))
  );
}

/** Removes all fields and list entries that are null, so that default values apply and lists have no gaps. */
export function removeNulls(record: AnyRecord): void {
  for (const [key, value] of Object.entries(record)) {
    if (value === null) {
      Reflect.deleteProperty(record, key);
      continue;
    }
    const known = Array.isArray(value) ? value.filter((entry) => entry !== null) : value;
    record[key] = known;
    if (isRecord(known)) {
      removeNulls(known);
    }
  }
}

/** Returns a flat record with keys like "price.unit". Sorts lists in place. Drops "", 0, false, null and undefined. */
export function flattenSorted(record: AnyRecord): AnyRecord {
  const flat: AnyRecord = {};
  for (const [key, value] of Object.entries(record)) {
    if (Array.isArray(value)) {
      flat[key] = value.sort();
    } else if (isRecord(value)) {
      for (const [innerKey, inner] of Object.entries(flattenSorted(value))) {
        flat[`${key}.${innerKey}`] = inner;
      }
    } else if (value) {
      flat[key] = value;
    }
  }
  return flat;
}
