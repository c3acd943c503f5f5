import { computed, inject, type Signal } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { UserService } from '../../core/session/user.service';
import type { AvatarConfig } from './avatar.component';

/** The signed-in member's picture; a guest's is the common one. */
export function ownAvatar(look: Pick<AvatarConfig, 'shape' | 'size'>): Signal<AvatarConfig> {
  const users = inject(UserService);
  const user = users.user;
  const isAnonymous = users.isAnonymous;
  return computed(() => ({
    ...look,
    ...(isAnonymous()
      ? { url: CommonIconsUrls.USER_ICON, name: '' }
      : { url: user()?.image?.url ?? '', name: user()?.name ?? '' }),
  }));
}
