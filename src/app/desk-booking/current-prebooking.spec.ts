import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { EMPTY } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { CurrentPrebooking } from './current-prebooking';

@Component({
  selector: 'app-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  providers: [CurrentPrebooking],
})
class PageComponent {
  readonly prebooking = inject(CurrentPrebooking);
}

let http: HttpTestingController;
const track = vi.fn();
const presentToast = vi.fn();

beforeEach(() => {
  presentToast.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: AnalyticsService, useValue: { track } },
      { provide: GlobalService, useValue: { presentToast } },
      {
        provide: ActivatedRoute,
        useValue: {
          snapshot: {
            paramMap: convertToParamMap({ workspaceId: 'w1' }),
            queryParamMap: convertToParamMap({}),
          },
          queryParamMap: EMPTY,
        },
      },
    ],
  });
  http = TestBed.inject(HttpTestingController);
});

it('the app reports a view of the booking page to analytics even if the server refuses the prebooking', () => {
  const { prebooking } = TestBed.createComponent(PageComponent).componentInstance;
  const onShown = vi.fn();
  prebooking.begin(onShown);
  http.expectOne(({ method }) => method === 'POST').flush({ success: false, reason: 'Closed' });
  expect(track.mock.calls).toEqual([
    ['BOOKING_PAGE_VIEWED', expect.objectContaining({ workspaceId: 'w1' })],
  ]);
  expect(onShown).not.toHaveBeenCalled();
});

it.each([
  ['creates a new prebooking if the old prebooking has expired', 404, false, 1],
  ['does not create a new prebooking if the server answers with status 503', 503, false, 0],
  ['does not create a new prebooking if the member leaves the page during the call', 404, true, 0],
])('reload() %s', (_, status, isLeft, beginnings) => {
  const fixture = TestBed.createComponent(PageComponent);
  const begin = vi.fn();
  fixture.componentInstance.prebooking.reload(begin);
  const question = http.expectOne(({ url }) => url.endsWith('/prebook//'));
  if (isLeft) {
    (fixture.nativeElement as HTMLElement).dispatchEvent(new CustomEvent('ionViewWillLeave'));
    expect(question.cancelled).toBe(true);
  } else {
    question.flush(null, { status, statusText: 'failed' });
  }
  expect(begin).toHaveBeenCalledTimes(beginnings);
  expect(presentToast).not.toHaveBeenCalled();
});
