import type { Space } from '../catalogue/space.model';
import { memory } from '../http/memory';

/** The least number of workspaces in search results, for tests of long lists. */
export const crowd = memory(() => 0);

/** Repeats the workspaces under new ids until the list is long enough. */
export function crowded(spaces: Space[]): Space[] {
  const more = spaces.length ? Math.max(crowd.current - spaces.length, 0) : 0;
  const copies = Array.from({ length: more }, (_, i) => {
    const space = spaces[i % spaces.length]!;
    return { ...space, _id: `${space._id}-${i}` };
  });
  return [...spaces, ...copies];
}
