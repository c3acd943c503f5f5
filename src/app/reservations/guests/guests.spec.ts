import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { GlobalService } from '../../core/common/global.service';
import { GuestsListCardComponent } from './guests-list-card.component';

const guest = { _id: 'g 1', name: 'Tara', email: 'tara@example.com', phone: '9845030002' };

async function open() {
  const presentToast = vi.fn<(text: string) => void>();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: GlobalService, useValue: { presentToast } },
    ],
  });
  const fixture = TestBed.createComponent(GuestsListCardComponent);
  fixture.componentRef.setInput('config', { guest, isSelectable: true });
  await fixture.whenStable();
  const deleted = vi.fn();
  fixture.componentInstance.guestDeletionEvent.subscribe(deleted);
  const bin = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(
    '[aria-label="Delete Tara"]',
  )!;
  const server = TestBed.inject(HttpTestingController);
  const deletion = () =>
    server.expectOne(
      ({ method, url }) => method === 'DELETE' && url.endsWith('/guests/app/v2/g%201'),
    );
  return { bin, deleted, deletion, presentToast, server };
}

it('deletes a guest once, however often the bin is tapped', async () => {
  const { bin, deleted, deletion } = await open();
  bin.click();
  bin.click();
  deletion().flush({ success: true });
  await vi.waitFor(() => {
    expect(deleted).toHaveBeenCalledExactlyOnceWith(guest);
  }, 10_000);
});

it.each([
  ['was deleted', {}, 'Guest deleted successfully!', 1],
  ['is still there', { guests: [guest] }, 'Could not delete the guest. Please try again.', 0],
])('after a lost answer finds out that the guest %s', async (_, rest, text, times) => {
  const { bin, deleted, deletion, presentToast, server } = await open();
  bin.click();
  deletion().error(new ProgressEvent('error'));
  const list = await vi.waitFor(() => server.expectOne(({ method }) => method === 'GET'), 10_000);
  list.flush({ success: true, data: { guestReservation: {}, ...rest } });
  await vi.waitFor(() => {
    expect(presentToast.mock.lastCall?.[0]).toBe(text);
  }, 10_000);
  expect(deleted).toHaveBeenCalledTimes(times);
});
