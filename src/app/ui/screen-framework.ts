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
  // Can always be on: the event comes only from a phone's back button, or from `swipeBack` on an iPhone.
  hardwareBackButton: true,
  // `swipeBack` replaces Ionic's own swipe, which ignores sheets and pages without another page under them.
  swipeBackEnabled: false,
  // Some alerts contain markup.
  innerHTMLTemplatesEnabled: true,
};

/** Replaces `provideIonicAngular`, which would also load modals and popovers at the start of the app. */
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
