import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import { describe, expect, it, vi } from 'vitest';

import { environment } from '../../../settings/environment';
import { CONNECTION_LOST } from '../errors/connection-lost';
import { GlobalService } from './global.service';

it.each<[number, string | undefined, string, string]>([
  [0, undefined, '₹0', 'at most two decimals by default'],
  [1500.5, undefined, '₹1,500.5', 'at most two decimals by default'],
  [1500.5, '1.2-2', '₹1,500.50', 'exactly two decimals on request'],
  [99.999, undefined, '₹100', 'at most two decimals by default'],
  [NaN, '1.2-2', '₹0.00', 'exactly two decimals on request'],
])('getCurrency writes $3: $0 becomes $2', (amount, digits, text) => {
  expect(TestBed.inject(GlobalService).getCurrency(amount, digits)).toBe(text);
});

it('getAppStoreId returns a link to the app with the number from the settings', () => {
  const { appStoreId } = environment;
  environment.appStoreId = '77';
  expect(TestBed.inject(GlobalService).getAppStoreId()).toMatch(/^itms-apps:.*\/id77$/);
  environment.appStoreId = appStoreId;
});

it('presentToast shows HTML in a message as plain text', async () => {
  const shown = Object.assign(document.createElement('ion-toast'), {
    present: vi.fn(),
    dismiss: vi.fn(),
    onDidDismiss: vi.fn(),
  });
  const create = vi.fn().mockResolvedValue(shown);
  TestBed.configureTestingModule({
    providers: [{ provide: ToastController, useValue: { create } }],
  });
  await TestBed.inject(GlobalService).presentToast('<img src=x onerror=alert(1)>', true);
  const [{ message }] = create.mock.calls[0] as [{ message: string }];
  const toast = document.createElement('p');
  toast.innerHTML = message;
  expect(toast.children).toHaveLength(0);
  expect(toast.textContent).toBe('<img src=x onerror=alert(1)>');
});

it('presentToast shows only the offline message if a second message comes at the same moment', async () => {
  const create = vi.fn(() => Promise.reject(new Error('not drawn here')));
  TestBed.configureTestingModule({
    providers: [{ provide: ToastController, useValue: { create } }],
  });
  const global = TestBed.inject(GlobalService);
  const shown = [global.presentToast(CONNECTION_LOST), global.presentToast('Deleting has failed')];
  await Promise.allSettled(shown);
  await new Promise((resolve) => setTimeout(resolve));
  await Promise.allSettled([global.presentToast('It has been deleted all the same')]);
  expect(create.mock.calls).toEqual([
    [expect.objectContaining({ message: CONNECTION_LOST })],
    [expect.objectContaining({ message: 'It has been deleted all the same' })],
  ]);
});

it('queueToast shows its message only after the open message has closed', async () => {
  let read: () => void = () => undefined;
  const create = vi.fn(({ message }: { message: string }) => {
    const toast = document.body.appendChild(document.createElement('ion-toast'));
    const isRead = new Promise<void>((resolve) => {
      read = () => {
        toast.remove();
        resolve();
      };
    });
    const shown = { message, present: vi.fn(), dismiss: vi.fn(), onDidDismiss: () => isRead };
    return Promise.resolve(Object.assign(toast, shown));
  });
  TestBed.configureTestingModule({
    providers: [{ provide: ToastController, useValue: { create } }],
  });
  const global = TestBed.inject(GlobalService);
  void global.presentToast('New guest added');
  const mentions = [true, false].map((isTrue) => global.queueToast("It's old", () => isTrue));
  await vi.waitFor(() => {
    expect(create).toHaveBeenCalledTimes(1);
  }, 10_000);
  read();
  expect(await Promise.all(mentions)).toEqual([true, false]);
  await vi.waitFor(() => {
    expect(create).toHaveBeenCalledTimes(2);
  }, 10_000);
  expect(await global.queueToast("It's old", () => true)).toBe(true);
  expect(create).toHaveBeenCalledTimes(2);
  read();
});

describe('showWhile', () => {
  const steps: string[] = [];
  const overlay = {
    present: () =>
      new Promise<void>((resolve) => setTimeout(resolve, 20)).then(() => steps.push('open')),
    dismiss: () => steps.push('closed'),
  };

  function cover(work: Promise<string>, create: () => Promise<unknown>): Promise<string> {
    steps.length = 0;
    TestBed.configureTestingModule({
      providers: [{ provide: LoadingController, useValue: { create } }],
    });
    return TestBed.inject(GlobalService).showWhile('Please wait', work);
  }

  it('closes its overlay even if the work fails while the overlay is still opening', async () => {
    const covered = cover(Promise.reject(new Error('refused')), () => Promise.resolve(overlay));
    await expect(covered).rejects.toThrow('refused');
    expect(steps).toEqual(['open', 'closed']);
  });

  it('returns the result of the work even if the overlay does not open', async () => {
    const covered = cover(Promise.resolve('paid'), () => Promise.reject(new Error('offline')));
    expect(await covered).toBe('paid');
  });
});
