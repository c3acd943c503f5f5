import { TestBed } from '@angular/core/testing';
import { defer, EMPTY, of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { CONNECTION_LOST } from '../errors/connection-lost';
import { LatestRequest } from './latest-request';

it.each([
  ['without a connection', throwError(() => ({ status: 0 })), 0],
  [
    'without one, as a service has told the member',
    throwError(() => new Error(CONNECTION_LOST)),
    0,
  ],
  ['refused', throwError(() => new Error('No')), null],
  ['of which a service has told the member', EMPTY, null],
  ['with the session', of({ status: 401 }), null],
])('a load that failed (%s) can be tried again', (_, lost, status) => {
  const request = TestBed.runInInjectionContext(() => new LatestRequest());
  const answers = [lost, of('here')];
  const next = vi.fn();
  const call = vi.fn(() => answers.shift() ?? EMPTY);
  request.send(defer(call), { next, error: () => undefined });
  expect(request.failure()).toEqual({ status });
  request.retry();
  expect(next).toHaveBeenCalledExactlyOnceWith('here');
  expect([request.failure(), request.isLoading()]).toEqual([null, false]);
});
