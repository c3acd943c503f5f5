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

it.each([
  ['one entry moves up', 1, 43, 3],
  ['one entry moves up to the last place of an earlier group', 1, 43, 19],
  ['one entry moves down', 1, 3, 43],
  ['six entries move down', 6, 0, 28],
  ['ten entries move down to the end', 10, 0, 50],
])('the other entries of a long list stay in their groups when %s', (_, count, from, to) => {
  const pipe = new InGroupsPipe();
  const entries = Array.from({ length: 60 }, (_, i) => i);
  const moving = entries.slice(from, from + count);
  const others = entries.toSpliced(from, count);
  const groupsOfOthers = (list: number[]) => {
    const groups = [...pipe.transform(list)];
    return others.map((other) => groups.find(([, group]) => group.includes(other))?.[0]);
  };
  const before = groupsOfOthers(entries);
  expect(groupsOfOthers(others.toSpliced(to, 0, ...moving))).toEqual(before);
});

it('no group grows too large when the whole order changes', () => {
  const pipe = new InGroupsPipe();
  const entries = Array.from({ length: 200 }, (_, i) => i);
  pipe.transform(entries);
  const groups = pipe.transform(entries.toReversed());
  expect(Math.max(...[...groups.values()].map(({ length }) => length))).toBeLessThanOrEqual(40);
});
