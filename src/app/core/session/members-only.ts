import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';

import { OPEN_SIGN_IN } from './open-sign-in';
import { UserService } from './user.service';

/** For pages that only members can use: a guest who was led there signs in first, or stays where they are. */
export const membersOnly: CanActivateFn = async () => {
  const users = inject(UserService);
  if (users.getIsAnonymousValue()) {
    await inject(OPEN_SIGN_IN)();
  }
  return !users.getIsAnonymousValue();
};
