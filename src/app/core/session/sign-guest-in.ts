import { inject } from '@angular/core';

import { leaveOnce } from '../common/leave-once';
import { OPEN_SIGN_IN } from './open-sign-in';
import { UserService } from './user.service';

/** For a page that a message may open and that only members can use: a guest signs in first, or does not stay. */
export function signGuestIn(proceed: () => void = () => undefined): void {
  const users = inject(UserService);
  if (!users.getIsAnonymousValue()) {
    proceed();
    return;
  }
  const leave = leaveOnce();
  void inject(OPEN_SIGN_IN)().then(() => {
    if (users.getIsAnonymousValue()) {
      leave();
    } else {
      proceed();
    }
  });
}
