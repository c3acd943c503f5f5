import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';
import { expect, it } from 'vitest';

import { SPACES } from '../../../sandbox/catalogue/spaces';
import { workspaceRecord } from '../../../sandbox/catalogue/workspace-records';
import { brokenBy } from '../../testing/gaps';
import { textOf } from '../../testing/text-of';
import { ReservationService } from '../reservations/reservation.service';
import { SheetComponent } from '../ui/sheet/sheet.component';
import { WorkspaceReservationRatingInputCardComponent } from './components/rating-input-card.component';
import { WorkspaceReservationReviewFormModalComponent } from './components/review-form.modal';
import type { ReviewedReservation } from './reviewed-reservation';
import { ReviewsService } from './reviews.service';

const visit: ReviewedReservation = {
  _id: 'r1',
  reservationDate: '2026-03-05T00:00:00.000Z',
  user: { name: 'Asha Rao' },
  workspace: workspaceRecord(SPACES[0]!),
};
const tag = { value: 'QUIET', title: 'Quiet' };
const band = {
  minRatingValue: 1,
  maxRatingValue: 5,
  description: 'A good day!',
  tags: [tag, tag],
  feedbackPrompt: 'What did you like?',
  commentPlaceholder: '',
};

/** Stands in for the real sheet, which opens only in a browser. */
@Component({
  selector: 'app-sheet',
  template: '<ng-content />',
  providers: [{ provide: SheetComponent, useExisting: OpenSheet }],
})
class OpenSheet {
  readonly heading = input('');
  readonly close = vi.fn();
}

function form({
  reservation,
  odBookingReviewConfig,
}: {
  reservation: ReviewedReservation;
  odBookingReviewConfig: object[];
}): string {
  TestBed.inject(ReservationService).getReservationById = () =>
    of({ success: true, data: { reservation } }) as never;
  TestBed.inject(ReviewsService).getUserReviewConfiguration = () =>
    of({ success: true, data: { odBookingReviewConfig } }) as never;
  return textOf(WorkspaceReservationReviewFormModalComponent, {
    config: { reservationId: 'r1', initialRatingValue: 5 },
  });
}

it('the card and the form for a review show no "undefined" if a field is missing in the server\'s data', () => {
  TestBed.configureTestingModule({ providers: [{ provide: NavController, useValue: {} }] });
  TestBed.overrideComponent(WorkspaceReservationReviewFormModalComponent, {
    remove: { imports: [SheetComponent] },
    add: { imports: [OpenSheet] },
  });
  const card = (workspace: object) =>
    textOf(WorkspaceReservationRatingInputCardComponent, { reservation: { ...visit, workspace } });
  expect(brokenBy(visit.workspace, card)).toEqual([]);
  const asked = { reservation: visit, odBookingReviewConfig: [band, band] };
  expect(form(asked)).toContain('Quiet');
  expect(brokenBy(asked, form)).toEqual([]);
});
