import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { GlobalService } from '../common/global.service';
import { ApiErrorKind } from './api-error.model';
import { type ErrorHandlingOptions, ErrorService } from './error.service';
import { handleApiErrors } from './handle-api-errors';

const failed = (status: number, error?: unknown) =>
  new HttpErrorResponse({ status, error, statusText: 'any', url: '/x' });
const OFFLINE = 'Failed to complete request. Check your internet connection and try again.';

describe('what the member reads of a failure', () => {
  const presentToast = vi.fn();
  let errors: ErrorService;

  beforeEach(() => {
    presentToast.mockReset();
    TestBed.configureTestingModule({
      providers: [{ provide: GlobalService, useValue: { presentToast } }],
    });
    errors = TestBed.inject(ErrorService);
  });

  it.each([
    [failed(400, { reason: 'No desk left' }), 'An error occurred: No desk left'],
    [failed(502, 'Bad gateway'), 'An error occurred. Bad gateway'],
    [failed(0, { reason: 'No desk left' }), OFFLINE],
    [failed(503), 'Server returned code: 503, error message is: Http failure response: 503 any'],
    ['told before', 'told before'],
    [new TypeError('x is undefined'), 'Something went wrong, please try again later'],
    [undefined, 'Something went wrong, please try again later'],
  ])('%s', (failure, text) => {
    const ends: unknown[] = [];
    errors.handleError(failure).subscribe({ error: (end) => ends.push(end) });

    expect(presentToast).toHaveBeenCalledExactlyOnceWith(text, true);
    expect(ends).toEqual([text]);
  });

  describe('of a call that decides itself', () => {
    /** Returns what the caller gets: each reply, and 'end' when the call completes. */
    function outcomeOf(call: Observable<ApiResponse>, options?: ErrorHandlingOptions): unknown[] {
      const seen: unknown[] = [];
      call.pipe(handleApiErrors(errors, options)).subscribe({
        next: (reply) => seen.push(reply),
        complete: () => seen.push('end'),
      });
      return seen;
    }
    const refusal: ApiResponse = { success: false, reason: 'No desk left' };
    const refused = of(refusal);
    const broken = throwError(() => failed(0));

    it.each([
      ['a refusal', refused, {}, ['No desk left', false], [refusal, 'end']],
      ['a failure', broken, {}, [OFFLINE, true], ['end']],
      ['its own text', broken, { message: 'Ours', closable: false }, ['Ours', false], ['end']],
      ['nothing when silent', broken, { silent: true }, null, ['end']],
      ['nothing without a reason', of({ success: false }), {}, null, [{ success: false }, 'end']],
    ])('%s', (_, call, options, toast, outcome) => {
      expect(outcomeOf(call, options)).toEqual(outcome);
      expect(presentToast.mock.calls).toEqual(toast ? [toast] : []);
    });

    it('tells the caller what went wrong', () => {
      const onError = vi.fn();
      outcomeOf(refused, { silent: true, onError });
      outcomeOf(broken, { silent: true, onError });
      outcomeOf(of(null as unknown as ApiResponse), { onError });

      expect(onError.mock.calls).toMatchObject([
        [{ kind: ApiErrorKind.SUCCESS_FALSE, message: 'No desk left', res: refusal }],
        [{ kind: ApiErrorKind.HTTP_ERROR, message: OFFLINE, httpError: { status: 0 } }],
        [{ kind: ApiErrorKind.SUCCESS_FALSE, message: '' }],
      ]);
    });
  });

  it('is nothing once the session is over: the member is on the sign-in page', () => {
    const onError = vi.fn();
    const withoutToken = { status: 401, message: 'no token' };
    errors.handleError(withoutToken).subscribe({ error: () => undefined });
    for (const call of [of(failed(401)), throwError(() => withoutToken)]) {
      (call as unknown as Observable<ApiResponse>)
        .pipe(handleApiErrors(errors, { onError }))
        .subscribe();
    }

    expect(presentToast).not.toHaveBeenCalled();
    expect(onError).not.toHaveBeenCalled();
  });
});
