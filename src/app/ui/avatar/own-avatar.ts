import { computed, inject, type Signal } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { User } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import type { AvatarConfig } from './avatar.component';

const GUEST: Partial<User> = {};

/** The avatar of the signed-in member. Guests, and members with neither picture nor name, get a general icon. */
export function ownAvatar(look: Pick<AvatarConfig, 'shape' | 'size'>): Signal<AvatarConfig> {
  const users = inject(UserService);
  return computed(() => {
    const user = users.isAnonymous() ? GUEST : users.user();
    const { name = '', image } = user ?? {};
    const isUnknown = user && !name && !image?.url;
    return { ...look, name, url: isUnknown ? CommonIconsUrls.USER_ICON : (image?.url ?? '') };
  });
}
