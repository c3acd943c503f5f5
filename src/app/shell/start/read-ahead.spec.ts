import { expect, it, vi } from 'vitest';

import { inQuietMoment } from '../../core/common/quiet-moments';
import { readAhead } from './read-ahead';

it('the cards of a list do not wait until the code of all pages is read', async () => {
  const done: string[] = [];
  const page = (path: string) => ({
    path,
    loadComponent: () => {
      done.push(path);
      return Promise.resolve(Object);
    },
  });
  readAhead([page('account'), page('support')]);
  inQuietMoment(() => {
    done.push('second card');
    inQuietMoment(() => done.push('third card'));
  });
  await vi.waitFor(
    () => {
      expect(done).toEqual(['second card', 'third card', 'account', 'support']);
    },
    { timeout: 10_000 },
  );
});
