/**
 * Calls `draw` with copies of the record, each without one field or list entry, at any depth. Returns the gaps for
 * which `draw` fails, or shows "undefined", "null" or "NaN":
 *
 *     expect(brokenBy(record, (workspace) => show({ workspace }).textContent)).toEqual([]);
 *
 * Also returns an error if no gap makes the text shorter, for example because the page is empty.
 */
export function brokenBy<T extends object>(record: T, draw: (odd: T) => string): string[] {
  const whole = draw(record);
  let shortest = whole.length;
  const broken = gapsIn(record).flatMap(([gap, odd]) => {
    try {
      const text = draw(odd);
      shortest = Math.min(shortest, text.length);
      return /undefined|null|NaN/.test(text) ? `${gap}: ${text}` : [];
    } catch (error) {
      return `${gap}: ${String(error)}`;
    }
  });
  return shortest < whole.length ? broken : [`shows nothing of the record: "${whole}"`, ...broken];
}

function gapsIn<T extends object>(record: T): [gap: string, odd: T][] {
  const entries: unknown[] | null = Array.isArray(record) ? record : null;
  const fields = Object.entries(record) as [string, unknown][];
  // In a list, or in a record with an entry for each day, it is enough to test the first entry.
  const different = /^\d/.test(fields[0]?.[0] ?? '') ? fields.slice(0, 1) : fields;
  return different.flatMap(([key, value]) => {
    const inner = typeof value === 'object' && value ? gapsIn(value) : [];
    return [['', undefined] as const, ...inner].map(([gap, odd]): [string, T] => [
      gap ? `${key}.${gap}` : key,
      (entries ? [...(odd ? [odd] : []), ...entries.slice(1)] : { ...record, [key]: odd }) as T,
    ]);
  });
}
