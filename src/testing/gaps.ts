/**
 * Draws something for each gap that a record may have, a missing field or entry at any depth, and names the
 * gaps that it does not bear:
 *
 *     expect(brokenBy(record, (workspace) => show({ workspace }).textContent)).toEqual([]);
 */
export function brokenBy<T extends object>(record: T, draw: (odd: T) => string): string[] {
  return gapsIn(record).flatMap(([gap, odd]) => {
    try {
      const text = draw(odd);
      return /undefined|null|NaN/.test(text) ? `${gap}: ${text}` : [];
    } catch (error) {
      return `${gap}: ${String(error)}`;
    }
  });
}

function gapsIn<T extends object>(record: T): [gap: string, odd: T][] {
  const entries: unknown[] | null = Array.isArray(record) ? record : null;
  const fields = Object.entries(record) as [string, unknown][];
  // Of a list, and of a table by days, the first entry stands for all.
  const different = /^\d/.test(fields[0]?.[0] ?? '') ? fields.slice(0, 1) : fields;
  return different.flatMap(([key, value]) => {
    const inner = typeof value === 'object' && value ? gapsIn(value) : [];
    return [['', undefined] as const, ...inner].map(([gap, odd]): [string, T] => [
      gap ? `${key}.${gap}` : key,
      (entries ? [...(odd ? [odd] : []), ...entries.slice(1)] : { ...record, [key]: odd }) as T,
    ]);
  });
}
