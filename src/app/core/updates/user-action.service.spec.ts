import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { StorageService } from '../device/storage.service';
import { UserActionService } from './user-action.service';

const NOW = new Date(2026, 2, 20, 12);
const FORCED = 'Update the Ovra app';
const OPTIONAL = 'New version available';

describe('UserActionService', () => {
  let service: UserActionService;
  let server: HttpTestingController;
  let shown: string[];

  const lastPrompt = () => TestBed.inject(StorageService).getItemAsPromise('lastUpdatePrompt');

  async function check(kind: 'forced' | 'optional', data?: { force: boolean; update: boolean }) {
    const checked =
      kind === 'forced'
        ? service.checkAndShowForceUpdatePopup()
        : service.checkAndShowNormalUpdatePopup();
    await new Promise((resolve) => setTimeout(resolve));
    const [call] = server.match((request) => request.url.endsWith('/startup/app/v2/app-version'));
    call?.flush(
      data ? { success: true, data } : null,
      data ? undefined : { status: 500, statusText: '' },
    );
    await checked;
    return !!call;
  }

  beforeEach(() => {
    localStorage.clear();
    vi.useFakeTimers({ now: NOW, toFake: ['Date'] });
    shown = [];
    const alerts = {
      create: ({ header }: { header: string }) => {
        shown.push(header);
        return Promise.resolve({ present: vi.fn(), addEventListener: vi.fn() });
      },
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular(),
        { provide: AlertController, useValue: alerts },
      ],
    });
    service = TestBed.inject(UserActionService);
    server = TestBed.inject(HttpTestingController);
  });

  afterEach(() => {
    vi.useRealTimers();
  });

  it.each([
    [{ force: true, update: false }, [FORCED], 'the alert "Update the Ovra app"', 'only `force`'],
    [
      { force: true, update: true },
      [FORCED],
      'only the alert "Update the Ovra app"',
      '`force` and `update`',
    ],
    [
      { force: false, update: true },
      [OPTIONAL],
      'the alert "New version available"',
      'only `update`',
    ],
    [{ force: false, update: false }, [], 'no alert', 'neither `force` nor `update`'],
  ])('shows $2 if the server sets $3', async (info, prompts) => {
    expect(await check('forced', info)).toBe(true);
    expect(await check('optional')).toBe(false);
    expect(shown).toEqual(prompts);
    expect(await lastPrompt()).toEqual(prompts[0] === OPTIONAL ? NOW : null);
  });

  it.each([
    [
      '3 days and 23 hours, does not repeat the alert "New version available"',
      new Date(2026, 2, 16, 13),
      false,
    ],
    ['4 days, repeats the alert "New version available"', new Date(2026, 2, 16, 12), true],
  ])('after %s', async (_age, last, isDue) => {
    await TestBed.inject(StorageService).setItem('lastUpdatePrompt', last);
    await check('optional', { force: false, update: true });
    expect(shown).toEqual(isDue ? [OPTIONAL] : []);
    expect(await lastPrompt()).toEqual(isDue ? NOW : last);
  });

  it('asks the server for updates only once, even if Home opens before the answer arrives', async () => {
    const checks = [
      service.checkAndShowForceUpdatePopup(),
      service.checkAndShowNormalUpdatePopup(),
    ];
    await new Promise((resolve) => setTimeout(resolve));
    const call = server.expectOne((request) => request.url.endsWith('/app-version'));
    call.flush({ success: true, data: { force: false, update: true } });
    await Promise.all(checks);
    expect(shown).toEqual([OPTIONAL]);
  });

  it('asks the server for updates again if the first call has failed', async () => {
    await check('forced');
    expect(await check('optional', { force: false, update: true })).toBe(true);
    expect(shown).toEqual([OPTIONAL]);
  });
});
