import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { GlobalService } from '../core/common/global.service';
import { UtilsService } from '../core/common/utils.service';
import { AppUpdateService, getVersionNameFromVersionCode } from './app-update.service';
import { UpdateCardComponent } from './components/update-card.component';

it.each([
  ['208002', '2.80.2'],
  [208_010, '2.80.1'],
  ['210100', '21.1.0'],
  ['3000', '0.30.0'],
  ['beta', ''],
  [undefined, ''],
])('the version code %s reads "%s"', (code, name) => {
  expect(getVersionNameFromVersionCode(code)).toBe(name);
});

describe('the card of an update', () => {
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
    return { fixture, update: fixture.componentInstance['performUpdateOrOpenStore'] };
  }

  it('shows with an update only, not with one that is under way', async () => {
    const textOf = async (info: unknown) =>
      ((await show(info)).fixture.nativeElement as HTMLElement).textContent;
    expect(await textOf(android)).toMatch(/Version 2.80.2\s+App Update Available/);
    expect(await textOf({ ...android, updateAvailability: 3 })).toBe('');
  });

  it.each([
    [android, 0, undefined],
    [android, 1, 'Update could not be completed due to an error. Please try again later (CODE: 1)'],
    [{ updateAvailability: 1 }, 0, 'An unexpected error occurred. Please try again later'],
    [null, 0, 'Update could not be completed due to an error. Please try again later'],
  ])('when the phone says %o and then %i, the member reads "%s"', async (info, code, toast) => {
    const { update } = await show(android);
    store.getAppUpdateInfo.mockResolvedValue(info);
    store.performImmediateUpdate.mockResolvedValue(code);
    await update();
    expect(presentToast.mock.lastCall?.[0]).toBe(toast);
    expect(store.openAppStore).not.toHaveBeenCalled();
  });

  it('leads to the store where the app cannot update itself', async () => {
    const { update } = await show({ ...android, immediateUpdateAllowed: false });
    await update();
    expect(store.openAppStore).toHaveBeenCalledOnce();
    expect(store.performImmediateUpdate).not.toHaveBeenCalled();
  });
});
