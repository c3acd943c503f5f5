import type { Injector } from '@angular/core';

import { GlobalService } from '../common/global.service';
import { UtilsService } from '../common/utils.service';

/** Opens the page of this app in the phone's app store. */
export async function openStorePage(injector: Injector): Promise<void> {
  const { AppLauncher } = await import('@capacitor/app-launcher');
  const global = injector.get(GlobalService);
  const url = injector.get(UtilsService).isIos() ? global.getAppStoreId() : global.getPlayStoreId();
  await AppLauncher.openUrl({ url });
}
