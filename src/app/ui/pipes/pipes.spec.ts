import { firstValueFrom, of, throwError, toArray } from 'rxjs';

import { SearchPipe } from './search.pipe';
import { WithLoadingPipe } from './with-loading.pipe';

const cities = [{ name: 'Bengaluru' }, { name: 'Mumbai' }, { name: 'Navi Mumbai' }];

it.each([
  ['mu', ['Mumbai']],
  [' mu', []],
  ['', ['Bengaluru', 'Mumbai', 'Navi Mumbai']],
])('finds what begins with "%s"', (text, names) => {
  expect(new SearchPipe().transform(cities, text, 'name').map(({ name }) => name)).toEqual(names);
});

it.each([
  ['a value', of(1), { loading: false, value: 1 }],
  ['a failure', throwError(() => 'gone'), { loading: false, error: 'gone' }],
])('shows loading, then %s', async (_, source, last) => {
  const states = new WithLoadingPipe().transform(source).pipe(toArray());
  expect(await firstValueFrom(states)).toEqual([{ loading: true }, last]);
});
