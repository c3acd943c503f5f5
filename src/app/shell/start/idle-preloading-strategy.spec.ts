import { TestBed } from '@angular/core/testing';
import { defer, EMPTY, of } from 'rxjs';
import { afterEach, expect, it, onTestFinished, vi } from 'vitest';

import { FirstScreenService } from '../../core/speed/first-screen.service';
import { runWhenIdle } from '../../core/speed/run-when-idle';
import { IdlePreloadingStrategy } from './idle-preloading-strategy';

afterEach(() => {
  vi.useRealTimers();
});

it('the cards of a list are drawn before the code of less important pages loads', async () => {
  // A sheet that an earlier test has opened may still send this event, which counts as a page change.
  const ignore = (event: Event) => {
    event.stopImmediatePropagation();
  };
  window.addEventListener('ionViewWillEnter', ignore, true);
  onTestFinished(() => {
    window.removeEventListener('ionViewWillEnter', ignore, true);
  });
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

it('after a page has opened, the code of other pages is not loaded in advance for a second', async () => {
  vi.useFakeTimers();
  const load = vi.fn(() => EMPTY);
  TestBed.inject(IdlePreloadingStrategy).preload({ path: 'account' }, load).subscribe();
  TestBed.inject(FirstScreenService).reportShown();
  document.body.dispatchEvent(new Event('ionViewWillEnter'));
  await vi.advanceTimersByTimeAsync(900);
  expect(load).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(load).toHaveBeenCalledOnce();
});
