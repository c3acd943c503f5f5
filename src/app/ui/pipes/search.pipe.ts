import { Pipe, type PipeTransform } from '@angular/core';

/** Returns the entries whose `field` begins with the typed text, in capital or small letters. */
@Pipe({ name: 'search' })
export class SearchPipe implements PipeTransform {
  transform<Field extends string, Entry extends Record<Field, string>>(
    entries: readonly Entry[] | null | undefined,
    text: string | null | undefined,
    field: Field,
  ): readonly Entry[] {
    if (!entries || !text) {
      return entries ?? [];
    }
    const start = text.toLowerCase();
    return entries.filter((entry) => entry[field].toLowerCase().startsWith(start));
  }
}
