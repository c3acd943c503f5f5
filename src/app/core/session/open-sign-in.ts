import { InjectionToken } from '@angular/core';

import type { LoginOriginType } from './session.model';

/** Signs a guest in over the current page, for a call that only members may make. */
export const OPEN_SIGN_IN = new InjectionToken<(origin?: LoginOriginType) => Promise<void>>(
  'open sign-in',
);
