import { InjectionToken } from '@angular/core';

import type { LoginOriginType } from './session.model';

/** Opens the sign-in over the current page, for calls and pages that are only for members. */
export const OPEN_SIGN_IN = new InjectionToken<(origin?: LoginOriginType) => Promise<void>>(
  'open sign-in',
);
