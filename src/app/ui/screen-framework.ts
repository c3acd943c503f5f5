import {
  DOCUMENT,
  type EnvironmentProviders,
  inject,
  makeEnvironmentProviders,
  provideAppInitializer,
} from '@angular/core';
import { initialize, type IonicConfig } from '@ionic/core/components';

import { dropCarets } from './drop-carets';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from './framework-parts';
import { replaceBrokenPictures } from './pictures/replace-broken-pictures';
import { speakScreens } from './spoken-screens';
import { swipeBack } from './swipe-back';
import { wantsStillness } from './wants-stillness';

const config: IonicConfig & { useSetInputAPI: boolean } = {
  useSetInputAPI: true,
  animated: !wantsStillness(),
  // Only a phone tells of it.
  hardwareBackButton: true,
  // Its own leaves out sheets and pages without another beneath: see `swipeBack`.
  swipeBackEnabled: false,
  // Alerts of several areas hold markup of our own.
  innerHTMLTemplatesEnabled: true,
};

/** What the framework's own provider does, but for the modals and popovers that it would load at start. */
export function provideScreenFramework(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      const document = inject(DOCUMENT);
      document.documentElement.classList.add('ion-ce');
      initialize(config);
      speakScreens(document);
      swipeBack(document);
      dropCarets(document);
      replaceBrokenPictures(document);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
  ]);
}
