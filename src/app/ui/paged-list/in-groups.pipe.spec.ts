import { expect, it } from 'vitest';

import { InGroupsPipe } from './in-groups.pipe';

it('an entry of a long list stays in its group when others come or go', () => {
  const pipe = new InGroupsPipe();
  const groupsOf = (...entries: number[]) =>
    [...pipe.transform(entries)].map(([number, group]) => [number, group[0], group.length]);
  const entries = Array.from({ length: 45 }, (_, i) => i);
  const start = [
    [0, 0, 20],
    [1, 20, 20],
  ];
  expect(groupsOf(...entries)).toEqual([...start, [2, 40, 5]]);
  expect(groupsOf(...entries, 45), 'one more at the end').toEqual([...start, [2, 40, 6]]);
  expect(groupsOf(-1, ...entries.slice(3)), 'others at the start').toEqual([
    [0, -1, 18],
    [1, 20, 20],
    [2, 40, 5],
  ]);
  expect(groupsOf(...entries.slice(20)), 'a whole group has gone').toEqual([
    [1, 20, 20],
    [2, 40, 5],
  ]);
});
