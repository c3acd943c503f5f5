import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { addBreadcrumb, getIsolationScope } from '@sentry/capacitor';

import { environment } from '../../../settings/environment';
import type { User } from '../session/session.model';
import { UserService } from '../session/user.service';
import { FirstScreenService } from '../speed/first-screen.service';
import type { ApiErrorReport } from './api-error-report.model';
import { ErrorTrackingService } from './error-tracking.service';
import { SentryService } from './sentry.service';

interface SentEvent {
  extra: Record<string, unknown>;
  tags?: Record<string, unknown>;
  fingerprint?: string[];
  exception: { values: { value: string }[] };
}

const failed = (status?: number) => ({ response: null, error: { status } });
const answered = (status: number, body: unknown) => ({
  response: new HttpResponse({ status, body }),
  error: null,
});

function reportOf(
  outcome: Pick<ApiErrorReport, 'response' | 'error'>,
  pass401Callback = false,
): ApiErrorReport {
  return {
    requestPayload: { url: 'https://api/signup/otp', body: { phone: '9876543210' } },
    callBackConfig: { pass401Callback },
    ...outcome,
  };
}

describe('ErrorTrackingService', () => {
  const settings = { ...environment };

  afterEach(() => {
    Object.assign(environment, settings);
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });

  describe('outside production', () => {
    it.each([
      ['ignores a lost connection', failed(0), false, false],
      ['ignores a 403', failed(403), false, false],
      ['ignores a 500, because the server reports it', failed(500), false, false],
      ['logs a 404', failed(404), false, true],
      ['logs a 503', failed(503), false, true],
      ['logs a failure without a status', failed(), false, true],
      ['logs a 401', failed(401), false, true],
      ['ignores a 401 if the caller handles it', failed(401), true, false],
      ['logs a refusal', answered(200, { success: false }), false, true],
      ['ignores a success', answered(200, { success: true }), false, false],
      ['ignores a reply that has no field `success`', answered(200, {}), false, false],
      ['ignores a 200 with a body that cannot be read', failed(200), false, false],
      ['logs a 204, because only a 200 counts as a success', answered(204, null), false, true],
    ])('trackAPIError %s', (_, outcome, pass401Callback, isPrinted) => {
      const print = vi.spyOn(console, 'error').mockImplementation(() => undefined);

      TestBed.inject(ErrorTrackingService).trackAPIError(reportOf(outcome, pass401Callback));

      expect(print).toHaveBeenCalledTimes(isPrinted ? 1 : 0);
      expect(JSON.stringify(print.mock.calls)).not.toContain('9876543210');
    });
  });

  it('in production, sends error reports without phone numbers and one-time passwords', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const send = vi.fn<typeof fetch>().mockImplementation(() => Promise.resolve(new Response()));
    vi.stubGlobal('fetch', send);
    Object.assign(environment, { env: 'prod', sentryDSN: 'https://key@errors.test/1' });
    const tracking = TestBed.inject(ErrorTrackingService);
    const users = TestBed.inject(UserService);
    const refusal = { success: false, reason: 'No such number', data: { otp: 987 } };

    tracking.debugError('Seen by a guest', { order_id: 'o1' });
    users.setUser({ _id: 'u1', phone: '9876543210' } as User);
    tracking.debugError('Seen by a member');
    tracking.trackAPIError(reportOf(answered(200, refusal)));
    // A second failed call is reported, too, although its report looks the same.
    tracking.trackAPIError(reportOf(failed(404)));
    tracking.trackAPIError(reportOf(failed(404)));
    const wrapped = new Error('Behind /activatewithcode/9876543210');
    tracking.handleError(Object.assign(new Error('outer'), { originalError: wrapped }));
    tracking.handleError(
      new HttpErrorResponse({ status: 404, url: 'https://api/activatewithcode/9876543210' }),
    );
    expect(send).not.toHaveBeenCalled();
    TestBed.inject(FirstScreenService).reportShown();

    const events = await vi.waitFor(() => {
      const sent = eventsIn(send.mock.calls.map(([, request]) => request?.body));
      expect(sent).toHaveLength(7);
      return sent;
    });
    const [guest, member, refused, , missing, uncaught] = events as [
      SentEvent,
      SentEvent,
      SentEvent,
      SentEvent,
      SentEvent,
      SentEvent,
    ];
    expect(guest.extra).toMatchObject({ order_id: 'o1' });
    expect(guest.extra).not.toHaveProperty('userId');
    expect(member.extra).toMatchObject({ userId: 'u1', appState: { user: { _id: 'u1' } } });
    expect(refused.exception.values[0]?.value).toBe("'API Failure Status Code: 200'");
    expect(refused.tags).toMatchObject({
      'Status code': 200,
      'API Endpoint': 'https://api/signup/otp',
      'Failure Reason': 'No such number',
    });
    expect(refused.extra).toMatchObject({ requestBody: { phone: '***' } });
    expect(missing.tags).not.toHaveProperty('Failure Reason');
    expect(missing.fingerprint).toEqual(['404']);
    expect(uncaught.exception.values[0]?.value).toBe('Behind /activatewithcode/***');
    expect(JSON.stringify(events)).not.toMatch(/98765|"otp":987/);

    addBreadcrumb({ category: 'navigation', data: { to: '/activatewithcode/9876543210' } });
    expect(getIsolationScope().getLastBreadcrumb()?.data, 'kept by the phone').toEqual({
      to: '/activatewithcode/***',
    });
  });

  describe('in production', () => {
    function startWith(sentry: Partial<SentryService>): ErrorTrackingService {
      Object.assign(environment, { env: 'prod' });
      TestBed.configureTestingModule({
        providers: [{ provide: SentryService, useValue: sentry }],
      });
      TestBed.inject(FirstScreenService).reportShown();
      return TestBed.inject(ErrorTrackingService);
    }

    it('sends early reports only after Sentry has started', async () => {
      const steps: string[] = [];
      const init = async () => {
        await new Promise((resolve) => setTimeout(resolve));
        steps.push('started');
      };
      startWith({ init, debugError: () => steps.push('sent') }).debugError('Seen early');
      await vi.waitFor(() => {
        expect(steps).toEqual(['started', 'sent']);
      }, 10_000);
    });

    it('sends at most 40 reports about API calls in ten minutes', async () => {
      vi.useFakeTimers();
      const trackAPIError = vi.fn();
      const tracking = startWith({ init: () => Promise.resolve(), trackAPIError });
      for (const reports of [40, 80]) {
        for (let call = 0; call < 100; call += 1) {
          tracking.trackAPIError(reportOf(failed(503)));
        }
        await vi.waitFor(() => {
          expect(trackAPIError).toHaveBeenCalledTimes(reports);
        }, 10_000);
        vi.advanceTimersByTime(10 * 60_000);
      }
      vi.useRealTimers();
    });
  });
});

/** Returns the events in the sent reports. A report has several lines of JSON, and the event is one of them. */
function eventsIn(bodies: unknown[]): SentEvent[] {
  return bodies
    .flatMap((body) => String(body).split('\n'))
    .filter((line) => line.includes('"exception"'))
    .map((line) => JSON.parse(line) as SentEvent);
}
