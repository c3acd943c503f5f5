import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { MrReservationService } from './mr-reservation.service';

it("confirmMeetingRoomReservation() loads the reservation if the server's refusal does not name the workspace", () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const server = TestBed.inject(HttpTestingController);
  const answer = (path: string, body: object) => {
    server.expectOne(({ url }) => url.endsWith(path)).flush(body);
  };
  const errors = [{ errorCode: 'INVENTORY', errorMessage: 'Somebody was quicker' }];
  const reservation = { _id: 'r1', workspace: { _id: 'w1' } };
  const replies: unknown[] = [];
  TestBed.inject(MrReservationService)
    .confirmMeetingRoomReservation('r1')
    .subscribe((reply) => replies.push(reply));
  answer('/r1/confirm', { success: false, errors, data: { reservation: { _id: 'r1' } } });
  answer('/r1/', { success: true, data: { reservation } });
  expect(replies).toEqual([{ success: false, errors, data: { reservation } }]);
});
