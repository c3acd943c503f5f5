import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { GlobalService } from '../core/common/global.service';
import type { SelectedLocation } from '../core/location/location.model';
import { SelectedLocationService } from '../core/location/selected-location.service';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import { getRatingDescriptionByValue } from './rating-bands';
import type { RatingConfigurationItem, ReviewSuccess } from './review.model';
import { ReviewsService } from './reviews.service';

const pune: SelectedLocation = { _id: 'p', slug: 'pune', name: 'Pune' };
const baner: SelectedLocation = { _id: 'b', slug: 'baner', name: 'Baner', city: pune };
const review = { ratingValue: 5, selectedTags: ['QUIET'] };
const thanks: ReviewSuccess = {
  heading: 'Thank you',
  description: 'Glad you liked it',
  actionDescription: 'Once more?',
  action: 'BOOK_AGAIN',
};

describe('a review that is sent', () => {
  const navigateForward = vi.fn();
  const location = signal<SelectedLocation | null>(null);
  const happened: string[] = [];

  beforeEach(() => {
    navigateForward.mockClear();
    happened.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NavController, useValue: { navigateForward } },
        { provide: GlobalService, useValue: { presentToast: vi.fn() } },
        { provide: SelectedLocationService, useValue: { selected: location } },
      ],
    });
  });

  function send(answer: object) {
    const service = TestBed.inject(ReviewsService);
    const modal = TestBed.inject(GenericStatusModalService);
    service.reviewSubmittedAction$.subscribe(({ reservationId }) => {
      happened.push(`announced ${reservationId}`);
    });
    modal.isVisible$.subscribe((isVisible) => {
      if (isVisible) {
        happened.push('thanked');
      }
    });
    service.submitWorkspaceBookingReview('r1', review, { workspaceId: 'w1' }).subscribe(() => {
      happened.push('answered');
    });
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/reviews/app/v2/reservations/r1'))
      .flush(answer);
    return modal;
  }

  it('is announced first, then the member is thanked, then the form hears of it', () => {
    send({ success: true, data: { reviewSuccess: thanks } });
    expect(happened).toEqual(['announced r1', 'thanked', 'answered']);
  });

  it('thanks for nothing that was refused', () => {
    send({ success: false, reason: 'Already reviewed' });
    expect(happened).toEqual(['answered']);
  });

  it.each([
    ['BOOK_AGAIN', null, [['/tavlo/book', 'w1']]],
    [
      'EXPLORE_MORE_WORKSPACES',
      baner,
      ['/tabs/tavlo', { queryParams: { citySlug: 'pune', regionSlug: 'baner' } }],
    ],
    ['EXPLORE_MORE_WORKSPACES', null, undefined],
    [undefined, baner, undefined],
  ])('after "%s" in %o it opens %o', (id, place, page) => {
    location.set(place);
    const modal = send({ success: true, data: { reviewSuccess: thanks } });
    modal.didDismiss$.next(id ? { clickedButtonConfig: { id } } : {});
    expect(navigateForward.mock.calls).toEqual(page ? [page] : []);
  });
});

it.each([
  [0, 'Click the stars to rate the workspace'],
  [2, 'Poor'],
  [3, undefined],
  [5, 'Great'],
])('%i stars read "%s"', (rating, text) => {
  const band = { feedbackPrompt: '', commentPlaceholder: '' };
  const bands: RatingConfigurationItem[] = [
    { ...band, minRatingValue: 1, maxRatingValue: 2, description: 'Poor' },
    { ...band, minRatingValue: 4, maxRatingValue: 5, description: 'Great' },
  ];
  expect(getRatingDescriptionByValue(rating, bands)).toBe(text);
});
