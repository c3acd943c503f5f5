import { bootstrapApplication } from '@angular/platform-browser';

import { appConfig } from './app/shell/start/app.config';
import { RootComponent } from './app/shell/start/root.component';

bootstrapApplication(RootComponent, appConfig).catch((failure: unknown) => {
  // Print the error, because the error reporting may not run yet.
  // eslint-disable-next-line no-console
  console.error(failure);
});
