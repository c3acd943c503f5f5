import { inject, Injectable, Injector } from '@angular/core';
import type { AppUpdateInfo } from '@capawesome/capacitor-app-update';

import { UtilsService } from '../core/common/utils.service';
import { openStorePage } from '../core/updates/store-page';

/** In the numbers of the phone's update facility. */
const UPDATE_AVAILABLE = 2;
export const UPDATE_OK = 0;

/** The app's update as the phone's store offers it. */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  private readonly injector = inject(Injector);
  private readonly utils = inject(UtilsService);

  /** Fails where there is no store, as in a browser. */
  async getAppUpdateInfo(): Promise<AppUpdateInfo> {
    if (!this.utils.isRealMobileDevice()) {
      throw new Error('Only phones update apps');
    }
    const { AppUpdate } = await import('@capawesome/capacitor-app-update');
    // On iOS each country has its own store.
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

  /** Its result is `UPDATE_OK`, or the number of what went wrong. */
  async performImmediateUpdate(): Promise<number> {
    const { AppUpdate } = await import('@capawesome/capacitor-app-update');
    return (await AppUpdate.performImmediateUpdate()).code;
  }

  openAppStore(): Promise<void> {
    return openStorePage(this.injector);
  }
}

/** Two digits each for major, minor and patch. A round major or patch loses its zero, as our versions do. */
export function getVersionNameFromVersionCode(code: string | number | undefined): string {
  if (!/^\d+$/.test(String(code))) {
    return '';
  }
  const pair = (place: number) => Math.floor(Number(code) / place) % 100;
  const shorten = (part: number) => (part % 10 ? part : part / 10);
  return [shorten(pair(10_000)), pair(100), shorten(pair(1))].join('.');
}
