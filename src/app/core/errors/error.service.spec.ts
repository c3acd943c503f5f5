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

describe('ErrorService', () => {
  const presentToast = vi.fn();
  let errors: ErrorService;

  beforeEach(() => {
    presentToast.mockReset();
    TestBed.configureTestingModule({
      providers: [{ provide: GlobalService, useValue: { presentToast } }],
    });
    errors = TestBed.inject(ErrorService);
  });

  it.each<[unknown, string, string]>([
    [
      failed(400, { reason: 'No desk left' }),
      'An error occurred: No desk left',
      "the server's reason after a 400",
    ],
    [
      failed(502, 'Bad gateway'),
      'An error occurred. Bad gateway',
      'the text of a gateway after a 502',
    ],
    [failed(0, { reason: 'No desk left' }), OFFLINE, 'the offline message for the status 0'],
    [
      failed(503),
      'Server returned code: 503, error message is: Http failure response: 503 any',
      'the status code if a 503 has no text',
    ],
    ['told before', 'told before', 'an error that is already a text'],
    [
      new TypeError('x is undefined'),
      'Something went wrong, please try again later',
      'a general message for a TypeError',
    ],
    [
      undefined,
      'Something went wrong, please try again later',
      'a general message for an unknown error',
    ],
  ])('handleError shows $2', (failure, text) => {
    const ends: unknown[] = [];
    errors.handleError(failure).subscribe({ error: (end) => ends.push(end) });

    expect(presentToast).toHaveBeenCalledExactlyOnceWith(text, true);
    expect(ends).toEqual([text]);
  });

  describe('handleApiErrors', () => {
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
      [
        "the server's reason after a refusal",
        refused,
        {},
        ['No desk left', false],
        [refusal, 'end'],
      ],
      ['the offline message after a lost connection', broken, {}, [OFFLINE, true], ['end']],
      [
        'the text of the option `message` if the call fails',
        broken,
        { message: 'Ours', closable: false },
        ['Ours', false],
        ['end'],
      ],
      ['no message with the option `silent`', broken, { silent: true }, null, ['end']],
      [
        'no message after a refusal without a reason',
        of({ success: false }),
        {},
        null,
        [{ success: false }, 'end'],
      ],
    ])('shows %s', (_, call, options, toast, outcome) => {
      expect(outcomeOf(call, options)).toEqual(outcome);
      expect(presentToast.mock.calls).toEqual(toast ? [toast] : []);
    });

    it('calls `onError` with the kind of failure and its message', () => {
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

  it('shows no message and does not call `onError` after the session has ended', () => {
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
