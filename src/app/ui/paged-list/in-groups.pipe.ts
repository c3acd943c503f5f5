import { Pipe, type PipeTransform } from '@angular/core';

const GROUP_SIZE = 20;

/**
 * Divides the entries of a long list into groups, each with an element of the class `entries`. For each new card, the
 * browser then goes through a few groups, and not through hundreds of cards.
 */
@Pipe({ name: 'inGroups' })
export class InGroupsPipe implements PipeTransform {
  transform<Entry>(entries: readonly Entry[]): Entry[][] {
    return Array.from({ length: Math.ceil(entries.length / GROUP_SIZE) }, (_, i) =>
      entries.slice(i * GROUP_SIZE, (i + 1) * GROUP_SIZE),
    );
  }
}
