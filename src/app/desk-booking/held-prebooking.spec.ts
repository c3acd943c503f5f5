import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { expect, it, vi } from 'vitest';

import { GlobalService } from '../core/common/global.service';
import { HeldPrebooking } from './held-prebooking';

@Component({
  selector: 'app-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  providers: [HeldPrebooking],
})
class PageComponent {
  readonly prebooking = inject(HeldPrebooking);
}

it.each([
  ['begins again when it has expired', 404, false, 1],
  ['stays when the server is only busy', 503, false, 0],
  ['begins no other one under the page that the member has gone on to', 404, true, 0],
])('a prebooking that cannot be read %s', (_, status, isLeft, beginnings) => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: GlobalService, useValue: { presentToast: () => undefined } },
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { paramMap: convertToParamMap({ workspaceId: 'w1' }) } },
      },
    ],
  });
  const fixture = TestBed.createComponent(PageComponent);
  const begin = vi.fn();
  fixture.componentInstance.prebooking.readAnew(begin);
  const http = TestBed.inject(HttpTestingController);
  const failure = { status, statusText: 'failed' };
  http.expectOne(({ url }) => url.endsWith('/prebook//')).flush(null, failure);
  const question = http.expectOne(({ url }) => url.endsWith('/status'));
  if (isLeft) {
    (fixture.nativeElement as HTMLElement).dispatchEvent(new CustomEvent('ionViewWillLeave'));
    expect(question.cancelled).toBe(true);
  } else {
    question.flush(null, failure);
  }
  expect(begin).toHaveBeenCalledTimes(beginnings);
});
