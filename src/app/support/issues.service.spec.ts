/*
 * Checks that `getAttachment()` emits null, not an error, when a booking or payment cannot be
 * read. Each case pairs a reference with a function that answers the single HTTP request it
 * causes.
 */
import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  type TestRequest,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, throwError } from 'rxjs';

import { ErrorService } from '../core/errors/error.service';
import type { SupportAttachmentRef } from '../core/support/support-issue.model';
import { IssuesService } from './issues.service';

/**
 * The type matters: for a booking of an unsupported type the service sends no request, and
 * `expectOne()` would fail.
 */
const desk: SupportAttachmentRef = { reservationId: 'b', reservationType: 'INDIVIDUAL' };
const payment: SupportAttachmentRef = { paymentId: 'p' };
const fail = (call: TestRequest) => {
  call.flush(null, { status: 500, statusText: 'failed' });
};
/**
 * The call succeeds, but its data has no `reservation`, which the service maps to null.
 */
const findNothing = (call: TestRequest) => {
  call.flush({ success: true, data: { isKnown: false } });
};

it.each<[string, SupportAttachmentRef, (call: TestRequest) => void]>([
  ['booking that cannot be loaded', desk, fail],
  ['booking that no longer exists', desk, findNothing],
  ['payment that cannot be loaded', payment, fail],
])('getAttachment() returns null for a %s', async (_, about, answer) => {
  const errors = { handleError: () => throwError(() => 'told') };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: ErrorService, useValue: errors },
    ],
  });
  // `firstValueFrom()` subscribes at once, which sends the request. It must therefore come before
  // `expectOne()`, and be awaited after the answer.
  const subject = firstValueFrom(TestBed.inject(IssuesService).getAttachment(about));
  answer(TestBed.inject(HttpTestingController).expectOne(() => true));
  expect(await subject).toBeNull();
});
