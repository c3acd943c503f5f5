import { inject, Injectable, Injector } from '@angular/core';
import type { AppUpdateInfo } from '@capawesome/capacitor-app-update';

import { UtilsService } from '../core/common/utils.service';
import { openStorePage } from '../core/updates/store-page';

/** Numbers from the update plug-in: the first is a value of `updateAvailability`, the second a result code. */
const UPDATE_AVAILABLE = 2;
export const UPDATE_OK = 0;

/** Looks for a newer version of the app in the phone's store, and starts the update. */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  private readonly injector = inject(Injector);
  private readonly utils = inject(UtilsService);

  /** Throws an error in a browser, because it has no app store. */
  async getAppUpdateInfo(): Promise<AppUpdateInfo> {
    if (!this.utils.isRealMobileDevice()) {
      throw new Error('Only phones update apps');
    }
    const { AppUpdate } = await import('@capawesome/capacitor-app-update');
    // On iOS, look in the Indian store, because each country has its own.
    return AppUpdate.getAppUpdateInfo({ country: 'in' });
  }

  isUpdateAvailable({ updateAvailability }: { updateAvailability: number }): boolean {
    return updateAvailability === UPDATE_AVAILABLE;
  }

  getAvailableAppVersion(info: AppUpdateInfo): string {
    return this.utils.isAndroid()
      ? getVersionNameFromVersionCode(info.availableVersionCode)
      : (info.availableVersionName ?? '');
  }

  /** Installs the update. Returns `UPDATE_OK`, or another code if the update was cancelled or has failed. */
  async performImmediateUpdate(): Promise<number> {
    const { AppUpdate } = await import('@capawesome/capacitor-app-update');
    return (await AppUpdate.performImmediateUpdate()).code;
  }

  openAppStore(): Promise<void> {
    return openStorePage(this.injector);
  }
}

/** Turns 208002 into "2.80.2". Each part has two digits; major and patch lose a zero at the end (20 becomes 2). */
export function getVersionNameFromVersionCode(code: string | number | undefined): string {
  if (!/^\d+$/.test(String(code))) {
    return '';
  }
  const pair = (place: number) => Math.floor(Number(code) / place) % 100;
  const shorten = (part: number) => (part % 10 ? part : part / 10);
  return [shorten(pair(10_000)), pair(100), shorten(pair(1))].join('.');
}
