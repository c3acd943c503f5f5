import { Pipe, type PipeTransform } from '@angular/core';

const GROUP_SIZE = 20;

/**
 * Divides the entries of a long list into numbered groups, each with an element of the class `entries`. For each new
 * card, the browser then goes through a few groups, and not through hundreds of cards. When others come, go or move, an
 * entry stays in its group, so that its card is not drawn again.
 */
@Pipe({ name: 'inGroups' })
export class InGroupsPipe implements PipeTransform {
  private numbers = new Map<unknown, number>();

  transform<Entry>(
    entries: readonly Entry[],
    keyOf: (entry: Entry) => unknown = (entry) => entry,
  ): Map<number, Entry[]> {
    const before = withoutMoved(entries.map((entry) => this.numbers.get(keyOf(entry))));
    this.numbers = new Map();
    const groups = new Map<number, Entry[]>();
    let number = 0;
    for (const [index, entry] of entries.entries()) {
      const isFull = (groups.get(number)?.length ?? 0) >= GROUP_SIZE;
      number = Math.max(number, before[index] ?? (isFull ? number + 1 : number));
      this.numbers.set(keyOf(entry), number);
      groups.set(number, [...(groups.get(number) ?? []), entry]);
    }
    return groups;
  }
}

/**
 * Leaves out the numbers of entries that have moved to another place in the list. Keeps the longest possible sequence
 * in which no number is lower than the one before it.
 */
function withoutMoved(numbers: readonly (number | undefined)[]): (number | undefined)[] {
  /** At each number: the length of the longest sequence that ends with it. */
  const longest: number[] = [];
  const longestUpTo = (number: number) =>
    longest.slice(0, number + 1).reduce((most, length) => Math.max(most, length), 0);
  const lengths = numbers.map((number) => {
    if (number === undefined) {
      return 0;
    }
    longest[number] = longestUpTo(number) + 1;
    return longest[number];
  });

  // Follow the longest sequence from its end.
  const kept: (number | undefined)[] = [];
  let next = Infinity;
  let length = longestUpTo(next);
  for (const [index, number] of [...numbers.entries()].reverse()) {
    if (number !== undefined && number <= next && lengths[index] === length) {
      kept[index] = number;
      next = number;
      length -= 1;
    }
  }
  return kept;
}
