import { Pipe, type PipeTransform } from '@angular/core';

const GROUP_SIZE = 20;

/**
 * Divides the entries of a long list into numbered groups, each with an element of the class `entries`. For each new
 * card, the browser then goes through a few groups, and not through hundreds of cards. When others come or go, an entry
 * stays in its group, so that its card is not drawn again.
 */
@Pipe({ name: 'inGroups' })
export class InGroupsPipe implements PipeTransform {
  private numbers = new Map<unknown, number>();

  transform<Entry>(
    entries: readonly Entry[],
    keyOf: (entry: Entry) => unknown = (entry) => entry,
  ): Map<number, Entry[]> {
    const before = this.numbers;
    this.numbers = new Map();
    const groups = new Map<number, Entry[]>();
    let number = 0;
    for (const entry of entries) {
      const key = keyOf(entry);
      const isFull = (groups.get(number)?.length ?? 0) >= GROUP_SIZE;
      number = Math.max(number, before.get(key) ?? (isFull ? number + 1 : number));
      this.numbers.set(key, number);
      groups.set(number, [...(groups.get(number) ?? []), entry]);
    }
    return groups;
  }
}
