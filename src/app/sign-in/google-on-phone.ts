import { App } from '@capacitor/app';
import { SocialLogin } from '@capgo/capacitor-social-login';

import { environment } from '../../settings/environment';
import { isOnAndroidPhone } from '../core/device/phone-shell';
import type { GoogleProfile } from './google-profile.model';

/** Milliseconds after the member's return to the app. */
const LONGEST_WAIT = 10_000;

export async function pickPhoneAccount(): Promise<GoogleProfile | undefined> {
  const { web, ios } = environment.googleClientIds;
  await SocialLogin.initialize({ google: { mode: 'online', webClientId: web, iOSClientId: ios } });
  const login = () => SocialLogin.login({ provider: 'google', options: {} });
  if (!isOnAndroidPhone()) {
    // Otherwise an iPhone takes the account of the last time, and the member cannot choose another one.
    await SocialLogin.logout({ provider: 'google' });
  }
  const answer = await (isOnAndroidPhone() ? answerSoonAfterReturn(login) : login());
  const result = answer?.result;
  if (result?.responseType !== 'online' || !result.profile.id || !result.profile.email) {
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

/**
 * Returns null if there is no answer 10 seconds after the member's return to the app. Android never answers if the
 * member leaves Google's list of accounts and opens the app again with its icon or a link.
 */
async function answerSoonAfterReturn<T>(ask: () => Promise<T>): Promise<T | null> {
  let giveUp: (answer: null) => void;
  const silence = new Promise<null>((resolve) => (giveUp = resolve));
  let timer: ReturnType<typeof setTimeout> | undefined;
  const listeners = await Promise.all([
    App.addListener('resume', () => {
      timer = setTimeout(giveUp, LONGEST_WAIT, null);
    }),
    // Google may open a second window, in which the member has to agree.
    App.addListener('pause', () => {
      clearTimeout(timer);
    }),
  ]);
  try {
    return await Promise.race([ask(), silence]);
  } finally {
    clearTimeout(timer);
    for (const listener of listeners) {
      void listener.remove();
    }
  }
}
