import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { GlobalService } from '../../core/common/global.service';
import { GuestsListCardComponent } from './guests-list-card.component';

it('deletes a guest once, however often the bin is tapped', async () => {
  const presentToast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: GlobalService, useValue: { presentToast } },
    ],
  });
  const guest = { _id: 'g 1', name: 'Tara', email: 'tara@example.com', phone: '9845030002' };
  const fixture = TestBed.createComponent(GuestsListCardComponent);
  fixture.componentRef.setInput('config', { guest, isSelectable: true });
  await fixture.whenStable();
  const deleted = vi.fn();
  fixture.componentInstance.guestDeletionEvent.subscribe(deleted);
  const bin = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(
    '[aria-label="Delete Tara"]',
  )!;

  bin.click();
  bin.click();
  TestBed.inject(HttpTestingController)
    .expectOne(({ method, url }) => method === 'DELETE' && url.endsWith('/guests/app/v2/g%201'))
    .flush({ success: true });
  await vi.waitFor(() => {
    expect(deleted).toHaveBeenCalledExactlyOnceWith(guest);
  }, 10_000);
});
