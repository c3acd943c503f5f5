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

describe('submitWorkspaceBookingReview()', () => {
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

  it('emits reviewSubmittedAction$, then thanks the member, then returns the reply', () => {
    send({ success: true, data: { reviewSuccess: thanks } });
    expect(happened).toEqual(['announced r1', 'thanked', 'answered']);
  });

  it('does not thank the member if the server refuses the review', () => {
    send({ success: false, reason: 'Already reviewed' });
    expect(happened).toEqual(['answered']);
  });

  it.each<[string | undefined, SelectedLocation | null, unknown[] | undefined, string, string]>([
    ['BOOK_AGAIN', null, [['/tavlo/book', 'w1']], 'the booking page', 'a tap on "Book Again"'],
    [
      'EXPLORE_MORE_WORKSPACES',
      baner,
      ['/tabs/tavlo', { queryParams: { citySlug: 'pune', regionSlug: 'baner' } }],
      'the workspaces of the selected place',
      'a tap on "Explore more workspaces"',
    ],
    [
      'EXPLORE_MORE_WORKSPACES',
      null,
      undefined,
      'no page if no place is selected',
      'a tap on "Explore more workspaces"',
    ],
    [undefined, baner, undefined, 'no page', 'a tap outside the thank-you message'],
  ])('after $4, opens $3', (id, place, page) => {
    location.set(place);
    const modal = send({ success: true, data: { reviewSuccess: thanks } });
    modal.didDismiss$.next(id ? { clickedButtonConfig: { id } } : {});
    expect(navigateForward.mock.calls).toEqual(page ? [page] : []);
  });
});

it.each<[number, string | undefined, string]>([
  [0, 'Click the stars to rate the workspace', '"Click the stars to rate the workspace"'],
  [2, 'Poor', '"Poor"'],
  [3, undefined, 'undefined if the server sends no text'],
  [5, 'Great', '"Great"'],
])('the text for %i stars is $2', (rating, text) => {
  const band = { feedbackPrompt: '', commentPlaceholder: '' };
  const bands: RatingConfigurationItem[] = [
    { ...band, minRatingValue: 1, maxRatingValue: 2, description: 'Poor' },
    { ...band, minRatingValue: 4, maxRatingValue: 5, description: 'Great' },
  ];
  expect(getRatingDescriptionByValue(rating, bands)).toBe(text);
});
