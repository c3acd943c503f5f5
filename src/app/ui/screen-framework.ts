import {
  DOCUMENT,
  type EnvironmentProviders,
  inject,
  makeEnvironmentProviders,
  provideAppInitializer,
} from '@angular/core';
import { initialize, type IonicConfig } from '@ionic/core/components';

import { AngularDelegate, ConfigToken, provideComponentInputBinding } from './framework-parts';
import { replaceBrokenPictures } from './pictures/replace-broken-pictures';
import { prefersReducedMotion } from './prefers-reduced-motion';
import { removeTextCursors } from './remove-text-cursors';
import { supportScreenReaders } from './screen-readers';
import { swipeBack } from './swipe-back';

const config: IonicConfig & { useSetInputAPI: boolean } = {
  useSetInputAPI: true,
  animated: !prefersReducedMotion(),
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
      supportScreenReaders(document);
      swipeBack(document);
      removeTextCursors(document);
      replaceBrokenPictures(document);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
  ]);
}
