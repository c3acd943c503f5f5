import { bootstrapApplication } from '@angular/platform-browser';

import { appConfig } from './app/shell/start/app.config';
import { RootComponent } from './app/shell/start/root.component';

bootstrapApplication(RootComponent, appConfig).catch((failure: unknown) => {
  // Nothing else runs yet that could report it.
  // eslint-disable-next-line no-console
  console.error(failure);
});
