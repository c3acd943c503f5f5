import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { BrowserService } from './browser.service';

it('BrowserService opens a link only once after a double tap', async () => {
  const now = vi.spyOn(performance, 'now');
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const browser = TestBed.inject(BrowserService);
  const tapAt = (time: number) => {
    now.mockReturnValue(time);
    return browser.open({ url: 'https://example.com/invoice.pdf' });
  };
  await tapAt(100);
  await tapAt(400);
  expect(open).toHaveBeenCalledOnce();
  await tapAt(2000);
  expect(open).toHaveBeenCalledTimes(2);
});
