import { inject } from '@angular/core';

import { leaveOnce } from '../core/common/leave-once';
import { OPEN_SIGN_IN } from '../core/session/open-sign-in';
import { UserService } from '../core/session/user.service';

/** For a page that a message may open and whose calls ask nobody: a guest signs in, or does not stay. */
export function signGuestIn(): void {
  const users = inject(UserService);
  const leave = leaveOnce();
  if (users.getIsAnonymousValue()) {
    void inject(OPEN_SIGN_IN)().then(() => {
      if (users.getIsAnonymousValue()) {
        leave();
      }
    });
  }
}
