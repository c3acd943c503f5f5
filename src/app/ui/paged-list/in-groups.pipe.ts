import { Pipe, type PipeTransform } from '@angular/core';

const GROUP_SIZE = 20;
/** A group grows when entries move into it, but not above this size. */
const LARGEST_SIZE = 40;
/** An entry has moved up if more than this number of the next entries come from earlier groups. It leaves its group. */
const MOST_MOVES = 5;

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
    const before = entries.map((entry) => this.numbers.get(keyOf(entry)));
    const hasMovedUp = (index: number, old: number) =>
      before.slice(index, index + GROUP_SIZE).filter((other) => other !== undefined && other < old)
        .length > MOST_MOVES;
    this.numbers = new Map();
    const groups = new Map<number, Entry[]>();
    let number = 0;
    for (const [index, entry] of entries.entries()) {
      const old = before[index];
      const size = groups.get(number)?.length ?? 0;
      if (old !== undefined && old > number && !hasMovedUp(index, old)) {
        number = old;
      } else if (size >= (old === undefined ? GROUP_SIZE : LARGEST_SIZE)) {
        number += 1;
      }
      this.numbers.set(keyOf(entry), number);
      groups.set(number, [...(groups.get(number) ?? []), entry]);
    }
    return groups;
  }
}
