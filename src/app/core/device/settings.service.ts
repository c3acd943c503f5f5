import { Injectable } from '@angular/core';

import { isOnPhone } from './phone-shell';

/** The app's own page in the phone's settings. */
@Injectable({ providedIn: 'root' })
export class SettingsService {
  async open(): Promise<true> {
    if (!isOnPhone()) {
      throw new Error('Unable to open settings');
    }
    const { AndroidSettings, IOSSettings, NativeSettings } =
      await import('capacitor-native-settings');
    await NativeSettings.open({
      optionAndroid: AndroidSettings.ApplicationDetails,
      optionIOS: IOSSettings.App,
    }).catch(() => {
      throw new Error('Unable to open settings');
    });
    return true;
  }
}
