import { provideLocationMocks } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { expect, it, vi } from 'vitest';

import { HelpSupportNavigationService } from './help-support-navigation.service';
import { IssueCategoryId } from './support-issue.model';

it('navigateToCreateTicket adds the booking to the URL of the ticket form', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideLocationMocks(),
      provideRouter([{ path: '**', children: [] }]),
    ],
  });
  const router = TestBed.inject(Router);
  const data = { reservationId: 'r1', reservationType: 'INDIVIDUAL' } as const;
  TestBed.inject(HelpSupportNavigationService).navigateToCreateTicket('i1', {
    categoryId: IssueCategoryId.BOOKING,
    subcategoryId: 'PAST',
    data,
  });
  await vi.waitFor(() => {
    expect(router.url).toContain('/account/help-support/tickets/create/issues/i1?');
  });
  const { queryParams } = router.parseUrl(router.url);
  expect(queryParams).toMatchObject({ categoryId: 'BOOKING', subcategoryId: 'PAST' });
  expect(JSON.parse(String(queryParams['data']))).toEqual(data);
});
