import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { expect, it, vi } from 'vitest';

import { GlobalService } from '../../core/common/global.service';
import { UserService } from '../../core/session/user.service';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { ChosenMembers } from './chosen-members';

const person = (_id: string) => ({
  _id,
  type: BookingMemberType.USER_GUEST,
  name: _id,
  email: `${_id}@example.com`,
  phone: '9845030002',
});

function open(outcome: { success: boolean }) {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      ChosenMembers,
      { provide: GlobalService, useValue: { presentToast: vi.fn() } },
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { paramMap: convertToParamMap({ deskPrebookingId: 'p1' }) } },
      },
    ],
  });
  const server = TestBed.inject(HttpTestingController);
  const members = TestBed.inject(ChosenMembers);
  members.load();
  server
    .expectOne(({ method }) => method === 'GET')
    .flush({
      ...outcome,
      data: { deskPrebooking: { _id: 'p1', members: [person('tara')], workspace: {} } },
    });
  const chosen = () => members.selection().map(({ _id }) => _id);
  return { server, members, chosen };
}

it('the members of a prebooking can be changed even if the prebooking can no longer be booked', () => {
  const { members, chosen } = open({ success: false });
  expect(members.isReady()).toBe(true);
  expect(chosen()).toEqual(['tara']);
});

it('a phone number that the server sends as a number goes back as a number', () => {
  const { server, members } = open({ success: true });
  const phone = 9845010001;
  TestBed.inject(UserService).setUser({ _id: 'asha', name: 'Asha', email: '', phone });
  members.toggle(members.self());
  void members.confirm(members.selection());
  const { request } = server.expectOne(({ method }) => method === 'PUT');
  expect(request.body).toMatchObject({ members: [{ _id: 'tara' }, { _id: 'asha', phone }] });
});

it('a new guest stays selected even if the removal of another guest fails', async () => {
  const { server, members, chosen } = open({ success: true });
  members.toggle(person('ravi'));

  const leaving = members.removeDeletedGuest(person('tara'));
  server.expectOne(({ method }) => method === 'PUT').error(new ProgressEvent('error'));
  const state = await vi.waitFor(() => server.expectOne(({ method }) => method === 'GET'), 10_000);
  state.error(new ProgressEvent('error'));
  await leaving;
  expect(chosen()).toEqual(['ravi']);
});
