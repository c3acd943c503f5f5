import { bootstrapApplication } from '@angular/platform-browser';

import { headStart } from './app/core/common/head-start';
import { appConfig } from './app/shell/start/app.config';
import { RootComponent } from './app/shell/start/root.component';

Promise.resolve(headStart.isGiven)
  .then(() => bootstrapApplication(RootComponent, appConfig))
  .catch((failure: unknown) => {
    // Nothing else runs yet that could report it.
    // eslint-disable-next-line no-console
    console.error(failure);
  });
