import { SocialLogin } from '@capgo/capacitor-social-login';

import { environment } from '../../settings/environment';
import type { GoogleProfile } from './google-profile.model';

export async function pickPhoneAccount(): Promise<GoogleProfile | undefined> {
  const { web, ios } = environment.googleClientIds;
  await SocialLogin.initialize({ google: { mode: 'online', webClientId: web, iOSClientId: ios } });
  const { result } = await SocialLogin.login({ provider: 'google', options: {} });
  if (result.responseType !== 'online' || !result.profile.id || !result.profile.email) {
    return undefined;
  }
  return {
    displayName: result.profile.name ?? undefined,
    email: result.profile.email,
    userId: result.profile.id,
    accessToken: result.accessToken?.token ?? '',
    imageUrl: result.profile.imageUrl ?? undefined,
  };
}
