import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';

import { OPEN_SIGN_IN } from './open-sign-in';
import { UserService } from './user.service';

/** Guards pages that only members can use: a guest has to sign in first, or stays on the current page. */
export const membersOnly: CanActivateFn = async () => {
  const users = inject(UserService);
  if (users.getIsAnonymousValue()) {
    await inject(OPEN_SIGN_IN)();
  }
  return !users.getIsAnonymousValue();
};
