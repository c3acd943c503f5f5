import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { GlobalService } from '../../core/common/global.service';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import { AddressModalComponent } from './address.modal';

const presentToast = vi.fn();
const close = vi.spyOn(FullScreenModalComponent.prototype, 'close').mockResolvedValue();

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: GlobalService, useValue: { presentToast } },
    ],
  });
});

async function open(workspaceSlug: string) {
  const fixture = TestBed.createComponent(AddressModalComponent);
  fixture.componentRef.setInput('workspaceSlug', workspaceSlug);
  await fixture.whenStable();
  return TestBed.inject(HttpTestingController).match(() => true);
}

it('the address modal closes with an error message if the server refuses to send the address', async () => {
  const [call] = await open('lamplight');
  call?.flush({ success: false, reason: 'It has moved' });
  expect(presentToast).toHaveBeenCalledExactlyOnceWith('It has moved');
  expect(close).toHaveBeenCalledOnce();
});

it('the address modal sends no request if the workspace has no slug', async () => {
  expect(await open('')).toEqual([]);
  expect(close).not.toHaveBeenCalled();
});
