import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { GlobalService } from '../core/common/global.service';
import { UtilsService } from '../core/common/utils.service';
import { AppUpdateService, getVersionNameFromVersionCode } from './app-update.service';
import { UpdateCardComponent } from './components/update-card.component';

it.each<[string | number | undefined, string, string]>([
  ['208002', '2.80.2', 'version 2.80.2'],
  [208_010, '2.80.1', 'version 2.80.1, not 2.80.10'],
  ['210100', '21.1.0', 'version 21.1.0'],
  ['3000', '0.30.0', 'version 0.30.0'],
  ['beta', '', 'an unknown version'],
  [undefined, '', 'an unknown version'],
])('the version code %j means $2', (code, name) => {
  expect(getVersionNameFromVersionCode(code)).toBe(name);
});

describe('the update card', () => {
  const store = {
    getAppUpdateInfo: vi.fn(),
    performImmediateUpdate: vi.fn(),
    openAppStore: vi.fn(),
  };
  const presentToast = vi.fn();
  const android = {
    updateAvailability: 2,
    immediateUpdateAllowed: true,
    availableVersionCode: '208002',
  };

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: GlobalService, useValue: { presentToast } },
        { provide: UtilsService, useValue: { isAndroid: () => true } },
      ],
    });
    Object.assign(TestBed.inject(AppUpdateService), store);
  });

  async function show(info: unknown) {
    store.getAppUpdateInfo.mockResolvedValue(info);
    const fixture = TestBed.createComponent(UpdateCardComponent);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return {
      text: element.textContent,
      tapUpdate: async () => {
        element.querySelector('button')!.click();
        await fixture.whenStable();
      },
    };
  }

  it('offers a new version, but not while an update is already running', async () => {
    expect((await show(android)).text).toMatch(/Version 2.80.2\s+App Update Available/);
    expect((await show({ ...android, updateAvailability: 3 })).text).toBe('');
  });

  it.each<[object | null, number, string | undefined, string]>([
    [android, 0, undefined, 'no error if the update succeeds'],
    [
      android,
      1,
      'Update could not be completed due to an error. Please try again later (CODE: 1)',
      'an error code if the update fails',
    ],
    [
      { updateAvailability: 1 },
      0,
      'An unexpected error occurred. Please try again later',
      'an error if the store has no update',
    ],
    [
      null,
      0,
      'Update could not be completed due to an error. Please try again later',
      'an error if the store sends no data',
    ],
  ])('after a tap on "Update", shows $3', async (info, code, toast) => {
    const { tapUpdate } = await show(android);
    store.getAppUpdateInfo.mockResolvedValue(info);
    store.performImmediateUpdate.mockResolvedValue(code);
    await tapUpdate();
    expect(presentToast.mock.lastCall?.[0]).toBe(toast);
    expect(store.openAppStore).not.toHaveBeenCalled();
  });

  it('opens the app store after a tap on "Update" if the app cannot update itself', async () => {
    const { tapUpdate } = await show({ ...android, immediateUpdateAllowed: false });
    await tapUpdate();
    expect(store.openAppStore).toHaveBeenCalledOnce();
    expect(store.performImmediateUpdate).not.toHaveBeenCalled();
  });
});
