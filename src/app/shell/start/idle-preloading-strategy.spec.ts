import { TestBed } from '@angular/core/testing';
import { defer, of } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { FirstScreenService } from '../../core/speed/first-screen.service';
import { runWhenIdle } from '../../core/speed/run-when-idle';
import { IdlePreloadingStrategy } from './idle-preloading-strategy';

it('the cards of a list are drawn before the code of less important pages loads', async () => {
  const done: string[] = [];
  const ahead = TestBed.inject(IdlePreloadingStrategy);
  for (const path of ['account', 'tavlo', 'support']) {
    ahead.preload({ path }, () => defer(() => of(done.push(path)))).subscribe();
  }
  TestBed.inject(FirstScreenService).reportShown();
  await Promise.resolve();
  runWhenIdle(() => {
    done.push('second card');
    runWhenIdle(() => done.push('third card'));
  });
  await vi.waitFor(
    () => {
      expect(done).toEqual(['tavlo', 'second card', 'third card', 'account', 'support']);
    },
    { timeout: 10_000 },
  );
});
