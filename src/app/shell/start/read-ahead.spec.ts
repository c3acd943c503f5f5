import { TestBed } from '@angular/core/testing';
import { defer, of } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { FirstScreenService } from '../../core/speed/first-screen.service';
import { inQuietMoment } from '../../core/speed/quiet-moments';
import { ReadAhead } from './read-ahead';

it('the cards of a list do not wait until the code of all pages is read', async () => {
  const done: string[] = [];
  const ahead = TestBed.inject(ReadAhead);
  for (const path of ['account', 'tavlo', 'support']) {
    ahead.preload({ path }, () => defer(() => of(done.push(path)))).subscribe();
  }
  TestBed.inject(FirstScreenService).reportShown();
  await Promise.resolve();
  inQuietMoment(() => {
    done.push('second card');
    inQuietMoment(() => done.push('third card'));
  });
  await vi.waitFor(
    () => {
      expect(done).toEqual(['tavlo', 'second card', 'third card', 'account', 'support']);
    },
    { timeout: 10_000 },
  );
});
