import { firstValueFrom, of, throwError, toArray } from 'rxjs';

import { SearchPipe } from './search.pipe';
import { WithLoadingPipe } from './with-loading.pipe';

const cities = [{ name: 'Bengaluru' }, { name: 'Mumbai' }, { name: 'Navi Mumbai' }];

it.each([
  ['mu', ['Mumbai'], 'only names that begin with this text'],
  [' mu', [], 'no names, because of the space'],
  ['', ['Bengaluru', 'Mumbai', 'Navi Mumbai'], 'all names'],
])('for the search text "$0", SearchPipe finds $2', (text, names) => {
  expect(new SearchPipe().transform(cities, text, 'name').map(({ name }) => name)).toEqual(names);
});

it.each([
  ['the value', of(1), { loading: false, value: 1 }],
  ['the error of a failed call', throwError(() => 'gone'), { loading: false, error: 'gone' }],
])('WithLoadingPipe emits a loading state, then %s', async (_, source, last) => {
  const states = new WithLoadingPipe().transform(source).pipe(toArray());
  expect(await firstValueFrom(states)).toEqual([{ loading: true }, last]);
});
