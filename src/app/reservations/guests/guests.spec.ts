/*
 * Checks how guests are deleted and added, above all when the server's answer gets lost. The
 * deletion tests click the bin button of a real card and let the real services run, with only the
 * toast, the confirmation and the HTTP backend replaced. The last test calls
 * `GuestsService.addGuest` directly. In the lost-answer tests, the first request fails and the
 * list loaded afterwards decides the outcome.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { GlobalService } from '../../core/common/global.service';
import { CONNECTION_LOST } from '../../core/errors/connection-lost';
import { ConfirmationService } from '../../core/overlays/confirmation.service';
import { GuestsListCardComponent } from './guests-list-card.component';
import { GuestsService } from './guests.service';

/**
 * The space in `_id` matters: `deletion` expects it as "g%201", so the tests also notice when the
 * id is no longer encoded in the address.
 */
const guest = { _id: 'g 1', name: 'Tara', email: 'tara@example.com', phone: '9845030002' };

const isSure = vi.fn<() => Promise<boolean>>();

async function open() {
  // Sets the answer for every confirmation. `isSure` is shared by the tests, and a single one can
  // put another answer in front with `mockResolvedValueOnce`.
  isSure.mockResolvedValue(true);
  const presentToast = vi.fn<(text: string) => void>();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: GlobalService, useValue: { presentToast } },
      { provide: ConfirmationService, useValue: { confirm: isSure } },
    ],
  });
  const fixture = TestBed.createComponent(GuestsListCardComponent);
  fixture.componentRef.setInput('config', { guest, isSelectable: true });
  // The bin button must be rendered before the query below can find it.
  await fixture.whenStable();
  const deleted = vi.fn();
  fixture.componentInstance.guestDeletionEvent.subscribe(deleted);
  const bin = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(
    '[aria-label="Delete Tara"]',
  )!;
  const server = TestBed.inject(HttpTestingController);
  // A function, because `expectOne` throws while the request has not been sent. `vi.waitFor` can
  // then call it repeatedly until it succeeds.
  const deletion = () =>
    server.expectOne(
      ({ method, url }) => method === 'DELETE' && url.endsWith('/guests/app/v2/g%201'),
    );
  return { bin, deleted, deletion, presentToast, server };
}

it('deletes a guest only after the member has confirmed the deletion', async () => {
  const { bin, deleted, deletion, server } = await open();
  // Applies to the first click only. The second click gets the default answer, true.
  isSure.mockResolvedValueOnce(false);
  bin.click();
  // Lets the pending promise callbacks run first. Without this pause, `verify` could pass simply
  // because a wrongly sent deletion had not gone out yet.
  await new Promise((resolve) => setTimeout(resolve));
  server.verify();
  bin.click();
  (await vi.waitFor(deletion, 10_000)).flush({ success: true });
  await vi.waitFor(() => {
    expect(deleted).toHaveBeenCalledExactlyOnceWith(guest);
  }, 10_000);
});

// Each row gives the title, the guests in the reloaded list, the expected toast and how often the
// card must report a deletion.
it.each([
  [
    'reports success if the answer to a deletion is lost but the server no longer lists the guest',
    { guests: null },
    'Guest deleted successfully!',
    1,
  ],
  [
    'reports a lost connection if the answer to a deletion is lost and the server still lists the guest',
    { guests: [guest] },
    CONNECTION_LOST,
    0,
  ],
])('the app %s', async (_, rest, text, times) => {
  const { bin, deleted, deletion, presentToast, server } = await open();
  bin.click();
  // A `ProgressEvent` stands for a broken connection, not for a refusal by the server. Only then
  // does the service load the list.
  (await vi.waitFor(deletion, 10_000)).error(new ProgressEvent('error'));
  const list = await vi.waitFor(() => server.expectOne(({ method }) => method === 'GET'), 10_000);
  list.flush({ success: true, data: { guestReservation: {}, ...rest } });
  await vi.waitFor(() => {
    expect(presentToast.mock.lastCall?.[0]).toBe(text);
  }, 10_000);
  expect(deleted).toHaveBeenCalledTimes(times);
});

it.each([
  ['tara@example.com', 'saved', 'succeeds if the server lists'],
  ['tara.pinto@example.com', 'lost', 'fails if the server does not list'],
])(
  "when the server's answer is lost, addGuest() $2 the new guest's email address",
  (email, outcome) => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    const server = TestBed.inject(HttpTestingController);
    const told: string[] = [];
    // The space after "Tara" makes the first row pass only if the names are compared loosely.
    TestBed.inject(GuestsService)
      .addGuest({ name: 'Tara ', email, phone: guest.phone })
      .subscribe({ next: () => told.push('saved'), error: () => told.push('lost') });
    server.expectOne({ method: 'POST' }).error(new ProgressEvent('error'));
    server.expectOne({ method: 'GET' }).flush({ success: true, data: { guests: [guest] } });
    // Comparing the whole array also proves that the subscriber was told exactly once.
    expect(told).toEqual([outcome]);
  },
);
