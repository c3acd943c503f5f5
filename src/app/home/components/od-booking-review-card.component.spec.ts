import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';

import { workspaceRecord } from '../../catalogue/workspace.testing';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ReviewsService } from '../../reviews/reviews.service';
import { FEED_LIST } from '../feed-renderers';
import type { FeedCard, FeedItem } from '../feed.model';
import { OdBookingReviewCardComponent } from './od-booking-review-card.component';

function question(_id: string): FeedCard<{ reservation: object }> {
  const reservation = { _id, reservationDate: '2027-03-05', workspace: workspaceRecord() };
  return { type: 'APP_COMPONENT', data: { type: 'OD_BOOKING_REVIEW_CARD', data: { reservation } } };
}

describe('the review card on Home', () => {
  const first = question('first');
  const second = question('second');
  const row: FeedItem = { type: 'CAROUSEL', data: [second] };

  it.each([
    ['removed after the member has reviewed the visit', 'later', 'first', first, [row]],
    [
      'removed at once if the member had already reviewed the visit',
      'before',
      'first',
      first,
      [row],
    ],
    [
      'not removed if the member has reviewed a different visit',
      'later',
      'other',
      first,
      [first, row],
    ],
    [
      'not removed after a review if the card is part of a carousel',
      'later',
      'second',
      second,
      [first, row],
    ],
  ])('is %s', async (_what, moment, answered, card, left) => {
    const reviewed = signal(moment === 'before' ? answered : '');
    let items: readonly FeedItem[] = [first, row];
    TestBed.configureTestingModule({
      providers: [
        { provide: AnalyticsService, useValue: {} },
        {
          provide: ReviewsService,
          useValue: { hasJustReviewed: (id: string) => reviewed() === id },
        },
        {
          provide: FEED_LIST,
          useValue: {
            applySavedChange: (change: (items: readonly FeedItem[]) => readonly FeedItem[]) => {
              items = change(items);
            },
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(OdBookingReviewCardComponent);
    fixture.componentRef.setInput('config', card);
    await fixture.whenStable();
    reviewed.set(answered);
    await fixture.whenStable();
    expect(items).toEqual(left);
  });
});
