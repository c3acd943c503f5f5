import type { Space } from '../catalogue/space.model';
import { memory } from '../http/memory';

/** How long the lists of workspaces are at least, for tests of long ones; Home stays as it is. */
export const crowd = memory(() => 0);

/** Goes round again under new ids until the list is long enough. */
export function crowded(spaces: Space[]): Space[] {
  const more = spaces.length ? Math.max(crowd.current - spaces.length, 0) : 0;
  const copies = Array.from({ length: more }, (_, i) => {
    const space = spaces[i % spaces.length]!;
    return { ...space, _id: `${space._id}-${i}` };
  });
  return [...spaces, ...copies];
}
